#pragma once

#include "core/values/DbID.h"
#include "tasks/assets/AssetPtr.h"
#include "ui/desk/ContainerPanel.h"

#include <QVariant>

#include <memory>

class BrowsedFolder;
class NContainerAsset;
class QueueToolBox;

/// Has the browser show what the user chooses in the panels of the tool box: folders of catalogs, metadata and words narrow each other; a
/// folder of the disk stands alone. Each choice is a step that can be taken back.
class ContainerSelectionController : public QObject
{
    Q_OBJECT

public:
    ContainerSelectionController(QueueToolBox &toolBox, BrowsedFolder &disk);
    ~ContainerSelectionController() override;

    /// Chooses one more folder of a catalog, without a step. An invalid one adds nothing: the browser then says why it is empty.
    void show(const DbID &container);
    /// In place of all that is chosen, without a step.
    void showOnly(const DbID &container);
    /// Where the last run was.
    void restore();

private:
    void updateThumbView();
    void remember(const ContainerPanel *chosen) const;
    void showFolder(const DbID &folder, bool withSubfolders);
    void dropCatalog(DbIndex catalog);
    bool isNothingChosen() const;
    void aboutToChange();
    void changed(ContainerPanel *panel, bool keepOthers);
    void clearOthers(ContainerPanel *panel, bool keepOthers);
    void chooseAllCatalogs();
    void chooseCatalog(DbIndex catalog);
    void followSearchField();
    AssetPtr<NContainerAsset> chosen() const;

    class Aftermath;

    QueueToolBox &m_toolBox;
    BrowsedFolder &m_disk;
    const std::unique_ptr<Aftermath> m_aftermath;
    const QList<ContainerPanel *> m_panels;
    QList<QVariant> m_before; ///< what each has chosen until now
    QList<QVariant> m_beforeSearch;
    QString m_searched;       ///< the field may hold what the user is still typing
};
