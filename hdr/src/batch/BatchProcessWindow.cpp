#include "batch/BatchProcessWindow.h"

#include "EngineAdapt/HDRImageReader.h"
#include "EngineAdapt/ImageComposeEngine.h"
#include "base/RunnableTask.h"
#include "batch/BatchProcess.h"
#include "batch/BatchProcessControlPanel.h"
#include "batch/BatchProcessReporter.h"
#include "batch/BatchProcessResultDialog.h"
#include "batch/ThumbnailGroupView.h"
#include "batch/ThumbnailToolBar.h"
#include "core/parallel/ParallelLoop.h"
#include "ui/UIUtils.h"
#include "ui/widgets/PanelParts.h"
#include "ui/widgets/ToolWidgets.h"

#include <QDir>
#include <QDockWidget>
#include <QFileInfo>
#include <QHBoxLayout>
#include <QPushButton>
#include <QStackedWidget>

namespace {

constexpr QSize thumbnailSize(284, 284);

/// A small merge for the previews of the presets.
struct SmallMerge
{
    SmallMerge(const ComposedDataSet &merge, const HDRBaseImage &brightest, ProgressDelegate &task)
        : map(merge.scaled(merge.size().scaled(thumbnailSize, Qt::KeepAspectRatio))), look(firstLook(map, brightest, &task))
    {
    }

    ComposedDataSet map;
    ExternalOptimizationParams look;
};

GroupEngine::Photo readPhoto(const QString &path, ProgressDelegate &task)
{
    auto photo = std::make_shared<HDRThumbnailImage>();
    auto read = Outcome<HDRThumbnailImage>::of([&] { return HDRImageReader().readThumbnail(path, thumbnailSize, &task); });
    if (const HDRThumbnailImage *thumbnail = read.value())
        *photo = *thumbnail;
    photo->ownAttributes().filePath = path;
    return photo;
}

}

BatchProcessWindow::BatchProcessWindow(QWidget *parent)
    : QMainWindow(parent)
    , m_photos(new ThumbnailGroupView)
    , m_panel(new BatchProcessControlPanel)
    , m_toolBar(new ThumbnailToolBar)
    , m_reporter(new BatchProcessReporter(m_line))
{
    setWindowFlags(Qt::Widget);
    setCorner(Qt::TopRightCorner, Qt::RightDockWidgetArea);
    setCentralWidget(m_photos);
    QDockWidget *top = UIUtils::createCustomizedDockWidget(this);
    top->setWidget(m_toolBar);
    addDockWidget(Qt::TopDockWidgetArea, top);

    auto *side = new QWidget;
    QVBoxLayout *const column = panelColumn(side);
    column->addWidget(m_panel, 1);
    column->addWidget(m_reporter);
    column->addWidget(new ShadowWidget);
    column->addWidget(makeButtons());
    QDockWidget *right = UIUtils::createCustomizedDockWidget(this);
    right->setWidget(side);
    right->setFixedWidth(300);
    addDockWidget(Qt::RightDockWidgetArea, right);

    connect(m_toolBar, &ThumbnailToolBar::filesPicked, this, &BatchProcessWindow::loadImagesByList);
    connect(m_toolBar, &ThumbnailToolBar::aboutToRefresh, m_photos, &ThumbnailGroupView::refresh);
    connect(m_photos, &ThumbnailGroupView::photoCountChanged, m_toolBar, &ThumbnailToolBar::onThumbnailItemCountChanged);
    connect(m_photos, &ThumbnailGroupView::photoCountChanged, this, [this] {
        if (!m_line.task()) // otherwise the task updates them when it ends
            updatePresets();
    });
    connect(m_panel, &BatchProcessControlPanel::groupingChanged, this, &BatchProcessWindow::regroup);
    regroup();
    showPresetsOfSample();
    m_photos->setFocus();
}

QWidget *BatchProcessWindow::makeButtons()
{
    m_buttons = new QStackedWidget;
    m_buttons->setFixedHeight(55);
    auto *idle = new QWidget;
    auto *cancel = new QPushButton(tr("Cancel"));
    auto *process = new QPushButton(tr("Process"));
    process->setProperty("name", QStringLiteral("process"));
    auto *idleRow = new QHBoxLayout(idle);
    idleRow->addWidget(cancel);
    idleRow->addWidget(process);
    auto *busy = new QWidget;
    m_stop = new QPushButton(tr("Stop"));
    auto *busyRow = new QHBoxLayout(busy);
    busyRow->addStretch();
    busyRow->addWidget(m_stop);
    m_stop->setFixedWidth(130);
    m_buttons->addWidget(idle);
    m_buttons->addWidget(busy);
    connect(cancel, &QPushButton::clicked, this, &BatchProcessWindow::cancelled);
    connect(process, &QPushButton::clicked, this, &BatchProcessWindow::startProcess);
    connect(m_stop, &QPushButton::clicked, this, [this] {
        m_stop->setEnabled(false);
        m_line.cancel();
    });
    return m_buttons;
}

void BatchProcessWindow::showBusy(bool busy)
{
    m_toolBar->setDisabled(busy);
    m_reporter->setBusy(busy);
    m_buttons->setCurrentIndex(busy);
    m_stop->setEnabled(true);
}

void BatchProcessWindow::loadImagesByList(const QStringList &paths)
{
    if (paths.isEmpty())
        return;
    const auto unreadable = std::make_shared<QStringList>();
    RunnableTask::asyncRun(m_line, [=, this](DefaultProgressDelegate &task) {
        // All cores read photos, but they are added in their order, because brackets depend on it.
        constexpr int together = 16;
        for (int first = 0; first < paths.size(); first += together) {
            task.throwIfCancelled();
            QList<GroupEngine::Photo> photos(std::min<qsizetype>(together, paths.size() - first));
            GroupEngine::Photo *const places = photos.data();
            CancelOnlyDelegate cancel(&task);
            parallelItems(int(photos.size()), [&](int index) { places[index] = readPhoto(paths[first + index], cancel); });
            const int done = first + int(photos.size());
            task.reportProgressAsync(done, {0, int(paths.size())}, QString());
            task.tell([=, this] {
                for (const GroupEngine::Photo &photo : photos) {
                    if (photo->thumbnail.isNull())
                        *unreadable += QFileInfo(photo->getFilePath()).fileName();
                    add(photo);
                }
                m_reporter->updateFileLabel(QString());
                m_reporter->updateCountLabel(done, int(paths.size()));
            });
        }
    }, [=, this](Outcome<void> outcome) {
        m_photos->regroup();
        updatePresets();
        outcome.valueOrShowError(this);
        if (!unreadable->isEmpty())
            showError(this, tr("These photos can't be read:") + QLatin1Char('\n') + unreadable->join(QLatin1Char('\n')));
    });
}

void BatchProcessWindow::add(const GroupEngine::Photo &photo)
{
    if (m_photos->add(photo))
        return;
    m_panel->groupBySets();
    m_photos->add(photo);
    showError(this, tr("Some photos do not have time information. Please choose another grouping option"));
}

void BatchProcessWindow::showPresetsOfSample()
{
    RunnableTask::asyncRun(m_presetsLine, [](DefaultProgressDelegate &task) {
        const HDRImage sample = HDRImageReader().read(QStringLiteral(":/resources/images/PresetPreview.jpg"), &task);
        return SmallMerge(ImageComposeEngine().compose({sample}, ComposeOptions(), &task), sample, task);
    }, [this](Outcome<SmallMerge> merge) {
        if (merge.value())
            m_panel->showPresetsOf(merge.value()->map, merge.value()->look);
    });
}

void BatchProcessWindow::updatePresets()
{
    const QList<GroupEngine::Group> groups = m_photos->brackets().groupThumbnails();
    if (groups.isEmpty() || groups[0] == m_shown)
        return;
    m_presetsLine.cancel();
    RunnableTask::asyncRun(m_presetsLine, [groups](DefaultProgressDelegate &task) {
        for (const GroupEngine::Group &group : groups) {
            task.throwIfCancelled();
            HDRBaseImage brightest;
            if (auto merge = Outcome<ComposedDataSet>::of([&] { return BatchProcess::merge(group, {}, task, &brightest); }); merge.value())
                return SmallMerge(*merge.value(), brightest, task);
        }
        throw CancellationException(); // there is nothing to show
    }, [this, group = groups[0]](Outcome<SmallMerge> merge) {
        if (!merge.value())
            return;
        m_shown = group;
        m_panel->showPresetsOf(merge.value()->map, merge.value()->look);
    });
}

void BatchProcessWindow::regroup()
{
    if (m_photos->setGroupBy(m_panel->groupBy(), m_panel->groupValue())) {
        if (!m_line.task())
            updatePresets();
        return;
    }
    m_panel->groupBySets();
    showError(this, tr("Some photos do not have time information. Please choose another grouping option"));
}

void BatchProcessWindow::startProcess()
{
    const BatchOptions options = m_panel->takeOptions();
    const QList<GroupEngine::Group> groups = m_photos->brackets().groupThumbnails();
    if (groups.isEmpty())
        return;
    if (!QDir().mkpath(options.directory)) {
        showError(this, tr("The folder \"%1\" can't be created.").arg(options.directory));
        return;
    }
    // Two merges at once would take too much memory.
    m_presetsLine.cancel();
    // Not a value of the task, so that the results can also be shown after Stop.
    const auto result = std::make_shared<BatchProcessResult>();
    RunnableTask::asyncRun(m_line, [=, this](DefaultProgressDelegate &task) {
        *result = BatchProcess::run(groups, options, task, [&](int index, const QString &path) {
            task.tell([=, this] {
                m_reporter->updateFileLabel(path);
                m_reporter->updateCountLabel(index, int(groups.size()));
            });
        });
    }, [=, this](Outcome<void> outcome) {
        updatePresets();
        if (outcome.value() || outcome.isCancelled())
            (new BatchProcessResultDialog(*result, this))->open();
        else
            outcome.valueOrShowError(this);
    });
}
