#pragma once

#include "batch/editors/ExternalEditor.h"
#include "batch/queues/BuiltInQueues.h"

/// Renders photos for the user's editor, beside their originals, takes these files into the catalog, and opens them there: ten at a
/// time, or as many as were sent.
class RoundtripQueue : public BatchQueue
{
    Q_OBJECT

public:
    RoundtripQueue();
    /// The one that the QueueHub has; null before the queues are loaded.
    static RoundtripQueue *instance();

    bool isBuiltIn() const override { return true; }
    Loader loader() const override { return nullptr; }
    /// It has no file: the preferences know its settings.
    bool saveQueue() override { return true; }
    void setSettings(const ExternalEditor::EditorSettings &settings);

    void queueItem(BatchItem *item) override;
    void removeItem(BatchItem *item) override;

private:
    /// What is opened together.
    struct Group
    {
        int sent = 0, waiting = 0;
        QMap<int, QString> files; ///< in the order in which the photos were sent
    };

    void collect(const std::shared_ptr<Group> &group, int number, const QString &file);

    std::shared_ptr<Group> m_lastGroup; ///< which may still get photos
    QHash<const BatchItem *, std::pair<std::shared_ptr<Group>, int>> m_groupOf;
    CatalogChores m_imports;
};
