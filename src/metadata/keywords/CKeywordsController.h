#pragma once

#include "metadata/keywords/CKeyword.h"
#include "metadata/keywords/CKeywordSetsController.h"

/// The user's tree of keywords, and the keyword sets. Both are stored in one file per language. The user's changes are
/// steps of the undo stack (see Commands/keywords), which call the functions below.
class CKeywordsController : public QObject
{
    Q_OBJECT
public:
    CKeywordsController();

    CKeyword *getRoot() const { return m_root.get(); }
    CKeywordSetsController &sets() { return m_sets; }
    CKeyword *findKeyword(const QString &path) const { return m_root->find(path); }

    /// Returns the name in a form that can be stored with photos: a "," would split the keyword, and a "-" before it
    /// would remove it. Empty if nothing is left.
    static QString usableName(const QString &name);

    using Keywords = std::vector<std::unique_ptr<CKeyword>>;
    /// Adds keywords before `row`, or at the end if it is -1.
    void doAddKeywords(CKeyword *parent, Keywords keywords, int row = -1);
    /// Removes keywords, with all below them, from the tree and from all sets. The caller then owns them.
    Keywords doRemoveKeywords(const QList<CKeyword *> &keywords);
    /// `row`: the keyword's place below the new parent after the move. Also updates the sets.
    void doMoveKeyword(CKeyword *parent, CKeyword *keyword, int row);
    void setItemName(CKeyword *keyword, const QString &name);
    void setItemPrivate(CKeyword *keyword, bool isPrivate);
    void setItemHotkey(CKeyword *keyword, const QKeySequence &key);
    /// Call it after all changes of a step: stores the keywords and notifies all other receivers.
    void endChange();
    /// This isn't an undo step.
    void setExpanded(CKeyword *keyword, bool isExpanded);

    /// Writes the keywords' file, or the same document to another file.
    void saveKeywords() { m_file.flush(); }
    bool saveKeywords(const QString &path, QString *problem = nullptr) const;

signals:
    // For models
    void aboutToAdd(CKeyword *parent, int first, int last);
    void added();
    void aboutToRemove(CKeyword *keyword);
    void removed();
    void keywordChanged(CKeyword *keyword);
    // For all other receivers
    void changed();

private:
    std::unique_ptr<CKeyword> take(CKeyword *keyword);
    bool loadKeywords(QXmlStreamReader &xml);
    UserFile::Writer snapshot() const;
    void postKeywordPathChanged(const QString &before, const QString &now);

    std::unique_ptr<CKeyword> m_root;
    CKeywordSetsController m_sets;
    UserFile m_file; ///< the last member, as it has to be destroyed first: it writes the others
};
