#pragma once

#include "tasks/assets/Asset.h"

#include <QStringList>

/// Finds the versions of photos that aren't in any of the user's catalogs. Adds new ones to the cache catalog, all in
/// one transaction. The files stay where they are.
class LooseFilesAsset : public Asset
{
public:
    struct Photo
    {
        QString file;
        DbID version;    ///< invalid if there is none
        HID entry;       ///< shows the version in the folder "Opened Files"
        QString problem; ///< tells the user why there is no version
    };

    /// `files`: absolute paths.
    explicit LooseFilesAsset(const QStringList &files);

    /// In the order of the files. Only read them when the asset is valid.
    const std::vector<Photo> &photos() const { return m_photos; }

    bool valid() override { return m_done; }
    TMReturnStatus run() override;
    QString caption() override { return QStringLiteral("LooseFiles"); }

private:
    void addNewPhotos();
    bool store(const std::vector<std::pair<Photo *, struct PhotoContent>> &contents);
    void find(Photo &photo);
    void show();

    std::atomic<bool> m_done{false};
    std::vector<Photo> m_photos;
};
