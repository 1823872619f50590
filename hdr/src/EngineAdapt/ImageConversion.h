// Functions that convert images for the screen. Of 16-bit samples, they use only the high byte.
#pragma once

#include "io/HDRImage.h"
#include "io/HDRPreviewImage.h"
#include "io/HDRThumbnailImage.h"

class ProgressDelegate;

/// All conversions use all cores. The delegate can cancel them, and may be null.
HDRPreviewImage toPreview(const HDRImage &image, ProgressDelegate *delegate = nullptr);
/// Updates the pixels in `part` of a preview. If the preview doesn't have the size of the image, it is replaced by a
/// new one, which is black elsewhere. If no copy shares the preview, it is changed in place instead of being copied.
HDRPreviewImage toPreview(const HDRImage &image, const QRect &part, HDRPreviewImage before);
/// The longer side fits into the box. Images are never enlarged.
HDRThumbnailImage toThumbnail(const HDRImage &image, const QSize &box = {40, 40});
QImage fitImage(const QImage &image, const QSize &box);

/// Returns the mean of all samples, in their own units.
double calcBrightnessMean(const HDRImage &image, ProgressDelegate *delegate = nullptr);

// --- Neither program uses what follows

/// Scales a part of a preview, which may begin and end within pixels. Each new pixel is the mean of the area it covers.
HDRPreviewImage ReSample(const HDRPreviewImage &preview, const QRectF &part, const QSize &size);
