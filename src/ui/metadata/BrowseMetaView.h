#pragma once

#include "Asset/query/SearchQuery.h"
#include "ui/widgets/ContainerTree.h"

class BrowseDisplayDelegate;
class MetaDataModel;

/// The tree of the metadata browser. Photos that have one of the selected values are shown; of values that stand below different
/// items, one each.
class BrowseMetaView : public ContainerTree
{
public:
    struct Selected
    {
        MetadataValue value;
        QString path, text; ///< of its item
        bool operator==(const Selected &) const = default;
    };

    explicit BrowseMetaView(QWidget *parent);

    using ContainerTree::setModel;
    void setModel(MetaDataModel *model);
    MetaDataModel *metaModel() const { return m_model; }
    QList<Selected> selected() const;
    /// Also of those that are yet to come.
    QStringList selectedPaths() const;
    /// As soon as they are there; silently.
    void forceSelection(const QStringList &paths);
    /// Values that are locked as a filter have another colour.
    void setPathsInPlay(const QSet<QString> &paths);

private:
    void openTo(const QString &path);
    void selectWaiting();

    BrowseDisplayDelegate *const m_delegate;
    MetaDataModel *m_model = nullptr;
    QStringList m_waiting; ///< to be selected when they have come
};
