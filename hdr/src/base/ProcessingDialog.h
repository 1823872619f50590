#pragma once

#include "base/QueueableTask.h"

#include <QDialog>
#include <QPointer>
#include <QTimer>

class QProgressBar;
class QPushButton;

/// Shows how far a line's task has come and lets the user cancel it, while the window below waits. Whatever the user does,
/// it stays until the task has ended.
class ProcessingDialog : public QDialog
{
    Q_OBJECT
public:
    /// Adds a task to the line under a dialog of its own, which closes just before `ended` is called.
    template<std::invocable Create, class Ended>
    static void run(QueueableTask &line, QWidget *parent, Create create, Ended ended)
    {
        line.asyncQueueTask(std::move(create), [shown = std::make_shared<Shown>(line, parent), ended = std::move(ended)](auto outcome) mutable {
            shown.reset();
            ended(std::move(outcome));
        });
    }

protected:
    void closeEvent(QCloseEvent *event) override;
    void keyPressEvent(QKeyEvent *event) override;

private:
    /// Goes with the task's end, also when nobody hears of that.
    struct Shown
    {
        Shown(QueueableTask &line, QWidget *parent);
        ~Shown();
        QPointer<ProcessingDialog> dialog;
    };

    ProcessingDialog(QueueableTask &line, QWidget *parent);
    void reject() override;

    QueueableTask &m_line;
    QProgressBar *m_progress;
    QPushButton *m_cancel;
    QTimer m_timer;
};
