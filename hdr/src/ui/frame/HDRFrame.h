#pragma once

#include <QRect>
#include <QWidget>

class QGridLayout;
class SystemMenu;

/// The program's only top-level window: frameless, with a title bar and borders of its own around the main widget. It
/// starts maximised, and it sizes itself to the screen instead of asking the window manager.
class HDRFrame : public QWidget
{
    Q_OBJECT
public:
    explicit HDRFrame(QWidget *mainWidget, QWidget *parent = nullptr);

    /// False while the frame is maximised or full screen: then borders and title bar ignore the pointer.
    bool canBeDragged() const { return !m_maximised && !isFullScreen(); }
    /// Takes a place that the user chose, and remembers it as the one to restore.
    void placeNormally(const QRect &geometry);
    void toggleMaximised();

public slots:
    void maxWnd();
    void minWnd();
    void closeWnd();
    void restoreWnd();
    void help();

private:
    void placeAtStart();
    void buildLayout();

    bool m_maximised = true;
    QGridLayout *m_grid;
    QRect m_normalGeometry;
    SystemMenu *m_systemMenu = nullptr;
    QWidget *m_mainWidget;
};
