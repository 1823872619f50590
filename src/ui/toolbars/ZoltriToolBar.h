#pragma once

#include "ui/desk/CursorModes.h"
#include "ui/toolbars/HotnessToolBar.h"

class QLabel;
class QSlider;
class QToolButton;

/// The bar under the picture: the tools that a click in it applies, and its zoom.
class ZoltriToolBar : public HotnessToolBar
{
    Q_OBJECT

public:
    explicit ZoltriToolBar(QWidget *parent);

    /// As the user reads it; index 0 is 1:1, and two steps double it.
    static QString zoomString(int index);

public slots:
    // What the view shows
    void zoomChanged(int index);
    /// In place of the level's own percentage.
    void showZoom(double zoom);
    void zoomRangeChanged(int lowest, int highest);

signals:
    /// The user wants this index.
    void zoomChosen(int index);

protected:
    void photoChanged() override;

private:
    void showMode(CursorModes::cursorModes mode);

    QToolButton *const m_regions;
    QSlider *const m_zoom;
    QLabel *const m_zoomText;
};
