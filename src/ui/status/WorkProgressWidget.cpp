#include "ui/status/WorkProgressWidget.h"

#include "ui/style/Icons.h"
#include "ui/style/PlainToolTip.h"
#include "ui/widgets/buttons/CIconButton.h"

#include <QHBoxLayout>
#include <QLabel>
#include <QProgressBar>
#include <QRegularExpression>
#include <QScrollArea>

using namespace std::chrono_literals;

static constexpr auto s_stay = 5s;
static constexpr auto s_reportInterval = 50ms;
static constexpr int s_nameWidth = 80;

static QString shownName(const WorkStatus &status)
{
    // Ends the names of queues that the program creates for a folder
    static const QRegularExpression copySuffix(QStringLiteral("( \\^\\^\\^copy(_\\d+)?)$"));
    return QString(status.name).remove(copySuffix);
}

WorkLineItemWidget::WorkLineItemWidget(QWidget *parent)
    : QWidget(parent)
    , m_name(new QLabel(this))
    , m_progress(new QProgressBar(this))
    , m_pause(new CIconButton(this))
    , m_cancel(new CIconButton(this))
{
    m_name->setFixedSize(s_nameWidth, 16);
    m_name->setTextFormat(Qt::PlainText);
    m_pause->setIcon(drawnIcon(QStringLiteral("action-pause")));
    m_pause->setToolTip(tr("Pause after current items are finished"));
    m_pause->setCheckable(true);
    m_cancel->setIcon(drawnIcon(QStringLiteral("action-stop")));
    m_cancel->setToolTip(tr("Cancel after current items are finished"));
    auto *const row = new QHBoxLayout(this);
    row->setContentsMargins(0, 0, 0, 0);
    row->setSpacing(2);
    row->addWidget(m_name);
    row->addWidget(m_progress, 1);
    for (CIconButton *const button : {m_pause, m_cancel}) {
        button->setFixedSize(16, 16);
        button->setFocusPolicy(Qt::NoFocus);
        row->addWidget(button);
    }
    // Uses clicked(), not toggled(), because a late status report must not revert what the user has clicked
    connect(m_pause, &CIconButton::clicked, this, [this](bool on) {
        for (const int job : m_jobs.keys())
            emit WorkieHub::instance()->doPauseJob(job, on);
    });
    connect(m_cancel, &CIconButton::clicked, this, [this] {
        for (const int job : m_jobs.keys())
            emit WorkieHub::instance()->doCancelJob(job);
    });
}

static WorkStatus joined(const QMap<int, WorkStatus> &jobs)
{
    WorkStatus all = jobs.last();
    all.totalJobs = all.completed = all.remaining = 0;
    for (const WorkStatus &job : jobs) {
        all.totalJobs += job.totalJobs;
        all.completed += job.completed;
        all.remaining += job.remaining;
        all.isIdle &= job.isIdle;
        all.isComplete &= job.isComplete;
    }
    const auto isCancelled = [](const WorkStatus &job) { return job.isCancelled; };
    const auto goesOn = [](const WorkStatus &job) { return !job.isCancelled && !job.isComplete; };
    all.isCancelled = std::ranges::any_of(jobs, isCancelled) && std::ranges::none_of(jobs, goesOn);
    return all;
}

void WorkLineItemWidget::setValues(const WorkStatus &status)
{
    m_jobs[status.id] = status;
    m_status = joined(m_jobs);
    m_name->setText(m_name->fontMetrics().elidedText(shownName(m_status), Qt::ElideRight, s_nameWidth));
    setToolTip(plainToolTip(m_status.description));
    m_progress->setMaximum(qMax(m_status.totalJobs, 1)); // with 0, the bar would only show activity
    m_progress->setValue(m_status.completed);
    m_progress->setFormat(m_status.isCancelled      ? QObject::tr("Cancelled")
                          : m_status.isComplete     ? QObject::tr("Complete")
                          : m_status.totalJobs < 1  ? QObject::tr("Starting")
                                                  : QObject::tr("%v of %m"));
    // Hides both buttons together, because the second click of a double click could hit the other one
    const bool isOver = m_status.isComplete || m_status.isCancelled;
    m_pause->setVisible(m_status.isPausable && !isOver);
    m_pause->setChecked(m_status.isPaused);
    m_cancel->setVisible(m_status.isCancelable && !isOver);
}

bool WorkLineItemWidget::hasNoWork() const
{
    return m_status.totalJobs < 1;
}

WorkProgressWidget::WorkProgressWidget(QWidget *parent)
    : QWidget(parent)
{
    auto *const column = new QVBoxLayout(this);
    column->setContentsMargins(3, 0, 3, 0);
    column->setSpacing(2);
    m_removalTimer.setSingleShot(true);
    m_reportTimer.setSingleShot(true);
    connect(&m_removalTimer, &QTimer::timeout, this, &WorkProgressWidget::removeExpired);
    connect(&m_reportTimer, &QTimer::timeout, this, &WorkProgressWidget::showPendingReports);
    connect(WorkieHub::instance(), &WorkieHub::statusChanged, this, &WorkProgressWidget::updateJob);
}

void WorkProgressWidget::updateJob(const WorkStatus &status)
{
    m_pendingReports[status.id] = status;
    if (!m_reportTimer.isActive())
        showPendingReports();
}

void WorkProgressWidget::showPendingReports()
{
    if (m_pendingReports.isEmpty())
        return;
    for (const WorkStatus &status : std::exchange(m_pendingReports, {}))
        show(status);
    m_reportTimer.start(s_reportInterval);
    emit changed();
}

int WorkProgressWidget::lineOf(const WorkStatus &status) const
{
    for (const auto &[id, line] : m_lines.asKeyValueRange())
        if (!status.group.isEmpty() && line->status().group == status.group)
            return id;
    return status.id;
}

void WorkProgressWidget::show(const WorkStatus &news)
{
    const int id = lineOf(news);
    WorkLineItemWidget *&line = m_lines[id];
    if (!line) {
        line = new WorkLineItemWidget(this);
        layout()->addWidget(line);
    }
    line->setValues(news);
    const WorkStatus &status = line->status();
    if (status.isComplete) {
        if (line->hasNoWork())
            m_removalTimes[id] = QDeadlineTimer(0);
        else if (!m_removalTimes.contains(id))
            m_removalTimes[id] = QDeadlineTimer(s_stay);
    } else if (!status.isIdle) {
        m_removalTimes.remove(id);
    }
    updateTimer();
}

void WorkProgressWidget::removeExpired()
{
    for (auto end = m_removalTimes.begin(); end != m_removalTimes.end();) {
        if (end->hasExpired()) {
            delete m_lines.take(end.key());
            end = m_removalTimes.erase(end);
        } else {
            ++end;
        }
    }
    updateTimer();
    emit changed();
}

void WorkProgressWidget::updateTimer()
{
    m_removalTimer.stop();
    if (m_removalTimes.isEmpty())
        return;
    const QDeadlineTimer next = *std::min_element(m_removalTimes.cbegin(), m_removalTimes.cend());
    m_removalTimer.start(int(qMax<qint64>(next.remainingTime(), 1)));
}

/// As high as its contents if there is room, but never enlarges the window.
class LowScrollArea : public QScrollArea
{
public:
    explicit LowScrollArea(QWidget *content)
    {
        setFrameShape(NoFrame);
        setStyleSheet(QStringLiteral("QScrollArea { background: transparent; }"));
        setHorizontalScrollBarPolicy(Qt::ScrollBarAlwaysOff);
        setSizePolicy(QSizePolicy::Preferred, QSizePolicy::Maximum);
        setWidgetResizable(true);
        setWidget(content);
        content->setAutoFillBackground(false);
    }
    QSize sizeHint() const override { return widget()->sizeHint(); }
    QSize minimumSizeHint() const override { return {widget()->minimumSizeHint().width(), std::min(widget()->sizeHint().height(), 40)}; }
};

MinimizableWorkProgressWidget::MinimizableWorkProgressWidget(QWidget *parent)
    : CMinimizableWidget(parent)
    , m_list(new WorkProgressWidget)
    , m_all(new QProgressBar)
{
    setObjectName(QStringLiteral("Status"));
    setAttribute(Qt::WA_StyledBackground);
    auto *const scroll = new LowScrollArea(m_list);
    setMaximizedWidget(scroll);
    connect(m_list, &WorkProgressWidget::changed, scroll, &QWidget::updateGeometry);
    auto *const strip = new QWidget;
    auto *const column = new QVBoxLayout(strip);
    column->setContentsMargins(3, 4, 3, 4);
    column->addWidget(m_all, 0, Qt::AlignHCenter);
    m_all->setOrientation(Qt::Vertical);
    m_all->setTextVisible(false);
    m_all->setFixedSize(10, 48);
    setMinimizedWidget(strip);
    connect(m_list, &WorkProgressWidget::changed, this, &MinimizableWorkProgressWidget::showAll);
    showAll();
}

void MinimizableWorkProgressWidget::showAll()
{
    int done = 0, total = 0;
    QStringList names;
    for (const WorkLineItemWidget *const line : m_list->lines()) {
        done += line->status().completed;
        total += line->status().totalJobs;
        names += QString(shownName(line->status()) + u' ' + line->status().description).trimmed();
    }
    m_all->setVisible(!names.isEmpty());
    m_all->setMaximum(qMax(total, 1));
    m_all->setValue(done);
    m_all->setToolTip(plainToolTip(names.join(u'\n')));
}
