#pragma once

#include "metadata/keywords/CKeyword.h"
#include "metadata/sets/NamedSets.h"

/// The keywords that the user has arranged for himself, and the sets that he has made of them. Both have a file for each language.
/// What he changes are steps of the undo stack (see Commands/keywords); these call the functions below.
class CKeywordsController : public QObject
{
    Q_OBJECT
public:
    CKeywordsController();

    CKeyword *getRoot() const { return m_root.get(); }
    NamedSets &sets() { return m_sets; }
    CKeyword *findKeyword(const QString &path) const { return m_root->find(path); }

    /// As a keyword can be stored with photos: a "," would part it, a "-" before it take it away. Empty if nothing is left.
    static QString usableName(const QString &name);

    void add(std::unique_ptr<CKeyword> keyword, CKeyword *parent, int row = -1);
    /// Sets lose it, with all below.
    std::unique_ptr<CKeyword> take(CKeyword *keyword);
    /// The row counts once it has left its old place. Sets follow.
    void move(CKeyword *keyword, CKeyword *parent, int row);
    void setItemName(CKeyword *keyword, const QString &name);
    void setItemPrivate(CKeyword *keyword, bool isPrivate);
    void setItemHotkey(CKeyword *keyword, const QKeySequence &key);
    /// All has been done: now others hear that names, places or shortcuts are different.
    void endChange();
    /// No step.
    void setExpanded(CKeyword *keyword, bool isExpanded);

    /// To the keywords' file, or as the same document to another one.
    void save() { m_file.flush(); }
    bool saveKeywords(const QString &path, QString *problem = nullptr) const;

signals:
    // For models
    void aboutToAdd(CKeyword *parent, int row);
    void added();
    void aboutToRemove(CKeyword *keyword);
    void removed();
    void keywordChanged(CKeyword *keyword);
    // For all others
    void changed();

private:
    bool read(QXmlStreamReader &xml);
    UserFile::Writer snapshot() const;
    void followPath(const QString &before, const QString &now);

    std::unique_ptr<CKeyword> m_root;
    NamedSets m_sets;
    UserFile m_file; ///< goes first: it writes what the others hold
};
