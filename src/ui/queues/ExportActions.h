#pragma once

#include "catalog/jobs/CatalogChores.h"

#include <QObject>
#include <QPointer>

class QAction;
class QMenu;
struct DbID;
class Queue;

/// The commands that take photos out of the program: "Export" with its kinds, "Export with Batch Preset", "Print..." and the keys of
/// queues.
class ExportActions : public QObject
{
    Q_OBJECT

public:
    explicit ExportActions(QObject *parent);

    // Entries for the menus of photos and folders
    static void addForSelected(QMenu *menu);
    /// A folder of the disk.
    static void addForFolder(QMenu *menu, const QString &folder);
    /// One of a catalog, perhaps with all below.
    static void addForContainer(QMenu *menu, const DbID &container, bool recurse);

private:
    QAction *addEntry(int group, const QString &text);
    void updateExportPresetMenu();
    void print();
    void exportDNG();

    struct Entry
    {
        QPointer<Queue> queue;
        QAction *action;
    };
    QList<Entry> m_entries;
    CatalogChores m_chores;
};
