#pragma once

#include <QTimer>
#include <QWidget>

class QLabel;
class QProgressBar;
class QueueableTask;

/// How far batch mode has come with its photos or brackets. It can be seen only while there is something to do.
class BatchProcessReporter : public QWidget
{
    Q_OBJECT
public:
    /// The line's task gives the bar.
    explicit BatchProcessReporter(const QueueableTask &line, QWidget *parent = nullptr);

    void setBusy(bool busy);
    void updateFileLabel(const QString &path);
    void updateCountLabel(int done, int count);

private:
    const QueueableTask &m_line;
    QProgressBar *const m_progress;
    QLabel *const m_file;
    QLabel *const m_count;
    QTimer m_timer;
};
