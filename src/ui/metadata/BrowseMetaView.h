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
    /// Also values whose rows are yet to come.
    QList<Selected> selected() const;
    /// Silently; rows that haven't come yet follow.
    void forceSelection(const QList<Selected> &values);
    /// Values that are locked as a filter have another colour.
    void setPathsInPlay(const QSet<QString> &paths);

private:
    void openTo(const QString &path);
    void selectWaiting();

    BrowseDisplayDelegate *const m_delegate;
    MetaDataModel *m_model = nullptr;
    QList<Selected> m_waiting; ///< the whole selection, until all its rows have come
};
