#pragma once

#include "Commands/undo/BUndoCommand.h"
#include "batch/queues/BatchQueue.h"

#include <memory>

/// A step that makes, renames or deletes queues. It knows them by their files: a queue that is deleted and brought back is
/// another object.
class QueueCommand : public BCommand
{
protected:
    explicit QueueCommand(const QString &text) : BCommand(text) {}

    /// Puts the queue's file into the trash, and deletes the queue. False while photos are on their way, too.
    bool remove(const QString &file);
    /// Brings the file back, and the queue with it.
    bool restore(const QString &file);
    /// Saves a new queue under a free name, and makes it known.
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
    /// Takes the queue over. It gets another name if its own is taken.
    explicit NewQueueCommand(Queue *queue, const QString &text = {});
    ~NewQueueCommand() override;

    bool redo() override;
    bool undo() override { return remove(m_file); }

private:
    std::unique_ptr<Queue> m_queue; ///< until it is known to all
    QString m_file;
};

/// A copy of a queue, by its file.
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
