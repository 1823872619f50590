#pragma once

#include <QPointer>
#include <QStatusBar>
#include <QToolBar>

class QLabel;
class QProgressBar;

/// Describes what is under the pointer, and shows data of the image and the progress of tasks.
class StatusBar : public QStatusBar
{
    Q_OBJECT
public:
    explicit StatusBar(QWidget *parent = nullptr);

public slots:
    void notifyActionStarted(const QString &description = {}, int value = 0);
    void notifyProgressValueChanged(int value);
    void notifyActionEnd();
    void updateStatus(const QString &text);
    void updateImageInfo(const QString &info);

signals:
    /// Escape was pressed in the window.
    void cancelled();

private:
    QLabel *const m_status;
    QProgressBar *const m_progress;
    QLabel *const m_imageInfo;
};

/// The text in a page's status bar while the pointer isn't over an action with a status tip.
struct StatusBarNotifier : QObject
{
    explicit StatusBarNotifier(StatusBar *bar, QObject *parent = nullptr) : QObject(parent), statusBar(bar) {}

    const QPointer<StatusBar> statusBar;
    QString mainText;
};

/// A tool bar that shows the status tip of the action under the pointer.
class HDRToolBar : public QToolBar
{
    Q_OBJECT
public:
    explicit HDRToolBar(QWidget *parent = nullptr);

    void setStatusBarNotifier(StatusBarNotifier *notifier) { m_notifier = notifier; }

protected:
    bool event(QEvent *event) override;

private:
    QPointer<StatusBarNotifier> m_notifier;
};
