#pragma once

#include "catalog/jobs/Workie.h"
#include "ui/widgets/panels/CMinimizableWidget.h"

#include <QDeadlineTimer>
#include <QMap>
#include <QTimer>
#include <QWidget>

class CIconButton;
class QLabel;
class QProgressBar;

/// A background job or a group of them: name and progress, and the buttons to pause and cancel it.
class WorkLineItemWidget : public QWidget
{
    Q_OBJECT
public:
    explicit WorkLineItemWidget(QWidget *parent = nullptr);

    void setValues(const WorkStatus &status);
    /// True if the job has never reported how much there is to do.
    bool hasNoWork() const;
    /// The sum of all jobs in the group.
    const WorkStatus &status() const { return m_status; }

private:
    WorkStatus m_status;
    QMap<int, WorkStatus> m_jobs;
    QLabel *m_name;
    QProgressBar *m_progress;
    CIconButton *m_pause;
    CIconButton *m_cancel;
};

/// Shows the background jobs, with a line for each job or group. Finished jobs stay for five seconds.
class WorkProgressWidget : public QWidget
{
    Q_OBJECT
public:
    explicit WorkProgressWidget(QWidget *parent = nullptr);

    void updateJob(const WorkStatus &status);
    QList<WorkLineItemWidget *> lines() const { return m_lines.values(); }

signals:
    /// Emitted when a line was added, changed or removed.
    void changed();

private:
    int lineOf(const WorkStatus &status) const;
    void show(const WorkStatus &status);
    void showPendingReports();
    void removeExpired();
    void updateTimer();

    QMap<int, WorkLineItemWidget *> m_lines;
    QMap<int, QDeadlineTimer> m_removalTimes; ///< when a line is removed
    QTimer m_removalTimer;
    QMap<int, WorkStatus> m_pendingReports; ///< reports to be shown; jobs may send them faster than anyone can read
    QTimer m_reportTimer;
};

/// The "Status" panel of the main window. When it is minimised, one bar stands for all jobs.
class MinimizableWorkProgressWidget : public CMinimizableWidget
{
    Q_OBJECT
public:
    explicit MinimizableWorkProgressWidget(QWidget *parent = nullptr);

private:
    void showAll();

    WorkProgressWidget *m_list;
    QProgressBar *m_all;
};
