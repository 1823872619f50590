#pragma once

#include "Commands/undo/BUndoCommand.h"
#include "metadata/keywords/CKeywordsController.h"

#include <QCoreApplication>
#include <QPointer>

/// Changes the user's keywords. Keywords keep their identity: one that is removed belongs to its command and may come back. The sets
/// follow by themselves, and undo() brings back what was in them.
class KeywordCommand : public BCommand
{
    Q_DECLARE_TR_FUNCTIONS(KeywordCommand)

public:
    bool redo() final;
    bool undo() final;

protected:
    KeywordCommand(CKeywordsController &keywords, const QString &text) : BCommand(text), m_keywords(&keywords) {}
    CKeywordsController &keywords() const { return *m_keywords; }

    /// After a false nothing has changed.
    virtual bool change() = 0;
    virtual void changeBack() = 0;

private:
    const QPointer<CKeywordsController> m_keywords;
    NamedSets::List m_sets; ///< as they were
};

class CKeywordAddCmd : public KeywordCommand
{
    Q_DECLARE_TR_FUNCTIONS(CKeywordAddCmd)

public:
    /// Copies of keywords, or new ones. At the end for -1. Fails where one of them is already.
    CKeywordAddCmd(CKeywordsController &keywords, CKeyword *parent, const QList<const CKeyword *> &originals, int row = -1);

protected:
    bool change() override;
    void changeBack() override;

private:
    CKeyword *const m_parent;
    const int m_row;
    CKeywordsController::Keywords m_absent; ///< while they aren't there
    QList<CKeyword *> m_added;
};

/// To that row as it is now, or to the end for -1. Fails below one of them, and where there is another one of that name.
class CKeywordMoveCmd : public KeywordCommand
{
    Q_DECLARE_TR_FUNCTIONS(CKeywordMoveCmd)

public:
    CKeywordMoveCmd(CKeywordsController &keywords, CKeyword *parent, const QList<CKeyword *> &moved, int row = -1);

protected:
    bool change() override;
    void changeBack() override;

private:
    struct Place
    {
        CKeyword *keyword, *parent;
        int row;
    };
    CKeyword *const m_parent;
    const QList<CKeyword *> m_moved;
    const int m_row;
    QList<Place> m_before;
};

class CKeywordRemoveCmd : public KeywordCommand
{
    Q_DECLARE_TR_FUNCTIONS(CKeywordRemoveCmd)

public:
    CKeywordRemoveCmd(CKeywordsController &keywords, const QList<CKeyword *> &removed);

protected:
    bool change() override;
    void changeBack() override;

private:
    struct Removed
    {
        CKeyword *parent;
        int row;
        CKeywordsController::Keywords keyword; ///< just one
    };
    QList<CKeyword *> m_chosen; ///< none below another
    std::vector<Removed> m_removed;
};

/// Gives a keyword another value of something.
template <class Value, auto member, auto set> class KeywordValueCommand : public KeywordCommand
{
public:
    KeywordValueCommand(CKeywordsController &keywords, const QString &text, CKeyword *keyword, const Value &value)
        : KeywordCommand(keywords, text)
        , m_keyword(keyword)
        , m_value(value)
        , m_before(keyword->*member)
    {
    }

protected:
    bool change() override
    {
        (keywords().*set)(m_keyword, m_value);
        return true;
    }
    void changeBack() override { (keywords().*set)(m_keyword, m_before); }

private:
    CKeyword *const m_keyword;
    const Value m_value, m_before;
};
using CKeywordNameCmd = KeywordValueCommand<QString, &CKeyword::name, &CKeywordsController::setItemName>;
using CKeywordPrivateCmd = KeywordValueCommand<bool, &CKeyword::isPrivate, &CKeywordsController::setItemPrivate>;
using CKeywordHotkeyCmd = KeywordValueCommand<QKeySequence, &CKeyword::shortcut, &CKeywordsController::setItemHotkey>;
