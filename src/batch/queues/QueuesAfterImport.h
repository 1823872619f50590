#pragma once

#include "Asset/import/AfterImport.h"
#include "batch/queues/BatchQueue.h"

#include <QHash>
#include <QPointer>

/// Sends the photos of an import to the queue that its settings name. They arrive in portions, even while the user is
/// being asked about the first ones. The others then wait, and the answers apply to all. Portions are sent one by one.
class QueuesAfterImport : public AfterImport
{
public:
    static void install();

    void queueVersions(const QUuid &job, ImportSettings::QueueType type, const QString &queue, const QList<HID> &entries,
                       const std::function<void()> &then) override;
    void previewsQueued() override;

private:
    struct Portion
    {
        QList<HID> entries;
        std::function<void()> then;
    };
    struct Import
    {
        QPointer<BatchQueue> queue;
        BatchQueue::Answers answers;
        enum { New, Asking, Answered, Refused } state = New;
        QList<Portion> waiting;
        bool isSending = false;
        bool hasEnded = false;
    };

    void sendWaiting(const QUuid &job);

    QHash<QUuid, Import> m_imports;
};
