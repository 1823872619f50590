#pragma once

#include "Pipe/core/PicturePatch.h"
#include "Pipe/measure/StackFinding.h"
#include "Pipe/redeye/RedeyeSpots.h"

class CMask08;

/// Corrects the red eyes that the user has marked, once for the whole picture. Each tile copies its part of the result.
class RedeyeRenderer : public StackFinding
{
public:
    using Patches = std::vector<PicturePatch>; ///< they don't overlap

    RedeyeRenderer(const AssetPtr<TileStack> &stack, int step) : StackFinding(stack, step) {}

    std::shared_ptr<const Patches> patches() const { return std::static_pointer_cast<const Patches>(found()); }
    QString caption() override { return QStringLiteral("RedeyeRenderer"); }

    /// Returns the positions of the marked spots in the step's picture.
    static QList<RedeyeRect> getRedeyeRectList(const TileStack &stack, int step, const ProcessingSettings &settings);
    /// Finds the pupil within the bounds by its colour, and darkens it. Ignores pixels outside the patch.
    static void removeRedeye(const QRect &bounds, PicturePatch &patch);
    /// The colour is encoded for the display, each channel from 0 to 1.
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
