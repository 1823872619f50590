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
    m_head->setSizePolicy(QSizePolicy::Ignored, QSizePolicy::Preferred); // a long name must not widen the panel
    connect(m_exifWidget, &CExifWidget::photoShown, this, &CMetadataWidget::updateHead);
    // The photo may have been renamed.
    connect(&Desk::instance().photo, &EditedPhoto::changed, this, &CMetadataWidget::updateHead);
    connect(&Commander::the()->selection(), qOverload<>(&SelectionList::selectionChanged), this, &CMetadataWidget::updateHead);
    // The text also depends on whether several photos are shown side by side.
    connect(&Desk::instance().views, &ViewModes::panesChanged, this, &CMetadataWidget::updateHead);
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

/// Moves the choice of the set to the header of the section. Before it is shown, the widget isn't in a section.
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

/// Tells the user which photo the fields are for. They are always for one photo, while the commands in the menus and
/// the keywords below the fields are for all selected photos.
void CMetadataWidget::updateHead()
{
    const AssetPtr<VersionAsset> shown = m_exifWidget->version();
    const SelectionList &selection = Commander::the()->selection();
    const bool isOneOfSeveral = shown && shown->dbId() == selection.hotness().id && Desk::instance().targets().size() > 1;
    const QString name = shown ? QString(shown->name()) : QString();
    m_head->setText(isOneOfSeveral ? tr("These fields are for %1 only, keywords for all selected photos. To copy fields to the others, choose \"Copy Selective "
                                        "Image Settings\", check only these fields in \"Main Layer: Advanced\" > \"IPTC\", then paste.").arg(name) : name);
    m_head->setVisible(!name.isEmpty());
}

/// Keeps the chosen set, even if it was renamed. If it was removed, chooses the set that is now in its place.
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
