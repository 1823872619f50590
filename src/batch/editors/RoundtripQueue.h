#pragma once

#include "batch/editors/ExternalEditor.h"
#include "batch/queues/BuiltInQueues.h"

/// Renders photos for the external editor. Writes the files beside their originals, adds them to the catalog, and opens
/// them in groups of ten, or fewer if no more were sent.
class RoundtripQueue : public BatchQueue
{
    Q_OBJECT

public:
    RoundtripQueue();
    /// Returns the queue that belongs to the QueueHub. Null before the queues are loaded.
    static RoundtripQueue *instance();

    bool isBuiltIn() const override { return true; }
    Loader loader() const override { return nullptr; }
    /// Does nothing, as the preferences store the settings of this queue.
    bool saveQueue() override { return true; }
    void setSettings(const ExternalEditor::EditorSettings &settings);

    void queueItem(BatchItem *item) override;
    void removeItem(BatchItem *item) override;

private:
    /// Files that are opened together.
    struct Group
    {
        int sent = 0, waiting = 0;
        QMap<int, QString> files; ///< in the order in which the photos were sent
    };

    void collect(const std::shared_ptr<Group> &group, int number, const QString &file);

    std::shared_ptr<Group> m_lastGroup; ///< may still get photos
    QHash<const BatchItem *, std::pair<std::shared_ptr<Group>, int>> m_groupOf;
    CatalogChores m_imports;
};
