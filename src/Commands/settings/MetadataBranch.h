#pragma once

#include "core/values/DbID.h"

#include <QHash>
#include <QSet>
#include <QStringList>

#include <map>
#include <vector>

class StepQuery;

/// A branch of a catalog's metadata tree, where photos are filed by an option such as the rating, or by several.
class MetadataBranch
{
public:
    /// Those that have the same values are filed alike. Each value, or element of a list, follows the option's name.
    using Photos = QHash<QStringList, QList<quint64>>;

    MetadataBranch(StepQuery &query, DbIndex catalog, const QString &path);
    /// The branch of an option.
    static QString pathOf(const QString &option);

    /// Files versions anew, and returns the paths of their nodes. Rows that are right stay as they are, so that nothing is
    /// written but what has changed.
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
    /// What is to be written for a place.
    struct Changes
    {
        QList<quint64> rows;     ///< that come from another place
        QList<quint64> versions; ///< that get a row
    };
    using Places = std::map<Place, Changes>;

    std::vector<Places::iterator> placesFor(const QStringList &values);
    std::vector<Row> rowsOf(const Photos &photos) const;
    void compare(quint64 version, const std::vector<Places::iterator> &places, const std::vector<Row> &rows);
    void write();

    StepQuery &m_query;
    const DbIndex m_catalog;
    const QString m_path, m_above, m_top; ///< the branch's node, the one above it, and its name there
    QHash<QString, quint64> m_nodes;
    Places m_places;
    QList<quint64> m_obsolete;
};
