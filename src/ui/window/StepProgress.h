#pragma once

#include <QPointer>
#include <QTimer>
#include <QWindow>

#include <optional>

class LongStep;
class QProgressBar;
class QProgressDialog;

/// Shows how far a step of the undo stack has come, if it takes longer than a moment, and lets the user think better of it.
class StepProgress : public QObject
{
    Q_OBJECT

public:
    explicit StepProgress(QWidget *window);

private:
    void follow(const LongStep *step, const QString &text);
    void show();
    void showFigure();
    void keepKeyboard();

    QWidget *const m_window;
    const LongStep *m_step = nullptr; ///< null once it has failed or is cancelled: it goes, and the next one may take its time to begin
    QString m_text;
    QTimer m_moment;
    QTimer m_clock;
    QPointer<QProgressDialog> m_box;
    QProgressBar *m_bar = nullptr;
    std::optional<QPointer<QWindow>> m_focused; ///< the program's last one to have the keyboard
};
