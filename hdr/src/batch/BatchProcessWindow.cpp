#include "batch/BatchProcessWindow.h"

#include "EngineAdapt/HDRImageReader.h"
#include "EngineAdapt/ImageComposeEngine.h"
#include "base/RunnableTask.h"
#include "batch/BatchProcess.h"
#include "batch/BatchProcessControlPanel.h"
#include "batch/ThumbnailGroupView.h"
#include "core/parallel/ParallelLoop.h"
#include "ui/AskForPhotos.h"
#include "ui/DesktopService.h"
#include "ui/UIUtils.h"
#include "ui/widgets/ToolWidgets.h"

#include <QDialog>
#include <QDir>
#include <QDockWidget>
#include <QFileInfo>
#include <QHBoxLayout>
#include <QLabel>
#include <QProgressBar>
#include <QStackedWidget>
#include <QTextBrowser>
#include <QUrl>

namespace {

constexpr QSize thumbnailSize(284, 284);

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
    : QMainWindow(parent), m_photos(new ThumbnailGroupView), m_panel(new BatchProcessControlPanel)
{
    setWindowFlags(Qt::Widget);
    setCorner(Qt::TopRightCorner, Qt::RightDockWidgetArea);
    setCentralWidget(m_photos);
    QDockWidget *top = UIUtils::createCustomizedDockWidget(this);
    top->setWidget(makeToolBar());
    addDockWidget(Qt::TopDockWidgetArea, top);

    auto *side = new QWidget;
    auto *column = new QVBoxLayout(side);
    column->setContentsMargins(0, 0, 0, 0);
    column->setSpacing(0);
    column->addWidget(m_panel, 1);
    column->addWidget(makeProgress());
    auto *shadow = new ShadowWidget;
    shadow->setFixedHeight(10);
    column->addWidget(shadow);
    column->addWidget(makeButtons());
    QDockWidget *right = UIUtils::createCustomizedDockWidget(this);
    right->setWidget(side);
    right->setFixedWidth(300);
    addDockWidget(Qt::RightDockWidgetArea, right);

    connect(m_panel, &BatchProcessControlPanel::groupingChanged, this, &BatchProcessWindow::regroup);
    regroup();
    showPresetsOfSample();
    m_photos->setFocus();
}

QWidget *BatchProcessWindow::makeToolBar()
{
    m_toolBar = new QWidget;
    m_toolBar->setFixedHeight(35);
    auto *add = new QPushButton(QIcon(QStringLiteral(":/resources/images/Thumbnail-Add.png")), tr("Add Photos"));
    auto *refresh = new QPushButton(QIcon(QStringLiteral(":/resources/images/Thumbnail-Refresh.png")), tr("Refresh"));
    auto *count = new QLabel;
    const auto showCount = [count](int photos) { count->setText(tr("Number of photos: %0").arg(photos)); };
    showCount(0);
    auto *row = new QHBoxLayout(m_toolBar);
    row->setContentsMargins(6, 0, 9, 0);
    for (QPushButton *button : {add, refresh}) {
        button->setFlat(true);
        row->addWidget(button);
    }
    row->addStretch();
    row->addWidget(count);
    connect(add, &QPushButton::clicked, this, [this] { askForPhotos(this, [this](const QStringList &paths) { openPhotos(paths); }); });
    connect(refresh, &QPushButton::clicked, m_photos, &ThumbnailGroupView::refresh);
    connect(m_photos, &ThumbnailGroupView::photoCountChanged, this, showCount);
    return m_toolBar;
}

QWidget *BatchProcessWindow::makeProgress()
{
    m_progressArea = new QWidget;
    m_progress = new QProgressBar;
    m_progress->setTextVisible(false);
    m_file = new QLabel;
    m_count = new QLabel;
    auto *row = new QHBoxLayout;
    row->addWidget(m_file, 1);
    row->addWidget(m_count);
    auto *column = new QVBoxLayout(m_progressArea);
    column->addWidget(m_progress);
    column->addLayout(row);
    m_progressArea->hide();
    m_timer.setInterval(50);
    connect(&m_timer, &QTimer::timeout, this, [this] {
        if (const DefaultProgressDelegate *task = m_line.task())
            m_progress->setValue(task->value());
    });
    return m_progressArea;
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
    m_progressArea->setVisible(busy);
    m_buttons->setCurrentIndex(busy);
    m_stop->setEnabled(true);
    if (busy)
        m_timer.start();
    else
        m_timer.stop();
}

void BatchProcessWindow::showPlace(int done, int count, const QString &file)
{
    m_count->setText(QStringLiteral("%0/%1").arg(done).arg(count));
    m_file->setText(m_file->fontMetrics().elidedText(QFileInfo(file).fileName(), Qt::ElideRight, m_file->width()));
}

void BatchProcessWindow::openPhotos(const QStringList &paths)
{
    if (paths.isEmpty())
        return;
    const auto unreadable = std::make_shared<QStringList>();
    RunnableTask::asyncRun(m_line, [=, this](DefaultProgressDelegate &task) {
        // All cores read, and brackets depend on the order.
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
                showPlace(done, int(paths.size()), QString());
            });
        }
    }, [=, this](Outcome<void> outcome) {
        m_photos->regroup();
        updatePresets();
        outcome.orTell(this);
        if (!unreadable->isEmpty())
            tellFailure(this, tr("These photos can't be read:") + QLatin1Char('\n') + unreadable->join(QLatin1Char('\n')));
    });
}

void BatchProcessWindow::add(const GroupEngine::Photo &photo)
{
    if (m_photos->add(photo))
        return;
    m_panel->groupBySets();
    m_photos->add(photo);
    tellFailure(this, tr("Some photos do not have time information. Please choose another grouping option"));
}

void BatchProcessWindow::showPresetsOfSample()
{
    RunnableTask::asyncRun(m_presetsLine, [](DefaultProgressDelegate &task) {
        const HDRImage sample = HDRImageReader().read(QStringLiteral(":/resources/images/PresetPreview.jpg"), &task);
        return ImageComposeEngine().compose({sample}, ComposeOptions(), &task);
    }, [this](Outcome<ComposedDataSet> merge) {
        if (merge.value())
            m_panel->showPresetsOf(*merge.value());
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
            if (auto merge = Outcome<ComposedDataSet>::of([&] { return BatchProcess::merge(group, {}, task); }); merge.value())
                return merge.value()->scaled(merge.value()->size().scaled(thumbnailSize, Qt::KeepAspectRatio));
        }
        throw CancellationException(); // there is nothing to show
    }, [this, group = groups[0]](Outcome<ComposedDataSet> merge) {
        if (!merge.value())
            return;
        m_shown = group;
        m_panel->showPresetsOf(*merge.value());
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
    tellFailure(this, tr("Some photos do not have time information. Please choose another grouping option"));
}

void BatchProcessWindow::startProcess()
{
    const BatchOptions options = m_panel->takeOptions();
    const QList<GroupEngine::Group> groups = m_photos->brackets().groupThumbnails();
    if (groups.isEmpty())
        return;
    if (!QDir().mkpath(options.directory)) {
        tellFailure(this, tr("The folder \"%1\" can't be made.").arg(options.directory));
        return;
    }
    // Two merges at once would take too much memory.
    m_presetsLine.cancel();
    // After Stop, too, the user hears what has been done.
    const auto result = std::make_shared<BatchProcessResult>();
    RunnableTask::asyncRun(m_line, [=, this](DefaultProgressDelegate &task) {
        *result = BatchProcess::run(groups, options, task, [&](int index, const QString &path) {
            task.tell([=, this] { showPlace(index, int(groups.size()), path); });
        });
    }, [=, this](Outcome<void> outcome) {
        updatePresets();
        if (outcome.value() || outcome.isCancelled())
            showResult(*result);
        else
            outcome.orTell(this);
    });
}

void BatchProcessWindow::showResult(const BatchProcessResult &result)
{
    auto *dialog = new QDialog(this, Qt::Dialog | Qt::WindowCloseButtonHint);
    dialog->setAttribute(Qt::WA_DeleteOnClose);
    dialog->setWindowTitle(tr("Batch Merge"));
    dialog->resize(400, 200);
    auto *text = new QTextBrowser;
    text->setFrameShape(QFrame::NoFrame);
    text->setPlainText(result.toString());
    auto *open = new QPushButton(tr("Go to files"));
    auto *close = new QPushButton(tr("Close"));
    close->setDefault(true);
    auto *row = new QHBoxLayout;
    row->setContentsMargins(10, 6, 10, 6);
    row->addStretch();
    row->addWidget(open);
    row->addWidget(close);
    auto *column = new QVBoxLayout(dialog);
    column->setContentsMargins(0, 0, 0, 6);
    column->addWidget(text);
    column->addLayout(row);
    connect(open, &QPushButton::clicked, dialog, [folder = result.directory] { DesktopService::openUrl(QUrl::fromLocalFile(folder)); });
    connect(close, &QPushButton::clicked, dialog, &QDialog::accept);
    dialog->open();
}
