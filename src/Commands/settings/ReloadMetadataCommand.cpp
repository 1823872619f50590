#include "Commands/settings/ReloadMetadataCommand.h"

#include "Asset/master/ImageMasterAsset.h"
#include "catalog/tables/CatalogTables.h"
#include "tasks/manager/AssetManager.h"

/// Returns the names of the lists that were read. They are cleared first, so that they are replaced and not extended.
static QString listsIn(const OptionList &options)
{
    QStringList names;
    for (const auto &list : {Options::keywordlist, Options::SupplementalCategory, Options::Category})
        if (options.contains(list))
            names += QLatin1String(list.name);
    return names.join(u',');
}

bool ReloadMetadataCommand::plan(std::vector<Group> &groups)
{
    QMap<DbID, QList<DbID>> byMaster;
    for (const DbID &version : m_atHand)
        byMaster[CatalogTables::instance().versionTable.getMasterID(version)] += version;
    for (const auto &[id, versions] : byMaster.asKeyValueRange()) {
        if (isCancelled)
            return false;
        const AssetPtr<ImageMasterAsset> master = AssetManager::instance()->getAsset(id);
        AutoUser user;
        Group group{versions, Settings(), text()};
        if (!master || master->waitBlock(user) != 0 || !master->loadMetaData(&group.change))
            continue;
        OptionList &options = *group.change.mainLayer()->options;
        // Many cameras write 0, which isn't a choice of the user.
        for (const auto &verdict : {Options::rating, Options::label, Options::tag})
            if (options.get(verdict) == 0)
                options.clear(verdict.id, 0);
        group.clearNames = listsIn(options);
        groups.push_back(std::move(group));
    }
    return true;
}
