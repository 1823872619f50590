#pragma once

#include "io/HDRImage.h"
#include "io/HDRPixels.h"

/// The image that a step of the work has created. Immutable.
struct PhaseImage
{
    /// `fullSize`: the size of the photo, if the image was computed in a smaller one.
    PhaseImage(const HDRImage &image, unsigned phase, const QSize &fullSize = {})
        : phase(phase), pixels(image.pixels()), fullSize(fullSize.isEmpty() ? image.imageSize() : fullSize), m_attributes(image)
    {
    }
    virtual ~PhaseImage() = default;

    /// Reads parked pixels back. This takes long, so call it in a task if they may be parked.
    HDRImage image() const { return {m_attributes, pixels.rows()}; }
    const HDRBaseImage &attributes() const { return m_attributes; }

    const unsigned phase;
    /// Tasks can park these pixels, and read them back.
    const HDRPixels pixels;
    const QSize fullSize;

private:
    const HDRBaseImage m_attributes;
};
