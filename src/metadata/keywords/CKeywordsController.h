#pragma once

#include "metadata/keywords/CKeyword.h"
#include "metadata/keywords/CKeywordSetsController.h"

/// The keywords that the user has arranged for himself, and the sets that he has made of them. Both have a file for each language.
/// What he changes are steps of the undo stack (see Commands/keywords); these call the functions below.
class CKeywordsController : public QObject
{
    Q_OBJECT
public:
    CKeywordsController();

    CKeyword *getRoot() const { return m_root.get(); }
    CKeywordSetsController &sets() { return m_sets; }
    CKeyword *findKeyword(const QString &path) const { return m_root->find(path); }

    /// As a keyword can be stored with photos: a "," would part it, a "-" before it take it away. Empty if nothing is left.
    static QString usableName(const QString &name);

    using Keywords = std::vector<std::unique_ptr<CKeyword>>;
    /// From that row on, or at the end for -1.
    void doAddKeywords(CKeyword *parent, Keywords keywords, int row = -1);
    /// Takes keywords, with all below them, out of the tree and out of all sets. From now on they belong to the caller.
    Keywords doRemoveKeywords(const QList<CKeyword *> &keywords);
    /// `row` is the place that the keyword then has below its new parent. Sets follow.
    void doMoveKeyword(CKeyword *parent, CKeyword *keyword, int row);
    void setItemName(CKeyword *keyword, const QString &name);
    void setItemPrivate(CKeyword *keyword, bool isPrivate);
    void setItemHotkey(CKeyword *keyword, const QKeySequence &key);
    /// All has been done: now others hear that names, places or shortcuts are different.
    void endChange();
    /// Takes no step of the undo stack.
    void setExpanded(CKeyword *keyword, bool isExpanded);

    /// To the keywords' file, or as the same document to another one.
    void saveKeywords() { m_file.flush(); }
    bool saveKeywords(const QString &path, QString *problem = nullptr) const;

signals:
    // For models
    void aboutToAdd(CKeyword *parent, int first, int last);
    void added();
    void aboutToRemove(CKeyword *keyword);
    void removed();
    void keywordChanged(CKeyword *keyword);
    // For all others
    void changed();

private:
    std::unique_ptr<CKeyword> take(CKeyword *keyword);
    bool loadKeywords(QXmlStreamReader &xml);
    UserFile::Writer snapshot() const;
    void postKeywordPathChanged(const QString &before, const QString &now);

    std::unique_ptr<CKeyword> m_root;
    CKeywordSetsController m_sets;
    UserFile m_file; ///< the last member, as it has to go first: it writes what the others hold
};
