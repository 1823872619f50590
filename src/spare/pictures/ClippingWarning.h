#pragma once

class QImage;

/// Marks clipped pixels of a 32-bit image, with the user's thresholds. If all channels are clipped, highlights become
/// dark red and shadows dark blue. Otherwise, the clipped channels are inverted.
void warnImage(QImage &image);
