#pragma once

#include <QRect>
#include <QWidget>

/// A top-level window without the window system's frame. It has its own title bar for moving it, and eight borders for
/// resizing it. It also has its own "maximised" state, and doesn't use that of the window system.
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
    bool isMaximisedByUser() const { return m_maximised; }
    /// If false, the borders and the title bar ignore the mouse.
    bool canBeDragged() const { return !m_maximised && !isFullScreen(); }
    /// Moves the window to a place that the user has chosen, and to which "restore" returns.
    void placeNormally(const QRect &geometry);
    virtual void toggleMaximised() = 0;

protected:
    FrameWindow(const Measures &measures, QWidget *parent);
    /// Fills the window with `contents`, surrounded by the borders.
    void surround(QWidget *contents);

    bool m_maximised = false;
    QRect m_restoreRect;

private:
    const Measures m_measures;
};
