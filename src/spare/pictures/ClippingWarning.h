#pragma once

class QImage;

/// Marks clipped pixels of a 32-bit image by the user's thresholds. All channels clipped: dark red for highlights,
/// dark blue for shadows; single channels turn to their opposite.
void warnImage(QImage &image);
