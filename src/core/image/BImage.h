#pragma once

#include <QRect>
#include <QString>

#include <memory>
#include <vector>

class BString;
class CLBuffer;
class PluginImage_0;
class PluginImageImpl;
class QImage;

/// The pixels of every image that the program computes: tiles, decoded previews and thumbnails, masks and output.
/// Samples have 1, 2 or 4 bytes (4: float) and are planar or interleaved. The image is surrounded by padding, which
/// filters read as the neighbours of the border pixels.
///
/// Sample c of pixel (x, y) is at `scanlines[y] + x * nextPixel * bytesPerChannel + c * stripes[0]->planeBytes`.
///
/// An image may be divided into horizontal stripes, each with its own padding, so that bands can be filtered
/// separately. Each stripe is an image that uses the memory of its root image.
///
/// Not thread-safe: the owner of an image has to synchronise access. Functions with a `plane` work in place on 16-bit
/// planar images, stop between two rows when `cancel` is set, and use several processors for large images.
class BImage
{
public:
    static constexpr int align = 16;
    /// The vector instructions of all supported processors: 2 is SSE2. GLINTMARK_ROW_CLONES also uses wider ones.
    static int m_snSIMDVersion;

    /// Doesn't initialise the pixels. Throws std::bad_alloc, or BError if the size is invalid.
    BImage(int stripes, int width, int height, int channels, int bytesPerChannel, bool planar, int pad);
    ~BImage();
    BImage(const BImage &) = delete;
    BImage &operator=(const BImage &) = delete;

    bool isFormat(int stripes, int width, int height, int channels, int bytesPerChannel, bool planar, int pad) const;
    PluginImage_0 *proxy() const;
    /// Returns the start of a padding row: -1 to -padLines above the image, 1 to padLines below it. 0 is the top row.
    quint8 *padLine(int k) const;
    quint16 *padLine16(int k) const { return reinterpret_cast<quint16 *>(padLine(k)); }

    /// Sets all samples of the first three channels, including the padding.
    void clear(unsigned short first, unsigned short second, unsigned short third);
    /// Marks clipped pixels of a three-channel 16-bit image: those with samples below or above the limits.
    void warnImage(int low, int high);
    /// Copies an image of the same padded size and converts its depth and layout, or copies a part of a larger image.
    /// Returns false and changes nothing if the images don't match.
    bool copy(const BImage *source);

    static BImage *imageWithFormat(const BImage *image);
    static BImage *createCopy(const BImage *image);

    // --- Files and QImage. If a loader can't read an image, it returns null and logs an error with the file name.

    static BImage *loadJpegMemory(const unsigned char *data, int length, int bits, int scaleDenominator, int stripes, bool planar,
                                  const volatile bool *cancel);
    bool saveTiff(const QString &path) const;

    void convertToImage(QImage &image) const;

    // --- The layout

    int padLines;    ///< padding rows above and below
    int pad;         ///< padding columns on each side
    int nextPixel;   ///< samples from one pixel to the next
    int nextPixel16; ///< the same, for 16-bit samples
    char *poolBlock = nullptr;
    quint16 *data16 = nullptr;  ///< start of the pixels, padding included
    quint8 *data8 = nullptr;
    quint8 *origin8 = nullptr;  ///< pixel (0, 0); null in an image of several stripes
    quint16 *origin16 = nullptr;
    int width;
    int height;
    int channels;
    int bytesPerChannel;
    int rowBytes = 0;
    qsizetype planeBytes = 0;   ///< bytes from one channel to the next
    bool planar;
    BImage *parent = nullptr;   ///< the root image of a stripe; an image with one stripe points to itself
    std::vector<BImage *> stripes;
    quint8 **scanlines = nullptr;
    int stripeCount;
    int rowsPerStripe = 0;
    int firstRow = 0;           ///< of a stripe, in its root image
    qsizetype originOffset = 0; ///< from the start of a stripe's memory to its pixel (0, 0)
    qsizetype pixelBytes = 0;
    CLBuffer *clBuffer = nullptr;

private:
    BImage(BImage *root, int index, quint8 *memory);
    void layOut(int rows);
    void setPixels(quint8 *memory);
    quint8 *paddedRow(int row) const { return data8 + row * qsizetype(rowBytes); }
    const quint8 *rowWithPadding(int y) const;

    std::vector<quint8 *> m_stripeLines;
    std::unique_ptr<PluginImageImpl> m_view;

public:
    // --- Neither program uses what follows

    /// Copies a rectangle of a planar image into one stripe of this planar image.
    void copyPlanarWithRect(const BImage &source, const QRect &rect, int stripe);

    /// Returns a copy with another depth or layout, or null if copy() can't convert it.
    static BImage *getBImage(const BImage *source, int stripes, int bytesPerChannel, bool planar);

    static BImage *loadJpeg(const BString &path, int bits, int scaleDenominator, int stripes, bool planar, const volatile bool *cancel);
    static BImage *loadPng(const char *path, int);
    /// Returns a new array with a whole JPEG file, or null. Above quality 84, colours keep their full resolution.
    unsigned char *saveJpegMemory(int quality, bool, int &size) const;
    bool saveJpeg(const BString &path, int quality, bool) const;
    bool savePng(const BString &path) const;
    void convertToImageProfiled(QImage &image, const BString &inputProfile, const BString &outputProfile,
                                const volatile bool *cancel, bool) const;
    static BImage *getBImage(const QImage &image, int stripes, int bytesPerChannel, bool planar);
    /// Writes the raw pixels to a file for debugging.
    void dump(const char *name) const;

    void blur(int) {}
    /// `threshold` reduces small differences, `mip` reduces the effect for reduced images, `amount` is in per cent.
    void newunsharpenPlaneSIMD(int plane, int mip, int amount, int threshold, int kernel, const volatile bool &cancel, int);
    void newunsharpenPlane(int plane, int mip, int amount, int threshold, int kernel, const volatile bool &cancel, int);
    /// Sharpens `source` and blends the result into this image as the mask says.
    void newunsharpenPlaneAlpha(int plane, int mip, int amount, int threshold, int kernel, const volatile bool &cancel, int,
                                const BImage *mask, const BImage *source);
    void unsharpenPlane(int plane, int mip, int kind, const volatile bool &cancel, int);

    int scale(const BImage *source, QRect &rect);
    int pnmscale(const BImage &source, BImage &dest, const QRect &rect);
    int oldscale(const BImage *source, const QRect &rect);
    int rotate(const BImage *source, int quarterTurns, int stripe);
    void rotateAngle(const BImage *source, float angle, const QRect &rect, const volatile bool *cancel);

    int medPlane(int plane, int, const volatile bool &cancel);
    int medPlane3(int plane, int, const volatile bool &cancel);
    int medPlane5(int plane, int, const volatile bool &cancel);
    int medPlane5l(int plane, int, const volatile bool &cancel);
    int medPlane7(int plane, int, const volatile bool &cancel);
    int medPlane7l(int plane, int, const volatile bool &cancel);
    int medPlane13(int plane, int, const volatile bool &cancel, short *ring = nullptr);

    void gausPlane(int plane, int shift, const volatile bool &cancel);
    void gausPlane7(int plane, int shift, const volatile bool &cancel);
    void vgausPlane(int plane, float sigma, int, const volatile bool &cancel);
    static int makeKernel(float *values, int maxCount, float sigma, float coverage);
    void susanPlane(int plane, int threshold, const volatile bool &cancel);
    void variancePlane(int plane, int, const volatile bool &cancel);
};

// --- Neither program uses what follows

/// Returns the value of rank (count - 1) / 2. Reorders the values.
unsigned short quick_select(unsigned short *values, int count);
/// Resamples a rectangle of one image to the size of another with a cubic filter.
int cube(const BImage *source, BImage *dest, const QRect &rect);
int cubetile(const BImage *source, BImage *dest, const QRect &rect);
int oldcube(const BImage *source, BImage *dest, const QRect &rect);
