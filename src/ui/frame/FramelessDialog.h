#pragma once

#include <QByteArray>
#include <QGridLayout>
#include <QRect>
#include <QWidget>

class DragableSystemMenu;
class QToolButton;
class QVBoxLayout;

/// The top-level window: it draws its own title bar and resize borders around the main window, and remembers its
/// place in the settings store. "Maximised" is its own state; the window system's is never asked.
class FramelessDialog : public QWidget
{
    Q_OBJECT
public:
    explicit FramelessDialog(QWidget *parent = nullptr);

    /// Puts a widget under the title bar.
    void addWidget(QWidget *widget);

    bool isMaximisedByUser() const { return m_maximised; }
    /// Borders and title bar ignore the pointer while this is false.
    bool canBeDragged() const { return !m_maximised && !isFullScreen(); }
    /// Takes a place that the user chose, which "restore" returns to.
    void placeNormally(const QRect &geometry);

public slots:
    void maxWnd(bool keepRestoreRectangle = false);
    void minWnd();
    void closeWnd();
    void restoreWnd();
    /// Enters or leaves full screen, whatever the argument: the actions that call this are not checkable.
    void toggleFullScreen(bool);

protected:
    void closeEvent(QCloseEvent *event) override;

private:
    void buildTitleBar();
    QToolButton *addSystemButton(QWidget *group, const char *name, const QString &toolTip);
    void initGridLayout();
    void initPreRect();
    void placeAtStart(bool fullScreen);
    void setFullScreen();
    void setMaximised(bool maximised);
    void setSizeGripEnabled(bool enabled);

    QVBoxLayout *m_contentsLayout = nullptr;
    QToolButton *m_maxButton = nullptr;
    QToolButton *m_restoreButton = nullptr;
    QRect m_restoreRect;
    bool m_maximised = false;
    QByteArray m_normalGeometry;
    DragableSystemMenu *m_titleBar = nullptr;
    QGridLayout m_grid;
    QWidget *m_contents = nullptr;
};
