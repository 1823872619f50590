#include "ui/queues/PrintQueueDialog.h"

#include "Commands/selection/SelectionList.h"
#include "frame/WheelScrolls.h"
#include "print/PrintControllerAsset.h"
#include "print/PrintDocument.h"
#include "ui/queues/PageFormatWidgets.h"
#include "ui/queues/PagePreview.h"
#include "ui/queues/PresetChoice.h"
#include "ui/widgets/WindowInFront.h"

#include <QCheckBox>
#include <QComboBox>
#include <QDialogButtonBox>
#include <QDoubleSpinBox>
#include <QDragEnterEvent>
#include <QFileDialog>
#include <QFormLayout>
#include <QHeaderView>
#include <QKeyEvent>
#include <QLabel>
#include <QLineEdit>
#include <QPrintDialog>
#include <QPrinter>
#include <QPushButton>
#include <QStackedWidget>
#include <QToolButton>
#include <QTreeWidget>
#include <QUrl>

#include <algorithm>

// --- PrintQueue

void PrintQueue::runDialog()
{
    if (!m_dialog) {
        if (!QFile::exists(filePath())) // the queue has never been set up
            fileOutput = PrintControllerAsset::instance()->printers().isEmpty();
        auto *const dialog = new PrintQueueDialog(this, windowInFront(), false);
        dialog->setAttribute(Qt::WA_DeleteOnClose);
        m_dialog = dialog;
    }
    auto *const dialog = static_cast<QDialog *>(m_dialog.data());
    dialog->show();
    dialog->raise();
}

bool PrintQueue::showPrintDialog(bool modal)
{
    if (!modal) {
        runDialog();
        return true;
    }
    return PrintQueueDialog(this, windowInFront(), true).exec() == QDialog::Accepted;
}

// --- PrintQueueDialog

PrintQueueDialog::PrintQueueDialog(PrintQueue *queue, QWidget *parent, bool isQuestion)
    : QDialog(parent), m_queue(queue), m_isQuestion(isQuestion), m_preview(new PagePreview(queue)), m_photos(new QTreeWidget),
      m_print(new QPushButton(tr("Print"))), m_pause(new QPushButton(tr("Pause"))), m_remove(new QPushButton(tr("Remove")))
{
    setObjectName(QStringLiteral("PrintQueueDialog"));
    setWindowTitle(queue->isBuiltIn() ? tr("Print Settings") : tr("Print Settings - %1").arg(queue->name()));
    setAcceptDrops(true);
    m_photos->setHeaderHidden(true);
    m_photos->setColumnCount(2);
    m_photos->setRootIsDecorated(false);
    m_photos->setSelectionMode(QAbstractItemView::ExtendedSelection);
    m_photos->setMinimumHeight(36);
    m_photos->header()->setStretchLastSection(false);
    m_photos->header()->setSectionResizeMode(0, QHeaderView::Stretch);
    m_photos->header()->setSectionResizeMode(1, QHeaderView::ResizeToContents);

    auto *const buttons = new QHBoxLayout;
    buttons->addWidget(m_remove);
    buttons->addStretch(1);
    buttons->addWidget(m_pause);
    buttons->addWidget(m_print);
    auto *const side = new QVBoxLayout;
    side->addWidget(createLayoutControls());
    side->addWidget(m_photos, 1);
    side->addLayout(buttons);
    side->addWidget(createResult());
    auto *const row = new QHBoxLayout(this);
    row->addWidget(createPreview(), 1);
    row->addLayout(side);

    m_print->setDefault(true);
    m_remove->setShortcut(QKeySequence::Delete);
    connect(m_print, &QPushButton::clicked, this, [this] { m_isQuestion ? accept() : m_queue->hitPrintButton(); });
    connect(m_pause, &QPushButton::clicked, this, [this] { m_queue->setPaused(!m_queue->isPaused()); });
    connect(m_remove, &QPushButton::clicked, this, &PrintQueueDialog::removeSelected);
    connect(m_photos, &QTreeWidget::itemSelectionChanged, this, [this] { m_remove->setEnabled(!m_photos->selectedItems().isEmpty()); });
    connect(queue, &PrintQueue::pagesChanged, this, &PrintQueueDialog::followPhotos);
    connect(queue, &QObject::destroyed, this, [this] { delete this; });
    new WheelScrolls(this);
    followPhotos();
}

/// Aligns the fields of all forms, because each kind of page has its own form.
void PrintQueueDialog::showEvent(QShowEvent *event)
{
    QList<QWidget *> labels;
    int width = 0;
    for (const QFormLayout *const form : findChildren<QFormLayout *>()) {
        for (int row = 0; row < form->rowCount(); ++row) {
            const QLayoutItem *const label = form->itemAt(row, QFormLayout::LabelRole);
            if (!label || !label->widget())
                continue;
            labels += label->widget();
            width = std::max(width, label->sizeHint().width());
        }
    }
    for (QWidget *const label : std::as_const(labels))
        label->setMinimumWidth(width);
    QDialog::showEvent(event);
}

/// Return in a field only ends the typing, because the preview shows the result. It doesn't print.
void PrintQueueDialog::keyPressEvent(QKeyEvent *event)
{
    const bool isReturn = event->key() == Qt::Key_Return || event->key() == Qt::Key_Enter;
    const QWidget *const focus = focusWidget();
    const bool isField = qobject_cast<const QAbstractSpinBox *>(focus) || qobject_cast<const QLineEdit *>(focus) || qobject_cast<const QComboBox *>(focus);
    if (!isReturn || !isField)
        QDialog::keyPressEvent(event);
}

QWidget *PrintQueueDialog::createPreview()
{
    auto *const pane = new QWidget;
    auto *const before = new QToolButton, *const after = new QToolButton;
    auto *const number = new QLabel;
    before->setArrowType(Qt::LeftArrow);
    after->setArrowType(Qt::RightArrow);
    connect(before, &QToolButton::clicked, m_preview, [this] { m_preview->setPage(m_preview->page() - 1); });
    connect(after, &QToolButton::clicked, m_preview, [this] { m_preview->setPage(m_preview->page() + 1); });
    const auto follow = [=, this] {
        number->setText(tr("Page %1 of %2").arg(m_preview->page() + 1).arg(m_preview->pageCount()));
        before->setEnabled(m_preview->page() > 0);
        after->setEnabled(m_preview->page() + 1 < m_preview->pageCount());
    };
    connect(m_preview, &PagePreview::pageChanged, pane, follow);
    follow();
    auto *const column = new QVBoxLayout(pane);
    auto *const row = new QHBoxLayout;
    column->setContentsMargins({});
    column->addWidget(m_preview, 1);
    column->addLayout(row);
    row->addStretch(1);
    for (QWidget *const control : std::initializer_list<QWidget *>{before, number, after})
        row->addWidget(control);
    row->addStretch(1);
    return pane;
}

/// Creates a link to the PDF file, which appears once there is one.
QWidget *PrintQueueDialog::createResult()
{
    auto *const result = new QLabel;
    result->setOpenExternalLinks(true);
    result->hide();
    connect(PrintControllerAsset::instance(), &PrintControllerAsset::printed, result, [this, result](const QString &queue, const QString &file) {
        if (file.isEmpty() || queue != m_queue->name())
            return;
        const QString name = QFileInfo(file).fileName();
        result->setText(tr("Printed:") + QStringLiteral(" <a style=\"color: #1eaeea\" href=\"%1\">%2</a>").arg(QString::fromLatin1(QUrl::fromLocalFile(file).toEncoded()), name.toHtmlEscaped()));
        result->setToolTip(file);
        result->show();
    });
    return result;
}

void PrintQueueDialog::changed()
{
    m_queue->regenLayout();
    m_queue->saveQueue();
}

QWidget *PrintQueueDialog::createLayoutControls()
{
    auto *const controls = new QWidget;
    auto *const form = new QFormLayout(controls);
    form->setContentsMargins({});
    auto *const layout = new QComboBox;
    auto *const pages = new QStackedWidget;
    layout->addItems({tr("Contact Sheet"), tr("Rows by Columns"), tr("Fixed Size")});
    for (QWidget *const page : std::initializer_list<QWidget *>{new ContactFormatWidget(m_queue), new NxMFormatWidget(m_queue), new FixedFormatWidget(m_queue)})
        pages->addWidget(page);
    if (!CustomPrintFormat::layouts().isEmpty() || m_queue->format.layout == PageFormat::Custom) {
        layout->addItem(tr("Custom"));
        pages->addWidget(new CustomFormatWidget(m_queue));
    }
    layout->setCurrentIndex(m_queue->format.layout);
    pages->setCurrentIndex(m_queue->format.layout);
    connect(layout, &QComboBox::currentIndexChanged, this, [this, pages](int kind) {
        pages->setCurrentIndex(kind);
        m_queue->format.layout = kind;
        changed();
    });
    form->addRow(tr("Pages"), layout);
    form->addRow(pages);
    addPaper(form);
    addPrinter(form);
    addOutput(form);
    return controls;
}

void PrintQueueDialog::addPaper(QFormLayout *form)
{
    auto *const paper = new QComboBox;
    for (const QPageSize::PageSizeId id : {QPageSize::A3, QPageSize::A4, QPageSize::A5, QPageSize::A6, QPageSize::Letter, QPageSize::Legal, QPageSize::Tabloid})
        paper->addItem(QPageSize::name(id), QPageSize::key(id));
    const QStringList photoPaper{QStringLiteral("100x150"), QStringLiteral("130x180"), QStringLiteral("200x300")};
    for (const QString &size : photoPaper)
        paper->addItem(tr("%1 mm").arg(QString(size).replace(u'x', QStringLiteral(" × "))), size);
    if (paper->findData(m_queue->format.paper) < 0)
        paper->addItem(PageFormat::pageSize(m_queue->format.paper).name(), m_queue->format.paper);
    paper->setCurrentIndex(paper->findData(m_queue->format.paper));
    auto *const landscape = new QCheckBox(tr("Landscape"));
    landscape->setChecked(m_queue->format.landscape);
    connect(landscape, &QCheckBox::toggled, this, [this](bool on) {
        m_queue->format.landscape = on;
        changed();
    });
    auto *const margins = new QHBoxLayout;
    const QMarginsF &now = m_queue->format.margins;
    const std::pair<double, void (QMarginsF::*)(qreal)> sides[] = {
        {now.left(), &QMarginsF::setLeft}, {now.top(), &QMarginsF::setTop}, {now.right(), &QMarginsF::setRight}, {now.bottom(), &QMarginsF::setBottom}};
    const QString names[] = {tr("Left"), tr("Top"), tr("Right"), tr("Bottom")};
    QList<QDoubleSpinBox *> boxes;
    for (int i = 0; i < 4; ++i) {
        auto *const box = new QDoubleSpinBox;
        box->setDecimals(1);
        box->setRange(0, 200);
        box->setValue(sides[i].first);
        box->setToolTip(names[i]);
        box->setAccessibleName(names[i]);
        connect(box, &QDoubleSpinBox::valueChanged, this, [this, set = sides[i].second](double length) {
            (m_queue->format.margins.*set)(length);
            changed();
        });
        margins->addWidget(box);
        boxes += box;
    }
    connect(paper, &QComboBox::currentIndexChanged, this, [this, paper, photoPaper, boxes](int place) {
        const bool wasPhotoPaper = photoPaper.contains(std::exchange(m_queue->format.paper, paper->itemData(place).toString()));
        // Photo paper is printed without margins, unless the user has changed them
        const double usual = PageFormat().margins.left(), before = wasPhotoPaper ? 0 : usual;
        if (photoPaper.contains(m_queue->format.paper) != wasPhotoPaper && m_queue->format.margins == QMarginsF(before, before, before, before))
            for (QDoubleSpinBox *const box : boxes)
                box->setValue(usual - before);
        changed();
    });
    form->addRow(tr("Paper"), paper);
    form->addRow(QString(), landscape);
    form->addRow(tr("Margins (mm)"), margins);
}

void PrintQueueDialog::addPrinter(QFormLayout *form)
{
    auto *const printer = new QComboBox;
    PrintControllerAsset *const controller = PrintControllerAsset::instance();
    const auto listPrinters = [this, printer, controller] {
        const QSignalBlocker quiet(printer);
        QStringList names = controller->printers();
        if (!m_queue->fileOutput && !m_queue->printer.isEmpty() && !names.contains(m_queue->printer))
            names += m_queue->printer; // the printer may be switched off
        printer->clear();
        printer->addItems(QStringList(tr("PDF File")) + names);
        printer->setCurrentIndex(m_queue->fileOutput ? 0 : 1 + int(std::max<qsizetype>(0, names.indexOf(m_queue->printer))));
        if (!m_queue->fileOutput)
            m_queue->printer = printer->currentText(); // without a name, any printer would print
    };
    listPrinters();
    connect(controller, &PrintControllerAsset::printersFound, printer, listPrinters);
    connect(controller, &PrintControllerAsset::printersFound, this, &PrintQueueDialog::followPhotos);
    controller->findPrinters();
    auto *const file = new QPushButton, *const properties = new QPushButton;
    QComboBox *const profile = profileBox(m_queue->format.profile, QFileInfo(m_queue->format.profile).completeBaseName(), [this](const QString &) { m_queue->saveQueue(); });
    const auto follow = [=, this] {
        if (m_queue->printerDialog && m_queue->printerDialog->printer()->printerName() != m_queue->printer)
            delete m_queue->printerDialog;
        file->setText(QFileInfo(m_queue->outputFile()).fileName());
        file->setToolTip(m_queue->outputFile());
        file->setVisible(m_queue->fileOutput);
        properties->setVisible(!m_queue->fileOutput);
        const int copies = m_queue->printerDialog ? m_queue->printerDialog->printer()->copyCount() : 1;
        properties->setText(copies == 1 ? tr("Properties...") : tr("Properties...") + QStringLiteral(" (%1 ×)").arg(copies));
        form->setRowVisible(profile, !m_queue->fileOutput);
    };
    connect(printer, &QComboBox::currentIndexChanged, this, [this, printer, follow](int place) {
        m_queue->fileOutput = place == 0;
        if (place > 0)
            m_queue->printer = printer->itemText(place);
        m_queue->saveQueue();
        follow();
        followPhotos(); // without a printer, only a file can be printed
    });
    connect(file, &QPushButton::clicked, this, [this, follow] {
        const QString chosen = QFileDialog::getSaveFileName(this, tr("Print to File"), m_queue->outputFile(), tr("PDF files (*.pdf)"), nullptr,
                                                            QFileDialog::DontConfirmOverwrite); // never overwrites
        if (chosen.isEmpty())
            return;
        m_queue->fileName = chosen.endsWith(QLatin1String(".pdf"), Qt::CaseInsensitive) ? chosen : chosen + QLatin1String(".pdf");
        m_queue->saveQueue();
        follow();
    });
    connect(controller, &PrintControllerAsset::printed, properties, follow);
    const auto showProperties = [this, follow, properties] {
        properties->setEnabled(true);
        QPointer<QPrintDialog> &dialog = m_queue->printerDialog;
        if (!dialog) {
            auto *const chosen = new QPrinter;
            chosen->setPrinterName(m_queue->printer);
            dialog = new QPrintDialog(chosen);
            connect(dialog, &QObject::destroyed, [chosen] { delete chosen; });
            if (auto *const buttons = dialog->findChild<QDialogButtonBox *>())
                buttons->button(QDialogButtonBox::Ok)->setText(QStringLiteral("OK")); // instead of "Print", as the dialog doesn't print
        }
        if (auto *const copies = dialog->findChild<QSpinBox *>(QStringLiteral("copies")))
            copies->setValue(dialog->printer()->copyCount()); // after printing, it is 1 again, but the dialog shows the last number
        dialog->setParent(this, dialog->windowFlags());
        dialog->exec();
        dialog->setParent(parentWidget(), dialog->windowFlags()); // otherwise, it would be deleted with this window
        follow();
    };
    connect(properties, &QPushButton::clicked, this, [this, showProperties, properties] {
        if (m_queue->printerDialog) {
            showProperties();
            return;
        }
        properties->setEnabled(false); // until the printer has named its kinds of paper
        m_chores.run([name = m_queue->printer] { PrintDocument::askPrinter(name); }, showProperties, true);
    });
    form->addRow(tr("Printer"), printer);
    form->addRow(QString(), file);
    form->addRow(QString(), properties);
    form->addRow(tr("Profile"), profile);
    follow();
}

void PrintQueueDialog::addOutput(QFormLayout *form)
{
    auto *const dpi = new QSpinBox;
    dpi->setRange(72, 720);
    dpi->setSuffix(tr(" dpi"));
    dpi->setValue(m_queue->format.dpi);
    connect(dpi, &QSpinBox::valueChanged, this, [this](int value) {
        m_queue->format.dpi = value;
        m_queue->saveQueue();
    });
    auto *const continuous = new QCheckBox(tr("Print each page as soon as it is full"));
    continuous->setChecked(m_queue->continuousPrinting());
    connect(continuous, &QCheckBox::toggled, this, [this](bool on) {
        m_queue->setContinuousPrinting(on);
        m_queue->saveQueue();
    });
    form->addRow(tr("Resolution"), dpi);
    form->addRow(tr("Presets"), createPresets());
    form->addRow(continuous);
}

QWidget *PrintQueueDialog::createPresets()
{
    auto *const presets = new QPushButton;
    const auto follow = [this, presets] { showPresets(presets, m_queue->format.presets, tr("Presets...")); };
    follow();
    connect(presets, &QPushButton::clicked, this, [this, follow] {
        choosePresets(this, m_queue->format.presets, [this, follow](const QStringList &chosen) {
            m_queue->format.presets = chosen;
            m_queue->saveQueue();
            follow();
        });
    });
    return presets;
}

// --- Photos

void PrintQueueDialog::followPhotos()
{
    const QString states[] = {tr("Batched"), tr("Ready to print"), tr("printing")};
    const QList<PrintItem> &items = m_queue->items();
    while (m_photos->topLevelItemCount() > items.size())
        delete m_photos->takeTopLevelItem(m_photos->topLevelItemCount() - 1);
    for (int i = 0; i < items.size(); ++i) {
        QTreeWidgetItem *const row = i < m_photos->topLevelItemCount() ? m_photos->topLevelItem(i) : new QTreeWidgetItem(m_photos);
        row->setText(0, items[i].name);
        row->setText(1, states[items[i].state]);
    }
    m_print->setEnabled(m_isQuestion || (m_queue->isRunnable() && (m_queue->isPaused() || m_queue->totalCount() > 0)));
    m_pause->setText(m_queue->isPaused() ? tr("Resume") : tr("Pause"));
    m_pause->setEnabled(!m_isQuestion && (m_queue->hasReadyPhotos() || m_queue->continuousPrinting()));
    m_remove->setEnabled(!m_photos->selectedItems().isEmpty());
}

void PrintQueueDialog::removeSelected()
{
    QSet<int> places;
    for (QTreeWidgetItem *const row : m_photos->selectedItems())
        places += m_photos->indexOfTopLevelItem(row);
    m_photos->clearSelection();
    m_queue->removeItems(places);
}

void PrintQueueDialog::done(int result)
{
    if (m_queue->isBuiltIn() && !m_isQuestion)
        m_queue->forgetBatched();
    QDialog::done(result);
}

void PrintQueueDialog::dragEnterEvent(QDragEnterEvent *event) { event->setAccepted(qobject_cast<const SelectionMime *>(event->mimeData())); }

void PrintQueueDialog::dropEvent(QDropEvent *event)
{
    const auto *const photos = qobject_cast<const SelectionMime *>(event->mimeData());
    if (!photos)
        return;
    event->setDropAction(Qt::CopyAction);
    event->accept();
    m_queue->send(SelectionList::entriesOf(photos->selection().selectedList()));
}
