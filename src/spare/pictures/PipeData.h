#pragma once

#include "Pipe/core/LayerOptions.h"
#include "Pipe/core/PipeSettings.h"

#include <QPoint>

class BImage;

/// One picture and one layer, without a pipeline around them: its calls are what the steps of that name do to a tile. Each changes the
/// picture in place, padding included, as far as the mask says; false if it can't.
struct PipeData
{
    BImage &image; ///< three planes of 16 bits
    const LayerOptions &options;
    const PipeSettings &photo;
    const BImage *mask = nullptr; ///< of the picture's size and padding; null: everywhere
    QPoint place;                 ///< of the picture's corner in the whole one
    QSize whole;

    bool runExposure();
    /// Raw samples get 16 bits. Heeds no mask.
    bool runPreColor();
    /// The table has 65536 entries.
    bool applyLut(const quint16 *table);
    bool runCurves();
    bool runVignette();
    bool runFillLight();
    bool runColor();
    bool runSelectiveColor();
    /// From the colours of a profile to Lab, and from Lab to one of workingProfiles().
    bool runColorManage(const BString &inputProfile);
    bool runColorManage2(int workingSpace);
};

/// The median brightness around a pixel. Those that differ from it by more than half of its own count as it does, and so does
/// what lies beyond the picture.
quint16 calcMaskValue(const BImage &image, int row, int column, int radius);
