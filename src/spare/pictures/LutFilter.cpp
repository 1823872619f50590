/*
 * Replaces each sample of a tile by its entry in a table, the same for all channels. Derived
 * classes implement runLut() and can pass their table to applyLut().
 */
#include "spare/pictures/LutFilter.h"

#include "Pipe/core/TileStack.h"
#include "core/image/BImage.h"

bool LutFilter::needsToRun(const ProcessingSettings &, const PipeSettings &pipe) const
{
    return pipe.fileType == PipeSettings::PlainJpeg || pipe.fileType == PipeSettings::PlainTiff;
}

bool LutFilter::applyLut(const PipeSettings &, StackTile &tile, const quint16 *table)
{
    const std::shared_ptr<BImage> image = tile.image();
    if (!table || !image)
        return false;
    for (int c = 0; c < image->channels; ++c) {
        for (int y = 0; y < image->height + 2 * image->padLines; ++y) {
            // Strides are in bytes, so they are halved for 16-bit samples. data16 begins with the
            // padding, not the picture.
            quint16 *row = image->data16 + y * qsizetype(image->rowBytes / 2) + c * (image->planeBytes / 2);
            for (int x = 0; x < image->width + 2 * image->pad; ++x)
                row[x] = table[row[x]];
        }
    }
    return true;
}
