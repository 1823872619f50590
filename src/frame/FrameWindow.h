#pragma once

#include <QWidget>

/// A top-level window without the window system's frame. It has its own title bar for moving it, and eight borders for
/// resizing it. The desktop maximises it, because only the desktop knows which part of each screen is free.
class FrameWindow : public QWidget
{
    Q_OBJECT
public:
    struct Measures
    {
        int border;
        int titleBar;
        QSize smallest; ///< the smallest size to which the user can drag it
    };

    const Measures &measures() const { return m_measures; }
    /// If false, the borders and the title bar ignore the mouse.
    bool canBeDragged() const { return !isMaximized() && !isFullScreen(); }
    void toggleMaximised() { setWindowState(windowState() ^ Qt::WindowMaximized); }

public slots:
    void maxWnd() { setWindowState(windowState() | Qt::WindowMaximized); }
    void minWnd() { showMinimized(); }
    void restoreWnd() { setWindowState(windowState() & ~Qt::WindowMaximized); }

protected:
    FrameWindow(const Measures &measures, QWidget *parent);
    /// Fills the window with `contents`, surrounded by the borders.
    void surround(QWidget *contents);

private:
    const Measures m_measures;
};
