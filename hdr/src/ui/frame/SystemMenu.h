#pragma once

#include <QWidget>

class HDRFrame;
class QToolButton;

/// The program's name and the window's buttons, whose layout the title bar takes over.
class SystemMenu : public QWidget
{
    Q_OBJECT
public:
    SystemMenu(QWidget *parent, HDRFrame *frame);

public slots:
    /// Swaps the restore and the maximise button, after the frame has changed its size.
    void toggleMaxNormal();

private:
    QToolButton *addButton(const char *objectName, const char *styleName, const QString &toolTip, const QSize &minimum);

    bool m_maximised = true;
    QToolButton *m_restore = nullptr;
    QToolButton *m_max = nullptr;
};
