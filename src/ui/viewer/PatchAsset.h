#pragma once

#include "Pipe/core/TileStack.h"

/// The mean colour of a small square of a photo, as it leaves a step of the pipeline. The square is as large as the user wants it for
/// clicks. Only the tiles below it are computed.
///
///     m_patch = new PatchAsset(version->tileStack(0), "Curves", true, place);
///     addAsset(m_patch, 0);
///     startAsset(m_patch);                          // assetComplete() follows
class PatchAsset : public Asset
{
public:
    /// The place is in the finished picture. With `before`, what the step gets is read instead.
    PatchAsset(const AssetPtr<TileStack> &stack, const QString &step, bool before, QPointF place);

    struct Color
    {
        double red = 0, green = 0, blue = 0;
    };
    /// In 16 bits. Of a valid one.
    Color color() const { return m_color; }

    bool valid() override { return m_isValid; }
    TMReturnStatus run() override;
    QString caption() override { return QStringLiteral("Patch"); }

private:
    const AssetPtr<TileStack> m_stack;
    const int m_step;
    QRect m_square;
    QList<AssetPtr<StackTile>> m_tiles; // of the run
    Color m_color;
    std::atomic<bool> m_isValid{false};
};
