#pragma once

#include "Pipe/core/PicturePatch.h"
#include "Pipe/measure/StackFinding.h"
#include "Pipe/redeye/RedeyeSpots.h"

class CMask08;

/// Takes the red out of the eyes that the user has marked, once for a whole picture. Tiles copy their share.
class RedeyeRenderer : public StackFinding
{
public:
    using Patches = std::vector<PicturePatch>; ///< no two of them share a pixel

    RedeyeRenderer(const AssetPtr<TileStack> &stack, int step) : StackFinding(stack, step) {}

    std::shared_ptr<const Patches> patches() const { return std::static_pointer_cast<const Patches>(found()); }
    QString caption() override { return QStringLiteral("RedeyeRenderer"); }

    /// Where the spots lie in the step's picture.
    static QList<RedeyeRect> getRedeyeRectList(const TileStack &stack, int step, const ProcessingSettings &settings);
    /// Finds the pupil within the bounds by its colour, and makes it dark. What lies beyond the patch isn't looked at.
    static void removeRedeye(const QRect &bounds, PicturePatch &patch);
    /// A colour as the screen shows it, each channel from 0 to 1.
    static void removeRedEyeColor(double &r, double &g, double &b, double amount);

protected:
    std::vector<QRect> areas(const TileStack &stack, const ProcessingSettings &settings) const override;
    std::shared_ptr<const void> find(const Input &input) const override;

private:
    static void buildMask(CMask08 &mask, const PicturePatch &patch, const QRect &bounds);

public:
    // --- Neither program uses what follows

    static void attenuateMask(CMask08 &mask, int radius, int cx, int cy, bool smooth);
};
