#pragma once

#include "frame/FrameWindow.h"

#include <QByteArray>

class DragableSystemMenu;
class QScreen;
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

    void toggleMaximised() override;

public slots:
    void maxWnd(bool keepRestoreRectangle = false);
    void minWnd();
    void closeWnd();
    void restoreWnd();
    /// Enters or leaves full screen. Ignores the argument, because the actions that call this aren't checkable.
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
