#pragma once

#include "core/values/DbID.h"
#include "tasks/assets/AssetPtr.h"
#include "ui/desk/ContainerPanel.h"

#include <QVariant>

#include <memory>

class BrowsedFolder;
class NContainerAsset;
class QueueToolBox;

/// Lets the browser show what the user chooses in the panels of the tool box. Folders of catalogs, metadata and search
/// words are combined; a folder of the disk is shown alone. Each choice is an undo step.
class ContainerSelectionController : public QObject
{
    Q_OBJECT

public:
    ContainerSelectionController(QueueToolBox &toolBox, BrowsedFolder &disk);
    ~ContainerSelectionController() override;

    /// Also chooses this folder of a catalog, without an undo step. If `container` is invalid, only updates the
    /// browser, which tells the user why it is empty.
    void show(const DbID &container);
    /// Chooses only this folder, without an undo step.
    void showOnly(const DbID &container);
    /// Restores the choice of the last run.
    void restore();

private:
    void updateThumbView();
    void remember(const ContainerPanel *chosen) const;
    void showFolder(const DbID &folder, bool withSubfolders);
    void dropCatalog(DbIndex catalog);
    bool isNothingChosen() const;
    void aboutToChange();
    void changed(ContainerPanel *panel, bool keepOthers);
    void leaveKeysToPhotos();
    void clearOthers(ContainerPanel *panel, bool keepOthers);
    void chooseAllCatalogs();
    void chooseCatalog(DbIndex catalog);
    void followSearchField();
    AssetPtr<NContainerAsset> chosen() const;

    class ShownTab;

    QueueToolBox &m_toolBox;
    BrowsedFolder &m_disk;
    const std::unique_ptr<ShownTab> m_shownTab;
    const QList<ContainerPanel *> m_panels;
    QList<QVariant> m_before; ///< the previous state of each panel
    QList<QVariant> m_beforeSearch;
    QString m_searched;       ///< the text that was searched for; the field may already have another one
};
