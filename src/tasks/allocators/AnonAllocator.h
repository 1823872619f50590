#pragma once

#include "tasks/allocators/Allocator.h"

#include <QObject>

#include <mutex>

/// Keeps its assets in one list, the most recently used first. Those behind the purge line, that is beyond the limit,
/// lose their data as soon as nobody uses them.
class AnonAllocator : public QObject, public Allocator
{
    Q_OBJECT

public:
    static constexpr unsigned Unlimited = 2147483647;

    /// The limit is a count at a memory budget of 1. The allocator stores itself in `slot`.
    AnonAllocator(Allocator **slot, unsigned limit, bool lightweight, const QString &name);

    QString caption() override { return m_name; }
    QString status() override;
    void sizeFactorChanged() override {}
    void registerAsset(Asset *asset) override;
    void unregisterAsset(Asset *asset) override;
    bool easyDelete() override { return true; }
    bool preDelete(Asset *) override { return true; }
    void doDelete(Asset *asset) override;
    void touchAsset(Asset *asset) override;
    void untouchAsset(Asset *asset) override;
    void purgedChanged(Asset *asset, bool purged) override;
    bool lightweightAssets() override { return m_lightweight; }

    int count() const;
    int limit() const;
    /// Whether list, lines and marks agree. For tests.
    bool inOrder() const;

protected:
    // For allocators that enter their assets themselves; all under listLock.
    void pushLinkTail(Asset *asset);
    void newItemPurgeTail();
    void removeLink(Asset *asset);
    void testPurgeDown(Asset *asset);

    /// Moves the lines to where limit and cache size want them.
    virtual void settle();
    virtual void forgetMarks(Asset *asset);
    virtual bool linesInOrder() const { return true; }
    void pushLinkHead(Asset *asset);

    mutable std::recursive_mutex listLock;
    int m_limit;
    int m_count = 0;
    Asset *m_head = nullptr;
    Asset *m_tail = nullptr;

private:
    const bool m_lightweight;
    const QString m_name;
    int m_beforeLine = 0;          // assets before the purge line
    Asset *m_purgeLine = nullptr;  // the first one behind it
};
