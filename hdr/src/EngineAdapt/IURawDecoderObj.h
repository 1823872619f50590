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

/// Each is reported when the stage is done.
enum EProgressEnum {
    PROGRESS_IDENTIFY = 1,
    PROGRESS_LOAD,
    PROGRESS_SCALE,
    PROGRESS_PREPARE,
    PROGRESS_DEMOSAIC,
    PROGRESS_CONVERT,
    PROGRESS_DELIVER,
};

/// Belongs to the caller, who may derive from it: the decoder writes the stage and nothing else.
struct SStatusInfoCB
{
    int stage;
};

enum ThumbnailFormat : std::uint32_t {
    THUMB_NONE,
    THUMB_JPEG, ///< a whole JPEG stream
    THUMB_RGB,  ///< three bytes a pixel, red first, rows from top to bottom
};

enum ERawPixelFormat {
    PIXEL_RGB48 = 0x2000,
    PIXEL_BGR48 = 0x10000,
};

// Callers set `structSize` of the three records below to their size; others are refused.

struct RawDecodeParam
{
    std::uint64_t structSize;
    int halfSize;
    int fourColorRgb;       ///< interpolate the two greens apart
    int userFlip;           ///< 0-7 as the file's orientation would say; -1: the file's; -2, -3: see CCameraRawObj
    int fastInterpolation;
    int autoWhiteBalance;
    int cameraWhiteBalance; ///< wins over the automatic one, and over modifiers: who sets a balance clears both
    int modifiersAreLevels; ///< channelModifier holds levels that are to become white
    double channelModifier[3];
    double exposure;        ///< stops, -3 to 3

    // --- Neither program sets what follows

    int saturation;         ///< white level; 255 is the camera's
    int shadow;             ///< -100 to 100
    int waveletThreshold;   ///< noise reduction, 1 to 100
    int highlightRecovery;  ///< 0 cut, 1 blend, 2 to 4 rebuild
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

/// How a decoded picture is handed over: row by row, in order, on the calling thread. Each row holds three 16-bit samples
/// a pixel, low byte first; pictures without colours repeat their grey.
struct SRawDecodeCB
{
    std::uint64_t structSize;
    int rgbOrder;    ///< 0: blue first
    int pixelFormat; ///< written before createCB is called
    int (*createCB)(void *userData, int width, int height, int pixelFormat);
    int (*getRowCB)(void *userData, unsigned char *&row, int y);
    int (*releaseRowCB)(void *userData, unsigned char *&row, int y);
    void *userData;
};

/// One camera raw file on its way to a 16-bit RGB picture; also serves its thumbnail.
///
/// Create, SetDecodeParam, UnpackFile, SetDecodeParam_Exposure, ConvertRawToRGB, GetDecodedImage, Release: in this order.
/// For several exposures of one file clone the converted decoder: clones share the picture, and only its last step runs
/// again. Decoders of different files may run on different threads.
class IURawDecoderObj
{
public:
    static IURawDecoderObj *Create(const wchar_t *path);
    static void Release(IURawDecoderObj **object);

    /// ISO speeds in the steps that cameras have: 125 is really 125.89.
    static double AdjustISOValue(double iso);
    /// Referred to ISO 100.
    static double CalculateEV(double iso, double exposureTime, double fNumber);
    /// The exposure time that f/1 at ISO 100 would need for the same light; 0 where a value is missing.
    static double GetTranslatedExposureTime(double iso, double exposureTime, double fNumber);

    /// What any photo file tells about its shot, from its EXIF data or else from the decoder of a raw file, which may be
    /// null. RAW_OK when it tells something.
    static int GetRawEXIFData(const QString &path, IURawDecoderObj *decoder, MetaData *data);

    virtual IURawDecoderObj *Clone() = 0;
    virtual void SetProcessCallBack(int (*callback)(SStatusInfoCB *), SStatusInfoCB *info) = 0;
    /// Asked all the while, from several threads: true ends the work with RAW_ABORTED.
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
    /// The buffer is the decoder's, until the next call or its release.
    virtual int GetThumbnail(char **buffer, unsigned int *length, ThumbnailFormat *format) = 0;

    /// Places where the file was damaged or ended early. The picture holds what was there; tell the user.
    virtual int GetDataErrorCount() const = 0;
    /// Mean of all samples of the picture that was delivered last.
    virtual double GetMeanBrightness() const = 0;
    /// By how much the exposure in force brightens the picture, against none.
    virtual double GetExposureFactor() const = 0;
    /// What the headers of a raw file tell.
    virtual int getMetaData(MetaData *data) = 0;

protected:
    ~IURawDecoderObj() = default;

public:
    // --- Neither program uses what follows

    static const char *GetDecoderVersion();
};
