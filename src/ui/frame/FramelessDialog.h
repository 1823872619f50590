#pragma once

#include "frame/FrameWindow.h"

class DragableSystemMenu;
class QToolButton;
class QVBoxLayout;

/// The program's top-level window. Contains the main window, and stores its position in the settings.
class FramelessDialog : public FrameWindow
{
    Q_OBJECT
public:
    explicit FramelessDialog(QWidget *parent = nullptr);

    /// Adds a widget below the title bar.
    void addWidget(QWidget *widget);

public slots:
    void closeWnd();
    /// Enters or leaves full screen. Ignores the argument, because the actions that call this aren't checkable.
    void toggleFullScreen(bool);

protected:
    void changeEvent(QEvent *event) override;
    void closeEvent(QCloseEvent *event) override;

private:
    void buildTitleBar();
    QToolButton *addSystemButton(QWidget *group, const char *name, const QString &toolTip);
    void initPreRect();
    void placeAtStart();
    void savePlace();

    QVBoxLayout *m_contentsLayout = nullptr;
    QToolButton *m_maxButton = nullptr;
    QToolButton *m_restoreButton = nullptr;
    DragableSystemMenu *m_titleBar = nullptr;
};
