#pragma once

#include "Commands/undo/BUndoStack.h"
#include "catalog/jobs/CatalogChores.h"
#include "core/values/DbID.h"

#include <deque>
#include <optional>

/// The part of a step that reads or writes catalogs or files. A command derives from this class as well as from
/// BCommand or SelectionCommand:
///
///     class RateCommand : public BCommand, public WorkerStep
///     {
///         bool write(bool forward) override;       // writes the rows
///         void tell(bool forward) override;        // updates what is in memory, and notifies the views
///     };
class WorkerStep
{
public:
    virtual ~WorkerStep() = default;

    /// Makes or undoes the step. Called on a worker, in one transaction per catalog, and called again if two threads
    /// have blocked each other. Returns false if it fails; then it must have changed nothing.
    virtual bool write(bool forward) = 0;
    /// Called on the GUI thread after write() has succeeded. Updates what is in memory, and notifies the views. The
    /// command's redo() or undo() is called next, and must not fail.
    virtual void tell(bool) {}

    std::atomic<int> progress{0};          ///< in percent, for progress displays
    std::atomic<bool> isCancelled{false};  ///< write() should revert what it has done, and return false
};

/// A step that changes photos in memory. StepLine loads these before the step is made, undone or redone.
class PhotoStep
{
public:
    virtual ~PhotoStep() = default;
    virtual QList<DbID> photos() const = 0;
};

/// An undo stack whose steps don't block the GUI thread. While a worker makes a step, all further requests wait in a
/// line, also those for undo and redo, and are processed in the order of the calls. If the line is empty, a step that
/// needs no worker is made at once. A new selection is always shown at once, unless a step before it in the line
/// selects photos itself.
///
/// push() also returns true for a step that has yet to be made, and which can be undone from then on. If such a step
/// fails later, stepFailed() is emitted.
class StepLine : public BUndoStack
{
    Q_OBJECT

public:
    explicit StepLine(QObject *parent = nullptr);
    ~StepLine() override;

    bool push(BUndoCommand *command) override;
    void beginMacro(const QString &text) override;
    void endMacro() override;
    quint64 lastStep() const override;
    void join(quint64 last) override;
    void clear() override;

    bool canUndo() const override { return expected().canUndo(); }
    bool canRedo() const override { return expected().canRedo(); }

    /// Calls `work` on a worker when all earlier steps are made, then `then` on the GUI thread. Only for reading.
    void read(std::function<void()> work, std::function<void()> then);

    /// True if a request is being processed, or waits in the line.
    bool isBusy() const { return m_isUnderWay || !m_line.empty(); }

public slots:
    void undo() override;
    void redo() override;
    /// Makes the steps one by one, and shows the name of each.
    void setIndex(int index) override;
    /// Cancels the step that is being written, as if it had never been pushed.
    void cancel();

signals:
    /// Emitted when a worker begins to write a step. `step` is null when the line is empty again.
    void writing(const WorkerStep *step, const QString &text = {});
    void stepFailed();

protected:
    /// Tells the user why a step couldn't be done.
    virtual void showFailure(const QString &) {}

private:
    using Then = std::function<void(bool succeeded)>;
    struct Request
    {
        enum Kind { Push, BeginMacro, EndMacro, Join, Clear, Undo, Redo, Read };
        Kind kind;
        std::unique_ptr<BUndoCommand> command = {}; ///< the step to push
        QString text = {};
        quint64 last = 0;
        std::function<void()> work = {}, then = {};
    };
    /// The state of the stack after all requests in the line.
    struct Expected
    {
        int index, count, macros;
        bool canUndo() const { return macros == 0 && index > 0; }
        bool canRedo() const { return macros == 0 && index < count; }
        void add(const Request &request);
    };

    Expected expected() const;
    bool isSelecting() const;
    void add(Request request);
    void processLine();
    void begin();
    /// Returns the current request and clears m_current. Call it right before the request changes the stack.
    Request takeCurrent() { return std::move(*std::exchange(m_current, std::nullopt)); }
    void end();
    void prepare(BUndoCommand *step, bool forward, const Then &then);
    void write(BUndoCommand *step, bool forward, const Then &then);
    void make(const std::vector<BUndoCommand *> &steps, size_t done, size_t goal, const std::function<void(size_t done)> &then);

    CatalogChores m_chores;
    std::deque<Request> m_line;
    bool m_isUnderWay = false;
    bool m_isProcessing = false;   ///< processLine() is running, further up in the call stack
    bool m_hasWritten = false;     ///< a worker was used since the line was last empty
    bool m_isTakingBack = false;   ///< a macro has failed, and its finished steps are being reverted
    WorkerStep *m_written = nullptr;  ///< the step that a worker writes now
    std::optional<Request> m_current; ///< the request being processed, until it has changed the stack
};
