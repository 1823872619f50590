// From pictures to what the screen shows of them. Samples of 16 bits give their high byte.
#pragma once

#include "io/HDRImage.h"
#include "io/HDRPreviewImage.h"
#include "io/HDRThumbnailImage.h"

class ProgressDelegate;

/// All conversions share the rows out to all cores; the delegate, which may be null, can cancel them.
HDRPreviewImage toPreview(const HDRImage &image, ProgressDelegate *delegate = nullptr);
/// A preview whose pixels in `part` are new. Without a preview of that size the rest is black. One that nobody else holds is
/// written into: then the whole isn't copied.
HDRPreviewImage toPreview(const HDRImage &image, const QRect &part, HDRPreviewImage before);
/// No larger than the box on its longer side, and never enlarged.
HDRThumbnailImage toThumbnail(const HDRImage &image, const QSize &box = {40, 40});
QImage fitImage(const QImage &image, const QSize &box);

/// Mean of all samples, in their own units.
double calcBrightnessMean(const HDRImage &image, ProgressDelegate *delegate = nullptr);

// --- Neither program uses what follows

/// A part of a preview, which may begin and end within pixels, in another size. Each pixel is the mean of what it covers.
HDRPreviewImage ReSample(const HDRPreviewImage &preview, const QRectF &part, const QSize &size);
