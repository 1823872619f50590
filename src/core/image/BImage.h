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

/// The pixels of every image that the program computes: tiles, decoded previews and thumbnails, masks, pictures on
/// their way out. Samples have 1, 2 or 4 bytes (4: float) and lie in planes or interleaved. Around the image lies
/// padding, which filters read as the neighbourhood of the border pixels.
///
/// Sample c of pixel (x, y) lies at `scanlines[y] + x * nextPixel * bytesPerChannel + c * stripes[0]->planeBytes`.
///
/// An image may be cut into horizontal stripes, each with padding of its own, so that bands can be filtered apart:
/// each stripe is an image in the memory of its root.
///
/// Whoever owns an image guards it; it has no lock. Operations on a `plane` work in place on 16-bit planar images,
/// stop between rows once `cancel` is set, and use several processors for large images.
class BImage
{
public:
    static constexpr int align = 16;
    /// The vector instructions that any processor has on which the program runs: 2 is SSE2. Wider ones are picked
    /// function by function.
    static int m_snSIMDVersion;

    /// Pixels are not initialised. Throws `std::bad_alloc`, or a `BError` for a size that no image can have.
    BImage(int stripes, int width, int height, int channels, int bytesPerChannel, bool planar, int pad);
    ~BImage();
    BImage(const BImage &) = delete;
    BImage &operator=(const BImage &) = delete;

    bool isFormat(int stripes, int width, int height, int channels, int bytesPerChannel, bool planar, int pad) const;
    PluginImage_0 *proxy() const;
    /// The first byte of a row at the top edge (0, and -1 … -padLines in the padding) or below the last row (1 … padLines).
    quint8 *padLine(int k) const;
    quint16 *padLine16(int k) const { return reinterpret_cast<quint16 *>(padLine(k)); }

    /// Sets all samples, padding included; a fourth channel is left alone.
    void clear(unsigned short first, unsigned short second, unsigned short third);
    /// Marks clipped pixels of a three-channel 16-bit image: samples below or above the limits.
    void warnImage(int low, int high);
    /// Takes the pixels of an image of the same padded size, converting depth and layout, or cuts them out of a
    /// larger one. False when the images don't fit; then nothing has changed.
    bool copy(const BImage *source);

    static BImage *imageWithFormat(const BImage *image);
    static BImage *createCopy(const BImage *image);

    // --- Files and QImage. Loaders return null, and log an error with the file's name, for what they cannot read.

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
    BImage *parent = nullptr;   ///< a stripe's root; an image of one stripe itself
    std::vector<BImage *> stripes;
    quint8 **scanlines = nullptr;
    int stripeCount;
    int rowsPerStripe = 0;
    int firstRow = 0;           ///< where a stripe begins in its root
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

    /// Takes a rectangle of a planar source into one stripe of this planar image.
    void copyPlanarWithRect(const BImage &source, const QRect &rect, int stripe);

    /// The same pixels in another depth or layout, or null where `copy` cannot convert them.
    static BImage *getBImage(const BImage *source, int stripes, int bytesPerChannel, bool planar);

    static BImage *loadJpeg(const BString &path, int bits, int scaleDenominator, int stripes, bool planar, const volatile bool *cancel);
    static BImage *loadPng(const char *path, int);
    /// A new array with a whole JPEG file, or null. Above quality 84 colours keep their full resolution.
    unsigned char *saveJpegMemory(int quality, bool, int &size) const;
    bool saveJpeg(const BString &path, int quality, bool) const;
    bool savePng(const BString &path) const;
    void convertToImageProfiled(QImage &image, const BString &inputProfile, const BString &outputProfile,
                                const volatile bool *cancel, bool) const;
    static BImage *getBImage(const QImage &image, int stripes, int bytesPerChannel, bool planar);
    /// Writes the bare pixels to a file, for diagnosis.
    void dump(const char *name) const;

    void blur(int) {}
    /// `threshold` holds back small differences, `mip` weakens the effect for reduced images, `amount` is in per cent.
    void newunsharpenPlaneSIMD(int plane, int mip, int amount, int threshold, int kernel, const volatile bool &cancel, int);
    void newunsharpenPlane(int plane, int mip, int amount, int threshold, int kernel, const volatile bool &cancel, int);
    /// Sharpens `source` into this image as far as the mask says.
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

/// The value of rank (count - 1) / 2. Reorders the values.
unsigned short quick_select(unsigned short *values, int count);
/// Cubic resampling of a rectangle of one image into the whole of another.
int cube(const BImage *source, BImage *dest, const QRect &rect);
int cubetile(const BImage *source, BImage *dest, const QRect &rect);
int oldcube(const BImage *source, BImage *dest, const QRect &rect);
