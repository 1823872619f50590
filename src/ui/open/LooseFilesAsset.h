#pragma once

#include "tasks/assets/Asset.h"

#include <QStringList>

/// Finds the versions of photos that lie in no catalog: the cache catalog takes them up, where they are, all of them in one
/// transaction.
class LooseFilesAsset : public Asset
{
public:
    struct Photo
    {
        QString file;
        DbID version;    ///< invalid if there is none
        HID entry;       ///< that shows it in the folder "Opened Files"
        QString problem; ///< for the user: why there is no version
    };

    /// Whole paths.
    explicit LooseFilesAsset(const QStringList &files);

    /// In the order of the files, once the asset is valid.
    const std::vector<Photo> &photos() const { return m_photos; }

    bool valid() override { return m_done; }
    TMReturnStatus run() override;
    QString caption() override { return QStringLiteral("LooseFiles"); }

private:
    void takeUp();
    bool store(const std::vector<std::pair<Photo *, struct PhotoContent>> &contents);
    void find(Photo &photo);
    void show();

    std::atomic<bool> m_done{false};
    std::vector<Photo> m_photos;
};
