#pragma once

#include "catalog/jobs/CatalogChores.h"
#include "core/values/DbID.h"

#include <QObject>
#include <QStringList>

class LooseFilesAsset;

/// Opens files that aren't in any catalog: photos, and saved work queues, which are lists of photos. The photos appear
/// in the folder "Opened Files" as soon as they have been read. Deletes itself when all are done.
///
///     connect(new CFileOpener(paths, false), &CFileOpener::opened, window, &Window::show);
class CFileOpener : public QObject, public AssetRequestor
{
    Q_OBJECT

public:
    /// `files`: absolute paths. `replace`: removes the photos that were opened before.
    CFileOpener(const QStringList &files, bool replace, QObject *parent = nullptr);
    ~CFileOpener() override;

    void assetComplete(const BaseAssetPtr &asset, int error) override;

signals:
    /// Emitted first, unless there are no photos. `container`: the folder that shows them.
    void containerReady(const DbID &container);
    /// Emitted if the user named a folder instead of files, so that the receiver can show it.
    void folderNamed(const QString &folder);
    /// Emitted for each photo, in the order of the files. `entry`: shows the version in the folder "Opened Files".
    void opened(const DbID &version, const HID &entry);
    /// Emitted at the end. Each text has a file's name and the reason.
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
