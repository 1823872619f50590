#include "ui/slideshow/CSlideshowSettingsView.h"

#include "frame/WheelScrolls.h"
#include "metadata/fields/IptcDataDisplay.h"
#include "slideshow/CSlideshowController.h"
#include "ui/slideshow/CPositionGrid.h"
#include "ui/widgets/colour/CColorWell.h"
#include "ui/widgets/fields/NumberSlider.h"
#include "ui/widgets/toolbox/DWidget.h"

#include <QCheckBox>
#include <QDoubleSpinBox>
#include <QFontDialog>
#include <QFontInfo>
#include <QLabel>
#include <QLineEdit>
#include <QListWidget>
#include <QPushButton>
#include <QScrollArea>
#include <QSlider>
#include <QVBoxLayout>

static QHBoxLayout *addRow(QVBoxLayout *column, std::initializer_list<QWidget *> widgets)
{
    auto *const row = new QHBoxLayout;
    row->setSpacing(8);
    for (QWidget *const widget : widgets)
        row->addWidget(widget);
    column->addLayout(row);
    return row;
}

static void switches(QCheckBox *check, std::initializer_list<QWidget *> widgets)
{
    for (QWidget *const widget : widgets) {
        widget->setEnabled(check->isChecked());
        QObject::connect(check, &QCheckBox::toggled, widget, &QWidget::setEnabled);
    }
}

CSlideshowSettingsView::CSlideshowSettingsView(QWidget *parent, CSlideshowController *controller, FieldChooser chooseFields)
    : QWidget(parent), m_controller(controller), m_settings(*controller->settings()), m_chooseFields(std::move(chooseFields))
{
    auto *const panel = new QWidget;
    auto *const all = new QVBoxLayout(panel);
    all->setContentsMargins(0, 0, 0, 0);
    all->setSpacing(0);
    fillPlayback(addSection(all, tr("Playback"), "SlideshowPlayback"));
    fillLayout(addSection(all, tr("Layout"), "SlideshowLayout"));
    fillTitle(addSection(all, tr("Title"), "SlideshowTitle"));
    fillExif(addSection(all, tr("EXIF"), "SlideshowExif"));
    all->addStretch(10);
    new WheelScrolls(panel);

    auto *const scroll = new QScrollArea(this);
    scroll->setFocusPolicy(Qt::NoFocus);
    scroll->setFrameShape(QFrame::NoFrame);
    scroll->setWidgetResizable(true);
    scroll->setHorizontalScrollBarPolicy(Qt::ScrollBarAlwaysOff);
    scroll->setWidget(panel);
    for (QWidget *const below : {panel, scroll->viewport()}) // visible below collapsed sections
        below->setAutoFillBackground(false);
    scroll->setMinimumWidth(panel->sizeHint().width() + 20);
    auto *const column = new QVBoxLayout(this);
    column->setContentsMargins(0, 0, 0, 0);
    column->setSpacing(0);
    column->addWidget(scroll);
    column->addWidget(makePlayRow());
}

// Controls that show and change a setting

QVBoxLayout *CSlideshowSettingsView::addSection(QVBoxLayout *all, const QString &title, const char *name)
{
    auto *const section = new DWidget(nullptr, name);
    auto *const content = new QWidget(section);
    content->setWindowTitle(title);
    auto *const column = new QVBoxLayout(content);
    column->setContentsMargins(8, 4, 8, 8);
    section->hidePin(true);
    section->setWidget(content);
    section->setFixedHeightWhenOpen(true);
    all->addWidget(section);
    return column;
}

QCheckBox *CSlideshowSettingsView::addCheck(const QString &text, bool isOn, Setter<bool> set)
{
    auto *const check = new QCheckBox(text);
    check->setChecked(isOn);
    connect(check, &QCheckBox::toggled, &m_settings, set);
    return check;
}

QWidget *CSlideshowSettingsView::makePixels(const QString &name, int maximum, int value, Setter<int> set)
{
    auto *const pixels = new NumberSlider(name, 0, maximum, value);
    connect(pixels, &NumberSlider::valueChanged, &m_settings, set);
    return pixels;
}

QWidget *CSlideshowSettingsView::makeColor(const QColor &color, Setter<const QColor &> set)
{
    auto *const well = new CColorWell;
    well->setFixedSize(20, 20);
    well->setToolTip(tr("Color Well. Select an adjustment color."));
    well->setWhatsThis(tr("The Color Well lets you choose an adjustment color."));
    well->setColor(color);
    connect(well, &CColorWell::colorChanged, &m_settings, set);
    return well;
}

QWidget *CSlideshowSettingsView::makeFont(QFont (CSlideshowSettings::*get)() const, Setter<const QFont &> set)
{
    auto *const button = new QPushButton(tr("Font"));
    connect(button, &QPushButton::clicked, this, [this, get, set] {
        bool isChosen = false;
        QFont font = std::invoke(get, m_settings);
        font.setFamily(QFontInfo(font).family()); // for a missing font, the dialog would choose the first in its list
        font = QFontDialog::getFont(&isChosen, font, this);
        if (isChosen)
            std::invoke(set, m_settings, font);
    });
    return button;
}

QWidget *CSlideshowSettingsView::makePosition(int position, Setter<CSlideshowSettings::ePosition> set)
{
    auto *const grid = new CPositionGrid;
    grid->setPosition(position);
    connect(grid, &CPositionGrid::positionChanged, this, [this, set](int chosen) { std::invoke(set, m_settings, CSlideshowSettings::ePosition(chosen)); });
    return grid;
}

// --- Sections

void CSlideshowSettingsView::fillPlayback(QVBoxLayout *column)
{
    QCheckBox *const advance = addCheck(tr("Auto Advance"), m_settings.doesAutoAdvance(), &CSlideshowSettings::setDoAutoAdvance);
    column->addWidget(advance);
    auto *const label = new QLabel(tr("Duration"));
    auto *const slider = new QSlider(Qt::Horizontal);
    slider->setObjectName(QStringLiteral("sldrSlideDuration"));
    slider->setAccessibleName(label->text());
    slider->setRange(0, 3000); // in hundredths of a second
    auto *const field = new QDoubleSpinBox;
    field->setObjectName(QStringLiteral("txtSlideDuration"));
    field->setAccessibleName(label->text());
    field->setRange(0, 30);
    field->setSingleStep(0.1);
    field->setButtonSymbols(QAbstractSpinBox::NoButtons);
    field->setAlignment(Qt::AlignRight);
    field->setFixedWidth(48);
    field->setKeyboardTracking(false);
    slider->setValue(qRound(100 * m_settings.slideTime()));
    field->setValue(m_settings.slideTime());
    connect(slider, &QSlider::valueChanged, this, [this, field](int hundredths) {
        const QSignalBlocker quiet(field);
        field->setValue(hundredths / 100.0);
        m_settings.setSlideTime(hundredths / 100.0);
    });
    connect(field, &QDoubleSpinBox::valueChanged, this, [this, slider](double seconds) {
        const QSignalBlocker quiet(slider);
        slider->setValue(qRound(100 * seconds));
        m_settings.setSlideTime(seconds);
    });
    addRow(column, {label, slider, field});
    switches(advance, {label, field, slider}); // disabling the slider first would move the focus to the field
}

void CSlideshowSettingsView::fillLayout(QVBoxLayout *column)
{
    QCheckBox *const frame = addCheck(tr("Frame"), m_settings.isFrameVisible(), &CSlideshowSettings::setFrameVisible);
    addRow(column, {frame, makeColor(m_settings.frameColor(), &CSlideshowSettings::setFrameColor)});
    QWidget *const width = makePixels(tr("Width"), 99, m_settings.frameWidth(), &CSlideshowSettings::setFrameWidth);
    QWidget *const height = makePixels(tr("Height"), 99, m_settings.frameHeight(), &CSlideshowSettings::setFrameHeight);
    column->addWidget(width);
    column->addWidget(height);
    switches(frame, {width, height});

    addRow(column, {new QLabel(tr("Background")), makeColor(m_settings.backgroundColor(), &CSlideshowSettings::setBackgroundColor)});
    column->addWidget(makePixels(tr("Left"), 300, m_settings.leftPad(), &CSlideshowSettings::setLeftPad));
    column->addWidget(makePixels(tr("Right"), 300, m_settings.rightPad(), &CSlideshowSettings::setRightPad));
    column->addWidget(makePixels(tr("Top"), 300, m_settings.topPad(), &CSlideshowSettings::setTopPad));
    column->addWidget(makePixels(tr("Bottom"), 300, m_settings.bottomPad(), &CSlideshowSettings::setBottomPad));
    column->addWidget(addCheck(tr("Show Guides"), m_settings.isGuidesVisible(), &CSlideshowSettings::setGuidesVisible));
}

void CSlideshowSettingsView::fillTitle(QVBoxLayout *column)
{
    QCheckBox *const title = addCheck(tr("Title"), m_settings.isTitleVisible(), &CSlideshowSettings::setTitleVisible);
    QCheckBox *const inset = addCheck(tr("Inset"), m_settings.doesTitleInset(), &CSlideshowSettings::setTitleInset);
    QWidget *const font = makeFont(&CSlideshowSettings::titleFont, &CSlideshowSettings::setTitleFont);
    auto *const label = new QLabel(tr("Position"));
    QWidget *const position = makePosition(m_settings.titlePosition(), &CSlideshowSettings::setTitlePosition);
    auto *const text = new QLineEdit(m_settings.title());
    text->setObjectName(QStringLiteral("txtTitle"));
    text->setAccessibleName(title->text());
    connect(text, &QLineEdit::editingFinished, this, [this, text] {
        if (text->text() != m_settings.title())
            m_settings.setTitle(text->text());
    });
    addRow(column, {title, label, position})->setStretch(0, 1);
    addRow(column, {inset, font, makeColor(m_settings.titleColor(), &CSlideshowSettings::setTitleColor)})->setStretch(0, 1);
    column->addWidget(text);
    switches(title, {inset, font, label, position, text});
}

void CSlideshowSettingsView::fillExif(QVBoxLayout *column)
{
    QCheckBox *const exif = addCheck(tr("EXIF"), m_settings.isExifVisible(), &CSlideshowSettings::setExifVisible);
    QCheckBox *const inset = addCheck(tr("Inset"), m_settings.doesExifInset(), &CSlideshowSettings::setExifInset);
    QWidget *const font = makeFont(&CSlideshowSettings::exifFont, &CSlideshowSettings::setExifFont);
    auto *const label = new QLabel(tr("Position"));
    QWidget *const position = makePosition(m_settings.exifPosition(), &CSlideshowSettings::setExifPosition);
    m_fields = new QListWidget;
    m_fields->setAccessibleName(exif->text());
    m_fields->setFixedHeight(100);
    m_fields->setSelectionMode(QAbstractItemView::ExtendedSelection);
    m_fields->setTextElideMode(Qt::ElideLeft);
    auto *const add = new QPushButton(QStringLiteral("+"));
    add->setObjectName(QStringLiteral("btnAdd"));
    add->setToolTip(tr("Add metadata fields"));
    connect(add, &QPushButton::clicked, this, &CSlideshowSettingsView::addExifAction);
    auto *const remove = new QPushButton(QStringLiteral("-"));
    remove->setObjectName(QStringLiteral("btnRemove"));
    remove->setToolTip(tr("Remove the selected fields"));
    connect(remove, &QPushButton::clicked, this, &CSlideshowSettingsView::removeExifAction);
    addRow(column, {exif, label, position})->setStretch(0, 1);
    addRow(column, {inset, font, makeColor(m_settings.exifColor(), &CSlideshowSettings::setExifColor)})->setStretch(0, 1);
    column->addWidget(m_fields);
    addRow(column, {add, remove});
    switches(exif, {inset, font, label, position, m_fields, add, remove});
    updateExifList();
}

// --- Metadata fields, in the order of the settings

void CSlideshowSettingsView::updateExifList()
{
    m_fields->clear();
    for (const QString &field : m_settings.exifProperties())
        m_fields->addItem(IptcDataDisplay::getDisplayName(field));
}

void CSlideshowSettingsView::addExifAction()
{
    QStringList fields = m_settings.exifProperties();
    fields += m_chooseFields(this);
    fields.removeDuplicates();
    if (fields == m_settings.exifProperties())
        return;
    m_settings.setExifProperties(fields);
    updateExifList();
}

void CSlideshowSettingsView::removeExifAction()
{
    QStringList kept;
    for (int row = 0; row < m_fields->count(); ++row)
        if (!m_fields->item(row)->isSelected())
            kept << m_settings.exifProperties()[row];
    if (kept.size() == m_fields->count())
        return;
    m_settings.setExifProperties(kept);
    updateExifList();
}

// --- Playing

QWidget *CSlideshowSettingsView::makePlayRow()
{
    auto *const bar = new QWidget(this);
    m_fullScreen = new QCheckBox(tr("Full Screen"), bar);
    m_fullScreen->setChecked(true);
    m_play = new QPushButton(tr("Play"), bar);
    m_play->setObjectName(QStringLiteral("btnPlay"));
    auto *const row = new QHBoxLayout(bar);
    row->setContentsMargins(7, 7, 7, 7);
    row->addWidget(m_fullScreen);
    row->addStretch(10);
    row->addWidget(m_play);
    connect(m_play, &QPushButton::clicked, this, &CSlideshowSettingsView::playAction);
    connect(m_controller, &CSlideshowController::slideShowStarted, this, [this] { m_play->setText(tr("Stop")); });
    connect(m_controller, &CSlideshowController::slideShowStopped, this, [this] { m_play->setText(tr("Play")); });
    return bar;
}

void CSlideshowSettingsView::playAction()
{
    if (m_controller->isPlaying()) {
        m_controller->stopShow();
        m_controller->setFullScreen(false);
        return;
    }
    if (m_controller->versionList().isEmpty())
        return;
    if (m_fullScreen->isChecked())
        m_controller->setFullScreen(true);
    m_controller->startShow();
}
