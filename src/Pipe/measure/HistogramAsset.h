#pragma once

#include "Pipe/measure/HistogramAssetData.h"
#include "tasks/assets/Asset.h"

#include <QList>

class BString;
class PipeVersion;
class StackTile;
class TileStack;

/// The histogram of a version as a step of the editing pipe leaves it. Counted on a reduced picture.
class HistogramAsset : public Asset
{
public:
    /// A step that isn't there means the last one, and a mip level that isn't, 4.
    HistogramAsset(const AssetPtr<PipeVersion> &version, int step, int mip);

    /// The histogram of the picture before the "AutoLevel" step, which is the same for all tile stacks. Up to date with the settings, if
    /// the version tells them to its coarsest stack first.
    static AssetPtr<HistogramAsset> autoLevel(PipeVersion *version);

    void setStep(int step);
    /// The settings have changed. Counts anew when it is next asked for, if the change touches the step.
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

    // With the wait list locked
    int m_step;
    int m_revision = 0; ///< of the step, when it was counted
    std::shared_ptr<const HistogramAssetData> m_data;

    QList<AssetPtr<StackTile>> m_tiles; // of the run

public:
    // --- Neither program uses what follows

    /// An empty name means the last step.
    HistogramAsset(const AssetPtr<PipeVersion> &version, const BString &filter, int mip);
    void setStep(const QString &filter);
    AssetPtr<PipeVersion> version() const;
};
