#pragma once

#include "HDREngine/CommandData/BaseData.h"

#include <vector>

namespace HDREngine {

/// The areas in which an exposure of a bracket is or isn't visible, from 0 (not marked) to 255. The masks are null
/// until something is painted on them.
struct PaintBrushData
{
    int width = 0;
    int height = 0;
    BaseData<unsigned char> removeSectionMask;
    BaseData<unsigned char> addSectionMask;
};

/// Paints strokes of a round, soft brush into the masks of a bracket. Use the same command for all parts of a stroke,
/// because it stores the distance since the last dab.
class PaintBrushCommand
{
public:
    enum PaintMode {
        BrushIn = 1, ///< only this exposure is visible here
        BrushOut,    ///< this exposure isn't visible here
        Erase,       ///< removes both marks
    };

    PaintBrushCommand() { setBurshSize(200); }

    /// The diameter: up to 600 pixels.
    void setBurshSize(int size);

    /// Paints along the points.
    bool doImpl();

    std::vector<PaintBrushData *> imageList;
    size_t baseDataIndex = 0; ///< the exposure to paint on
    PaintMode paintMode = BrushIn;
    std::vector<HDRPoint<double>> pointList; ///< in pixels

private:
    void paintBrushToPoint(const HDRPoint<double> &point, bool first);
    void paintDab(const HDRPoint<double> &point);
    /// Calls work(x, y, mask value, opacity) for the pixels under the brush. `coreOnly`: those with full opacity.
    template<typename Work>
    void forDab(const HDRPoint<double> &point, const BaseData<unsigned char> &mask, bool coreOnly, Work work) const;
    void raise(const HDRPoint<double> &point, const PaintBrushData &image, BaseData<unsigned char> &mask) const;
    void lower(const HDRPoint<double> &point, const BaseData<unsigned char> &mask, bool coreOnly) const;

    int m_size = 0;
    std::vector<unsigned char> m_opacity; ///< indexed by the vertical and horizontal distance from the centre
    HDRPoint<double> m_last;
    float m_remainder = 0; ///< distance since the last dab
};

}
