#pragma once

#include <QRect>

#include <vector>

class BImage;

/// How the samples along one axis are made from those of the source: each from `taps` neighbours, from `first` on.
struct AxisWeights
{
    enum Kind {
        Area,         ///< the average of what a sample covers
        Linear,       ///< between the two nearest centres
        LinearCorner, ///< between the two nearest samples when the first ones of both images coincide
        Cubic,        ///< the same place, from four samples
    };
    AxisWeights(Kind kind, int from, int to);

    int taps;
    std::vector<int> first;
    std::vector<float> weights; ///< tap by tap

    float weight(int tap, int i) const { return weights[size_t(tap) * first.size() + i]; }
};

/// Fills `to` from a rectangle of `from`; both are planar and have 16 bits. All processors work on a large image.
void resample(const BImage &from, const QRect &rect, BImage &to, AxisWeights::Kind kind, float rounding = 0.5f);
