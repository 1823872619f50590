#pragma once

#include "Commands/undo/BUndoCommand.h"

#include <QAction>

/// The steps that can be undone and redone. Unlike QUndoStack, this class takes into account that a step may fail. GUI
/// thread only.
///
///     if (!stack.push(new RenameFolderCommand(folder, name)))
///         ... // the step has failed and is deleted
class BUndoStack : public QObject
{
    Q_OBJECT
    Q_PROPERTY(int undoLimit READ undoLimit WRITE setUndoLimit)

public:
    explicit BUndoStack(QObject *parent = nullptr) : QObject(parent) {}
    ~BUndoStack() override;

    /// Makes the step and adds it to the stack, which owns it. Returns false if the step fails, and changes nothing.
    virtual bool push(BUndoCommand *command);
    /// The step into which the next command may be merged, or null.
    const BUndoCommand *mergeCandidate() const;

    /// All steps that are pushed until endMacro() become one step.
    virtual void beginMacro(const QString &text);
    virtual void endMacro();
    /// The number of the last step, which may be deleted at any time. 0 if there is none.
    virtual quint64 lastStep() const { return m_index > 0 ? command(m_index - 1)->number() : 0; }
    /// Joins all steps that were created after BUndoCommand::latest() was `last`. The joined step gets the name of the
    /// latest one. Tells the user if it changes several photos.
    virtual void join(quint64 last);
    virtual void clear();

    /// The number of steps that are done: undo() reverts the step before this index, redo() makes the one at it.
    int index() const { return m_index; }
    int count() const { return int(m_commands.size()); }
    virtual bool canUndo() const { return m_macros.empty() && m_index > 0; }
    virtual bool canRedo() const { return m_macros.empty() && m_index < count(); }
    // The names of the next steps, for menus
    QString undoText() const { return canUndo() ? titleAt(m_index - 1) : QString(); }
    QString redoText() const { return canRedo() ? titleAt(m_index) : QString(); }
    const BUndoCommand *command(int index) const;
    QString text(int index) const;

    bool isClean() const { return m_macros.empty() && m_index == m_cleanIndex; }

    /// The maximum number of steps, or 0 if all are kept.
    int undoLimit() const { return m_undoLimit; }
    void setUndoLimit(int limit);

    /// The actions show the prefix and the name of the next step. They are first updated when the stack changes.
    QAction *createUndoAction(QObject *parent, const QString &prefix = {});
    QAction *createRedoAction(QObject *parent, const QString &prefix = {});

public slots:
    virtual void undo();
    virtual void redo();
    virtual void setIndex(int index);

signals:
    void indexChanged(int index);
    void cleanChanged(bool clean);
    void canUndoChanged(bool canUndo);
    void canRedoChanged(bool canRedo);
    void undoTextChanged(const QString &text);
    void redoTextChanged(const QString &text);
    void redoFailed(const BUndoCommand *command);
    void undoFailed(const BUndoCommand *command);

protected:
    /// Tells the user which step was undone, redone or joined.
    virtual void showStep(const QString &) {}
    /// Returns the step that undo() or redo() would make next, or null.
    BUndoCommand *stepToMake(bool forward) const;
    /// Call it after a step was tried. Moves past the step, or reports that it has failed.
    void endStep(BUndoCommand *step, bool forward, bool succeeded);
    /// Splits a macro of which only the first `done` children could be made or undone into two steps: one that is done,
    /// and one that is undone.
    void split(const BUndoCommand *macro, size_t done);
    void sendState();
    int openMacros() const { return int(m_macros.size()); }

private:
    using Steps = std::vector<std::unique_ptr<BUndoCommand>>;

    static void takeApart(std::unique_ptr<BUndoCommand> step, Steps &leaves);
    bool isInMacro(const char *what) const;
    QString titleAt(int index) const;
    void moveTo(int index, bool markClean = false);
    void dropUndone();
    void trim();

    Steps m_commands;                      // the oldest first
    std::vector<BUndoCommand *> m_macros;                  // the open ones, the outermost first
    int m_index = 0;
    int m_cleanIndex = 0;
    int m_undoLimit = 0;

public:
    // --- Neither program uses what follows

    void setClean();
    /// -1 if the clean state can't be reached any more.
    int cleanIndex() const { return m_cleanIndex; }
};

/// A menu action whose text contains the name of the step that it would undo or redo.
class BUndoAction : public QAction
{
    Q_OBJECT

public:
    explicit BUndoAction(const QString &prefix, QObject *parent = nullptr) : QAction(parent), m_prefix(prefix) {}

public slots:
    void setPrefixedText(const QString &text);

private:
    const QString m_prefix;
};
