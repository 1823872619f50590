#pragma once

#include "Pipe/core/LayerOptions.h"
#include "Pipe/core/PipeSettings.h"

#include <QPoint>

class BImage;

/// A picture and a layer, without a pipeline. Each function does what the step of that name does to a tile. It changes
/// the picture and its padding in place, as far as the mask allows. Returns false if that isn't possible.
struct PipeData
{
    BImage &image; ///< three planes of 16 bits
    const LayerOptions &options;
    const PipeSettings &photo;
    const BImage *mask = nullptr; ///< of the same size and padding as the picture; null: no mask
    QPoint place;                 ///< of the picture's corner in the whole photo
    QSize whole;

    bool runExposure();
    /// Scales raw samples to 16 bits. Ignores the mask.
    bool runPreColor();
    /// `table` has 65536 entries.
    bool applyLut(const quint16 *table);
    bool runCurves();
    bool runVignette();
    bool runFillLight();
    bool runColor();
    bool runSelectiveColor();
    /// Convert from the colours of a profile to Lab, and from Lab to one of workingProfiles().
    bool runColorManage(const BString &inputProfile);
    bool runColorManage2(int workingSpace);
};

/// Returns the median brightness around a pixel. Pixels whose brightness differs by more than half of this one's count
/// as equal to it, as do those outside the picture.
quint16 calcMaskValue(const BImage &image, int row, int column, int radius);
