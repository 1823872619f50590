#pragma once

#include "core/values/DbID.h"

#include <QHash>
#include <QSet>
#include <QStringList>

#include <map>
#include <vector>

class StepQuery;

/// A branch of a catalog's metadata tree. Photos are filed in it by an option such as the rating, or by several
/// options.
class MetadataBranch
{
public:
    /// Photos by their values: photos with the same values are filed alike. The option's name stands before each value,
    /// or before each element of a list.
    using Photos = QHash<QStringList, QList<quint64>>;

    MetadataBranch(StepQuery &query, DbIndex catalog, const QString &path);
    /// Returns the path of the branch in which an option is filed.
    static QString pathOf(const QString &option);

    /// Files versions by their new values. Returns the paths of the branch's nodes. Writes only rows that differ.
    QSet<QString> file(const Photos &photos);

private:
    struct Row
    {
        quint64 version, id, node;
        QString value;
        bool isImplied, isRemoved;
    };
    struct Place
    {
        quint64 node;
        QString value;
        bool isImplied;
        bool operator<(const Place &other) const { return std::tie(node, value, isImplied) < std::tie(other.node, other.value, other.isImplied); }
    };
    /// The changes to be written for a place.
    struct Changes
    {
        QList<quint64> rows;     ///< rows of other places that move to this one
        QList<quint64> versions; ///< versions that need a new row
    };
    using Places = std::map<Place, Changes>;

    std::vector<Places::iterator> placesFor(const QStringList &values);
    std::vector<Row> rowsOf(const Photos &photos) const;
    void compare(quint64 version, const std::vector<Places::iterator> &places, const std::vector<Row> &rows);
    void write();

    StepQuery &m_query;
    const DbIndex m_catalog;
    const QString m_path, m_above, m_top; ///< the paths of the branch's node and of its parent, and the node's name
    QHash<QString, quint64> m_nodes;
    Places m_places;
    QList<quint64> m_obsolete;
};
