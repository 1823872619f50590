#pragma once

#include "Asset/query/NContainerAsset.h"

/// Counts how many versions of a live query stand under each value of the metadata tree, over all catalogs together. Only nodes that a
/// view has opened are counted, all of them afresh each time.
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
        int count = 0;            ///< 0 for the groups below the root, which hold all photos
        bool hasChildren = false; ///< the value is also a node, with others below
    };
    struct Node
    {
        QString type; ///< such as "KW" or "EXIF"
        std::vector<Value> values;
    };
    using Counts = QHash<QString, Node>;

    MetaCountingAsset() : Asset({}, s_allocator) {}

    // From any thread. After each of these the asset counts again.
    void setContainer(const AssetPtr<NContainerAsset> &container);
    void addPath(const QString &path);
    /// What stays open below the node is counted again once the node is open again.
    void removePath(const QString &path);
    void restartAsset() { change([] {}); }

    /// Never null, and never changes. Values stand in the order in which people look for them: numbers by size, then texts.
    std::shared_ptr<const Counts> counts() const;

    bool valid() override { return m_valid; }
    TMReturnStatus run() override;
    QString caption() override { return QStringLiteral("MetaCounting"); }

private:
    void change(const std::function<void()> &edit);
    QStringList countedPaths() const;

    std::atomic<bool> m_valid{false};
    // Under the wait list
    bool m_isOutdated = false; ///< what a run is counting
    AssetPtr<NContainerAsset> m_container;
    QSet<QString> m_open;
    std::shared_ptr<const Counts> m_counts = std::make_shared<const Counts>();
};
