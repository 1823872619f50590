#pragma once

#include <QObject>
#include <QPointer>

class QAction;
class QMenu;
class Queue;

/// The commands that take photos out of the program: "Export" with its kinds, "Export with Batch Preset", "Print..." and the keys of
/// queues.
class ExportActions : public QObject
{
    Q_OBJECT

public:
    explicit ExportActions(QObject *parent);

    /// Entries that send the selected photos, for the browser's menu.
    void addTo(QMenu *menu) const;
    /// The same for a folder of the disk.
    static void addFolderEntries(QMenu *menu, const QString &folder);

private:
    void updateExportPresetMenu();
    void print();

    struct Entry
    {
        QPointer<Queue> queue;
        QAction *action;
    };
    QList<Entry> m_entries;
    bool m_isUpdating = false;
};
