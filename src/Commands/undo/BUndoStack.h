#pragma once

#include "Commands/undo/BUndoCommand.h"

#include <QAction>

/// The steps that can be undone and made again. Unlike Qt's stack it minds whether a step succeeds. Belongs to the GUI thread.
///
///     if (!stack.push(new RenameFolderCommand(folder, name)))
///         ... // it could not be done, and is gone
class BUndoStack : public QObject
{
    Q_OBJECT
    Q_PROPERTY(int undoLimit READ undoLimit WRITE setUndoLimit)

public:
    explicit BUndoStack(QObject *parent = nullptr) : QObject(parent) {}
    ~BUndoStack() override;

    /// Does the command, and keeps it as the last step. False when it failed: then nothing has changed. Takes the command over.
    virtual bool push(BUndoCommand *command);
    /// The step into which the next command may be merged, or null.
    const BUndoCommand *mergeCandidate() const;

    /// What is pushed until the end becomes one step.
    virtual void beginMacro(const QString &text);
    virtual void endMacro();
    /// Its number, as the step itself may go. 0 before the first.
    virtual quint64 lastStep() const { return m_index > 0 ? command(m_index - 1)->number() : 0; }
    /// Makes one step of all that were made after BUndoCommand::latest() was `last`, with the name of the latest, and tells the user if it changes
    /// several photos.
    virtual void join(quint64 last);
    virtual void clear();

    /// How many of the steps are done: undo() takes back the one before, redo() makes the one at this index.
    int index() const { return m_index; }
    int count() const { return int(m_commands.size()); }
    virtual bool canUndo() const { return m_macros.empty() && m_index > 0; }
    virtual bool canRedo() const { return m_macros.empty() && m_index < count(); }
    // As menus show them
    QString undoText() const { return canUndo() ? titleAt(m_index - 1) : QString(); }
    QString redoText() const { return canRedo() ? titleAt(m_index) : QString(); }
    const BUndoCommand *command(int index) const;
    QString text(int index) const;

    bool isClean() const { return m_macros.empty() && m_index == m_cleanIndex; }

    /// The most steps that are kept; 0 for all.
    int undoLimit() const { return m_undoLimit; }
    void setUndoLimit(int limit);

    /// They follow the stack from its next change on, with its text after the prefix.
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
    /// Tells the user what has been undone, made again or joined.
    virtual void showStep(const QString &) {}
    /// What undo() takes back now, or redo() makes again; null if there is nothing.
    BUndoCommand *stepToMake(bool forward) const;
    /// To be called after a step was tried: moves past it, or says that it failed.
    void endStep(BUndoCommand *step, bool forward, bool succeeded);
    /// Only so many steps of a macro could be made or taken back: from now on it is two steps, one done and one undone.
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
    std::vector<BUndoCommand *> m_macros;                  // those that are open, the outermost first
    int m_index = 0;
    int m_cleanIndex = 0;
    int m_undoLimit = 0;

public:
    // --- Neither program uses what follows

    void setClean();
    /// -1 when there is no way back to the clean state.
    int cleanIndex() const { return m_cleanIndex; }
};

/// A menu action whose text names the step that it would undo or make again.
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
