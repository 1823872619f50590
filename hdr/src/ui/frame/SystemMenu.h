#pragma once

#include <QWidget>

class HDRFrame;
class QToolButton;

/// The name of the program and the buttons of the window. The title bar takes over their layout.
class SystemMenu : public QWidget
{
    Q_OBJECT
public:
    SystemMenu(QWidget *parent, HDRFrame *frame);

public slots:
    /// Swaps the restore and maximise buttons after the frame has changed its size.
    void toggleMaxNormal();

private:
    QToolButton *addButton(const char *objectName, const char *styleName, const QString &toolTip, const QSize &minimum);

    bool m_maximised = true;
    QToolButton *m_restore = nullptr;
    QToolButton *m_max = nullptr;
};
