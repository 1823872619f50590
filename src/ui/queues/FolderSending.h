#pragma once

#include <QString>

class BatchQueue;
class PrintQueue;
class Queue;
class QueueKind;
struct DbID;

/// Asks for the folder whose photos are to be sent. Empty if the user cancels. Begins with the folder that the user has
/// looked at last or, if wanted, with an inserted memory card.
QString askForSource(bool isCard = false);
/// Imports the photos of a folder on the disk, and sends them to a batch queue. First asks the user for what the
/// queue's settings leave open.
void sendFolderToBatchQueue(const QString &path, BatchQueue *queue, bool recurse);
/// Same for a print queue. Printing begins when all photos have been imported.
void sendFolderToPrintQueue(const QString &path, PrintQueue *queue, bool recurse);
/// Sends the photos of a catalog's folder as soon as its list has been read. `recurse`: includes its subfolders.
void sendContainer(const DbID &container, bool recurse, const QueueKind &kind, Queue *queue);
