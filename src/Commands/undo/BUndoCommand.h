#pragma once

#include "core/values/DbID.h"

#include <QList>
#include <QString>

#include <atomic>
#include <memory>
#include <vector>

/// A step that the user can undo. undo() and redo() return whether they have succeeded; if not, the stack leaves the
/// step where it was. BUndoStack::push() also calls redo() to make the change for the first time.
class BUndoCommand
{
public:
    explicit BUndoCommand(const QString &text = {}) : m_text(text) {}
    virtual ~BUndoCommand();
    BUndoCommand(const BUndoCommand &) = delete;
    BUndoCommand &operator=(const BUndoCommand &) = delete;

    /// By default, undoes or redoes all children in the right order, even if one of them fails.
    virtual bool undo();
    virtual bool redo();

    /// Commands with the same id may be merged into one step, except those with -1.
    virtual int id() const { return -1; }
    /// Merges the command that was made right after this one into it. Returns false if that isn't possible.
    virtual bool mergeWith(const BUndoCommand *) { return false; }

    /// True if the step selects photos. It may then be made before its turn: see StepLine.
    virtual bool selects() const { return false; }

    /// The step's name. It is also stored in the photos' own histories.
    QString text() const { return m_text; }
    void setText(const QString &text) { m_text = text; }
    /// The reason that the user is told beside the step's name if it fails.
    virtual QString failure() const { return {}; }
    /// The photos whose settings the step changes.
    virtual QList<DbID> changedPhotos() const { return m_photos; }
    /// The step's name in menus and messages. It includes the number of changed photos if there are several.
    QString title() const { return withCount(m_text, changedPhotos().size()); }
    static QString withCount(const QString &text, qsizetype photos);

    /// Increases with each new command. Identifies a step that may already be deleted. A macro has its first child's.
    quint64 number() const { return m_children.empty() ? m_number : m_children.front()->number(); }
    static quint64 latest() { return s_latest; }

    // The children of a macro
    int childCount() const { return int(m_children.size()); }
    const BUndoCommand *child(int index) const;

private:
    friend class BUndoStack;

    static inline std::atomic<quint64> s_latest{0};
    const quint64 m_number = ++s_latest;
    QString m_text;
    std::vector<std::unique_ptr<BUndoCommand>> m_children;
    QList<DbID> m_photos; ///< of joined steps
};

/// The base class of the program's commands.
class BCommand : public BUndoCommand
{
public:
    using BUndoCommand::BUndoCommand;
};
