#pragma once

#include "Pipe/measure/ToneTableAsset.h"

#include <QPair>

#include <array>

class LayerOptions;

/// The tone curves and levels of a layer, and the resulting tables for red, green and blue. The user sets them in sRGB
/// values; the tables are for linear values.
struct CurvesLut
{
    struct Curve
    {
        std::vector<QPair<double, double>> points; ///< linear, sorted by x; without any, the curve has no effect
        double inputBlack = 0;
        double inputWhite = 65535;
        double outputBlack = 0;
        double outputWhite = 65535;
        double gamma = 1;

        bool operator==(const Curve &) const = default;
        /// Applies the curve to linear values.
        ToneTableAsset::Samples applied(ToneTableAsset::Samples values) const;
        ToneTableAsset::Samples samples() const;
    };

    explicit CurvesLut(const LayerOptions &options);

    std::array<Curve, 4> curves; ///< master, red, green, blue

    ToneTableAsset::Key key() const;
    AssetPtr<ToneTableAsset> asset() const;
    ToneTableAsset::Samples samples() const;
};
