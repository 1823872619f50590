#pragma once

#include "catalog/jobs/QueueRunner.h"

/// Has the thumbnails and previews made that wait in the root database, mostly those of imported photos. Several at a time, as
/// one photo doesn't keep all processors busy.
class PreviewManager : public QueueRunner
{
    Q_OBJECT

public:
    static PreviewManager *instance();
    static void destroy();

    QString name() const override { return QObject::tr("Previews"); }
    QString description() const override { return QObject::tr("Creating previews"); }
    void doPreviewAdded() { itemAdded(); }

    /// Makes the asset that has a version's pictures written. It calls `made`, on any thread, when they only have to be stored.
    /// Set by its room before there are any.
    static std::function<BaseAssetPtr(const DbID &version, const std::function<void()> &made)> s_makeWriter;

public slots:
    void itemAdded() override;

protected:
    WorkQueue &queue() const override;
    BaseAssetPtr makeWorker(const DbID &version) override;

private:
    template <class> friend class Sole;
    PreviewManager();
};
