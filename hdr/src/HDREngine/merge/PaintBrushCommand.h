#pragma once

#include "HDREngine/CommandData/BaseData.h"

#include <vector>

namespace HDREngine {

/// Where one exposure of a bracket is to show, and where not: from 0 for not marked to 255. The masks come into being when
/// something is painted on them.
struct PaintBrushData
{
    int width = 0;
    int height = 0;
    BaseData<unsigned char> removeSectionMask;
    BaseData<unsigned char> addSectionMask;
};

/// Paints strokes of a round, soft brush into the masks of a bracket. One command serves all batches of a stroke: it knows
/// where the next dab is due.
class PaintBrushCommand
{
public:
    enum PaintMode {
        BrushIn = 1, ///< this exposure shows here, and no other
        BrushOut,    ///< this one doesn't
        Erase,       ///< takes both back
    };

    PaintBrushCommand() { setBurshSize(200); }

    /// A diameter of up to 600 pixels.
    void setBurshSize(int size);

    /// Paints along the points.
    bool doImpl();

    std::vector<PaintBrushData *> imageList;
    size_t baseDataIndex = 0; ///< the exposure that is painted on
    PaintMode paintMode = BrushIn;
    std::vector<HDRPoint<double>> pointList; ///< in pixels

private:
    void paintBrushToPoint(const HDRPoint<double> &point, bool first);
    void paintDab(const HDRPoint<double> &point);
    /// work(x, y, mask value, opacity) for what the brush covers; with `coreOnly` just where it covers wholly.
    template<typename Work>
    void forDab(const HDRPoint<double> &point, const BaseData<unsigned char> &mask, bool coreOnly, Work work) const;
    void raise(const HDRPoint<double> &point, const PaintBrushData &image, BaseData<unsigned char> &mask) const;
    void lower(const HDRPoint<double> &point, const BaseData<unsigned char> &mask, bool coreOnly) const;

    int m_size = 0;
    std::vector<unsigned char> m_opacity; ///< by the distance from the centre in rows and in columns
    HDRPoint<double> m_last;
    float m_remainder = 0; ///< the way since the last dab
};

}
