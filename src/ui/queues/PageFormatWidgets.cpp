#include "ui/queues/PageFormatWidgets.h"

#include "Asset/naming/RenameFormats.h"
#include "core/settings/Globals.h"
#include "print/PrintQueue.h"

#include <QCheckBox>
#include <QComboBox>
#include <QDoubleSpinBox>
#include <QFile>
#include <QFormLayout>
#include <QLineEdit>
#include <QRadioButton>

PageFormatWidget::PageFormatWidget(PrintQueue *queue) : m_queue(queue), m_form(new QFormLayout(this)) { m_form->setContentsMargins({}); }

void PageFormatWidget::changed()
{
    m_queue->regenLayout();
    m_queue->saveQueue();
}

void PageFormatWidget::addNumber(const QString &label, int &value, int least, int most)
{
    auto *const box = new QSpinBox;
    box->setRange(least, most);
    box->setValue(value);
    connect(box, &QSpinBox::valueChanged, this, [this, &value](int number) {
        value = number;
        changed();
    });
    m_form->addRow(label, box);
}

void PageFormatWidget::addLength(const QString &label, double &value)
{
    auto *const box = new QDoubleSpinBox;
    box->setRange(5, 2000);
    box->setDecimals(1);
    box->setSuffix(tr(" mm"));
    box->setValue(value);
    connect(box, &QDoubleSpinBox::valueChanged, this, [this, &value](double length) {
        value = length;
        changed();
    });
    m_form->addRow(label, box);
}

void PageFormatWidget::addFlag(const QString &text, bool &value)
{
    auto *const box = new QCheckBox(text);
    box->setChecked(value);
    connect(box, &QCheckBox::toggled, this, [this, &value](bool on) {
        value = on;
        changed();
    });
    m_form->addRow(box);
}

void PageFormatWidget::addScaling(bool &crop)
{
    auto *const row = new QWidget;
    auto *const layout = new QHBoxLayout(row);
    auto *const cuts = new QRadioButton(tr("Scale crop")), *const reduces = new QRadioButton(tr("Scale reduce"));
    (crop ? cuts : reduces)->setChecked(true);
    layout->setContentsMargins({});
    layout->addWidget(cuts);
    layout->addWidget(reduces);
    connect(cuts, &QRadioButton::toggled, this, [this, &crop](bool on) {
        crop = on;
        changed();
    });
    m_form->addRow(row);
}

ContactFormatWidget::ContactFormatWidget(PrintQueue *queue) : PageFormatWidget(queue)
{
    ContactPrintFormat &format = queue->format.contact;
    addNumber(tr("Columns"), format.columns, 1, 32);
    addNumber(tr("Rows"), format.rows, 1, 32);
    addNumber(tr("Spacing"), format.spacing, 0, 99);
    auto *const caption = new QLineEdit(format.caption);
    caption->setToolTip(RenameFormats::words(RenameFormats::ForCaptions));
    connect(caption, &QLineEdit::textChanged, this, [this, &format](const QString &text) {
        format.caption = text;
        changed();
    });
    m_form->addRow(tr("Caption"), caption);
    addNumber(tr("Text size"), format.textSize, 3, 72);
}

NxMFormatWidget::NxMFormatWidget(PrintQueue *queue) : PageFormatWidget(queue)
{
    NxMPrintFormat &format = queue->format.nxm;
    addNumber(tr("Columns"), format.columns, 1, 16);
    addNumber(tr("Rows"), format.rows, 1, 16);
    addNumber(tr("Spacing"), format.spacing, 0, 99);
    addFlag(tr("Best fit"), format.bestFit);
    addScaling(format.crop);
}

FixedFormatWidget::FixedFormatWidget(PrintQueue *queue) : PageFormatWidget(queue)
{
    FixedPrintFormat &format = queue->format.fixed;
    auto *const sizes = new QComboBox;
    sizes->addItem(tr("Other"));
    QFile list(QStringLiteral("%1/locale/%2/printFixedSizes.txt").arg(globals->userHome, Globals::nameForLanguage(globals->language)));
    if (list.open(QIODevice::ReadOnly))
        for (const QString &line : QString::fromUtf8(list.readAll()).split(u'\n', Qt::SkipEmptyParts))
            sizes->addItem(line.section(u';', 0, 0), QSizeF(line.section(u';', 1, 1).toDouble(), line.section(u';', 2, 2).toDouble()));
    m_form->addRow(tr("Size"), sizes);
    addLength(tr("Width"), format.width);
    addLength(tr("Height"), format.height);
    const QList<QDoubleSpinBox *> sides = findChildren<QDoubleSpinBox *>();
    const auto showSize = [sizes, &format] { sizes->setCurrentIndex(std::max(0, sizes->findData(QSizeF(format.width, format.height)))); };
    for (const QDoubleSpinBox *const side : sides)
        connect(side, &QDoubleSpinBox::valueChanged, sizes, showSize);
    connect(sizes, &QComboBox::activated, this, [sizes, sides](int place) {
        if (const QSizeF size = sizes->itemData(place).toSizeF(); size.isValid()) {
            sides[0]->setValue(size.width());
            sides[1]->setValue(size.height());
        }
    });
    showSize();
    addNumber(tr("Spacing"), format.spacing, 0, 99);
    addScaling(format.crop);
}

CustomFormatWidget::CustomFormatWidget(PrintQueue *queue) : PageFormatWidget(queue)
{
    CustomPrintFormat &format = queue->format.custom;
    auto *const layouts = new QComboBox;
    for (const auto &[file, name] : CustomPrintFormat::layouts())
        layouts->addItem(name, file);
    layouts->setCurrentIndex(layouts->findData(format.layout));
    connect(layouts, &QComboBox::currentIndexChanged, this, [this, layouts, &format](int place) {
        format.layout = layouts->itemData(place).toString();
        format.load();
        changed();
    });
    m_form->addRow(tr("Layout"), layouts);
}
