#include "ui/metaedit/CExifWidget.h"

#include "Commands/Commander.h"
#include "Commands/settings/BulkSettingsChangedCmd.h"
#include "metadata/fields/IptcDataDisplay.h"
#include "tasks/scheduler/Priorities.h"
#include "ui/desk/Desk.h"
#include "ui/metaedit/cells/CDateTimePropertyCell.h"
#include "ui/metaedit/cells/CKeywordPropertyCell.h"
#include "ui/metaedit/cells/ChoiceCells.h"
#include "ui/metaedit/cells/TextCells.h"

#include <QGridLayout>
#include <QLabel>

CExifWidget::CExifWidget(QWidget *parent)
    : QWidget(parent)
    , m_grid(new QGridLayout(this))
{
    setBasePriority(Priority::HotPhoto);
    m_grid->setContentsMargins(2, 0, 2, 0);
    m_grid->setHorizontalSpacing(5);
    m_grid->setVerticalSpacing(2);
    m_grid->setColumnMinimumWidth(1, 100);
    m_grid->setColumnStretch(1, 1);
    const EditedPhoto &edited = Desk::instance().photo;
    connect(&edited, &EditedPhoto::aboutToChange, this, &CExifWidget::finishTyping);
    connect(&edited, &EditedPhoto::changed, this, &CExifWidget::followHotPhoto);
    connect(Commander::the(), &Commander::versionHover, this, &CExifWidget::versionHover);
    connect(Commander::the(), &Commander::hoverLeave, this, [this] {
        if (m_followsPointer && !m_isFloating) // the user may want to edit these fields next
            hotnessChanged(m_hot);
    });
    followHotPhoto();
}

CExifWidget::~CExifWidget() { qDeleteAll(m_cells); }

// --- Choice of the photo

void CExifWidget::followHotPhoto()
{
    const AssetPtr<VersionAsset> hot = Desk::instance().photo.version();
    if (hot != std::exchange(m_hot, hot))
        hotnessChanged(hot);
    else if (hot && hot == version()) // its settings have changed
        updateUi();
}

void CExifWidget::hotnessChanged(const AssetPtr<VersionAsset> &version)
{
    if (version) {
        versionUpdate(version->dbId());
        return;
    }
    removeAsset(std::exchange(m_coming, nullptr));
    m_wanted = {};
    showPhoto(nullptr);
}

void CExifWidget::versionHover(const DbID &version)
{
    if (m_followsPointer && version != m_wanted)
        versionUpdate(version);
}

void CExifWidget::versionUpdate(const DbID &version)
{
    m_wanted = version;
    if (isVisible())
        load();
}

void CExifWidget::setUpdateOnMouseOver(bool on)
{
    if (on == std::exchange(m_followsPointer, on) || on)
        return;
    hotnessChanged(m_hot);
}

void CExifWidget::showEvent(QShowEvent *event)
{
    QWidget::showEvent(event);
    load();
}

void CExifWidget::load()
{
    removeAsset(std::exchange(m_coming, nullptr));
    if (m_photo && m_photo->id == m_wanted)
        updateUi();
    else if (m_wanted.isValid()) {
        m_coming = new LoadedMetadata(m_wanted);
        requestAsset(m_coming);
    }
}

void CExifWidget::assetComplete(const BaseAssetPtr &photo, int)
{
    if (photo != BaseAssetPtr(m_coming))
        return;
    removeAsset(photo);
    if (const AssetPtr<LoadedMetadata> come = std::exchange(m_coming, nullptr); come->valid())
        showPhoto(come);
}

void CExifWidget::showPhoto(const AssetPtr<LoadedMetadata> &photo)
{
    finishTyping(); // stores the text for the previous photo
    m_photo = photo;
    updateUi();
    emit photoShown(version());
}

// --- Fields

void CExifWidget::setFloating(bool isFloating)
{
    m_isFloating = isFloating;
    if (isFloating)
        m_grid->setContentsMargins(8, 0, 8, 6); // keeps the texts away from the panel's edge
}

void CExifWidget::setExifProperties(const QStringList &properties)
{
    if (properties == m_properties)
        return;
    m_properties = properties;
    buildUi();
    updateUi();
}

static IPropertyCell *makeCell(IptcDataDisplay::ControlType type, const QString &property, QWidget *parent)
{
    switch (type) {
    case IptcDataDisplay::SingleLine: return new CSingleLinePropertyCell(property, parent);
    case IptcDataDisplay::MultiLine: return new CMultiLinePropertyCell(property, parent);
    case IptcDataDisplay::DateTime: return new CDateTimePropertyCell(property, parent);
    case IptcDataDisplay::Combo: return new CComboPropertyCell(property, parent);
    case IptcDataDisplay::Rating: return new CRatingPropertyCell(property, parent);
    case IptcDataDisplay::LabelControl: return new CLabelControlPropertyCell(property, parent);
    case IptcDataDisplay::TagControl: return new CTagControlPropertyCell(property, parent);
    case IptcDataDisplay::Keyword: return new CKeywordPropertyCell(property, parent);
    default: return new CLabelPropertyCell(property, parent);
    }
}

void CExifWidget::buildUi()
{
    finishTyping();
    qDeleteAll(std::exchange(m_cells, {}));
    for (const QString &property : std::as_const(m_properties)) {
        IptcDataDisplay::ControlType type;
        bool isReadOnly = false;
        if (!IptcDataDisplay::getControlType(property, type, isReadOnly)) {
            qDebug() << "failed to find controlType for " << property;
            continue;
        }
        using enum IptcDataDisplay::ControlType;
        if (m_isFloating && (type == SingleLine || type == DateTime || type == Combo))
            type = Label;
        IPropertyCell *const cell = makeCell(type, property, this);
        if (!m_isFloating) // a long text must not widen the panel
            cell->valueWidget()->setSizePolicy(QSizePolicy::Ignored, cell->valueWidget()->sizePolicy().verticalPolicy());
        connect(cell, &IPropertyCell::edited, this, &CExifWidget::dataChanged);
        const int row = int(m_cells.size());
        m_grid->addWidget(cell->propertyWidget(), row, 0);
        m_grid->addWidget(cell->valueWidget(), row, 1);
        m_cells += cell;
    }
}

void CExifWidget::updateUi()
{
    const AssetPtr<VersionAsset> version = this->version();
    const bool isEditable = version && version == m_hot && !m_isFloating;
    for (IPropertyCell *const cell : std::as_const(m_cells)) {
        cell->setReadOnly(!isEditable);
        cell->update(version);
    }
}

/// Stores the text that is being typed, as it belongs to the photo that is still shown.
void CExifWidget::finishTyping()
{
    for (IPropertyCell *const cell : std::as_const(m_cells))
        cell->clearFocus();
}

void CExifWidget::dataChanged(const DbID &version, const Settings &change)
{
    Commander::the()->push(new BulkSettingsChangedCmd({version}, &change, tr("Metadata Updated")));
}
