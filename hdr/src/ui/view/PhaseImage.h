#pragma once

#include "io/HDRImage.h"
#include "io/HDRPixels.h"

/// What a step of the work has made of a picture. Never changes once made.
struct PhaseImage
{
    /// A picture that was computed smaller stands for a photo of `fullSize`.
    PhaseImage(const HDRImage &image, unsigned phase, const QSize &fullSize = {})
        : phase(phase), pixels(image.pixels()), fullSize(fullSize.isEmpty() ? image.imageSize() : fullSize), m_attributes(image)
    {
    }
    virtual ~PhaseImage() = default;

    /// Brings parked pixels back, which takes a while: then call it in a task.
    HDRImage image() const { return {m_attributes, pixels.rows()}; }
    const HDRBaseImage &attributes() const { return m_attributes; }

    const unsigned phase;
    /// For a task to park or to bring back.
    const HDRPixels pixels;
    const QSize fullSize;

private:
    const HDRBaseImage m_attributes;
};
