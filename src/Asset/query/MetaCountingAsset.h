#pragma once

#include "Asset/query/NContainerAsset.h"

/// Counts for each value of the metadata tree how many versions of a live query have it, in all catalogs together.
/// Counts only nodes that are open in a view, and all of these again each time.
///
///     m_counter->setContainer(query);
///     m_counter->addPath({});                  // the root; below it ";Keywords", ";Keywords;Animals"
///     startAsset(m_counter);                   // assetComplete(), or assetChanged() while there is more to come
class MetaCountingAsset : public Asset
{
public:
    struct Value
    {
        QString name;
        int count = 0;            ///< 0 for the groups below the root, which contain all photos
        bool hasChildren = false; ///< the value is also a node with child nodes
    };
    struct Node
    {
        QString type; ///< such as "KW" or "EXIF"
        std::vector<Value> values;
    };
    using Counts = QHash<QString, Node>;

    MetaCountingAsset() : Asset({}, s_allocator) {}

    // Thread-safe. After each of these, except removePath(), the asset counts again.
    void setContainer(const AssetPtr<NContainerAsset> &container);
    void addPath(const QString &path);
    /// Open child nodes are remembered, and counted again when this node is opened again.
    void removePath(const QString &path);
    void restartAsset() { change([] {}); }

    /// Never null. The returned object never changes. Values are sorted for display: numbers by size, then texts.
    std::shared_ptr<const Counts> counts() const;

    bool valid() override { return m_valid; }
    TMReturnStatus run() override;
    QString caption() override { return QStringLiteral("MetaCounting"); }

private:
    void change(const std::function<void()> &edit);
    QStringList countedPaths() const;

    std::atomic<bool> m_valid{false};
    // Guarded by the wait list
    bool m_isOutdated = false; ///< the query or the open nodes have changed since run() began to count
    AssetPtr<NContainerAsset> m_container;
    QSet<QString> m_open;
    std::shared_ptr<const Counts> m_counts = std::make_shared<const Counts>();
};
