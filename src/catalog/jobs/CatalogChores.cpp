#include "catalog/jobs/CatalogChores.h"

#include "core/values/BError.h"
#include "tasks/assets/Asset.h"
#include "tasks/assets/EndRun.h"
#include "tasks/scheduler/ResourceManager.h"

namespace {

class Chore : public Asset
{
public:
    Chore(std::function<void()> work, bool isLong) : Asset(nullptr, s_allocator), m_work(std::move(work)), m_isLong(isLong) {}

    TMResource *resource() const override { return m_isLong ? ResourceManager::cpu() : ResourceManager::rows(); }
    bool valid() override { return m_done; }
    TMReturnStatus run() override
    {
        try {
            m_work();
        } catch (const BError &error) { // the catalog has become unavailable
            error.printMessage();
        }
        std::unique_lock lock(*waitList());
        m_done = true;
        return endRun(lock);
    }

private:
    const std::function<void()> m_work;
    const bool m_isLong;
    bool m_done = false;
};

}

void CatalogChores::run(std::function<void()> work, std::function<void()> then, bool isLong)
{
    const BaseAssetPtr chore(new Chore(std::move(work), isLong));
    m_running.insert(chore, std::move(then));
    requestAsset(chore);
}

void CatalogChores::ask(std::function<void()> work, std::function<void()> then, bool isLong)
{
    forget();
    run(std::move(work), std::move(then), isLong);
}

void CatalogChores::forget()
{
    for (std::function<void()> &then : m_running)
        then = {};
}

void CatalogChores::assetComplete(const BaseAssetPtr &chore, int)
{
    const std::function<void()> then = m_running.take(chore);
    removeAsset(chore);
    if (then)
        then();
}
