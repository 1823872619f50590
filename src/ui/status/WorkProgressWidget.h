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

/// A background job, or a group of them: its name, how far it is, and the buttons to pause and cancel it.
class WorkLineItemWidget : public QWidget
{
    Q_OBJECT
public:
    explicit WorkLineItemWidget(QWidget *parent = nullptr);

    void setValues(const WorkStatus &status);
    /// The job never said how much there is to do.
    bool hasNoWork() const;
    /// Of all jobs of the group together.
    const WorkStatus &status() const { return m_status; }

private:
    WorkStatus m_status;
    QMap<int, WorkStatus> m_jobs;
    QLabel *m_name;
    QProgressBar *m_progress;
    CIconButton *m_pause;
    CIconButton *m_cancel;
};

/// The background jobs, a line each, or for each group. What has ended stays for five seconds, so that the user sees it.
class WorkProgressWidget : public QWidget
{
    Q_OBJECT
public:
    explicit WorkProgressWidget(QWidget *parent = nullptr);

    void updateJob(const WorkStatus &status);
    QList<WorkLineItemWidget *> lines() const { return m_lines.values(); }

signals:
    /// A line has come, changed or gone.
    void changed();

private:
    int lineOf(const WorkStatus &status) const;
    void show(const WorkStatus &status);
    void showNews();
    void removeExpired();
    void updateTimer();

    QMap<int, WorkLineItemWidget *> m_lines;
    QMap<int, QDeadlineTimer> m_ends; ///< when a line goes
    QTimer m_endTimer;
    QMap<int, WorkStatus> m_news; ///< of jobs that report faster than anybody can read
    QTimer m_newsTimer;
};

/// The "Status" panel of the main window. In its narrow strip all jobs together are one bar.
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
