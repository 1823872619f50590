#pragma once

#include "Asset/import/AfterImport.h"
#include "batch/queues/BatchQueue.h"

#include <QHash>
#include <QPointer>

/// Sends what an import brings to the queue that it names. Photos come in portions, also while the user is being asked about the
/// first of them: those wait, and the answers hold for all. One portion is sent after the other.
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
