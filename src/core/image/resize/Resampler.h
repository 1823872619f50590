#pragma once

#include <QRect>

#include <vector>

class BImage;

/// The weights for resampling one axis. Each sample is computed from `taps` samples of the source, from `first` on.
struct AxisWeights
{
    enum Kind {
        Area,         ///< the average of the area that a sample covers
        Linear,       ///< between the two nearest samples, with the edges of both images aligned
        LinearCorner, ///< between the two nearest samples, with the first samples of both images aligned
        Cubic,        ///< from four samples, aligned like LinearCorner
    };
    AxisWeights(Kind kind, int from, int to);

    int taps;
    std::vector<int> first;
    std::vector<float> weights; ///< tap by tap

    float weight(int tap, int i) const { return weights[size_t(tap) * first.size() + i]; }
};

/// Resamples a rectangle of `from` to the size of `to`. Both must be planar with 16 bits. Uses all processors.
void resample(const BImage &from, const QRect &rect, BImage &to, AxisWeights::Kind kind, float rounding = 0.5f);
