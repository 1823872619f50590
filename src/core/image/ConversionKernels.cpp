#include "core/image/ConversionKernels.h"

#include "core/image/RowClones.h"

namespace ConversionKernels {

GLINTMARK_ROW_CLONES
void widen(const quint8 *__restrict from, quint16 *__restrict to, int samples)
{
    for (int i = 0; i < samples; ++i)
        to[i] = quint16(from[i] << 8);
}

GLINTMARK_ROW_CLONES
void narrow(const quint16 *__restrict from, quint8 *__restrict to, int samples)
{
    for (int i = 0; i < samples; ++i)
        to[i] = quint8(from[i] >> 8);
}

GLINTMARK_ROW_CLONES
void interleave(const quint16 *__restrict r, const quint16 *__restrict g, const quint16 *__restrict b, quint16 *__restrict to, int pixels)
{
    for (int i = 0; i < pixels; ++i) {
        to[3 * i] = r[i];
        to[3 * i + 1] = g[i];
        to[3 * i + 2] = b[i];
    }
}

GLINTMARK_ROW_CLONES
void narrowInterleaved(const quint16 *__restrict r, const quint16 *__restrict g, const quint16 *__restrict b, quint8 *__restrict to, int pixels)
{
    for (int i = 0; i < pixels; ++i) {
        to[3 * i] = quint8(r[i] >> 8);
        to[3 * i + 1] = quint8(g[i] >> 8);
        to[3 * i + 2] = quint8(b[i] >> 8);
    }
}

GLINTMARK_ROW_CLONES
void interleave(const quint8 *__restrict r, const quint8 *__restrict g, const quint8 *__restrict b, quint8 *__restrict to, int pixels)
{
    for (int i = 0; i < pixels; ++i) {
        to[3 * i] = r[i];
        to[3 * i + 1] = g[i];
        to[3 * i + 2] = b[i];
    }
}

GLINTMARK_ROW_CLONES
void separate(const quint16 *__restrict from, quint16 *__restrict r, quint16 *__restrict g, quint16 *__restrict b, int pixels)
{
    for (int i = 0; i < pixels; ++i) {
        r[i] = from[3 * i];
        g[i] = from[3 * i + 1];
        b[i] = from[3 * i + 2];
    }
}

GLINTMARK_ROW_CLONES
void widenSeparated(const quint8 *__restrict from, quint16 *__restrict r, quint16 *__restrict g, quint16 *__restrict b, int pixels)
{
    for (int i = 0; i < pixels; ++i) {
        r[i] = quint16(from[3 * i] << 8);
        g[i] = quint16(from[3 * i + 1] << 8);
        b[i] = quint16(from[3 * i + 2] << 8);
    }
}

GLINTMARK_ROW_CLONES
void separate(const quint8 *__restrict from, quint8 *__restrict r, quint8 *__restrict g, quint8 *__restrict b, int pixels)
{
    for (int i = 0; i < pixels; ++i) {
        r[i] = from[3 * i];
        g[i] = from[3 * i + 1];
        b[i] = from[3 * i + 2];
    }
}

GLINTMARK_ROW_CLONES
void packRgb32(const quint16 *__restrict r, const quint16 *__restrict g, const quint16 *__restrict b, int step, quint32 *__restrict to, int pixels)
{
    if (step == 1) {
        for (int i = 0; i < pixels; ++i)
            to[i] = 0xff000000u | quint32(r[i] >> 8) << 16 | quint32(g[i] >> 8) << 8 | quint32(b[i] >> 8);
        return;
    }
    for (int i = 0; i < pixels; ++i)
        to[i] = 0xff000000u | quint32(r[i * step] >> 8) << 16 | quint32(g[i * step] >> 8) << 8 | quint32(b[i * step] >> 8);
}

GLINTMARK_ROW_CLONES
void packRgb32(const quint8 *__restrict r, const quint8 *__restrict g, const quint8 *__restrict b, int step, quint32 *__restrict to, int pixels)
{
    if (step == 1) {
        for (int i = 0; i < pixels; ++i)
            to[i] = 0xff000000u | quint32(r[i]) << 16 | quint32(g[i]) << 8 | quint32(b[i]);
        return;
    }
    for (int i = 0; i < pixels; ++i)
        to[i] = 0xff000000u | quint32(r[i * step]) << 16 | quint32(g[i * step]) << 8 | quint32(b[i * step]);
}

GLINTMARK_ROW_CLONES
void unpackRgb32(const quint32 *__restrict from, quint16 *__restrict r, quint16 *__restrict g, quint16 *__restrict b, int step, int pixels)
{
    for (int i = 0; i < pixels; ++i) {
        r[i * step] = quint16(from[i] >> 8 & 0xff00);
        g[i * step] = quint16(from[i] & 0xff00);
        b[i * step] = quint16(from[i] << 8 & 0xff00);
    }
}

GLINTMARK_ROW_CLONES
void unpackRgb32(const quint32 *__restrict from, quint8 *__restrict r, quint8 *__restrict g, quint8 *__restrict b, int step, int pixels)
{
    for (int i = 0; i < pixels; ++i) {
        r[i * step] = quint8(from[i] >> 16);
        g[i * step] = quint8(from[i] >> 8);
        b[i * step] = quint8(from[i]);
    }
}

GLINTMARK_ROW_CLONES
void markClipped(quint16 *__restrict r, quint16 *__restrict g, quint16 *__restrict b, int step, int pixels, int low, int high)
{
    for (int i = 0; i < pixels * step; i += step) {
        const int red = r[i], green = g[i], blue = b[i];
        const bool white = red > high && green > high && blue > high;
        const bool black = red < low && green < low && blue < low;
        quint16 newRed = red > high ? 0 : r[i];
        quint16 newGreen = green > high ? 0 : g[i];
        quint16 newBlue = white ? 0x8000 : blue > high ? 0 : b[i];
        newRed = black ? 0x8000 : red < low ? 0xff00 : newRed;
        newGreen = black ? 0 : green < low ? 0xff00 : newGreen;
        newBlue = black ? 0 : blue < low ? 0xff00 : newBlue;
        r[i] = newRed;
        g[i] = newGreen;
        b[i] = newBlue;
    }
}

}
