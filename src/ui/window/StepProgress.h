#pragma once

#include <QPointer>
#include <QTimer>
#include <QWindow>

#include <optional>

class QProgressBar;
class QProgressDialog;
class WorkerStep;

/// Shows the progress of a step on the undo stack if it takes more than half a second, and lets the user cancel it.
class StepProgress : public QObject
{
    Q_OBJECT

public:
    explicit StepProgress(QWidget *window);

private:
    void follow(const WorkerStep *step, const QString &text);
    void show();
    void showFigure();
    void keepKeyboard();

    QWidget *const m_window;
    /// Null after the step has failed or was cancelled: it is deleted, and the next one may begin later.
    const WorkerStep *m_step = nullptr;
    QString m_text;
    QTimer m_showTimer;
    QTimer m_refreshTimer;
    QPointer<QProgressDialog> m_box;
    QProgressBar *m_bar = nullptr;
    std::optional<QPointer<QWindow>> m_focused; ///< the last of the program's windows that had the keyboard focus
};
