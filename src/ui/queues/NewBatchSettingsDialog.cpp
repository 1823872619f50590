#include "ui/queues/NewBatchSettingsDialog.h"

#include "Asset/naming/RenameFormats.h"
#include "Commands/Commander.h"
#include "batch/queues/BuiltInQueues.h"
#include "batch/queues/QueueCommands.h"
#include "batch/queues/QueueHub.h"
#include "frame/WheelScrolls.h"
#include "ui/dialogs/prompts/JobNamePrompt.h"
#include "ui/queues/ExportTabWidget.h"
#include "ui/queues/OutputPage.h"
#include "ui/queues/PathField.h"
#include "ui/style/Icons.h"
#include "ui/widgets/ClosingButtons.h"
#include "ui/widgets/WindowInFront.h"

#include <QComboBox>
#include <QDir>
#include <QFormLayout>
#include <QMenu>
#include <QPushButton>
#include <QScreen>
#include <QScrollArea>
#include <QToolButton>

/// False for "/Web", which is meant as a subfolder.
static bool isFullPath(const QString &folder)
{
    const QString top = folder.trimmed().section(u'/', 0, 1);
    return top.size() > 1 && QDir::isAbsolutePath(top) && QFileInfo::exists(top);
}

NewBatchSettingsDialog::NewBatchSettingsDialog(QWidget *parent)
    : QDialog(parent), m_form(new QFormLayout), m_name(new QLineEdit), m_destination(new QComboBox), m_folder(new QLineEdit),
      m_tabs(new ExportTabWidget), m_buttons(closingButtons(this))
{
    setWindowTitle(tr("Batch Settings"));
    setObjectName(QStringLiteral("NewBatchSettingsDialog"));
    m_folder->setToolTip(RenameFormats::words());
    m_destination->addItems({tr("Beside each photo"), tr("In one folder"), tr("Ask every time"), tr("Ask once")});
    m_form->addRow(tr("Name"), m_name);
    m_form->addRow(tr("Destination"), m_destination);
    m_form->addRow(tr("Folder"), folderField(m_folder));

    auto *const column = new QVBoxLayout(this);
    column->addLayout(m_form);
    column->addWidget(m_tabs, 1);
    column->addWidget(m_buttons);
    connect(m_destination, &QComboBox::currentIndexChanged, this, &NewBatchSettingsDialog::followDestination);
    connect(m_folder, &QLineEdit::textChanged, this, [this](const QString &folder) {
        if (m_destination->currentIndex() == BatchQueue::Relative && isFullPath(folder))
            m_destination->setCurrentIndex(BatchQueue::Fixed);
    });
    connect(m_name, &QLineEdit::textChanged, this, [this](const QString &name) {
        m_buttons->button(QDialogButtonBox::Ok)->setEnabled(!name.trimmed().isEmpty());
    });
    const std::pair<QString, OutputFormat::Type> kinds[] = {
        {tr("Image File"), OutputFormat::File}, {tr("Web Gallery"), OutputFormat::Gallery}, {tr("Copy of the Original"), OutputFormat::Copy}};
    for (const auto &[text, type] : kinds)
        m_tabs->addTabMenu()->addAction(text, this, [this, type = type] { addOutput(OutputFormat::make(type)); });
    new WheelScrolls(this);
}

void NewBatchSettingsDialog::followDestination()
{
    const int mode = m_destination->currentIndex();
    if (mode == BatchQueue::Relative && isFullPath(m_folder->text()))
        m_folder->clear();
    m_folder->setPlaceholderText(mode == BatchQueue::Relative ? tr("the photo's own folder") : mode == BatchQueue::Fixed ? QString() : tr("proposed when asked"));
}

void NewBatchSettingsDialog::addOutput(std::unique_ptr<OutputFormat> output)
{
    static const char *const titles[] = {"", QT_TR_NOOP("Image File"), QT_TR_NOOP("Web Gallery"), QT_TR_NOOP("Copy of the Original")};
    const QString title = tr(titles[output->getType()]);
    auto *const scroll = new QScrollArea;
    scroll->setFrameShape(QFrame::NoFrame);
    scroll->setWidgetResizable(true);
    scroll->setHorizontalScrollBarPolicy(Qt::ScrollBarAlwaysOff);
    auto *const page = new OutputPage(std::move(output), m_hasFixedOutputs);
    const auto setBatch = [this, page] { page->setBatch(m_name->text().trimmed(), m_job); };
    connect(m_name, &QLineEdit::textChanged, page, setBatch);
    setBatch();
    scroll->setWidget(page);
    scroll->setStyleSheet(QStringLiteral("QScrollArea { background: transparent; }"));
    for (QWidget *const background : {scroll->viewport(), static_cast<QWidget *>(page)})
        background->setAutoFillBackground(false);
    // Leaves room for the buttons on small screens, too
    scroll->setMinimumSize(page->sizeHint().width() + 24, std::min({page->sizeHint().height() + 4, 480, screen()->availableSize().height() - 240}));
    m_tabs->addTab(scroll, title);
    if (!m_hasFixedOutputs) {
        auto *const close = new QToolButton;
        close->setIcon(quietIcon(QStringLiteral("close16")));
        close->setIconSize({12, 12});
        close->setToolTip(tr("Remove this output"));
        connect(close, &QToolButton::clicked, scroll, [this, scroll] {
            m_tabs->removeTab(m_tabs->indexOf(scroll));
            scroll->deleteLater();
        });
        m_tabs->tabBar()->setTabButton(m_tabs->indexOf(scroll), QTabBar::RightSide, close);
    }
}

QList<OutputPage *> NewBatchSettingsDialog::pages() const
{
    QList<OutputPage *> pages;
    for (int i = 0; i < m_tabs->pageCount(); ++i)
        if (const auto *const scroll = qobject_cast<QScrollArea *>(m_tabs->widget(i)))
            pages += static_cast<OutputPage *>(scroll->widget());
    return pages;
}

void NewBatchSettingsDialog::setConfig(const BatchQueue &queue)
{
    const bool isBuiltIn = queue.isBuiltIn();
    m_tabs->setAddTabEnable(!isBuiltIn);
    m_hasFixedOutputs = isBuiltIn;
    m_name->setText(queue.name());
    m_job = queue.lastJobName.isNull() ? JobNamePrompt::proposed() : queue.lastJobName;
    m_destination->setCurrentIndex(queue.dstDirMode);
    m_folder->setText(queue.lastDestDir.isEmpty() ? queue.dstDir : queue.lastDestDir); // the answer to "Ask once"
    followDestination();
    for (const auto &output : queue.outputs) {
        std::unique_ptr<OutputFormat> shown = output->clone();
        if (auto *const copy = dynamic_cast<CopyOutputFormat *>(shown.get()); copy && isBuiltIn)
            copy->removeOriginal = false; // "Make a Copy" and "Download" only move photos if the user wants it this time
        addOutput(std::move(shown));
    }
    m_tabs->setCurrentIndex(0);
    if (!isBuiltIn)
        return;
    setWindowTitle(queue.name());
    m_form->setRowVisible(m_name, false);
    QPushButton *const run = m_buttons->button(QDialogButtonBox::Ok);
    run->setText(tr("Export"));
    m_folder->setFocus(); // in GNOME, the Return key would open the list of destinations
    if (const auto *const download = dynamic_cast<const FileDownloadBatch *>(&queue)) {
        run->setText(tr("Download"));
        m_source = new QComboBox;
        m_source->addItems({tr("Always the same folder"), tr("Ask every time")});
        m_sourceFolder = new QLineEdit(download->srcDir);
        m_form->insertRow(1, tr("Photos from"), m_source);
        m_form->insertRow(2, tr("Folder"), folderField(m_sourceFolder));
        connect(m_source, &QComboBox::currentIndexChanged, this, [this](int mode) { m_form->setRowVisible(2, mode == 0); });
        m_source->setCurrentIndex(download->asksForSrcDir);
    }
}

void NewBatchSettingsDialog::saveConfig(BatchQueue &queue) const
{
    if (!queue.isBuiltIn() && m_name->text().trimmed() != queue.name())
        queue.setName(m_name->text().trimmed());
    const auto mode = BatchQueue::DstDirMode(m_destination->currentIndex());
    const QString folder = m_folder->text().trimmed();
    const bool isAnswer = !folder.isEmpty() && folder == queue.lastDestDir && (mode == BatchQueue::Ask || mode == BatchQueue::AskOnce);
    if (mode != queue.dstDirMode || !isAnswer)
        queue.lastDestDir = QString(); // asks again
    if (!isAnswer) // otherwise, later answers wouldn't be proposed
        queue.dstDir = folder;
    queue.dstDirMode = mode;
    queue.outputs.clear();
    for (const OutputPage *const page : pages())
        queue.outputs.push_back(page->output());
    if (auto *const download = dynamic_cast<FileDownloadBatch *>(&queue)) {
        download->asksForSrcDir = m_source->currentIndex() == 1;
        download->srcDir = m_sourceFolder->text();
    }
}

void NewBatchSettingsDialog::makeQueue(std::function<void(BatchQueue *)> then)
{
    const auto queue = std::make_shared<std::unique_ptr<BatchQueue>>(new BatchQueue);
    BatchQueue &made = **queue;
    made.setName(tr("new queue"));
    made.setName(QueueHub::instance()->freeName(made.name(), &made));
    made.outputs.push_back(OutputFormat::make(OutputFormat::File));
    auto *const dialog = new NewBatchSettingsDialog(windowInFront());
    dialog->setAttribute(Qt::WA_DeleteOnClose);
    dialog->setConfig(made);
    dialog->m_name->selectAll();
    connect(dialog, &QDialog::accepted, dialog, [queue, dialog, then] {
        const QPointer<BatchQueue> made = queue->get();
        dialog->saveConfig(*made);
        if (Commander::the()->push(new NewQueueCommand(queue->release(), tr("New batch '%1'").arg(made->name()))) && made)
            then(made);
    });
    dialog->open();
}
