#pragma once

#include <cstdint>
#include <functional>

class QString;
struct MetaData;

enum ERawResult {
    RAW_OK = 1,
    RAW_ABORTED = -1,
    RAW_OUT_OF_MEMORY = -100,
    RAW_THUMB_NOT_RAW = -101,
    RAW_BAD_CALL = -102,
    RAW_OPEN_FAILED = -200,
    RAW_BAD_DATA = -201,
    RAW_UNSUPPORTED = -205,
    RAW_NO_THUMBNAIL = -206,
};

/// The stages of decoding. Each is reported when it is complete.
enum EProgressEnum {
    PROGRESS_IDENTIFY = 1,
    PROGRESS_LOAD,
    PROGRESS_SCALE,
    PROGRESS_PREPARE,
    PROGRESS_DEMOSAIC,
    PROGRESS_CONVERT,
    PROGRESS_DELIVER,
};

/// Owned by the caller. A subclass may have more data; the decoder writes only `stage`.
struct SStatusInfoCB
{
    int stage;
};

enum ThumbnailFormat : std::uint32_t {
    THUMB_NONE,
    THUMB_JPEG, ///< a complete JPEG stream
    THUMB_RGB,  ///< three bytes per pixel, red first, rows from top to bottom
};

enum ERawPixelFormat {
    PIXEL_RGB48 = 0x2000,
    PIXEL_BGR48 = 0x10000,
};

// Callers set `structSize` of the next three structs to their size. Other values are rejected.

struct RawDecodeParam
{
    std::uint64_t structSize;
    int halfSize;
    int fourColorRgb;       ///< interpolate the two greens separately
    int userFlip;           ///< 0-7: orientation as in the file; -1: that of the file; -2, -3: see CCameraRawObj
    int fastInterpolation;
    int autoWhiteBalance;
    int cameraWhiteBalance; ///< has precedence over autoWhiteBalance, and that over the modifiers
    int modifiersAreLevels; ///< channelModifier contains levels that are to become white
    double channelModifier[3];
    double exposure;        ///< stops, -3 to 3

    // --- Neither program sets what follows

    int saturation;         ///< white level; 255 is the camera's
    int shadow;             ///< -100 to 100
    int waveletThreshold;   ///< noise reduction, 1 to 100
    int highlightRecovery;  ///< 0: clip, 1: blend, 2 to 4: reconstruct
};

struct RawImageInfo
{
    std::uint64_t structSize;
    char make[64];
    char model[64];
    std::int64_t timestamp;
    double channelModifier[3];
    int orientation;
    int width;
    int height;
    int maximum;
    int colors;
    int hasThumbnail;
};

/// Receives a decoded image row by row, in order, on the calling thread. Each row contains three 16-bit little-endian
/// samples per pixel. Monochrome images repeat the grey value.
struct SRawDecodeCB
{
    std::uint64_t structSize;
    int rgbOrder;    ///< 0: blue first
    int pixelFormat; ///< set before createCB is called
    int (*createCB)(void *userData, int width, int height, int pixelFormat);
    int (*getRowCB)(void *userData, unsigned char *&row, int y);
    int (*releaseRowCB)(void *userData, unsigned char *&row, int y);
    void *userData;
};

/// Decodes a camera raw file to a 16-bit RGB image. Also returns its thumbnail.
///
/// Call the functions in this order: Create, SetDecodeParam, UnpackFile, SetDecodeParam_Exposure, ConvertRawToRGB,
/// GetDecodedImage, Release. For several exposures of one file, clone the decoder after ConvertRawToRGB: clones share
/// the image, and only the last step runs again. Decoders of different files can run on different threads.
class IURawDecoderObj
{
public:
    static IURawDecoderObj *Create(const wchar_t *path);
    static void Release(IURawDecoderObj **object);

    /// Returns the exact ISO speed for the rounded one that cameras show: 125 is really 125.89.
    static double AdjustISOValue(double iso);
    /// Returns the exposure value at ISO 100.
    static double CalculateEV(double iso, double exposureTime, double fNumber);
    /// Returns the exposure time that f/1 at ISO 100 would need for the same light, or 0 if a value is missing.
    static double GetTranslatedExposureTime(double iso, double exposureTime, double fNumber);

    /// Reads the shooting data of any photo file: from its EXIF data, or otherwise from the decoder of a raw file,
    /// which may be null. Returns RAW_OK if there are such data.
    static int GetRawEXIFData(const QString &path, IURawDecoderObj *decoder, MetaData *data);

    virtual IURawDecoderObj *Clone() = 0;
    virtual void SetProcessCallBack(int (*callback)(SStatusInfoCB *), SStatusInfoCB *info) = 0;
    /// `stopped` is called frequently, from several threads. If it returns true, the work ends with RAW_ABORTED.
    virtual void SetStopped(std::function<bool()> stopped) = 0;
    virtual bool IsSame(wchar_t *path, bool halfSize) = 0;
    virtual int IdentifyRawData() = 0;
    virtual int GetImageInfo(RawImageInfo &info) = 0;
    virtual int InitDecodeParam(RawDecodeParam &param) = 0;
    virtual int SetDecodeParam(RawDecodeParam param) = 0;
    virtual int SetDecodeParam_Exposure(RawDecodeParam param) = 0;
    virtual int UnpackFile() = 0;
    virtual int ConvertRawToRGB() = 0;
    virtual int GetDecodedImage(SRawDecodeCB &callbacks) = 0;
    /// The decoder owns the buffer, which is valid until the next call or the decoder's release.
    virtual int GetThumbnail(char **buffer, unsigned int *length, ThumbnailFormat *format) = 0;

    /// The number of places where the file was damaged or incomplete. The image has the readable data; tell the user.
    virtual int GetDataErrorCount() const = 0;
    /// The mean of all samples of the last delivered image.
    virtual double GetMeanBrightness() const = 0;
    /// The factor by which the current exposure brightens the image.
    virtual double GetExposureFactor() const = 0;
    /// Reads the metadata from the headers of a raw file.
    virtual int getMetaData(MetaData *data) = 0;

protected:
    ~IURawDecoderObj() = default;

public:
    // --- Neither program uses what follows

    static const char *GetDecoderVersion();
};
