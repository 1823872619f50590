#pragma once

#include "images/view/LoadedPhoto.h"
#include "tasks/requestors/AssetRequestor.h"

#include <QObject>

/// Loads the photo that is to be shown and edited next, so that nobody waits for it once it is hot. Only the latest counts.
class HotLoader : public QObject, public AssetRequestor
{
    Q_OBJECT

public:
    HotLoader();

    /// An invalid id stands for none.
    void load(const DbID &version);
    /// The version that comes, or has come last.
    DbID wanted() const { return m_wanted ? m_wanted->id : DbID(); }

    void assetComplete(const BaseAssetPtr &photo, int error) override;

signals:
    /// Null if there is none, or it can't be loaded.
    void loaded(const AssetPtr<LoadedPhoto> &photo);

private:
    AssetPtr<LoadedPhoto> m_wanted;
};
