#pragma once

#include "core/values/DbID.h"
#include "tasks/requestors/AssetRequestor.h"

#include <QObject>
#include <QStringList>

class LooseFilesAsset;

/// Opens files that lie in no catalog. Deletes itself when all are done.
///
///     connect(new CFileOpener(paths), &CFileOpener::opened, viewer, &Viewer::show);
class CFileOpener : public QObject, public AssetRequestor
{
    Q_OBJECT

public:
    /// Whole paths.
    explicit CFileOpener(const QStringList &files, QObject *parent = nullptr);
    ~CFileOpener() override;

    void assetComplete(const BaseAssetPtr &asset, int error) override;

signals:
    /// In the order in which the files were given. The entry shows the version in the cache catalog.
    void opened(const DbID &version, const HID &entry);
    /// With the reasons, one file a line.
    void refused(const QStringList &files);

private:
    void tell();

    QList<AssetPtr<LooseFilesAsset>> m_batches;
    QStringList m_refused;
};
