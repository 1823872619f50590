#pragma once

#include "frame/FrameWindow.h"

#include <QByteArray>

class DragableSystemMenu;
class QScreen;
class QToolButton;
class QVBoxLayout;

/// The program's top-level window: it holds the main window, and remembers its place in the settings store.
class FramelessDialog : public FrameWindow
{
    Q_OBJECT
public:
    explicit FramelessDialog(QWidget *parent = nullptr);

    /// Puts a widget under the title bar.
    void addWidget(QWidget *widget);

    void toggleMaximised() override;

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
    void initPreRect();
    void placeAtStart();
    const QScreen *screenBelow() const;
    void setFullScreen();
    void setMaximised(bool maximised);
    void setSizeGripEnabled(bool enabled);

    QVBoxLayout *m_contentsLayout = nullptr;
    QToolButton *m_maxButton = nullptr;
    QToolButton *m_restoreButton = nullptr;
    QByteArray m_normalGeometry;
    DragableSystemMenu *m_titleBar = nullptr;
};
