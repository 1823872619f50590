#pragma once

#include <QtGlobal>

/// Convert the depth and layout of pixels, one row at a time. A 16-bit sample has the 8-bit value in its high byte.
namespace ConversionKernels {

void widen(const quint8 *from, quint16 *to, int samples);
void narrow(const quint16 *from, quint8 *to, int samples);
void interleave(const quint16 *r, const quint16 *g, const quint16 *b, quint16 *to, int pixels);
void narrowInterleaved(const quint16 *r, const quint16 *g, const quint16 *b, quint8 *to, int pixels);
void interleave(const quint8 *r, const quint8 *g, const quint8 *b, quint8 *to, int pixels);
void separate(const quint16 *from, quint16 *r, quint16 *g, quint16 *b, int pixels);
void widenSeparated(const quint8 *from, quint16 *r, quint16 *g, quint16 *b, int pixels);
void separate(const quint8 *from, quint8 *r, quint8 *g, quint8 *b, int pixels);

/// Convert to and from opaque 32-bit pixels, as used by QImage.
void packRgb32(const quint16 *r, const quint16 *g, const quint16 *b, int step, quint32 *to, int pixels);
void packRgb32(const quint8 *r, const quint8 *g, const quint8 *b, int step, quint32 *to, int pixels);
void unpackRgb32(const quint32 *from, quint16 *r, quint16 *g, quint16 *b, int step, int pixels);
void unpackRgb32(const quint32 *from, quint8 *r, quint8 *g, quint8 *b, int step, int pixels);

void markClipped(quint16 *r, quint16 *g, quint16 *b, int step, int pixels, int low, int high);

}
