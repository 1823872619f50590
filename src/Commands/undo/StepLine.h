#pragma once

#include "Commands/undo/BUndoStack.h"
#include "catalog/jobs/CatalogChores.h"
#include "core/values/DbID.h"

#include <deque>
#include <optional>

/// What a step has to do with catalogs or files. A command derives from this beside BCommand or SelectionCommand:
///
///     class RateCommand : public BCommand, public LongStep
///     {
///         bool write(bool forward) override;       // the rows
///         void tell(bool forward) override;        // what is in memory, and all who show it
///     };
class LongStep
{
public:
    virtual ~LongStep() = default;

    /// Does it, or takes it back. Runs on a worker, in one transaction a catalog, and may begin anew where two threads stood in
    /// each other's way. After a false nothing has changed.
    virtual bool write(bool forward) = 0;
    /// Then, on the GUI thread: what is in memory follows, and all hear of it. The command's redo() or undo() comes next; of a
    /// long step they can't fail.
    virtual void tell(bool) {}

    std::atomic<int> progress{0};          ///< in percent, for who waits
    std::atomic<bool> isCancelled{false};  ///< write() should put back what it has done, and return false
};

/// A step that changes photos in memory. They are loaded before it is done, undone or made again.
class PhotoStep
{
public:
    virtual ~PhotoStep() = default;
    virtual QList<DbID> photos() const = 0;
};

/// An undo stack whose steps may take their time: the GUI thread goes on, and what it asks for meanwhile waits in line, undo
/// and redo too. All happens in the order in which it was asked for; a step that needs no time is done at once if nobody is
/// in line. What the user selects shows at once, unless a step before it selects something itself.
///
/// push() is also true for a step that is yet to be done, and from then on it can be undone. stepFailed() comes if it couldn't be.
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

    /// Has a worker look at photos as all that was asked for before leaves them. That is no step.
    void read(std::function<void()> work, std::function<void()> then);

    /// Whether something is under way or in line.
    bool isBusy() const { return m_isUnderWay || !m_line.empty(); }

public slots:
    void undo() override;
    void redo() override;
    /// Step by step, each of which says its name.
    void setIndex(int index) override;
    /// The step that is being written shall stop, and be as if it had never been.
    void cancel();

signals:
    /// A long step has begun. Null: nothing is under way any more.
    void writing(const LongStep *step, const QString &text = {});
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
        std::unique_ptr<BUndoCommand> command = {}; ///< to be pushed
        QString text = {};
        quint64 last = 0;
        std::function<void()> work = {}, then = {};
    };
    /// How the stack will stand.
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
    void goOn();
    void begin();
    /// Is called as the request is about to show on the stack.
    Request takeCurrent() { return std::move(*std::exchange(m_current, std::nullopt)); }
    void end();
    void prepare(BUndoCommand *step, bool forward, const Then &then);
    void write(BUndoCommand *step, bool forward, const Then &then);
    void make(const std::vector<BUndoCommand *> &steps, size_t done, size_t goal, const std::function<void(size_t done)> &then);

    CatalogChores m_chores;
    std::deque<Request> m_line;
    bool m_isUnderWay = false;
    bool m_isGoingOn = false;      ///< goOn() is at work, somewhere below on the stack
    bool m_hasWritten = false;     ///< since the line was last empty
    bool m_isTakingBack = false;   ///< what was done of a macro that has failed
    LongStep *m_written = nullptr; ///< the step that a worker writes now
    std::optional<Request> m_current; ///< what is under way, until it shows on the stack
};
