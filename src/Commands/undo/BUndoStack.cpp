#include "Commands/undo/BUndoStack.h"

#include <QDebug>
#include <QSet>

BUndoStack::~BUndoStack() { clear(); }

const BUndoCommand *BUndoStack::command(int index) const
{
    return index >= 0 && index < count() ? m_commands[size_t(index)].get() : nullptr;
}

QString BUndoStack::text(int index) const
{
    const BUndoCommand *found = command(index);
    return found ? found->text() : QString();
}

/// Empty if the step is still waiting in a StepLine.
QString BUndoStack::titleAt(int index) const
{
    const BUndoCommand *const found = command(index);
    return found ? found->title() : QString();
}

bool BUndoStack::isInMacro(const char *what) const
{
    if (!m_macros.empty())
        qWarning("BUndoStack::%s in the middle of a macro", what);
    return !m_macros.empty();
}

void BUndoStack::sendState()
{
    emit indexChanged(m_index);
    emit canUndoChanged(canUndo());
    emit undoTextChanged(undoText());
    emit canRedoChanged(canRedo());
    emit redoTextChanged(redoText());
}

void BUndoStack::moveTo(int index, bool markClean)
{
    const bool wasClean = m_index == m_cleanIndex;
    if (index != m_index) {
        m_index = index;
        sendState();
    }
    if (markClean)
        m_cleanIndex = m_index;
    if (const bool clean = m_index == m_cleanIndex; clean != wasClean)
        emit cleanChanged(clean);
}

/// Deletes the undone steps, which can't be redone after a new step.
void BUndoStack::dropUndone()
{
    while (count() > m_index)
        m_commands.pop_back();
    if (m_cleanIndex > m_index)
        m_cleanIndex = -1;
}

void BUndoStack::trim()
{
    const int surplus = count() - m_undoLimit;
    if (m_undoLimit <= 0 || !m_macros.empty() || surplus <= 0)
        return;
    m_commands.erase(m_commands.begin(), m_commands.begin() + surplus);
    m_index -= surplus;
    m_cleanIndex = std::max(m_cleanIndex - surplus, -1);
}

const BUndoCommand *BUndoStack::mergeCandidate() const
{
    if (!m_macros.empty())
        return m_macros.back()->child(m_macros.back()->childCount() - 1);
    return m_index == m_cleanIndex ? nullptr : command(m_index - 1);
}

bool BUndoStack::push(BUndoCommand *command)
{
    std::unique_ptr<BUndoCommand> taken(command);
    if (!taken->redo())
        return false;
    if (m_macros.empty())
        dropUndone();
    auto *last = const_cast<BUndoCommand *>(mergeCandidate());
    if (last && last->id() != -1 && last->id() == taken->id() && last->mergeWith(taken.get())) {
        if (m_macros.empty())
            sendState();
        return true;
    }
    if (!m_macros.empty()) {
        m_macros.back()->m_children.push_back(std::move(taken));
        return true;
    }
    m_commands.push_back(std::move(taken));
    trim();
    moveTo(m_index + 1);
    return true;
}

BUndoCommand *BUndoStack::stepToMake(bool forward) const
{
    const int index = forward ? m_index : m_index - 1;
    if (!command(index) || isInMacro(forward ? "redo(): cannot redo" : "undo(): cannot undo"))
        return nullptr;
    return m_commands[size_t(index)].get();
}

void BUndoStack::endStep(BUndoCommand *step, bool forward, bool succeeded)
{
    const QString name = succeeded ? step->title() : step->text();
    QString message = forward ? name : tr("Undo: ") + name;
    if (succeeded) {
        moveTo(forward ? m_index + 1 : m_index - 1);
    } else {
        message += tr(" Failed");
        if (forward)
            emit redoFailed(step);
        else
            emit undoFailed(step);
    }
    showStep(message);
}

void BUndoStack::takeApart(std::unique_ptr<BUndoCommand> step, Steps &leaves)
{
    for (auto &child : step->m_children)
        takeApart(std::move(child), leaves);
    if (step->m_children.empty())
        leaves.push_back(std::move(step));
}

void BUndoStack::split(const BUndoCommand *macro, size_t done)
{
    const auto place = std::ranges::find(m_commands, macro, &std::unique_ptr<BUndoCommand>::get);
    const int index = int(place - m_commands.begin());
    const QString text = macro->text();
    const QList<DbID> photos = macro->m_photos;
    Steps leaves;
    takeApart(std::move(*place), leaves);
    auto first = std::make_unique<BUndoCommand>(text), second = std::make_unique<BUndoCommand>(text);
    first->m_photos = second->m_photos = photos;
    for (size_t i = 0; i < leaves.size(); ++i)
        (i < done ? first : second)->m_children.push_back(std::move(leaves[i]));
    *place = std::move(first);
    m_commands.insert(place + 1, std::move(second));
    if (m_cleanIndex > index)
        ++m_cleanIndex;
    m_index = index + 1;
    sendState();
}

void BUndoStack::undo()
{
    if (BUndoCommand *const step = stepToMake(false))
        endStep(step, false, step->undo());
}

void BUndoStack::redo()
{
    if (BUndoCommand *const step = stepToMake(true))
        endStep(step, true, step->redo());
}

void BUndoStack::setIndex(int index)
{
    if (isInMacro("setIndex(): cannot set index"))
        return;
    const int target = std::clamp(index, 0, count());
    int at = m_index;
    // Unlike undo() and redo(), this moves past a step that fails, and stops there.
    for (bool succeeded = true; succeeded && at < target; ++at)
        succeeded = m_commands[size_t(at)]->redo();
    for (bool succeeded = true; succeeded && at > target;)
        succeeded = m_commands[size_t(--at)]->undo();
    moveTo(at);
}

void BUndoStack::setClean()
{
    if (!isInMacro("setClean(): cannot set clean"))
        moveTo(m_index, true);
}

void BUndoStack::beginMacro(const QString &text)
{
    auto macro = std::make_unique<BUndoCommand>(text);
    BUndoCommand *const opened = macro.get();
    if (m_macros.empty()) {
        dropUndone();
        m_commands.push_back(std::move(macro));
    } else {
        m_macros.back()->m_children.push_back(std::move(macro));
    }
    m_macros.push_back(opened);
    if (m_macros.size() > 1)
        return;
    emit canUndoChanged(false);
    emit undoTextChanged({});
    emit canRedoChanged(false);
    emit redoTextChanged({});
}

void BUndoStack::endMacro()
{
    if (m_macros.empty()) {
        qWarning("BUndoStack::endMacro(): no matching beginMacro()");
        return;
    }
    m_macros.pop_back();
    if (!m_macros.empty())
        return;
    trim();
    moveTo(m_index + 1);
}

void BUndoStack::join(quint64 last)
{
    auto &steps = m_macros.empty() ? m_commands : m_macros.back()->m_children;
    const auto end = m_macros.empty() ? steps.begin() + m_index : steps.end();
    const auto first = std::find_if(steps.begin(), end, [last](const auto &step) { return step->number() > last; });
    if (end - first < 2)
        return;
    auto joined = std::make_unique<BUndoCommand>((*(end - 1))->text());
    QSet<DbID> photos;
    for (auto step = first; step != end; ++step)
        for (const DbID &photo : (*step)->changedPhotos())
            photos += photo;
    joined->m_photos = photos.values();
    if (photos.size() > 1)
        showStep(joined->title());
    std::move(first, end, std::back_inserter(joined->m_children));
    *first = std::move(joined);
    const int gone = int(end - first) - 1;
    steps.erase(first + 1, end);
    if (!m_macros.empty())
        return;
    // A clean state in the middle of the joined step can't be reached any more.
    if (m_cleanIndex > m_index - gone - 1)
        m_cleanIndex = m_cleanIndex < m_index ? -1 : m_cleanIndex - gone;
    moveTo(m_index - gone);
}

void BUndoStack::clear()
{
    if (m_commands.empty())
        return;
    const bool wasClean = isClean();
    m_macros.clear();
    m_commands.clear();
    m_index = m_cleanIndex = 0;
    sendState();
    if (!wasClean)
        emit cleanChanged(true);
}

void BUndoStack::setUndoLimit(int limit)
{
    if (!m_commands.empty()) {
        qWarning("BUndoStack::setUndoLimit(): an undo limit can only be set when the stack is empty");
        return;
    }
    m_undoLimit = limit;
}

QAction *BUndoStack::createUndoAction(QObject *parent, const QString &prefix)
{
    auto *action = new BUndoAction(prefix.isEmpty() ? tr("Undo") : prefix, parent);
    action->setEnabled(false);
    action->setPrefixedText(undoText());
    action->setShortcut(QKeySequence(QObject::tr("Ctrl+Z")));
    action->setShortcutContext(Qt::ApplicationShortcut);
    connect(this, &BUndoStack::canUndoChanged, action, &QAction::setEnabled);
    connect(this, &BUndoStack::undoTextChanged, action, &BUndoAction::setPrefixedText);
    connect(action, &QAction::triggered, this, &BUndoStack::undo);
    return action;
}

QAction *BUndoStack::createRedoAction(QObject *parent, const QString &prefix)
{
    auto *action = new BUndoAction(prefix.isEmpty() ? tr("Redo") : prefix, parent);
    action->setEnabled(false);
    action->setPrefixedText(redoText());
    action->setShortcut(QKeySequence(QObject::tr("Ctrl+Y")));
    action->setShortcutContext(Qt::ApplicationShortcut);
    connect(this, &BUndoStack::canRedoChanged, action, &QAction::setEnabled);
    connect(this, &BUndoStack::redoTextChanged, action, &BUndoAction::setPrefixedText);
    connect(action, &QAction::triggered, this, &BUndoStack::redo);
    return action;
}

void BUndoAction::setPrefixedText(const QString &text)
{
    const bool isOne = m_prefix.isEmpty() || text.isEmpty();
    setText(isOne ? m_prefix + text : BUndoStack::tr("%1 %2", "\"Undo\" or \"Redo\", and the step").arg(m_prefix, text));
}
