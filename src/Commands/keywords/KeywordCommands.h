#pragma once

#include "Commands/undo/BUndoCommand.h"
#include "metadata/keywords/CKeywordsController.h"

#include <QCoreApplication>
#include <QPointer>

/// A step that changes the user's keywords. A removed keyword belongs to the command, and undo restores the same
/// object. The keyword sets are updated automatically, and undo() restores their contents.
class KeywordCommand : public BCommand
{
    Q_DECLARE_TR_FUNCTIONS(KeywordCommand)

public:
    bool redo() final;
    bool undo() final;

protected:
    KeywordCommand(CKeywordsController &keywords, const QString &text) : BCommand(text), m_keywords(&keywords) {}
    CKeywordsController &keywords() const { return *m_keywords; }

    /// Makes the change. Returns false and changes nothing if it isn't possible.
    virtual bool change() = 0;
    virtual void changeBack() = 0;

private:
    const QPointer<CKeywordsController> m_keywords;
    NamedSets::List m_sets; ///< the keyword sets before the change
};

class CKeywordAddCmd : public KeywordCommand
{
    Q_DECLARE_TR_FUNCTIONS(CKeywordAddCmd)

public:
    /// Adds copies of `originals` before `row`, or at the end if it is -1. Fails if the parent has one of the names.
    CKeywordAddCmd(CKeywordsController &keywords, CKeyword *parent, const QList<const CKeyword *> &originals, int row = -1);

protected:
    bool change() override;
    void changeBack() override;

private:
    CKeyword *const m_parent;
    const int m_row;
    CKeywordsController::Keywords m_absent; ///< the keywords while the step isn't done
    QList<CKeyword *> m_added;
};

/// Moves keywords before the present `row` of the parent, or to its end if that is -1. Fails if the parent is one of
/// the keywords or below one, or has another keyword of the same name.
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
        CKeywordsController::Keywords keyword; ///< a single one
    };
    QList<CKeyword *> m_chosen; ///< without keywords that are below another chosen one
    std::vector<Removed> m_removed;
};

/// Changes one property of a keyword, such as its name.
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
