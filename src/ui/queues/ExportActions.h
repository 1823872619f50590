#pragma once

#include "catalog/jobs/CatalogChores.h"

#include <QObject>
#include <QPointer>

class QAction;
class QMenu;
struct DbID;
class Queue;

/// Exports and prints photos: the menus "Export" and "Export with Batch Preset", "Print...", and the queues' shortcuts.
class ExportActions : public QObject
{
    Q_OBJECT

public:
    explicit ExportActions(QObject *parent);

    // Add entries to the context menus of photos and folders
    static void addForSelected(QMenu *menu);
    /// `folder`: on the disk.
    static void addForFolder(QMenu *menu, const QString &folder);
    /// `container`: a folder of a catalog. `recurse`: includes its subfolders.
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
