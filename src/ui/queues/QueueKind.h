#pragma once

#include "core/values/DbID.h"

#include <QCoreApplication>
#include <QList>
#include <QString>

class Queue;

/// The texts and actions that differ between batch and print queues, for lists and menus that show both.
class QueueKind
{
    Q_DECLARE_TR_FUNCTIONS(QueueKind)

public:
    static const QueueKind &batch();
    static const QueueKind &print();

    virtual QString title() const = 0;       ///< of the section that lists these queues
    virtual QString selectedKey() const = 0; ///< key in the settings store for the name of the selected queue
    /// True for queues of this kind that are neither built-in nor temporary.
    virtual bool isListed(const Queue *queue) const = 0;
    QList<Queue *> queues() const;

    virtual void openDialog(Queue *queue) const = 0;
    /// Called when the user double-clicks the queue's row.
    virtual void activate(Queue *queue) const = 0;
    /// Asks for settings that are still open, and sends the photos of these entries to the queue.
    virtual void send(Queue *queue, const QList<HID> &entries) const = 0;
    /// Same for the photos of a folder on the disk.
    virtual void sendFolder(Queue *queue, const QString &folder, bool recurse) const = 0;
    /// Lets the user create a queue. This and the changes below are steps, which can be undone.
    virtual void create() const = 0;
    void duplicate(const Queue *queue) const;
    void rename(Queue *queue, const QString &name) const;
    /// Asks the user for confirmation first.
    void remove(Queue *queue) const;

protected:
    ~QueueKind() = default;
    virtual QString inUse() const = 0;
    virtual QString reallyDelete() const = 0;
};

/// The entries of the selected photos.
QList<HID> selectedEntries();
