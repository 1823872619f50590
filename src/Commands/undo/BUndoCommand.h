#pragma once

#include "core/values/DbID.h"

#include <QList>
#include <QString>

#include <atomic>
#include <memory>
#include <vector>

/// A step that the user can take back. undo() and redo() tell whether they succeeded; the stack leaves a step that failed
/// where it was. BUndoStack::push() calls redo() first of all, so that is where the change is made.
class BUndoCommand
{
public:
    explicit BUndoCommand(const QString &text = {}) : m_text(text) {}
    virtual ~BUndoCommand();
    BUndoCommand(const BUndoCommand &) = delete;
    BUndoCommand &operator=(const BUndoCommand &) = delete;

    /// By default those of the children, in the right order. One that fails doesn't stop the others.
    virtual bool undo();
    virtual bool redo();

    /// Commands with the same id, other than -1, may become one step.
    virtual int id() const { return -1; }
    /// Takes in the command that was just done after this one.
    virtual bool mergeWith(const BUndoCommand *) { return false; }

    /// Whether it selects photos. Such a step may show before its turn: see StepLine.
    virtual bool selects() const { return false; }

    /// What the step does. It also stands in the photos' own histories.
    QString text() const { return m_text; }
    void setText(const QString &text) { m_text = text; }
    /// What the user is told if it can't be done, beside its name.
    virtual QString failure() const { return {}; }
    /// The photos whose settings it changes.
    virtual QList<DbID> changedPhotos() const { return m_photos; }
    /// As menus and messages name the step: they say how many photos it changes, if there are several.
    QString title() const { return withCount(m_text, changedPhotos().size()); }
    static QString withCount(const QString &text, qsizetype photos);

    /// Rises from one that is made to the next, as a step may be gone by the time that somebody looks for it. A macro has that of its first one.
    quint64 number() const { return m_children.empty() ? m_number : m_children.front()->number(); }
    static quint64 latest() { return s_latest; }

    // Of a macro
    int childCount() const { return int(m_children.size()); }
    const BUndoCommand *child(int index) const;

private:
    friend class BUndoStack;

    static inline std::atomic<quint64> s_latest{0};
    const quint64 m_number = ++s_latest;
    QString m_text;
    std::vector<std::unique_ptr<BUndoCommand>> m_children;
    QList<DbID> m_photos; ///< of steps that were joined
};

/// What the program's own commands derive from.
class BCommand : public BUndoCommand
{
public:
    using BUndoCommand::BUndoCommand;
};
