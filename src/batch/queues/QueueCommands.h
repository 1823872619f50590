#pragma once

#include "Commands/undo/BUndoCommand.h"
#include "batch/queues/BatchQueue.h"

#include <memory>

/// A step that creates, renames or deletes queues. Identifies them by files, as a restored queue is a new object.
class QueueCommand : public BCommand
{
protected:
    explicit QueueCommand(const QString &text) : BCommand(text) {}

    /// Moves the queue's file to the trash, and deletes the queue. Returns false if it is in use.
    bool remove(const QString &file);
    /// Restores the file and the queue.
    bool restore(const QString &file);
    /// Saves a new queue under a free name, and registers it.
    bool add(std::unique_ptr<Queue> queue, QString &file);

private:
    struct Trashed
    {
        QString path;
        Queue::Loader load;
    };
    QMap<QString, Trashed> m_trashed; ///< by file
};

class NewQueueCommand : public QueueCommand
{
public:
    /// Takes ownership of the queue. It gets another name if its own is taken.
    explicit NewQueueCommand(Queue *queue, const QString &text = {});
    ~NewQueueCommand() override;

    bool redo() override;
    bool undo() override { return remove(m_file); }

private:
    std::unique_ptr<Queue> m_queue; ///< until it is registered
    QString m_file;
};

/// Copies a queue, which is identified by its file.
class DuplicateQueueCommand : public QueueCommand
{
public:
    explicit DuplicateQueueCommand(const QString &path, const QString &text = {}) : QueueCommand(text), m_source(path) {}

    bool redo() override;
    bool undo() override { return remove(m_file); }

private:
    const QString m_source;
    QString m_file;
};

class RenameQueueCommand : public QueueCommand
{
public:
    RenameQueueCommand(Queue *queue, const QString &name, const QString &text = {});

    bool redo() override { return rename(m_newName); }
    bool undo() override { return rename(m_oldName); }

private:
    bool rename(const QString &name);

    QString m_file;
    const QString m_oldName, m_newName;
};

class DeleteQueueCommand : public QueueCommand
{
public:
    explicit DeleteQueueCommand(const QStringList &files, const QString &text = {}) : QueueCommand(text), m_files(files) {}

    bool redo() override;
    bool undo() override;

private:
    const QStringList m_files;
};

using NewBatchQueueCommand = NewQueueCommand;
using DuplicateBatchQueueCommand = DuplicateQueueCommand;
using RenameBatchQueueCommand = RenameQueueCommand;
using DeleteBatchQueueCommand = DeleteQueueCommand;
