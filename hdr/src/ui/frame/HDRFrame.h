#pragma once

#include "frame/FrameWindow.h"

class SystemMenu;

/// The program's only top-level window, around the main widget. It starts maximised.
class HDRFrame : public FrameWindow
{
    Q_OBJECT
public:
    explicit HDRFrame(QWidget *mainWidget, QWidget *parent = nullptr);

    void toggleMaximised() override;

public slots:
    void maxWnd();
    void minWnd();
    void closeWnd();
    void restoreWnd();
    void help();

private:
    void placeAtStart();
    void buildLayout();

    SystemMenu *m_systemMenu = nullptr;
    QWidget *m_mainWidget;
};
