#pragma once

#include "tasks/requestors/AssetRequestor.h"
#include "tasks/scheduler/Priorities.h"

#include <QMap>

#include <functional>

/// Runs short tasks that access catalogs on a worker, so that the GUI thread never waits for a database.
///
///     m_chores.run([=] { table.removeMasters(done); }, [=] { startNext(); });
///
/// The first function may run more than once, if it is restarted to avoid a deadlock; its changes to catalogs are
/// rolled back before. Then the second one is called on the GUI thread, in the order in which the tasks end.
///
/// Set `isLong` for tasks that take longer than a moment, or access files. Otherwise they would delay the thread on
/// which views read their lists.
class CatalogChores : public AssetRequestor
{
public:
    CatalogChores() { setBasePriority(Priority::Chore); }

    void run(std::function<void()> work, std::function<void()> then, bool isLong = false);
    /// Like run(), but drops the results of all earlier calls.
    void ask(std::function<void()> work, std::function<void()> then, bool isLong = false);
    /// Drops all results: tasks that are running continue, but their second functions aren't called.
    void forget();
    void assetComplete(const BaseAssetPtr &chore, int status) override;

private:
    QMap<BaseAssetPtr, std::function<void()>> m_running;
};
