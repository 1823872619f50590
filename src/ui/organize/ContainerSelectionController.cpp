#include "ui/organize/ContainerSelectionController.h"

#include "Asset/query/NContainerAsset.h"
#include "Asset/query/SearchQuery.h"
#include "Commands/Commander.h"
#include "batch/queues/Queue.h"
#include "batch/queues/QueueHub.h"
#include "catalog/manager/DbManager.h"
#include "ui/catalogs/DBView.h"
#include "ui/desk/Desk.h"
#include "ui/desk/LastSelection.h"
#include "ui/dialogs/ImportDialog.h"
#include "ui/folders/DirectoryModel.h"
#include "ui/folders/DirectoryView.h"
#include "ui/metadata/BrowseMetaWidget.h"
#include "ui/open/FolderQueue.h"
#include "ui/organize/BrowsedFolder.h"
#include "ui/organize/ContainerChangeCommand.h"
#include "ui/organize/QueueToolBox.h"
#include "ui/widgets/fields/CSimpleSearchWidget.h"

#include <QApplication>

/// The tab with the panel whose choice is shown. Being a panel itself, it is restored by undo.
class ContainerSelectionController::ShownTab : public ContainerPanel
{
public:
    explicit ShownTab(ContainerSelectionController &controller) : m_controller(controller) {}

    QVariant state() const override { return m_controller.m_toolBox.folderTree()->cleanDir().isEmpty() ? 0 : 1; }
    void setState(const QVariant &tab) override { m_controller.m_toolBox.setCurrentTab(tab.toInt()); }

private:
    ContainerSelectionController &m_controller;
};

ContainerSelectionController::ContainerSelectionController(QueueToolBox &toolBox, BrowsedFolder &disk)
    : QObject(&toolBox)
    , m_toolBox(toolBox)
    , m_disk(disk)
    , m_shownTab(std::make_unique<ShownTab>(*this))
    , m_panels{toolBox.dbView(), toolBox.metaBrowser(), toolBox.searchWidget(), toolBox.folderTree(), m_shownTab.get()}
{
    for (ContainerPanel *const panel : m_panels) {
        connect(&panel->choice, &ContainerChoice::aboutToChange, this, &ContainerSelectionController::aboutToChange);
        connect(&panel->choice, &ContainerChoice::changed, this, [this, panel](bool keepOthers) { changed(panel, keepOthers); });
    }
    for (const ContainerTree *const tree : toolBox.findChildren<ContainerTree *>())
        for (const auto opened : {&QTreeView::expanded, &QTreeView::collapsed})
            connect(tree, opened, this, [this, tree] {
                if (tree->hasFocus())
                    leaveKeysToPhotos();
            });
    followSearchField();
    connect(&FolderShortcuts::instance(), &FolderShortcuts::folderMoved, this, [this](const QString &from, const QString &to) { m_disk.follow(from, to); });
    connect(toolBox.folderTree()->directories(), &DirectoryModel::disksChanged, this, [this] { m_disk.lookForNew(true); });
    connect(QueueHub::instance(), &QueueHub::changed, this, [this](const Queue *queue) {
        // The queue may have written files to this folder.
        if (!queue->isInUse() && !m_toolBox.folderTree()->cleanDir().isEmpty())
            m_disk.lookForNew();
    });
    connect(DbManager::instance(), &DbManager::databaseUnmounted, this, &ContainerSelectionController::dropCatalog);
    connect(DbManager::instance(), &DbManager::databaseBack, this, [this] {
        if (m_toolBox.folderTree()->cleanDir().isEmpty())
            updateThumbView();
    });
    connect(DbManager::instance(), &DbManager::databaseMounted, this, [this](DbIndex catalog) {
        if (isNothingChosen()) // the catalog's disk may have been missing since the start
            Commander::the()->restoreLastSelection();
        if (isNothingChosen())
            show({catalog, 1});
        else if (m_toolBox.folderTree()->cleanDir().isEmpty() && m_toolBox.dbView()->selectedContainerIds().isEmpty())
            updateThumbView(); // metadata and words are searched for in all catalogs
    });
    // Propose a new catalog for the next import, even if a folder of the disk is shown and no catalog is chosen.
    connect(DbManager::instance(), &DbManager::catalogMade, this, &ImportDialog::propose);
    for (const auto signal : {&DbManager::catalogMade, &DbManager::catalogOpened})
        connect(DbManager::instance(), signal, this, &ContainerSelectionController::chooseCatalog);
    connect(&Desk::instance().browser, &ThumbFilter::folderWanted, this, &ContainerSelectionController::showFolder);
    // Restores the choice of the last run
    connect(Commander::the(), &Commander::lastContainerRestored, this, &ContainerSelectionController::show);
    connect(Commander::the(), &Commander::lastFolderRestored, this, [this](bool isSelected) {
        DirectoryView &folders = *m_toolBox.folderTree();
        isSelected ? folders.setDir(folders.getLastDir()) : folders.setVisibleDir();
        m_toolBox.setCurrentTab(isSelected);
        if (!isSelected)
            return;
        m_toolBox.dbView()->openAbove(Commander::lastDBSelection());
        updateThumbView();
    });
}

ContainerSelectionController::~ContainerSelectionController() = default;

void ContainerSelectionController::followSearchField()
{
    CSimpleSearchWidget *const field = m_toolBox.searchWidget();
    connect(field, &QLineEdit::textChanged, this, [this, field](const QString &text) {
        if (!field->isModified())
            m_searched = text;
    });
    connect(field, &QLineEdit::returnPressed, this, [this, field] {
        if (field->text().isEmpty() && !m_searched.isEmpty())
            field->clear(); // an empty field ends the search
    });
}

void ContainerSelectionController::show(const DbID &container)
{
    if (container.isValid())
        m_toolBox.dbView()->openToID(container);
    updateThumbView();
}

void ContainerSelectionController::showOnly(const DbID &container)
{
    m_toolBox.dbView()->forceSelection({container});
    clearOthers(m_toolBox.dbView(), false);
    updateThumbView();
}

void ContainerSelectionController::showFolder(const DbID &folder, bool withSubfolders)
{
    const AssetPtr<NContainerAsset> shown = Desk::instance().browser.container();
    if (shown && !withSubfolders && shown->singleContainer() == folder)
        return;
    if (withSubfolders) {
        m_toolBox.dbView()->forceSelection({}); // otherwise, the next call would be a choice of the user
        m_toolBox.dbView()->chooseRecursive(true);
    }
    showOnly(folder);
    m_toolBox.setCurrentTab(0);
    remember(m_toolBox.dbView());
}

void ContainerSelectionController::restore()
{
    m_toolBox.metaBrowser()->setState(LastSelection::readMetadata());
    Commander::the()->restoreLastSelection();
    if (!Desk::instance().browser.container())
        show(m_toolBox.metaBrowser()->refinementString().isEmpty() ? DbID{DbManager::instance()->mountedCatalogs().value(0), 1} : DbID());
}

/// Stores the choice for the next run.
void ContainerSelectionController::remember(const ContainerPanel *chosen) const
{
    if (chosen == m_toolBox.folderTree())
        Commander::the()->setLastFSSelection();
    else
        Commander::the()->setLastDBSelection(m_toolBox.dbView()->selectedContainerIds());
    LastSelection::storeMetadata(m_toolBox.metaBrowser()->state());
}

bool ContainerSelectionController::isNothingChosen() const
{
    return m_searched.isEmpty() && m_toolBox.dbView()->selectedContainerIds().isEmpty() && m_toolBox.folderTree()->cleanDir().isEmpty()
        && m_toolBox.metaBrowser()->refinementString().isEmpty();
}

/// Removes the photos of a closed catalog from the browser and the selection.
void ContainerSelectionController::dropCatalog(DbIndex catalog)
{
    QList<DbID> folders = m_toolBox.dbView()->selectedContainerIds();
    if (folders.removeIf([catalog](const DbID &folder) { return folder.db == catalog; }))
        m_toolBox.dbView()->forceSelection(folders);
    if (m_toolBox.folderTree()->cleanDir().isEmpty())
        updateThumbView();
    SelectionList &selection = Commander::the()->selection();
    SelectionList::Records photos = selection.selectedList();
    if (photos.removeIf([catalog](const SelectionRecord &photo) { return photo.id.db == catalog; })) {
        selection.beginChange();
        selection.setList(photos);
        selection.endChange();
    }
}

void ContainerSelectionController::aboutToChange()
{
    m_before.clear();
    for (const ContainerPanel *const panel : m_panels)
        m_before += panel == m_toolBox.searchWidget() ? QVariant(m_searched) : panel->state();
}

void ContainerSelectionController::changed(ContainerPanel *panel, bool keepOthers)
{
    const bool endsSearch = panel == m_toolBox.searchWidget() && m_toolBox.searchWidget()->searchString().isEmpty();
    if (panel == m_toolBox.searchWidget()) {
        if (m_searched.isEmpty())
            m_beforeSearch = m_before;
        m_searched = m_toolBox.searchWidget()->searchString();
    }
    clearOthers(panel, keepOthers);
    if (panel == m_toolBox.metaBrowser() && isNothingChosen())
        chooseAllCatalogs(); // the metadata was searched for in all catalogs
    for (qsizetype i = 0; endsSearch && i < m_beforeSearch.size(); ++i)
        m_panels[i]->setState(m_beforeSearch[i]);
    // Remove text that was typed, but not searched for.
    m_toolBox.searchWidget()->setSearchString(m_searched);
    remember(panel);
    if (Desk::instance().browser.container())
        Commander::the()->push(new ContainerChangeCommand(m_panels, m_before, [this] { updateThumbView(); }));
    else // the first choice can't be undone
        updateThumbView();
    ViewModes &views = Desk::instance().views;
    if (views.viewMode() == ViewModes::ImageView)
        views.restoreLastViewMode();
    if (views.viewMode() == ViewModes::ImageView) // the previous view was the image view, too
        views.setViewMode(ViewModes::BrowseView);
    leaveKeysToPhotos();
}

/// After a click on a folder or its arrow, the next keys are for the photos.
void ContainerSelectionController::leaveKeysToPhotos()
{
    if (QApplication::mouseButtons())
        m_toolBox.window()->setFocus();
}

void ContainerSelectionController::clearOthers(ContainerPanel *panel, bool keepOthers)
{
    DBView *const catalogs = m_toolBox.dbView();
    BrowseMetaWidget *const metadata = m_toolBox.metaBrowser();
    CSimpleSearchWidget *const search = m_toolBox.searchWidget();
    DirectoryView *const folders = m_toolBox.folderTree();
    if (panel == folders || (!keepOthers && (panel == catalogs || panel == search)))
        metadata->clearSelection();
    if (panel == folders || (!keepOthers && (panel == search || (panel == metadata && !metadata->isCountingSelection()))))
        catalogs->clearSelection();
    if (panel == folders || panel == catalogs || (!keepOthers && panel == metadata)) {
        m_searched.clear(); // also if the user has emptied the field already
        search->setSearchString({});
    }
    if (panel != folders)
        folders->clearSelection();
}

void ContainerSelectionController::chooseAllCatalogs()
{
    QList<DbID> all;
    for (const DbIndex catalog : DbManager::instance()->mountedCatalogs())
        all += {catalog, 1};
    m_toolBox.dbView()->forceSelection(all);
}

void ContainerSelectionController::chooseCatalog(DbIndex catalog)
{
    if (QApplication::activeModalWidget())
        return; // the catalog is for a choice in that dialog
    DBView &catalogs = *m_toolBox.dbView();
    emit catalogs.choice.aboutToChange();
    catalogs.forceSelection({{catalog, 1}});
    emit catalogs.choice.changed(false);
    m_toolBox.setCurrentTab(0);
}

AssetPtr<NContainerAsset> ContainerSelectionController::chosen() const
{
    if (const QString folder = m_toolBox.folderTree()->cleanDir(); !folder.isEmpty())
        return m_disk.open(folder);
    const RefinementStrings refinements = m_toolBox.metaBrowser()->refinementString() & inAllCatalogs(createSearchQuery(m_searched));
    const DBView &catalogs = *m_toolBox.dbView();
    const AssetPtr<NContainerAsset> container(new NContainerAsset);
    if (const QList<DbID> folders = catalogs.selectedContainerIds(); !folders.isEmpty())
        container->initialize(refinements, folders, catalogs.isRecursive());
    else
        container->initialize(refinements, QList<DbIndex>());
    container->reinitialized();
    return container;
}

void ContainerSelectionController::updateThumbView()
{
    const DBView &catalogs = *m_toolBox.dbView();
    m_toolBox.metaBrowser()->useContainers(catalogs.selectedContainerIds(), catalogs.isRecursive(), m_searched);
    Desk::instance().browser.setContainer(chosen());
}
