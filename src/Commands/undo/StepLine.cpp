#include "Commands/undo/StepLine.h"

#include "Asset/master/ImageMasterAsset.h"
#include "Asset/version/VersionAllocator.h"
#include "Asset/version/VersionAsset.h"
#include "catalog/connections/CatalogFailure.h"
#include "settings/store/SettingsAsset.h"
#include "tasks/scheduler/Priorities.h"

#include <QCoreApplication>
#include <QScopeGuard>
#include <QScopedValueRollback>

StepLine::StepLine(QObject *parent) : BUndoStack(parent) { m_chores.setBasePriority(Priority::UserWaits); }

StepLine::~StepLine() = default;

// --- Requests

void StepLine::Expected::add(const Request &request)
{
    switch (request.kind) {
    case Request::Push:
        if (macros == 0)
            count = ++index;
        break;
    case Request::BeginMacro:
        ++macros;
        break;
    case Request::EndMacro:
        if (macros > 0 && --macros == 0)
            count = ++index;
        break;
    case Request::Join:
    case Request::Read:
        break;
    case Request::Clear:
        *this = {0, 0, 0};
        break;
    case Request::Undo:
        index -= canUndo();
        break;
    case Request::Redo:
        index += canRedo();
        break;
    }
}

StepLine::Expected StepLine::expected() const
{
    Expected expected{index(), count(), openMacros()};
    if (m_current)
        expected.add(*m_current);
    for (const Request &request : m_line)
        expected.add(request);
    return expected;
}

void StepLine::add(Request request)
{
    m_line.push_back(std::move(request));
    processLine();
    if (isBusy()) {
        emit canUndoChanged(canUndo());
        emit canRedoChanged(canRedo());
    }
}

static bool isLoaded(const DbID &photo)
{
    const AssetPtr<SettingsAsset> settings = VersionAllocator::instance()->liveSettings(photo);
    const AssetPtr<VersionAsset> version = VersionAllocator::instance()->livingAsset(photo);
    return settings && settings->valid() && version->valid() && version->imageMaster()->valid();
}

static bool isReady(BUndoCommand *step)
{
    const auto *const edit = dynamic_cast<const PhotoStep *>(step);
    return !dynamic_cast<const WorkerStep *>(step) && (!edit || std::ranges::all_of(edit->photos(), isLoaded));
}

namespace {

/// A selection that was made before its turn in the line. Its first redo() has nothing to do.
class DoneStep : public BCommand
{
public:
    explicit DoneStep(std::unique_ptr<BUndoCommand> step) : BCommand(step->text()), m_step(std::move(step)) {}
    bool redo() override { return std::exchange(m_isNew, false) || m_step->redo(); }
    bool undo() override { return m_step->undo(); }

private:
    const std::unique_ptr<BUndoCommand> m_step;
    bool m_isNew = true;
};

}

static bool changesSelection(const BUndoCommand *step)
{
    if (step->selects() || dynamic_cast<const DoneStep *>(step))
        return true;
    for (int i = 0; i < step->childCount(); ++i)
        if (changesSelection(step->child(i)))
            return true;
    return false;
}

/// True if a request in the line selects photos itself, or undoes a step that does.
bool StepLine::isSelecting() const
{
    int done = index();
    bool isAnyJoined = false; // then one undo reverts several steps
    std::vector<const BUndoCommand *> pushed;
    const auto selects = [&](const Request &request) {
        if (request.command) {
            pushed.push_back(request.command.get());
            return request.command->selects();
        }
        isAnyJoined |= request.kind == Request::EndMacro || request.kind == Request::Join;
        if (request.kind != Request::Undo)
            return request.kind == Request::Clear || request.kind == Request::Redo;
        if (isAnyJoined)
            return true;
        const BUndoCommand *step = pushed.empty() ? BUndoStack::command(--done) : pushed.back();
        if (!pushed.empty())
            pushed.pop_back();
        return step && changesSelection(step);
    };
    return (m_current && selects(*m_current)) || std::ranges::any_of(m_line, selects);
}

bool StepLine::push(BUndoCommand *command)
{
    if (!isBusy() && isReady(command))
        return BUndoStack::push(command);
    std::unique_ptr<BUndoCommand> taken(command);
    // The user may select another photo while the last one is still being rated. Select it at once, because all further
    // edits are meant for it.
    if (command->selects() && isReady(command) && m_current && !isSelecting()) {
        if (!command->redo())
            return false;
        taken = std::make_unique<DoneStep>(std::move(taken));
    }
    add({Request::Push, std::move(taken)});
    return true;
}

void StepLine::beginMacro(const QString &text) { add({Request::BeginMacro, {}, text}); }
void StepLine::endMacro() { add({Request::EndMacro}); }
void StepLine::join(quint64 last) { add({Request::Join, {}, {}, last}); }
void StepLine::clear() { add({Request::Clear}); }
void StepLine::read(std::function<void()> work, std::function<void()> then) { add({Request::Read, {}, {}, {}, std::move(work), std::move(then)}); }
void StepLine::undo() { add({Request::Undo}); }
void StepLine::redo() { add({Request::Redo}); }

void StepLine::setIndex(int index)
{
    const Expected now = expected();
    const int target = std::clamp(index, 0, now.count);
    for (int at = now.index; at < target; ++at)
        redo();
    for (int at = now.index; at > target; --at)
        undo();
}

quint64 StepLine::lastStep() const
{
    for (auto request = m_line.rbegin(); request != m_line.rend(); ++request)
        if (request->command)
            return request->command->number();
    return m_current && m_current->command ? m_current->command->number() : BUndoStack::lastStep();
}

void StepLine::cancel()
{
    if (m_written && !m_isTakingBack)
        m_written->isCancelled = true;
}

// --- Processing the line

void StepLine::processLine()
{
    if (m_isProcessing)
        return;
    const QScopedValueRollback processing(m_isProcessing, true);
    while (true) {
        while (!m_isUnderWay && !m_line.empty()) {
            m_isUnderWay = true;
            m_current = std::move(m_line.front());
            m_line.pop_front();
            begin();
        }
        if (isBusy() || !std::exchange(m_hasWritten, false))
            return;
        sendState();
        emit writing(nullptr); // receivers may push the next step
        m_hasWritten = isBusy(); // then emit the signal again when that is done
    }
}

void StepLine::end()
{
    m_isUnderWay = false;
    processLine();
}

/// Collects the single steps of a macro, including those in nested macros.
static void findLeaves(BUndoCommand *step, std::vector<BUndoCommand *> &leaves)
{
    for (int i = 0; i < step->childCount(); ++i)
        findLeaves(const_cast<BUndoCommand *>(step->child(i)), leaves);
    if (!step->childCount())
        leaves.push_back(step);
}

void StepLine::begin()
{
    const Request::Kind kind = m_current->kind;
    if (kind == Request::Push) {
        prepare(m_current->command.get(), true, [this](bool succeeded) {
            std::unique_ptr<BUndoCommand> step = takeCurrent().command;
            const QString text = step->text(), failure = step->failure();
            const auto *const written = dynamic_cast<const WorkerStep *>(step.get());
            const bool wasCancelled = written && written->isCancelled;
            if (!(succeeded && BUndoStack::push(step.release())) && !wasCancelled) {
                showStep(text + tr(" Failed"));
                if (!failure.isEmpty())
                    showFailure(failure);
                emit stepFailed();
            }
            end();
        });
        return;
    }
    if (kind == Request::Undo || kind == Request::Redo) {
        const bool forward = kind == Request::Redo;
        BUndoCommand *const step = stepToMake(forward);
        std::vector<BUndoCommand *> leaves;
        if (step)
            findLeaves(step, leaves);
        const size_t goal = forward ? leaves.size() : 0, all = leaves.size();
        make(leaves, all - goal, goal, [=, this](size_t done) {
            m_isTakingBack = false;
            takeCurrent();
            const bool isSplit = done != 0 && done != all;
            if (isSplit)
                split(step, done);
            if (step)
                endStep(isSplit ? stepToMake(forward) : step, forward, done == goal);
            end();
        });
        return;
    }
    if (kind == Request::Read) {
        m_hasWritten = true;
        m_chores.run(m_current->work, [this] {
            takeCurrent().then();
            end();
        }, true);
        return;
    }
    const Request request = takeCurrent();
    if (kind == Request::BeginMacro)
        BUndoStack::beginMacro(request.text);
    else if (kind == Request::EndMacro)
        BUndoStack::endMacro();
    else if (kind == Request::Join)
        BUndoStack::join(request.last);
    else
        BUndoStack::clear();
    end();
}

/// Makes or undoes steps until `goal` of them are done. If one fails, reverts the others as far as possible.
void StepLine::make(const std::vector<BUndoCommand *> &steps, size_t done, size_t goal, const std::function<void(size_t done)> &then)
{
    if (done == goal)
        return then(done);
    const bool forward = done < goal;
    BUndoCommand *const step = steps[forward ? done : done - 1];
    prepare(step, forward, [=, this](bool succeeded) {
        if (succeeded && (forward ? step->redo() : step->undo()))
            make(steps, forward ? done + 1 : done - 1, goal, then);
        else if (std::exchange(m_isTakingBack, true))
            then(done);
        else
            make(steps, done, forward ? 0 : steps.size(), then);
    });
}

/// Does on a worker what would block the GUI thread, then calls `then`. Calls it at once if there is no such work.
void StepLine::prepare(BUndoCommand *step, bool forward, const Then &then)
{
    const auto *const edit = dynamic_cast<const PhotoStep *>(step);
    const QList<DbID> photos = edit ? edit->photos() : QList<DbID>();
    if (std::ranges::all_of(photos, isLoaded))
        return write(step, forward, then);
    const auto held = std::make_shared<QList<BaseAssetPtr>>(); // keeps the photos loaded until the step is made
    m_hasWritten = true;
    m_chores.run([=] {
        QList<BaseAssetPtr> loaded;
        AutoUser user;
        for (const DbID &photo : photos) {
            const AssetPtr<VersionAsset> version{VersionAllocator::instance()->findAsset(photo)};
            if (!version || version->waitBlock(user) || version->settingsAsset()->waitBlock(user) || version->imageMaster()->waitBlock(user))
                continue; // the photo was removed, so the step leaves it out
            loaded << version << version->settingsAsset() << version->imageMaster();
        }
        *held = loaded;
    }, [=, this] { write(step, forward, [held, then](bool succeeded) { then(succeeded); }); }, true);
}

void StepLine::write(BUndoCommand *step, bool forward, const Then &then)
{
    WorkerStep *const written = dynamic_cast<WorkerStep *>(step);
    if (!written)
        return then(true);
    written->isCancelled = false;
    written->progress = 0;
    m_written = written;
    m_hasWritten = true;
    emit writing(written, step->title());
    const auto succeeded = std::make_shared<std::atomic<bool>>(false), hadNoRoom = std::make_shared<std::atomic<bool>>(false);
    m_chores.run([=] {
        const DiskErrorCatcher diskErrors;
        const auto tell = qScopeGuard([&] {
            *hadNoRoom = !diskErrors.fullFolder().isEmpty();
            diskErrors.tellUser();
        });
        *succeeded = written->write(forward);
    }, [=, this] {
        m_written = nullptr;
        if (*succeeded)
            written->tell(forward);
        else if (*hadNoRoom)
            showFailure(QCoreApplication::translate("BUndoData", "There isn't enough room on the disk."));
        then(*succeeded);
    }, true);
}
