#pragma once

#include "metadata/sets/UserFile.h"

#include <QKeySequence>

/// Keywords or metadata fields that belong together for the user.
struct NamedSet
{
    int id = 0; ///< tells sets of one name apart during a run
    QString name;
    QKeySequence key;
    bool isExpanded = false;
    QStringList entries; ///< paths such as ";Places;Paris", each once
};

/// All sets of a kind, in the user's order, with their file. Sets are values: steps of the undo stack keep whole lists of them. See
/// NamedSetsCommand, by which they change, and NamedSetModel, which shows them.
///
///     NamedSets sets({"keywordSets.xml", "CKeywordSet", "keywordList", true});
class NamedSets : public QObject
{
    Q_OBJECT
public:
    using List = QList<NamedSet>;
    struct Form
    {
        const char *file, *set, *entries; ///< as they are stored
        bool haveKeys;
    };

    explicit NamedSets(const Form &form);

    const List &list() const { return m_list; }
    /// Null if there is none.
    const NamedSet *find(int id) const;
    /// The first of that name.
    const NamedSet *find(const QString &name) const;
    /// The name, or "name 2" and so on if there are such sets.
    static QString freeName(const List &list, const QString &name);

    /// New sets have no id yet. Which ones are open stays as it is.
    void setList(List list);
    /// Opens or closes a set in the manager's window. Takes no step of the undo stack.
    void setExpanded(int id, bool isExpanded);

signals:
    void changed();

private:
    void add(QXmlStreamReader &xml);
    UserFile::Writer snapshot() const;

    const Form m_form;
    List m_list;
    int m_lastId = 0;
    UserFile m_file; ///< the last member, as it has to go first: it writes what the others hold

public:
    // --- Neither program uses what follows

    void saveSets() { m_file.flush(); }
};
