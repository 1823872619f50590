#include "catalog/jobs/QueueRunner.h"

#include "catalog/connections/CatalogFailure.h"
#include "catalog/connections/CatalogRegister.h"
#include "catalog/tables/WorkQueue.h"
#include "core/application/GuiThread.h"
#include "core/application/UserPrompt.h"
#include "core/values/BError.h"
#include "tasks/scheduler/TMReturnStatus.h"

#include <QCoreApplication>

#include <ranges>

QueueRunner::QueueRunner(int atOnce, int batch) : m_atOnce(atOnce), m_batch(batch)
{
    moveToThread(QCoreApplication::instance()->thread()); // the constructor may run on a worker
    connect(WorkieHub::instance(), &WorkieHub::doCancelJob, this, [this](int id) {
        if (id == workieId)
            cancel();
    });
}

void QueueRunner::init()
{
    for (const auto signal : {&CatalogRegister::databaseMounted, &CatalogRegister::databaseBack})
        connect(CatalogRegister::instance(), signal, this, [this](DbIndex catalog) {
            for (const DbID &entry : std::exchange(m_interrupted, {}))
                (entry.db == catalog ? m_taken : m_interrupted).append(entry);
            itemAdded();
        });
    itemAdded();
}

void QueueRunner::itemAdded()
{
    onGuiThread(this, [this] { refill(); });
}

void QueueRunner::serveFirst(const QList<DbID> &entries)
{
    m_urgent += entries;
    itemAdded();
}

/// Deletes finished entries from the queue and takes the next ones.
void QueueRunner::refill()
{
    if (m_refilling) {
        m_refillAgain = true;
        return;
    }
    m_refilling = true;
    struct Exchange
    {
        QList<DbID> urgent, taken;
        QHash<DbID, QString> disks;
        int count = 0;
        QString complaint;
        bool goesOn() const { return !urgent.isEmpty() || !taken.isEmpty(); }
    };
    const auto exchange = std::make_shared<Exchange>();
    const QList<DbID> finished = std::exchange(m_finished, {}), postponed = std::exchange(m_postponed, {});
    const qsizetype ready = std::ranges::count_if(m_taken, [this](const DbID &entry) { return canBegin(entry); });
    const int wanted = ready < m_batch / 2 ? m_batch : 0;
    // Failures are reported when all work is done, so that the user sees only one message.
    const bool isAtRest = ready == 0 && m_running.size() == m_waiting.size();
    const QList<DbID> failed = isAtRest ? std::exchange(m_failed, {}) : QList<DbID>(), urgent = std::exchange(m_urgent, {});
    const auto work = [this, exchange, finished, postponed, failed, urgent, wanted] {
        Exchange found;
        queue().removeAllOf(finished);
        queue().postpone(postponed);
        found.urgent = queue().grab(urgent);
        found.taken = queue().grab(wanted);
        try {
            found.complaint = failed.isEmpty() || found.goesOn() ? QString() : complaint(failed);
        } catch (const BError &error) {
            // The names of the failed photos can't be read, as their catalog is closed. The queue continues.
            error.printMessage();
        }
        for (const DbID &entry : found.urgent + found.taken)
            ifAvailable([&] { found.disks[entry] = diskOf(entry); });
        found.count = queue().count(); // last, to include entries that were added meanwhile
        *exchange = found;
    };
    m_chores.run(work, [this, exchange, urgent, failed] {
        m_refilling = false;
        if (exchange->goesOn())
            m_failed += failed;
        m_taken += exchange->taken;
        m_disks.insert(exchange->disks);
        for (const DbID &entry : urgent | std::views::reverse) { // reversed, as each one is put before the others
            if (m_taken.removeOne(entry) || exchange->urgent.contains(entry))
                m_taken.prepend(entry);
            else if (!m_running.values().contains(entry) && !m_interrupted.contains(entry))
                emit noResultExpected(entry);
        }
        if (m_removal)
            dropWaiting(std::exchange(m_removal, {}));
        startNext();
        report(exchange->count - int(m_finished.size() + m_postponed.size()));
        // If all workers wait for one disk, the next entries may need others.
        const bool allWait = m_running.size() == m_waiting.size() && !exchange->taken.isEmpty();
        if (std::exchange(m_refillAgain, false) || allWait)
            refill();
        if (!exchange->complaint.isEmpty())
            UserPrompt::instance().warn(name(), exchange->complaint);
    }, !failed.isEmpty()); // complaint() looks at the photos' disks
}

bool QueueRunner::canBegin(const DbID &entry) const
{
    const QString disk = m_disks.value(entry);
    return disk.isEmpty() || std::ranges::none_of(m_waiting, [&](const DbID &waiting) { return m_disks.value(waiting) == disk; });
}

void QueueRunner::startNext()
{
    // Workers that only wait for a disk don't delay others, but are limited, too, as each may have a file open.
    while (!isPaused() && m_running.size() - m_waiting.size() < m_atOnce && m_waiting.size() < m_batch) {
        const qsizetype next = std::ranges::find_if(m_taken, [this](const DbID &entry) { return canBegin(entry); }) - m_taken.begin();
        if (next == m_taken.size())
            break;
        const DbID entry = m_taken.takeAt(next);
        const BaseAssetPtr worker = makeWorker(entry);
        m_running.insert(worker, entry);
        requestAsset(worker);
    }
}

void QueueRunner::onlyWaits(const DbID &entry)
{
    if (m_running.values().contains(entry))
        m_waiting.insert(entry);
    startNext();
    if (m_running.size() == m_waiting.size())
        refill();
}

void QueueRunner::assetComplete(const BaseAssetPtr &worker, int status)
{
    const auto running = m_running.constFind(worker);
    if (running == m_running.cend())
        return;
    const DbID entry = *running;
    m_running.erase(running);
    m_waiting.remove(entry);
    m_disks.remove(entry);
    const bool hasLostCatalog = status == BError::NoDatabaseConnection;
    (hasLostCatalog ? m_interrupted : status == TaskError::NotNow ? m_postponed : m_finished).append(entry);
    if (status != 0 && !hasLostCatalog) {
        m_failed.append(entry);
        emit noResultExpected(entry);
    }
    ++m_completed;
    removeAsset(worker);
    startNext();
    if (m_running.size() == m_waiting.size() || m_finished.size() + m_postponed.size() >= m_batch / 2)
        refill();
    else
        report(m_remaining - 1);
}

void QueueRunner::dropWaiting(std::function<void()> removeEntries)
{
    m_finished += std::exchange(m_taken, {});
    if (m_refilling) { // the refill may add more entries
        m_removal = std::move(removeEntries);
        return;
    }
    m_refilling = true;
    m_chores.run(std::move(removeEntries), [this] {
        m_refilling = false;
        refill();
    });
}

void QueueRunner::report(int remaining)
{
    if (m_remaining == 0 && remaining > 0) {
        m_completed = 0;
        newRound();
    }
    m_remaining = remaining;
    WorkieHub::jobChanged(this);
}
