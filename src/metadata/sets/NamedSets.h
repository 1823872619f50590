#pragma once

#include "metadata/sets/UserFile.h"

#include <QKeySequence>

/// A user's set of keywords or metadata fields.
struct NamedSet
{
    int id = 0; ///< distinguishes sets with the same name; isn't stored
    QString name;
    QKeySequence key;
    bool isExpanded = false;
    QStringList entries; ///< paths such as ";Places;Paris", without duplicates
};

/// All sets of one kind, in the user's order, and their file. Sets are values, so steps of the undo stack store whole
/// lists of them. NamedSetsCommand changes the sets, and NamedSetModel shows them.
///
///     NamedSets sets({"keywordSets.xml", "CKeywordSet", "keywordList", true});
class NamedSets : public QObject
{
    Q_OBJECT
public:
    using List = QList<NamedSet>;
    struct Form
    {
        const char *file, *set, *entries; ///< the file name and the names in the file
        bool haveKeys;
    };

    explicit NamedSets(const Form &form);

    const List &list() const { return m_list; }
    /// Null if there is no such set.
    const NamedSet *find(int id) const;
    /// Returns the first set with this name.
    const NamedSet *find(const QString &name) const;
    /// Returns the name, with a number such as "name 2" if it is taken.
    static QString freeName(const List &list, const QString &name);

    /// Replaces all sets. New ones have the id 0 and get one here. Doesn't change which sets are expanded.
    void setList(List list);
    /// Expands or collapses a set in the manager's window. This isn't an undo step.
    void setExpanded(int id, bool isExpanded);

signals:
    void changed();

private:
    void add(QXmlStreamReader &xml);
    UserFile::Writer snapshot() const;

    const Form m_form;
    List m_list;
    int m_lastId = 0;
    UserFile m_file; ///< the last member, as it has to be destroyed first: it writes the others

public:
    // --- Neither program uses what follows

    void saveSets() { m_file.flush(); }
};
