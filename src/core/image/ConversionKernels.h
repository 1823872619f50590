#pragma once

#include <QtGlobal>

/// Changes of depth and layout, one row at a time. 16-bit samples hold 8-bit ones in their high byte.
namespace ConversionKernels {

void widen(const quint8 *from, quint16 *to, int samples);
void narrow(const quint16 *from, quint8 *to, int samples);
void interleave(const quint16 *r, const quint16 *g, const quint16 *b, quint16 *to, int pixels);
void narrowInterleaved(const quint16 *r, const quint16 *g, const quint16 *b, quint8 *to, int pixels);
void interleave(const quint8 *r, const quint8 *g, const quint8 *b, quint8 *to, int pixels);
void separate(const quint16 *from, quint16 *r, quint16 *g, quint16 *b, int pixels);
void widenSeparated(const quint8 *from, quint16 *r, quint16 *g, quint16 *b, int pixels);
void separate(const quint8 *from, quint8 *r, quint8 *g, quint8 *b, int pixels);

/// To and from opaque 32-bit pixels, as QImage has them.
void packRgb32(const quint16 *r, const quint16 *g, const quint16 *b, int step, quint32 *to, int pixels);
void packRgb32(const quint8 *r, const quint8 *g, const quint8 *b, int step, quint32 *to, int pixels);
void unpackRgb32(const quint32 *from, quint16 *r, quint16 *g, quint16 *b, int step, int pixels);
void unpackRgb32(const quint32 *from, quint8 *r, quint8 *g, quint8 *b, int step, int pixels);

void markClipped(quint16 *r, quint16 *g, quint16 *b, int step, int pixels, int low, int high);

}
