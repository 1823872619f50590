#pragma once

#include <QString>

class BatchQueue;
class PrintQueue;
class Queue;
class QueueKind;
struct DbID;

/// The folder whose photos are to be sent; empty if the user thinks better of it.
QString askForSource();
/// Has the photos of a disk folder made. The user is asked for what is open first; an import then brings them.
void sendFolderToBatchQueue(const QString &path, BatchQueue *queue, bool recurse);
/// The same for paper: they are printed when all are there.
void sendFolderToPrintQueue(const QString &path, PrintQueue *queue, bool recurse);
/// Sends what a folder of a catalog shows, as soon as that is known.
void sendContainer(const DbID &container, const QueueKind &kind, Queue *queue);
