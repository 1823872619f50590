#pragma once

#include <QRect>
#include <QWidget>

/// A top-level window without the window system's frame: the user moves it by a title bar and resizes it by eight
/// borders of its own. "Maximised" is its own state as well; the window system's is never asked.
class FrameWindow : public QWidget
{
    Q_OBJECT
public:
    struct Measures
    {
        int border;
        int titleBar;
        QSize smallest; ///< that the user can drag it to
    };

    const Measures &measures() const { return m_measures; }
    bool isMaximisedByUser() const { return m_maximised; }
    /// Borders and title bar ignore the pointer while this is false.
    bool canBeDragged() const { return !m_maximised && !isFullScreen(); }
    /// Takes a place that the user chose, which "restore" returns to.
    void placeNormally(const QRect &geometry);
    virtual void toggleMaximised() = 0;

protected:
    FrameWindow(const Measures &measures, QWidget *parent);
    /// Fills the window with `contents`, and the borders around them.
    void surround(QWidget *contents);

    bool m_maximised = false;
    QRect m_restoreRect;

private:
    const Measures m_measures;
};
