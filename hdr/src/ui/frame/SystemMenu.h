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
    /// Shows the restore button if the frame is maximised, otherwise the maximise button.
    void toggleMaxNormal(bool isMaximised);

private:
    QToolButton *addButton(const char *objectName, const char *styleName, const QString &toolTip, const QSize &minimum);

    QToolButton *m_restore = nullptr;
    QToolButton *m_max = nullptr;
};
