#pragma once

#include "images/view/LoadedPhoto.h"
#include "tasks/requestors/AssetRequestor.h"

#include <QObject>

/// Loads the photo that will be shown and edited next, so that nothing waits for it once it is hot. A new request
/// replaces the last one.
class HotLoader : public QObject, public AssetRequestor
{
    Q_OBJECT

public:
    HotLoader();

    /// Starts to load a version. With an invalid id, emits loaded(nullptr).
    void load(const DbID &version);
    /// The version that is being loaded, or was loaded last.
    DbID wanted() const { return m_wanted ? m_wanted->id : DbID(); }

    void assetComplete(const BaseAssetPtr &photo, int error) override;

signals:
    /// `photo` is null if no version is wanted, or if it can't be loaded.
    void loaded(const AssetPtr<LoadedPhoto> &photo);

private:
    AssetPtr<LoadedPhoto> m_wanted;
};
