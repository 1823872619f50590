#pragma once

#include "base/QueueableTask.h"

#include <QDialog>
#include <QPointer>
#include <QTimer>

class QProgressBar;
class QPushButton;

/// Shows the progress of the task that a line runs, and lets the user cancel it. Blocks the window below, and stays
/// open until the task has ended.
class ProcessingDialog : public QDialog
{
    Q_OBJECT
public:
    /// Adds a task to the line and opens a dialog for it, which closes just before `ended` is called.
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
    /// Opens the dialog, and closes it in the destructor. The task's callback owns this object, so the dialog also
    /// closes if the callback is never called.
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
