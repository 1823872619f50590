#include "ui/metaedit/CMetadataWidget.h"

#include "Asset/version/VersionAsset.h"
#include "Commands/Commander.h"
#include "core/settings/Globals.h"
#include "core/settings/PreferenceNotices.h"
#include "metadata/fields/CIptcDataSetController.h"
#include "ui/desk/Desk.h"
#include "ui/metaedit/CExifWidget.h"
#include "ui/metaedit/fields/CIptcDataManager.h"
#include "ui/widgets/fields/TextComboBox.h"
#include "ui/widgets/toolbox/DWidget.h"

#include <QLabel>
#include <QPushButton>
#include <QSignalBlocker>
#include <QVBoxLayout>

CMetadataWidget::CMetadataWidget(QWidget *parent)
    : QWidget(parent)
    , m_head(new QLabel(this))
    , m_exifWidget(new CExifWidget(this))
    , m_setCombo(new TextComboBox(this))
{
    m_setCombo->setMinimumContentsLength(11);
    m_setCombo->setMaxVisibleItems(11);
    m_setCombo->setAccessibleName(tr("Metadata Set"));
    auto *const manage = new QPushButton(tr("Manage..."), this);
    auto *const all = new QVBoxLayout(this);
    all->setContentsMargins({});
    all->setSpacing(4);
    all->addWidget(m_setCombo);
    all->addWidget(m_head);
    all->addWidget(m_exifWidget);
    all->addWidget(manage, 0, Qt::AlignRight);

    m_head->setTextFormat(Qt::PlainText);
    m_head->setWordWrap(true);
    m_head->setContentsMargins(2, 0, 2, 0);
    m_head->setSizePolicy(QSizePolicy::Ignored, QSizePolicy::Preferred); // a long name doesn't widen the panel
    connect(m_exifWidget, &CExifWidget::photoShown, this, &CMetadataWidget::updateHead);
    connect(&Desk::instance().photo, &EditedPhoto::changed, this, &CMetadataWidget::updateHead); // it may have another name
    connect(&Commander::the()->selection(), qOverload<>(&SelectionList::selectionChanged), this, &CMetadataWidget::updateHead);
    connect(&Desk::instance().views, &ViewModes::panesChanged, this, &CMetadataWidget::updateHead); // whether several are shown, side by side
    updateHead();

    m_exifWidget->setUpdateOnMouseOver(Preferences::current()->metadataViewerUpdatesOnMouseOver);
    connect(PreferenceNotices::instance(), &PreferenceNotices::changed, this,
            [this](const Preferences &, const Preferences &now) {
                m_exifWidget->setUpdateOnMouseOver(now.metadataViewerUpdatesOnMouseOver);
                updateHead();
            });
    connect(manage, &QPushButton::clicked, this, [] { CIptcDataManager::instance().showView(); });
    connect(m_setCombo, &QComboBox::currentIndexChanged, this, &CMetadataWidget::comboSelectionChanged);
}

/// Only now it stands in a section of the tool box.
void CMetadataWidget::showEvent(QShowEvent *event)
{
    if (std::exchange(m_isNew, false)) {
        for (QWidget *above = parentWidget(); above; above = above->parentWidget())
            if (auto *const section = qobject_cast<DWidget *>(above)) {
                section->setTitleWidget(m_setCombo);
                break;
            }
        const QString last = globals->settings.value(registryKey(), QStringLiteral("Default")).toString();
        connect(&CIptcDataManager::instance().sets(), &NamedSets::changed, this, &CMetadataWidget::updateMenu);
        updateMenu();
        for (const NamedSet &set : CIptcDataManager::instance().sets().list())
            if (set.name == last)
                m_setCombo->setCurrentIndex(m_setCombo->findData(set.id));
    }
    QWidget::showEvent(event);
}

QString CMetadataWidget::registryKey() const { return QLatin1String("LastRun/Metadata/") + objectName() + QLatin1String("/LastSelected"); }

/// The fields are those of one photo, also where a step of the menus would change all that are selected, as do keywords right below.
void CMetadataWidget::updateHead()
{
    const AssetPtr<VersionAsset> shown = m_exifWidget->version();
    const SelectionList &selection = Commander::the()->selection();
    const bool isOneOfSeveral = shown && shown->dbId() == selection.hotness().id && Desk::instance().targets().size() > 1;
    const QString name = shown ? QString(shown->name()) : QString();
    m_head->setText(isOneOfSeveral ? tr("These fields are for %1 only, keywords for all selected photos. To copy fields to the others, choose \"Copy Selective "
                                        "Image Settings\", then paste.").arg(name) : name);
    m_head->setVisible(!name.isEmpty());
}

/// The chosen set stays, whatever its name is now. If it has gone, the one that took its place is chosen.
void CMetadataWidget::updateMenu()
{
    const QSignalBlocker silent(m_setCombo);
    const int place = std::max(0, m_setCombo->currentIndex()), id = m_setCombo->currentData().toInt();
    m_setCombo->clear();
    for (const NamedSet &set : CIptcDataManager::instance().sets().list())
        m_setCombo->addItem(CIptcDataSetController::shownName(set.name), set.id);
    const int now = m_setCombo->findData(id);
    m_setCombo->setCurrentIndex(now >= 0 ? now : std::min(place, m_setCombo->count() - 1));
    updateWidget();
}

void CMetadataWidget::updateWidget()
{
    const NamedSet *const set = CIptcDataManager::instance().sets().find(m_setCombo->currentData().toInt());
    m_exifWidget->setExifProperties(set ? CIptcDataSetController::fieldsOf(*set) : QStringList());
}

void CMetadataWidget::comboSelectionChanged()
{
    updateWidget();
    if (const NamedSet *const set = CIptcDataManager::instance().sets().find(m_setCombo->currentData().toInt()))
        globals->settings.setValue(registryKey(), set->name);
}
