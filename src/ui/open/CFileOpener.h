#pragma once

#include "catalog/jobs/CatalogChores.h"
#include "core/values/DbID.h"

#include <QObject>
#include <QStringList>

class LooseFilesAsset;

/// Opens files that lie in no catalog: photos, and saved work queues, which list some. The photos appear in the folder "Opened
/// Files" as they are read. Deletes itself when all are done.
///
///     connect(new CFileOpener(paths, false), &CFileOpener::opened, window, &Window::show);
class CFileOpener : public QObject, public AssetRequestor
{
    Q_OBJECT

public:
    /// Whole paths. `replace`: what was opened before goes.
    CFileOpener(const QStringList &files, bool replace, QObject *parent = nullptr);
    ~CFileOpener() override;

    void assetComplete(const BaseAssetPtr &asset, int error) override;

signals:
    /// The folder that shows the photos. Comes first, if there are any.
    void containerReady(const DbID &container);
    /// One was named in place of files: it can be shown itself.
    void folderNamed(const QString &folder);
    /// In the order in which the files were given. The entry shows the version in that folder.
    void opened(const DbID &version, const HID &entry);
    /// With the reasons, one file a line.
    void refused(const QStringList &files);

private:
    struct Files
    {
        QStringList photos, folders, refused;
        DbID container;
    };
    static Files sort(const QStringList &files, bool replace);
    void open(const Files &files);
    void tell();

    CatalogChores m_chores;
    QList<AssetPtr<LooseFilesAsset>> m_batches;
    QStringList m_refused;
};
