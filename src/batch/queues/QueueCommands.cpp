/*
 * Creates, duplicates, renames and deletes queues as steps that can be undone. Steps find their
 * queue in QueueHub by its file path at the time they run. Deletion puts the file into the trash
 * and notes its loader, and restore() uses both to build a new queue object.
 */
#include "batch/queues/QueueCommands.h"

#include "batch/queues/QueueHub.h"
#include "core/files/Trash.h"

#include <QFileInfo>

bool QueueCommand::remove(const QString &file)
{
    Queue *queue = QueueHub::instance()->queueOfFile(file);
    QStringList trashed;
    // The file goes first: if it can't be moved, the queue stays registered and unchanged.
    if (!queue || queue->isInUse() || !zoltri::moveToTrash({file}, trashed))
        return false;
    // The loader has to be kept here, since the queue that knows it is about to be deleted.
    m_trashed[file] = {trashed.value(0), queue->loader()};
    QueueHub::instance()->remove(queue);
    return true;
}

bool QueueCommand::restore(const QString &file)
{
    // Takes the entry out of the map. For a file that isn't in it, the loader is null and nothing
    // is restored.
    const Trashed trashed = m_trashed.take(file);
    if (!trashed.load || !zoltri::removeFromTrash({file}, {trashed.path}))
        return false;
    Queue *queue = trashed.load(file);
    if (queue)
        QueueHub::instance()->add(queue);
    return queue;
}

/// Returns a file name that no other queue has. Different queue names may become the same file name.
static QString freeFile(const Queue &queue, const QString &name, const QString &own = {})
{
    QString free = queue.fileFor(name);
    // Tries the plain name, then "_1", "_2" and so on. `own` ends the search too, so that a
    // renamed queue may keep its present file although that exists.
    for (int number = 1; free != own && QFileInfo::exists(free); ++number)
        free = queue.fileFor(name + u'_' + QString::number(number));
    return free;
}

bool QueueCommand::add(std::unique_ptr<Queue> queue, QString &file)
{
    // The name has to be settled first, because the file path is made from it. The hub becomes the
    // owner after a successful save; until then, a failure deletes the queue with the pointer.
    queue->setName(QueueHub::instance()->freeName(queue->name(), queue.get()));
    queue->setFilePath(freeFile(*queue, queue->name()));
    if (!queue->saveQueue())
        return false;
    file = queue->filePath();
    QueueHub::instance()->add(queue.release());
    return true;
}

NewQueueCommand::NewQueueCommand(Queue *queue, const QString &text) : QueueCommand(text), m_queue(queue) {}

NewQueueCommand::~NewQueueCommand() = default;

// The first run hands over the queue, which empties m_queue. Later runs therefore bring the file
// back from the trash.
bool NewQueueCommand::redo() { return m_queue ? add(std::move(m_queue), m_file) : restore(m_file); }

bool DuplicateQueueCommand::redo()
{
    // Set by a successful add(), so this is a redo after an undo.
    if (!m_file.isEmpty())
        return restore(m_file);
    const Queue *source = QueueHub::instance()->queueOfFile(m_source);
    // The copy is read from the source's file, so it has the settings that were last saved. Queues
    // without a loader, such as the built-in ones, can't be duplicated.
    std::unique_ptr<Queue> copy(source && source->loader() ? source->loader()(m_source) : nullptr);
    if (!copy)
        return false;
    copy->setName(copy->name() + Queue::tr(" copy"));
    // Two queues mustn't share one hotkey.
    copy->hotkey = {};
    return add(std::move(copy), m_file);
}

RenameQueueCommand::RenameQueueCommand(Queue *queue, const QString &name, const QString &text)
    : QueueCommand(text), m_file(queue->filePath()), m_oldName(queue->name()), m_newName(name)
{
}

/// Writes the new file before it deletes the old one.
bool RenameQueueCommand::rename(const QString &name)
{
    Queue *queue = QueueHub::instance()->queueOfFile(m_file);
    if (!queue || name.isEmpty())
        return false;
    const QString before = queue->name();
    queue->setName(QueueHub::instance()->freeName(name, queue));
    queue->setFilePath(freeFile(*queue, queue->name(), m_file));
    if (!queue->saveQueue()) {
        // Back to the old name and path, so that the queue still matches its file on disk.
        queue->setName(before);
        queue->setFilePath(m_file);
        return false;
    }
    // If the path is the same, the file just saved is the one in use and has to stay.
    if (queue->filePath() != m_file)
        QFile::remove(m_file);
    // Undo and redo look the queue up by this path, so it has to follow each renaming.
    m_file = queue->filePath();
    emit QueueHub::instance()->changed(queue);
    return true;
}

bool DeleteQueueCommand::redo()
{
    bool allGone = true;
    QStringList gone;
    for (const QString &file : m_files)
        if (remove(file))
            gone += file;
        else
            allGone = false;
    // All or nothing: if the second of three queues is in use, the first and third are brought
    // back.
    if (!allGone)
        for (const QString &file : std::as_const(gone))
            restore(file);
    return allGone;
}

bool DeleteQueueCommand::undo()
{
    bool allBack = true;
    // restore() stands before the &&, so that one failure doesn't keep the remaining files from
    // being restored.
    for (const QString &file : m_files)
        allBack = restore(file) && allBack;
    return allBack;
}
