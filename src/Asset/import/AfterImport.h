#pragma once

#include "Asset/import/ImportSettings.h"
#include "core/values/DbID.h"

#include <QList>

#include <functional>

class QUuid;

/// Where imported photos go next. The queues' room implements it; without it, imports that ask for a queue are refused.
class AfterImport
{
public:
    virtual ~AfterImport() = default;

    static AfterImport *instance() { return s_the; }
    static void set(AfterImport *after) { s_the = after; }

    /// Puts the entries of versions into a batch or print queue, portion by portion, and last of all none: then the job has ended,
    /// however it did. On the GUI thread, as is `then`: the queue has written the portion down, or doesn't want it.
    virtual void queueVersions(const QUuid &job, ImportSettings::QueueType type, const QString &queue, const QList<HID> &entries,
                               const std::function<void()> &then = [] {}) = 0;
    /// Versions wait in the ImportPreviewTable. Any thread.
    virtual void previewsQueued() = 0;

private:
    static inline AfterImport *s_the = nullptr;
};
