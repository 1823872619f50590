#pragma once

#include "Asset/import/ImportSettings.h"
#include "core/values/DbID.h"

#include <QList>

#include <functional>

class QUuid;

/// Passes imported photos to queues. Implemented in src/batch. Without it, imports that ask for a queue are refused.
class AfterImport
{
public:
    virtual ~AfterImport() = default;

    static AfterImport *instance() { return s_the; }
    static void set(AfterImport *after) { s_the = after; }

    /// Adds entries of versions to a batch or print queue, in several calls. The last call has no entries: it tells
    /// that the job has ended, whether it was successful or not. Called on the GUI thread. Calls `then` there when the
    /// queue has stored the entries, or if it doesn't accept them.
    virtual void queueVersions(const QUuid &job, ImportSettings::QueueType type, const QString &queue, const QList<HID> &entries,
                               const std::function<void()> &then = [] {}) = 0;
    /// Called when versions were added to the ImportPreviewTable. Thread-safe.
    virtual void previewsQueued() = 0;

private:
    static inline AfterImport *s_the = nullptr;
};
