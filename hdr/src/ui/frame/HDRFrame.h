#pragma once

#include "frame/FrameWindow.h"

class SystemMenu;

/// The program's only top-level window, around the main widget. It starts maximised.
class HDRFrame : public FrameWindow
{
    Q_OBJECT
public:
    explicit HDRFrame(QWidget *mainWidget, QWidget *parent = nullptr);

public slots:
    /// Closes the program if the pages allow it. close() closes it without asking, as after "Save and close".
    void closeWnd();

signals:
    void helpWanted();
    /// The window was closed, and the program ends.
    void closed();

protected:
    void changeEvent(QEvent *event) override;
    void closeEvent(QCloseEvent *event) override;

private:
    void placeAtStart();
    void buildLayout();

    SystemMenu *m_systemMenu = nullptr;
    QWidget *m_mainWidget;
};
