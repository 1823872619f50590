#pragma once

#include <QString>

class BatchQueue;
class PrintQueue;
class Queue;
class QueueKind;
struct DbID;

/// The folder whose photos are to be sent; empty if the user thinks better of it.
QString askForSource();
/// Has a queue make files of the photos of a disk folder, which an import brings. What the queue leaves open, the user is asked first.
void sendFolderToBatchQueue(const QString &path, BatchQueue *queue, bool recurse);
/// The same for paper: printing begins when all photos are there.
void sendFolderToPrintQueue(const QString &path, PrintQueue *queue, bool recurse);
/// Sends what a folder of a catalog shows, perhaps with all below it, as soon as that is known.
void sendContainer(const DbID &container, bool recurse, const QueueKind &kind, Queue *queue);
