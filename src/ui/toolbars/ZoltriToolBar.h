#pragma once

#include "ui/desk/CursorModes.h"
#include "ui/toolbars/HotnessToolBar.h"

class QLabel;
class QSlider;
class QToolButton;

/// The tool bar below the picture: the tools that are used in the picture, and its zoom.
class ZoltriToolBar : public HotnessToolBar
{
    Q_OBJECT

public:
    explicit ZoltriToolBar(QWidget *parent);

    /// Returns the zoom in percent. Index 0 is 100%, and two steps double it.
    static QString zoomString(int index);

public slots:
    // Called when the view has changed
    void zoomChanged(int index);
    /// Shows the exact zoom instead of the percentage of an index.
    void showZoom(double zoom);
    void zoomRangeChanged(int lowest, int highest);

signals:
    /// Emitted when the user selects an index.
    void zoomChosen(int index);

protected:
    void photoChanged() override;

private:
    void showMode(CursorModes::cursorModes mode);

    QToolButton *const m_regions;
    QSlider *const m_zoom;
    QLabel *const m_zoomText;
};
