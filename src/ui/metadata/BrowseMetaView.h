#pragma once

#include "Asset/query/SearchQuery.h"
#include "ui/widgets/ContainerTree.h"

class BrowseDisplayDelegate;
class MetaDataModel;

/// The tree of the metadata browser. A photo is shown if it has one of the selected values. If these have different
/// parent items, it must have one for each parent.
class BrowseMetaView : public ContainerTree
{
public:
    struct Selected
    {
        MetadataValue value;
        QString path, text; ///< of the value's row
        bool operator==(const Selected &) const = default;
    };

    explicit BrowseMetaView(QWidget *parent);

    using ContainerTree::setModel;
    void setModel(MetaDataModel *model);
    MetaDataModel *metaModel() const { return m_model; }
    /// Includes values whose rows don't exist yet.
    QList<Selected> selected() const;
    /// Selects values without emitting signals, as soon as their rows exist.
    void forceSelection(const QList<Selected> &values);
    /// Highlights the values that are locked as a filter.
    void setPathsInPlay(const QSet<QString> &paths);

private:
    void openTo(const QString &path);
    void selectWaiting();

    BrowseDisplayDelegate *const m_delegate;
    MetaDataModel *m_model = nullptr;
    QList<Selected> m_waiting; ///< the whole selection, until all its rows exist
};
