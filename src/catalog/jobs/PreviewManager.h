#pragma once

#include "catalog/jobs/QueueRunner.h"

/// Creates the thumbnails and previews that are queued in the root database, mostly those of imported photos. Several
/// at a time, because one photo doesn't keep all processors busy.
class PreviewManager : public QueueRunner
{
    Q_OBJECT

public:
    static PreviewManager *instance();
    static void destroy();

    QString name() const override { return QObject::tr("Previews"); }
    QString description() const override { return QObject::tr("Creating previews"); }
    /// Starts the work. Until then, entries are only queued.
    void init() override;
    void doPreviewAdded() { itemAdded(); }

    bool isPausable() const override { return true; }
    bool isPaused() const override { return m_isPaused; }
    /// Pictures that are already being created are still finished.
    void setPaused(bool paused);

public slots:
    void itemAdded() override;

protected:
    WorkQueue &queue() const override;
    BaseAssetPtr makeWorker(const DbID &version) override; ///< a PreviewJob; implemented beside that class

private:
    template <class> friend class Sole;
    PreviewManager();

    std::atomic<bool> m_isOn{false};
    bool m_isPaused = false;
};
