#pragma once

#include "Pipe/measure/ToneTableAsset.h"

#include <QPair>

#include <array>

class LayerOptions;

/// A layer's tone curves and levels, and the tables that they make for red, green and blue. The user sets them in sRGB units;
/// the tables are for linear values.
struct CurvesLut
{
    struct Curve
    {
        std::vector<QPair<double, double>> points; ///< linear; x rises. Empty: the curve does nothing
        double inputBlack = 0;
        double inputWhite = 65535;
        double outputBlack = 0;
        double outputWhite = 65535;
        double gamma = 1;

        bool operator==(const Curve &) const = default;
        /// What becomes of linear values.
        ToneTableAsset::Samples applied(ToneTableAsset::Samples values) const;
        ToneTableAsset::Samples samples() const;
    };

    explicit CurvesLut(const LayerOptions &options);

    std::array<Curve, 4> curves; ///< master, red, green, blue

    ToneTableAsset::Key key() const;
    AssetPtr<ToneTableAsset> asset() const;
    ToneTableAsset::Samples samples() const;
};
