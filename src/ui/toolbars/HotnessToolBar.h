#pragma once

#include <QToolBar>

/// Base class of tool bars that show values of the photo being edited, which is Desk::instance().photo.
class HotnessToolBar : public QToolBar
{
    Q_OBJECT

protected:
    explicit HotnessToolBar(QWidget *parent);

    /// Called when another photo is being edited, its settings have changed, or its file was removed or is back.
    virtual void photoChanged() = 0;

    /// Adds an expanding space, or one with this width in pixels.
    void addSpace(int width = 0);
    /// True if the user wants a small interface, with smaller icons and controls.
    const bool m_isSmall;
};
