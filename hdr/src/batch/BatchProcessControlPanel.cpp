#include "batch/BatchProcessControlPanel.h"

#include "base/SettingArchive.h"
#include "frame/FileDialog.h"
#include "ui/adjust/PresetsAccordion.h"
#include "ui/widgets/HDRSlider.h"
#include "ui/widgets/PanelParts.h"

#include <QCheckBox>
#include <QComboBox>
#include <QHBoxLayout>
#include <QLabel>
#include <QMouseEvent>
#include <QPushButton>
#include <QScrollArea>
#include <QSpinBox>
#include <QStandardPaths>

namespace {

const QString optionsGroup = QStringLiteral("BatchOpt");

/// Converts the slider's position to seconds, in finer steps for short gaps: tenths below one second, thirds up to ten,
/// then whole seconds.
double secondsAt(int position)
{
    if (position < 10)
        return position / 10.0;
    if (position > 36)
        return position - 27;
    constexpr double thirds[] = {0, 0.3, 0.7};
    return (position - 10) / 3 + 1 + thirds[(position - 10) % 3];
}

QHBoxLayout *row(const QString &text, QWidget *control)
{
    return panelRow(new QLabel(text), control, 4, 3);
}

/// A label that reacts to clicks. Its text wraps to the available width.
class ClickedLabel : public QLabel
{
public:
    ClickedLabel(const QString &text, std::function<void()> clicked) : QLabel(text), m_clicked(std::move(clicked))
    {
        setTextFormat(Qt::PlainText);
        setWordWrap(true);
        setSizePolicy(QSizePolicy::Ignored, QSizePolicy::Preferred);
        setCursor(Qt::PointingHandCursor);
    }

protected:
    void mousePressEvent(QMouseEvent *event) override
    {
        if (event->button() == Qt::LeftButton)
            m_clicked();
    }

private:
    const std::function<void()> m_clicked;
};

QWidget *separator()
{
    auto *line = new QFrame;
    line->setFixedHeight(1);
    line->setProperty("name", QStringLiteral("line"));
    return line;
}

}

BatchProcessControlPanel::BatchProcessControlPanel(QWidget *parent) : QWidget(parent)
{
    m_presets = new PresetsAccordion;
    m_presets->hide();
    connect(m_presets, &PresetsAccordion::picked, this, [this](const PresetLook &look) { m_look = look; });

    auto *choices = new QWidget;
    auto *choicesColumn = new QVBoxLayout(choices);
    choicesColumn->addLayout(makeSaving());
    choicesColumn->addWidget(separator());
    choicesColumn->addLayout(makeGrouping());
    choicesColumn->addWidget(separator());
    choicesColumn->addLayout(makeAlignment());
    choicesColumn->addStretch();

    QVBoxLayout *const column = panelColumn(this);
    column->addWidget(panelText(tr("Batch Process"), QStringLiteral("paneltitle")));
    column->addWidget(panelText(tr("You can group photos by number or by shooting time and batch process the groups with the selected HDR preset."), QStringLiteral("panelhelp")));
    column->addWidget(m_presets);
    column->addWidget(panelScroll(choices), 1);
    load();
}

QLayout *BatchProcessControlPanel::makeSaving()
{
    m_folder = new ClickedLabel(QStandardPaths::writableLocation(QStandardPaths::PicturesLocation), [this] { browse(); });
    auto *browse = new QPushButton(QIcon(QStringLiteral(":/resources/images/Open-16.png")), QString());
    browse->setToolTip(tr("Browse for Folder"));
    connect(browse, &QPushButton::clicked, this, &BatchProcessControlPanel::browse);
    auto *folderRow = new QHBoxLayout;
    folderRow->addWidget(m_folder, 1);
    folderRow->addWidget(browse);

    m_saveAs = new QComboBox;
    // The stored values are not translated.
    m_saveAs->addItem(tr("JPEG"), QStringLiteral("JPEG"));
    m_saveAs->addItem(tr("8 bit TIFF"), QStringLiteral("8 bit TIFF"));
    m_saveAs->addItem(tr("16 bit TIFF"), QStringLiteral("16 bit TIFF"));
    m_quality = new QSpinBox;
    auto *slider = new QSlider(Qt::Horizontal);
    m_quality->setRange(1, 99);
    slider->setRange(1, 99);
    connect(m_quality, &QSpinBox::valueChanged, slider, &QSlider::setValue);
    connect(slider, &QSlider::valueChanged, m_quality, &QSpinBox::setValue);
    m_qualityRow = new QWidget;
    auto *qualityColumn = new QVBoxLayout(m_qualityRow);
    qualityColumn->setContentsMargins(0, 0, 0, 0);
    qualityColumn->addLayout(row(tr("JPEG quality:"), m_quality));
    qualityColumn->addWidget(slider);
    connect(m_saveAs, &QComboBox::currentIndexChanged, this, [this](int type) { m_qualityRow->setVisible(type == BatchOptions::Jpeg); });
    m_saveHdr = new QCheckBox(tr("Save .hdr file"));

    auto *column = new QVBoxLayout;
    column->addWidget(new QLabel(tr("Save processed files in:")));
    column->addLayout(folderRow);
    column->addLayout(row(tr("Save as:"), m_saveAs));
    column->addWidget(m_qualityRow);
    column->addWidget(m_saveHdr);
    return column;
}

QLayout *BatchProcessControlPanel::makeGrouping()
{
    m_groupBy = new QComboBox;
    m_groupBy->addItems({tr("Sets"), tr("Time")});
    m_photoCount = new QComboBox;
    for (int count = 2; count < 10; ++count)
        m_photoCount->addItem(QString::number(count));
    m_setsRow = new QWidget;
    auto *setsRow = new QHBoxLayout(m_setsRow);
    setsRow->setContentsMargins(0, 0, 0, 0);
    setsRow->addWidget(m_photoCount);
    setsRow->addWidget(new QLabel(tr("Photos per set")), 1);

    m_seconds = new QLabel;
    m_seconds->setFixedWidth(25);
    m_gap = new HDRSlider;
    m_gap->setRange(1, 87);
    m_gap->setPageStep(17);
    m_timeRow = new QWidget;
    auto *timeColumn = new QVBoxLayout(m_timeRow);
    timeColumn->setContentsMargins(0, 0, 0, 0);
    auto *secondsRow = new QHBoxLayout;
    secondsRow->addWidget(m_seconds);
    secondsRow->addWidget(new QLabel(tr("Seconds per group")), 1);
    timeColumn->addLayout(secondsRow);
    timeColumn->addWidget(m_gap);
    connect(m_gap, &QSlider::valueChanged, this, [this](int position) {
        m_seconds->setText(QString::number(secondsAt(position), 'f', 1));
        if (!m_gap->isSliderDown())
            emit groupingChanged();
    });
    m_gap->setValue(10);
    connect(m_photoCount, &QComboBox::currentIndexChanged, this, &BatchProcessControlPanel::groupingChanged);
    connect(m_groupBy, &QComboBox::currentIndexChanged, this, [this](int by) {
        m_setsRow->setVisible(by == GroupEngine::GroupBySets);
        m_timeRow->setVisible(by == GroupEngine::GroupByDateTime);
        emit groupingChanged();
    });

    auto *column = new QVBoxLayout;
    column->addLayout(row(tr("Group photos by:"), m_groupBy));
    column->addWidget(m_setsRow);
    column->addWidget(m_timeRow);
    m_timeRow->hide();
    return column;
}

QLayout *BatchProcessControlPanel::makeAlignment()
{
    m_autoAlign = new QCheckBox(tr("Auto-align"));
    m_method = new QComboBox;
    m_method->addItems({tr("Edge-based"), tr("Feature-based")});
    m_autoCrop = new QCheckBox(tr("Auto crop"));
    for (QWidget *control : {static_cast<QWidget *>(m_method), static_cast<QWidget *>(m_autoCrop)}) {
        control->setEnabled(false);
        connect(m_autoAlign, &QCheckBox::toggled, control, &QWidget::setEnabled);
    }
    auto *column = new QVBoxLayout;
    column->addWidget(m_autoAlign);
    column->addLayout(row(tr("Method:"), m_method));
    column->addWidget(m_autoCrop);
    return column;
}

void BatchProcessControlPanel::load()
{
    const auto stored = SettingArchive(optionsGroup).load<BatchUserOptData>();
    m_saveAs->setCurrentIndex(std::max(0, m_saveAs->findData(stored.saveStyle)));
    m_quality->setValue(stored.jpegQuality);
    m_photoCount->setCurrentText(QString::number(stored.photoCount));
    m_saveHdr->setChecked(stored.saveFile);
    m_autoAlign->setChecked(stored.autoAlign);
    m_groupBy->setCurrentIndex(stored.groupBySets ? GroupEngine::GroupBySets : GroupEngine::GroupByDateTime);
    m_gap->setValue(stored.gap);
    m_method->setCurrentIndex(stored.edgeBased ? ImageAlignEngine::EdgeBased : ImageAlignEngine::FeatureBased);
    m_autoCrop->setChecked(stored.autoCrop);
}

void BatchProcessControlPanel::showPresetsOf(const ComposedDataSet &merge, const ExternalOptimizationParams &firstLook)
{
    m_presets->setMerge(merge, firstLook);
    m_presets->show();
}

BatchOptions BatchProcessControlPanel::takeOptions()
{
    SettingArchive(optionsGroup).save(BatchUserOptData{
        m_saveAs->currentData().toString(), m_quality->value(), m_photoCount->currentText().toInt(), m_saveHdr->isChecked(), m_autoAlign->isChecked(),
        groupBy() == GroupEngine::GroupBySets, m_gap->value(), m_method->currentIndex() == ImageAlignEngine::EdgeBased, m_autoCrop->isChecked()});
    BatchOptions options;
    options.look = m_look;
    if (m_autoAlign->isChecked())
        options.align = ImageAlignEngine::AlignMethod(m_method->currentIndex());
    options.autoCrop = m_autoCrop->isChecked();
    options.directory = m_folder->text();
    options.type = BatchOptions::FileType(m_saveAs->currentIndex());
    options.quality = m_quality->value();
    options.saveHdr = m_saveHdr->isChecked();
    return options;
}

GroupEngine::GroupBy BatchProcessControlPanel::groupBy() const
{
    return GroupEngine::GroupBy(m_groupBy->currentIndex());
}

unsigned BatchProcessControlPanel::groupValue() const
{
    return groupBy() == GroupEngine::GroupBySets ? m_photoCount->currentText().toUInt() : unsigned(qRound(1000 * secondsAt(m_gap->value())));
}

void BatchProcessControlPanel::groupBySets()
{
    m_groupBy->setCurrentIndex(GroupEngine::GroupBySets);
}

void BatchProcessControlPanel::browse()
{
    auto *dialog = new FileDialog(this, tr("Browse for Folder"), FileDialog::Directory, m_folder->text());
    connect(dialog, &QFileDialog::fileSelected, m_folder, &QLabel::setText);
    dialog->open();
}
