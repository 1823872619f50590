#pragma once

#include "tasks/requestors/AssetRequestor.h"
#include "tasks/scheduler/Priorities.h"

#include <QMap>

#include <functional>

/// Does small pieces of catalog work on a worker, so that the GUI thread never waits for a database.
///
///     m_chores.run([=] { table.removeMasters(done); }, [=] { startNext(); });
///
/// The first may run more than once, where two threads stood in each other's way; what it did to catalogs is undone before.
/// The second is called on the GUI thread afterwards, in the order in which the work ended.
///
/// What takes longer than a moment, or touches files, is long: it must not hold up the thread on which views read their lists.
class CatalogChores : public AssetRequestor
{
public:
    CatalogChores() { setBasePriority(Priority::Chore); }

    void run(std::function<void()> work, std::function<void()> then, bool isLong = false);
    /// For questions, of which only the last counts: its answer is the only one that comes.
    void ask(std::function<void()> work, std::function<void()> then, bool isLong = false);
    /// What has been begun goes on, but nobody hears of it.
    void forget();
    void assetComplete(const BaseAssetPtr &chore, int status) override;

private:
    QMap<BaseAssetPtr, std::function<void()>> m_running;
};
