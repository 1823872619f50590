#pragma once

#include "Pipe/core/TileStack.h"

/// The mean colour of a small square of a photo after a step of the pipeline. The user chooses the size of the square
/// in the preferences. Only the tiles below the square are computed.
///
///     m_patch = new PatchAsset(version->tileStack(0), "Curves", true, place);
///     addAsset(m_patch, 0);
///     startAsset(m_patch);                          // assetComplete() follows
class PatchAsset : public Asset
{
public:
    /// `place`: in the finished picture. `before`: reads the input of the step instead of its output.
    PatchAsset(const AssetPtr<TileStack> &stack, const QString &step, bool before, QPointF place);

    struct Color
    {
        double red = 0, green = 0, blue = 0;
    };
    /// The colour in 16 bits per channel. Only call it if the asset is valid.
    Color color() const { return m_color; }

    bool valid() override { return m_isValid; }
    TMReturnStatus run() override;
    QString caption() override { return QStringLiteral("Patch"); }

private:
    const AssetPtr<TileStack> m_stack;
    const int m_step;
    QRect m_square;
    QList<AssetPtr<StackTile>> m_tiles; // only used by run()
    Color m_color;
    std::atomic<bool> m_isValid{false};
};
