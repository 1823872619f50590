#pragma once

#include <QToolBar>

/// A tool bar that shows what the photo being edited has. Heirs ask Desk::instance().photo.
class HotnessToolBar : public QToolBar
{
    Q_OBJECT

protected:
    explicit HotnessToolBar(QWidget *parent);

    /// Another photo, or other settings, or its file has come or gone.
    virtual void photoChanged() = 0;

    /// Room that grows, or so many pixels.
    void addSpace(int width = 0);
    /// Icons and controls are smaller where the user wants a small interface.
    const bool m_isSmall;
};
