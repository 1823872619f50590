#pragma once

#include <QTimer>
#include <QWidget>

class QLabel;
class QProgressBar;
class QueueableTask;

/// Shows how many photos or brackets batch mode has processed. Visible only while it is busy.
class BatchProcessReporter : public QWidget
{
    Q_OBJECT
public:
    /// The progress bar shows the running task of `line`.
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
