#pragma once

#include "core/values/DbID.h"

#include <QCoreApplication>
#include <QList>
#include <QString>

class Queue;

/// What differs between batch and print queues wherever both are listed: their texts, and what is done with them.
class QueueKind
{
    Q_DECLARE_TR_FUNCTIONS(QueueKind)

public:
    static const QueueKind &batch();
    static const QueueKind &print();

    virtual QString title() const = 0;       ///< of the section that lists them
    virtual QString selectedKey() const = 0; ///< where the settings store keeps the name of the selected one
    /// Of this kind, and neither built-in nor temporary.
    virtual bool isListed(const Queue *queue) const = 0;
    QList<Queue *> queues() const;

    virtual void openDialog(Queue *queue) const = 0;
    /// The user has double-clicked its row.
    virtual void activate(Queue *queue) const = 0;
    /// Asks for what is still open, and has the photos of these entries made or printed.
    virtual void send(Queue *queue, const QList<HID> &entries) const = 0;
    /// The same for the photos of a disk folder.
    virtual void sendFolder(Queue *queue, const QString &folder, bool recurse) const = 0;
    /// Has the user make a queue. That is a step, as are the others.
    virtual void create() const = 0;
    void duplicate(const Queue *queue) const;
    void rename(Queue *queue, const QString &name) const;
    /// Asks before.
    void remove(Queue *queue) const;

protected:
    ~QueueKind() = default;
    virtual QString inUse() const = 0;
    virtual QString reallyDelete() const = 0;
};

/// The photos that the browser shows as selected.
QList<HID> selectedEntries();
