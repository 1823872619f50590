#pragma once

#include "Pipe/measure/HistogramAssetData.h"
#include "tasks/assets/Asset.h"

#include <QList>

class BString;
class PipeVersion;
class StackTile;
class TileStack;

/// The histogram of a version after a step of the editing pipeline. Counted in a reduced picture.
class HistogramAsset : public Asset
{
public:
    /// An invalid step means the last one, an invalid mip level means 4.
    HistogramAsset(const AssetPtr<PipeVersion> &version, int step, int mip);

    /// Returns the histogram of the picture before the "AutoLevel" step, which all tile stacks use. It is up to date if
    /// the version notifies its coarsest stack of new settings first.
    static AssetPtr<HistogramAsset> autoLevel(PipeVersion *version);

    void setStep(int step);
    /// Call this when the settings have changed. If the change affects the step, the next request counts again.
    void invalidate();

    AssetPtr<TileStack> stack() const;
    /// Null until valid.
    std::shared_ptr<const HistogramAssetData> data() const;

    bool valid() override { return m_data != nullptr; }
    TMReturnStatus run() override;
    void dequeued() override;
    QString caption() override;

private:
    HistogramAsset(const AssetPtr<TileStack> &stack, int step);
    std::shared_ptr<const HistogramAssetData> count(int step) const;
    void dropTiles();

    // Protected by the wait list
    int m_step;
    int m_revision = 0; ///< of the step, when it was counted
    std::shared_ptr<const HistogramAssetData> m_data;

    QList<AssetPtr<StackTile>> m_tiles; // used by the run

public:
    // --- Neither program uses what follows

    /// An empty name means the last step.
    HistogramAsset(const AssetPtr<PipeVersion> &version, const BString &filter, int mip);
    void setStep(const QString &filter);
    AssetPtr<PipeVersion> version() const;
};
