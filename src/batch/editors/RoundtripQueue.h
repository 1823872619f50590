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
    /// That of the hub; null before the queues are loaded.
    static RoundtripQueue *instance();

    bool isBuiltIn() const override { return true; }
    Loader loader() const override { return nullptr; }
    /// It has no file: the preferences know its settings.
    bool saveQueue() override { return true; }
    void setSettings(const ExternalEditor::EditorSettings &settings);

    void queueItem(BatchItem *item) override;
    void removeItem(BatchItem *item) override;

private:
    struct Group
    {
        QList<const BatchItem *> waiting;
        int count = 0;
        QStringList files;
    };

    void importFile(const BatchItem &item, const QString &file);

    QList<Group> m_groups; ///< the last one may still get photos
    CatalogChores m_imports;
};
