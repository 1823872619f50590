/*
 * Takes a camera raw file through UnpackFile, ConvertRawToRGB and GetDecodedImage, which hands the
 * picture to the caller row by row. Flags in m_state record the steps that are done, and
 * converting or delivering too early returns RAW_BAD_CALL. Conversion gives up the frame and
 * delivery gives up the picture, so an object can do each once. Several settings are stored first
 * and take effect in a later step, some after a conversion that needs the unpacked file. Errors
 * travel as exceptions inside guarded and leave it as result codes.
 */
#include "EngineAdapt/CCameraRawObj.h"

#include "core/parallel/ParallelLoop.h"
#include "io/MetaData.h"
#include "rawdecoder/develop/ColourMatrix.h"
#include "rawdecoder/develop/Delivery.h"
#include "rawdecoder/frame/Bands.h"
#include "rawdecoder/loaders/Unpack.h"

#include <QFile>
#include <QString>

#include <algorithm>
#include <bit>
#include <cmath>
#include <cstdio>
#include <cstring>
#include <new>
#include <utility>

using rawdecoder::RawError;
using rawdecoder::Result;

// Rows are copied without conversion, and callers expect little-endian samples.
static_assert(std::endian::native == std::endian::little);

// The value of tiff_flip when no TIFF tag gave an orientation.
static constexpr std::uint32_t noOrientation = ~0u;

/// Some files contain an angle instead of an orientation code.
static int orientationCode(int flip)
{
    // Adding 3600 makes negative angles positive: -90 becomes 3510, whose remainder is 270, so the
    // code is 5. Small values that are already codes reach the default case and are returned
    // unchanged.
    switch ((flip + 3600) % 360) {
    case 180: return 3;
    case 270: return 5;
    case 90: return 6;
    default: return flip;
    }
}

CCameraRawObj::CCameraRawObj(const wchar_t *path)
    : m_path(path), m_fileName(QFile::encodeName(QString::fromWCharArray(path)).toStdString())
{
}

/// Returns the result of `work`, or the result code for the exception that it throws.
int CCameraRawObj::guarded(auto work)
{
    // While `work` runs, the library's band loops go through parallelItems. A loop that was
    // stopped is turned into an exception, so the code after it never sees half-finished data.
    // Exceptions of types not caught below pass through to the caller.
    const rawdecoder::BandLoopScope scope([this](int count, const std::function<void(int)> &band) {
        if (!parallelItems(count, band, {m_stopped, {}}))
            throw RawError(Result::Aborted);
    });
    try {
        return work();
    } catch (const RawError &error) {
        return int(error.result());
    } catch (const std::bad_alloc &) {
        return RAW_OUT_OF_MEMORY;
    }
}

// The copy shares the frame and the picture through their pointers, so it can convert an unpacked
// file with other settings without reading it again. The callback and the stop function belong to
// the original's caller and are cleared. The caller owns the clone. Null means that memory ran
// out.
IURawDecoderObj *CCameraRawObj::Clone()
{
    try {
        auto *clone = new CCameraRawObj(*this);
        clone->SetProcessCallBack(nullptr, nullptr);
        clone->SetStopped({});
        return clone;
    } catch (const std::bad_alloc &) {
        return nullptr;
    }
}

void CCameraRawObj::SetProcessCallBack(int (*callback)(SStatusInfoCB *), SStatusInfoCB *info)
{
    m_progressCallback = callback;
    m_progressInfo = info;
}

// Writes the stage into the caller's structure before the call. A result other than 0 asks to
// abort. Without both a callback and a structure, nothing is reported and nothing aborts.
bool CCameraRawObj::IsAborted(EProgressEnum stage) const
{
    if (!m_progressCallback || !m_progressInfo)
        return false;
    m_progressInfo->stage = stage;
    return m_progressCallback(m_progressInfo) != 0;
}

// Throws, so it must be called from work that runs inside guarded.
void CCameraRawObj::report(EProgressEnum stage) const
{
    if (IsAborted(stage))
        throw RawError(Result::Aborted);
}

bool CCameraRawObj::IsSame(wchar_t *path, bool halfSize) { return m_path == path && m_halfSize == halfSize; }

int CCameraRawObj::IdentifyRawData()
{
    // Cleared first, so that a failed attempt does not leave the flag of an earlier one.
    m_state &= ~Identified;
    return guarded([&]() -> int {
        m_identity = rawdecoder::identify(*rawdecoder::ByteSource::openFile(m_fileName));
        if (m_identity.raw_count == 0)
            return RAW_UNSUPPORTED;
        m_fileOrientation = int(m_identity.flip);
        m_state |= Identified;
        return RAW_OK;
    });
}

// Identifies the file if that has not been done yet. Before conversion the size is a prediction
// from the file's header data, and channelModifier is left as it was. After conversion both come
// from the developed picture.
int CCameraRawObj::GetImageInfo(RawImageInfo &info)
{
    // The caller sets structSize. A different value means that it was built with another layout of
    // the structure.
    if (info.structSize != sizeof(RawImageInfo))
        return RAW_BAD_CALL;
    if (!(m_state & Identified)) {
        if (const int result = IdentifyRawData(); result != RAW_OK)
            return result;
    }
    if (m_state & Converted) {
        GetImageOutputSize(&info.width, &info.height, &info.maximum, &info.colors);
        GetChannelModifier(info.channelModifier);
    } else {
        GetImageDimension(&info.width, &info.height, &info.maximum, &info.colors);
    }
    // Copies at most 63 characters into the zeroed array, so the text always ends with a null,
    // even when it is cut.
    const auto copyText = [](char (&target)[64], const std::string &text) {
        std::memset(target, 0, sizeof target);
        text.copy(target, sizeof target - 1);
    };
    copyText(info.make, m_identity.make);
    copyText(info.model, m_identity.model);
    info.timestamp = m_identity.timestamp;
    info.orientation = GetOrientation();
    info.hasThumbnail = m_identity.thumb_offset != 0;
    return RAW_OK;
}

int CCameraRawObj::InitDecodeParam(RawDecodeParam &param)
{
    if (param.structSize != sizeof(RawDecodeParam))
        return RAW_BAD_CALL;
    // This also clears structSize, which is why the next line sets it again.
    param = {};
    param.structSize = sizeof(RawDecodeParam);
    param.userFlip = -1;
    param.fastInterpolation = 1;
    param.autoWhiteBalance = 1;
    param.cameraWhiteBalance = 1;
    return RAW_OK;
}

// Stores the settings for the later steps. The channel modifier is just kept here, because
// SetChannelModifier needs the matrix of an unpacked file; ConvertRawToRGB applies it.
int CCameraRawObj::SetDecodeParam(RawDecodeParam param)
{
    if (param.structSize != sizeof(RawDecodeParam))
        return RAW_BAD_CALL;
    m_halfSize = param.halfSize;
    m_qualityInterpolation = !param.fastInterpolation;
    m_userFlip = param.userFlip;
    m_fourColors = param.fourColorRgb;
    m_automaticBalance = param.autoWhiteBalance;
    m_cameraBalance = param.cameraWhiteBalance;
    std::copy_n(param.channelModifier, 3, m_channelModifier.begin());
    // Must come before SetSaturation, which discards the white level if the highlight mode is 2.
    SetHighlightRecovery(param.highlightRecovery);
    SetSaturation(param.saturation);
    SetShadow(param.shadow);
    SetWaveletThreshold(param.waveletThreshold);
    return RAW_OK;
}

int CCameraRawObj::SetDecodeParam_Exposure(RawDecodeParam param)
{
    if (param.structSize != sizeof(RawDecodeParam))
        return RAW_BAD_CALL;
    SetExposure(param.exposure);
    double *modifier = param.channelModifier;
    // Levels become factors that would raise each one to the maximum: with a maximum of 1000, a
    // level of 500 gives 2. A level of 0 or an unknown maximum would make the division useless, so
    // the values then stay as they are.
    if (modifier[0] != 0 && modifier[1] != 0 && modifier[2] != 0 && param.modifiersAreLevels && m_maximum) {
        for (int i = 0; i < 3; ++i)
            modifier[i] = m_maximum / modifier[i];
    }
    SetChannelModifier(modifier);
    return RAW_OK;
}

// Does nothing if the file is already unpacked. Otherwise it identifies the file afresh, because
// the half-size case below changes the loader in m_identity. Unpacked is set after everything that
// can throw, so an aborted or failed call can be repeated.
int CCameraRawObj::UnpackFile()
{
    if (m_state & Unpacked)
        return RAW_OK;
    m_frame.reset();
    m_picture.reset();
    return guarded([&]() -> int {
        const auto source = rawdecoder::ByteSource::openFile(m_fileName);
        m_state &= ~Identified;
        m_identity = rawdecoder::identify(*source);
        report(PROGRESS_IDENTIFY);
        if (m_identity.raw_count == 0)
            return RAW_UNSUPPORTED;
        m_state |= Identified;
        m_fileOrientation = int(m_identity.flip);
        // Fixed here for delivery. A later change of the user's flip affects GetImageDimension but
        // not the delivered picture.
        m_flip = flipInForce();
        // Four-shot camera backs record all colours of each pixel. Half the size needs only the first shot.
        if (m_halfSize && m_identity.raw_loader == rawdecoder::Loader::Sinar4Shot)
            m_identity.raw_loader = rawdecoder::Loader::Unpacked;

        rawdecoder::Work work(m_stopped);
        auto frame = std::make_shared<const rawdecoder::RawFrame>(rawdecoder::unpack(*source, m_identity, work));
        report(PROGRESS_LOAD);
        m_maximum = int(frame->white);
        m_colors = frame->colors;
        m_dataErrors = frame->dataErrors;
        m_daylightMultipliers = frame->daylightMultipliers;
        m_rgbFromCamera = frame->rgbFromCamera;
        m_frame = std::move(frame);
        m_state |= Unpacked;
        // Converts the white level from a scale of 255, because the file's maximum is known now.
        if (m_userWhiteLevel)
            SetSaturation(m_userWhiteLevel);
        return RAW_OK;
    });
}

int CCameraRawObj::ConvertRawToRGB()
{
    if (!(m_state & Unpacked) || (m_state & Converted) || !m_frame)
        return RAW_BAD_CALL;
    // Must come before the balance settings, which read the multipliers that it calculates. A
    // first factor of 0 means that no modifier was given.
    if (m_channelModifier[0] != 0)
        SetChannelModifier(m_channelModifier.data());

    using Settings = rawdecoder::DevelopSettings;
    Settings settings;
    settings.demosaicing = m_qualityInterpolation ? Settings::Demosaicing::Quality : Settings::Demosaicing::Fast;
    settings.halfSize = m_halfSize;
    settings.greensApart = m_fourColors;
    // The first user multiplier stays 0 until SetChannelModifier calculates some.
    settings.balance.multipliers = m_userMultipliers[0] != 0 ? m_userMultipliers : m_daylightMultipliers;
    settings.balance.automatic = m_automaticBalance;
    settings.balance.camera = m_cameraBalance;
    // A first camera multiplier of -1 marks a file without a camera balance.
    settings.balance.automaticForMissingCamera = m_identity.camera_multipliers[0] == -1;
    settings.highlights = m_highlightMode;
    if (m_userWhiteLevel > 0)
        settings.white = float(m_userWhiteLevel);
    settings.shadowOffset = float(m_shadowOffset);
    settings.noiseThreshold = m_waveletThreshold;

    // Releases the frame when this method ends, unless a clone still shares it. This must come
    // after SetChannelModifier, which reads the camera's multipliers from m_frame.
    const auto frame = std::exchange(m_frame, nullptr);
    return guarded([&]() -> int {
        // The cast needs the values of Stage and EProgressEnum to agree. If the callback aborts,
        // report throws through develop and guarded returns the code.
        auto developed = rawdecoder::develop(*frame, settings, [&](rawdecoder::Stage stage) { report(EProgressEnum(stage)); });
        if (m_cameraBalance && developed.balance.source != rawdecoder::BalanceSource::Camera && m_identity.camera_multipliers[0] != -1)
            std::fputs("<file>: Cannot use camera white balance.\n", stderr);
        // From here on these are the multipliers that were really applied. GetChannelModifier
        // divides by them.
        m_daylightMultipliers = developed.balance.multipliers;
        m_maximum = int(developed.range);
        m_width = developed.picture.width();
        m_height = developed.picture.height();
        // A frame may have four colours, but the developed picture is reported with three at most.
        m_colors = std::min(m_colors, 3);
        m_picture = std::make_shared<const rawdecoder::Developed>(std::move(developed));
        m_state |= Converted;
        return RAW_OK;
    });
}

// Delivers 16-bit samples in the order that rgbOrder selects. createCB gets the size after
// rotation and is called once, before any row is requested. Each row obtained from getRowCB is
// given back with releaseRowCB. The picture is released at the end even if a callback fails, so a
// second call returns RAW_BAD_CALL.
int CCameraRawObj::GetDecodedImage(SRawDecodeCB &callbacks)
{
    if (!(m_state & Converted) || !m_picture || callbacks.structSize != sizeof(SRawDecodeCB))
        return RAW_BAD_CALL;
    const auto picture = std::exchange(m_picture, nullptr);
    const auto [width, height] = rawdecoder::deliveredSize(*picture, m_flip);
    m_width = width;
    m_height = height;
    callbacks.pixelFormat = callbacks.rgbOrder ? PIXEL_RGB48 : PIXEL_BGR48;
    if (!callbacks.createCB(callbacks.userData, width, height, callbacks.pixelFormat))
        return RAW_OUT_OF_MEMORY;
    return guarded([&]() -> int {
        // Three samples of 2 bytes for each pixel.
        const std::size_t rowBytes = std::size_t(width) * 6;
        const rawdecoder::DeliverySettings settings{.brightness = m_brightness, .flip = m_flip, .blueFirst = !callbacks.rgbOrder};
        m_meanBrightness = rawdecoder::deliver(*picture, settings, [&](int y, const std::uint16_t *samples) {
            unsigned char *row = nullptr;
            if (!callbacks.getRowCB(callbacks.userData, row, y) || !row)
                return false;
            std::memcpy(row, samples, rowBytes);
            callbacks.releaseRowCB(callbacks.userData, row, y);
            return true;
        });
        report(PROGRESS_DELIVER);
        return RAW_OK;
    });
}

// The buffer belongs to this object: the caller must not free it, and the next call replaces it.
// On failure `*buffer` is null and `*length` is not written. `format` may be null.
int CCameraRawObj::GetThumbnail(char **buffer, unsigned int *length, ThumbnailFormat *format)
{
    *buffer = nullptr;
    if (format)
        *format = THUMB_NONE;
    return guarded([&]() -> int {
        const auto source = rawdecoder::ByteSource::openFile(m_fileName);
        m_identity = rawdecoder::identify(*source);
        if (m_identity.raw_count == 0)
            return RAW_THUMB_NOT_RAW;
        m_fileOrientation = int(m_identity.flip);
        m_thumbnail = rawdecoder::readThumbnail(*source, m_identity);
        *buffer = reinterpret_cast<char *>(m_thumbnail.bytes.data());
        *length = unsigned(m_thumbnail.bytes.size());
        if (format)
            *format = m_thumbnail.jpeg ? THUMB_JPEG : THUMB_RGB;
        return RAW_OK;
    });
}

int CCameraRawObj::getMetaData(MetaData *data)
{
    if (!(m_state & Identified)) {
        if (const int result = IdentifyRawData(); result != RAW_OK)
            return result;
    }
    data->dateTime = QDateTime::fromSecsSinceEpoch(quint32(m_identity.timestamp));
    data->isoSpeed = int(m_identity.iso_speed);
    data->exposureTime = m_identity.shutter;
    data->fNumber = m_identity.aperture;
    data->exposureBias = 0;
    data->exposureBiasNumerator = 0;
    data->exposureBiasDenominator = 1;
    return RAW_OK;
}

int CCameraRawObj::GetOrientation() const { return orientationCode(m_fileOrientation); }

// A user flip of 0 or more replaces the file's orientation, and -1 keeps it. The values -2 and -3
// drop it, depending on whether a TIFF tag supplied it.
int CCameraRawObj::flipInForce() const
{
    const bool fromTiff = m_identity.tiff_flip != noOrientation;
    if ((m_userFlip == -2 && !fromTiff) || (m_userFlip == -3 && fromTiff))
        return 0;
    return orientationCode(m_userFlip >= 0 ? m_userFlip : int(m_identity.flip));
}

void CCameraRawObj::GetImageDimension(int *width, int *height, int *maximum, int *colors) const
{
    if (!(m_state & Identified))
        return;
    // This is 1 for one loader and 0 for the others. With 1, odd sizes are rounded up to even
    // ones, so 1001 becomes 1002; with 0 the size is unchanged.
    const int even = m_identity.raw_loader == rawdecoder::Loader::KodakYcbcr;
    auto size = rawdecoder::developedSize(m_identity.width + (m_identity.width & even), m_identity.height + (m_identity.height & even),
                                          m_identity.cfa_pattern != 0, m_halfSize, m_identity.diagonal_width, m_identity.pixel_aspect);
    // Bit 4 marks the codes that swap the axes, such as 5 and 6 for quarter turns. Code 3, a half
    // turn, lacks it.
    if (flipInForce() & 4)
        std::swap(size.width, size.height);
    *width = size.width;
    *height = size.height;
    *maximum = m_state & Unpacked ? m_maximum : int(m_identity.maximum);
    *colors = m_identity.colors;
}

// Leaves the outputs unchanged before conversion. GetDecodedImage replaces the stored size with
// the rotated one, so the result can differ before and after delivery.
void CCameraRawObj::GetImageOutputSize(int *width, int *height, int *maximum, int *colors) const
{
    if (!(m_state & Converted) || !m_width || !m_height)
        return;
    *width = m_width;
    *height = m_height;
    *maximum = m_maximum;
    *colors = m_colors;
}

// Values below -3 become -1, and values above 7 become 7.
void CCameraRawObj::SetUserFlip(int flip) { m_userFlip = flip < -3 ? -1 : std::min(flip, 7); }

void CCameraRawObj::SetExposure(double stops)
{
    // Written as a negated range so that NaN is rejected too.
    if (!(stops >= -3 && stops <= 3))
        return;
    // The highlight mode selects the scale, so it must be set before the exposure. In modes above
    // 3, 0 stops is a brightness of 1 and +2 stops is 1.6. In the others 0 stops is 2, +2 stops is
    // 5 and -2 stops is 1.
    if (m_highlightMode > 3)
        m_brightness = float(1 + 0.3 * stops);
    else
        m_brightness = float(2 + (stops > 0 ? 1.5 : 0.5) * stops);
}

// Divides out the brightness that SetExposure uses for 0 stops, so no correction gives 1. In the
// lower modes +2 stops gives 5 / 2 = 2.5.
double CCameraRawObj::GetExposureFactor() const
{
    return m_highlightMode > 3 ? m_brightness : m_brightness / 2;
}

void CCameraRawObj::SetBrightness(int brightness)
{
    // The slope is steeper above 50: 50 gives 2, and 100 gives 8.5.
    if (brightness >= 0 && brightness <= 100)
        m_brightness = float(brightness * (brightness > 50 ? 0.08 : 0.03) + 0.5);
}

// Takes a white level on a scale of 255. Before unpacking it is stored as given, and UnpackFile
// calls this again to scale it. With a maximum of 16383, 200 becomes 12849. A level of -1 means
// none, since ConvertRawToRGB passes on positive levels only. The product is unsigned because
// 65534 times a 16-bit maximum does not fit a signed int.
void CCameraRawObj::SetSaturation(int saturation)
{
    if (saturation < 1 || saturation > 65534 || m_highlightMode == 2)
        m_userWhiteLevel = -1;
    else
        m_userWhiteLevel = m_state & Unpacked ? int(unsigned(saturation) * unsigned(m_maximum) / 255) : saturation;
}

void CCameraRawObj::SetHighlightRecovery(int recovery)
{
    // Maps 1 to 2, 2 to 3, 3 to 6 and 4 to 9. Other values turn recovery off with 0.
    m_highlightMode = recovery == 1 ? 2 : recovery >= 2 && recovery <= 4 ? 3 * recovery - 3 : 0;
}

void CCameraRawObj::SetShadow(int shadow)
{
    if (shadow != 0 && shadow >= -100 && shadow <= 100)
        m_shadowOffset = 10 * shadow;
}

void CCameraRawObj::SetWaveletThreshold(int threshold)
{
    if (threshold >= 1 && threshold <= 100)
        m_waveletThreshold = float(9 * threshold + 100);
}

// Converts factors for output colours to multipliers for the camera's colours. Each multiplier is
// the daylight one divided by the modifier as the camera sees it. If the matrix is the identity
// and daylight is 2, 1, 1.5, a modifier of 2, 1, 1 gives 1, 1, 1.5. It needs the matrix from
// UnpackFile and does nothing before that.
void CCameraRawObj::SetChannelModifier(const double *modifier)
{
    if (!(m_state & Unpacked))
        return;
    // Kept before the camera's multipliers replace them, because GetChannelModifier compares these
    // with the ones applied.
    m_savedMultipliers = m_daylightMultipliers;
    if (m_frame && m_frame->cameraMultipliers) {
        const auto &camera = *m_frame->cameraMultipliers;
        if (camera[0] > 0 && camera[1] > 0 && camera[2] > 0) {
            // Divided by the second one, green, so that green becomes 1.
            for (int i = 0; i < 4; ++i)
                m_daylightMultipliers[i] = camera[i] / camera[1];
        }
    }
    if ((modifier[0] == 0 && modifier[1] == 0 && modifier[2] == 0) || m_colors < 3)
        return;

    rawdecoder::CameraRows cameraRows{};
    for (int colour = 0; colour < m_colors; ++colour) {
        for (int j = 0; j < 3; ++j)
            cameraRows[colour][j] = m_rgbFromCamera[j][colour];
    }
    const rawdecoder::CameraRows inverse = rawdecoder::pseudoinverse(cameraRows, m_colors);
    std::array<double, 4> multipliers{};
    for (int colour = 0; colour < m_colors; ++colour) {
        double sum = 0;
        for (int j = 0; j < 3; ++j)
            sum += inverse[colour][j] * modifier[j] * (1 / m_daylightMultipliers[colour]);
        multipliers[colour] = 1 / sum;
    }
    // Scales the smallest multiplier to 1, so that no colour is reduced.
    double least = *std::min_element(multipliers.begin(), multipliers.begin() + m_colors);
    if (least == 0)
        least = 1;
    for (int i = 0; i < 3; ++i)
        m_userMultipliers[i] = float(multipliers[i] / least);
}

// Goes the opposite way to SetChannelModifier: the ratio of saved to applied multipliers, taken
// through the camera matrix. With an identity matrix, 2, 1, 1.5 saved and 1, 1, 1.5 applied give
// 2, 1, 1. If nothing was saved the ratio is 1. Before conversion `modifier` is left unchanged.
void CCameraRawObj::GetChannelModifier(double *modifier) const
{
    if (!modifier || !(m_state & Converted))
        return;
    const auto &saved = m_savedMultipliers[0] != 0 ? m_savedMultipliers : m_daylightMultipliers;
    for (int i = 0; i < 3; ++i) {
        modifier[i] = 0;
        for (int colour = 0; colour < m_colors; ++colour)
            modifier[i] += m_rgbFromCamera[i][colour] * saved[colour] / m_daylightMultipliers[colour];
    }
}

void CCameraRawObj::SetTemperature(int kelvin, int tint)
{
    if (kelvin < 2000 || kelvin > 15000 || tint < -100 || tint > 100)
        return;
    double modifier[3];
    // The offset of 101 keeps the green divisor above 0: tint -100 gives 0.0125, -21 gives 1, and
    // 100 gives 2.5125.
    Temperature_to_RGB(kelvin, (tint + 101) * 0.0125, modifier);
    SetChannelModifier(modifier);
}

void CCameraRawObj::GetTemperature(int &kelvin, int &tint) const
{
    double modifier[3] = {};
    GetChannelModifier(modifier);
    double temperature;
    double green;
    RGB_to_Temperature(modifier, &temperature, &green);
    kelvin = int(temperature);
    tint = int(green / 0.0125 - 101);
}

void Temperature_to_RGB(double temperature, double green, double *rgb)
{
    // Chromaticity of the light: fitted to black bodies up to 4000 K, and to daylight above.
    const double t = 1000 / temperature;
    double x;
    if (temperature <= 4000)
        x = ((0.27475 * t - 0.98598) * t + 1.17444) * t + 0.145986;
    else if (temperature <= 7000)
        x = ((-4.6070 * t + 2.9678) * t + 0.09911) * t + 0.244063;
    else
        x = ((-2.0064 * t + 1.9018) * t + 0.24748) * t + 0.237040;
    // The daylight curve gives y from x. At 5000 K, t is 0.2, x is about 0.3457 and y about
    // 0.3587. The next line scales the colour to a luminance of 1.
    const double y = (-3 * x + 2.87) * x - 0.275;
    const double xyz[3] = {x / y, 1, (1 - x - y) / y};
    static constexpr double srgbFromXyz[3][3] = {{3.24071, -1.53726, -0.498571}, {-0.969258, 1.87599, 0.0415557}, {0.0556352, -0.203996, 1.05707}};
    double most = 0;
    for (int i = 0; i < 3; ++i) {
        rgb[i] = srgbFromXyz[i][0] * xyz[0] + srgbFromXyz[i][1] * xyz[1] + srgbFromXyz[i][2] * xyz[2];
        most = std::max(most, rgb[i]);
    }
    for (int i = 0; i < 3; ++i)
        rgb[i] /= most;
    // Done after scaling, so a divisor below 1 can lift green above the maximum of 1.
    rgb[1] /= green;
}

// Bisects between 2000 and 15000 K until the range is at most 10 K wide, which takes 11 halvings.
// This works because blue divided by red rises with temperature. Just the ratios of `rgb` matter,
// not its scale. Green is then the factor by which the light's green exceeds that of `rgb`, both
// relative to red.
void RGB_to_Temperature(const double *rgb, double *temperature, double *green)
{
    double low = 2000;
    double high = 15000;
    double tried[3];
    for (*temperature = 8500; high - low > 10; *temperature = (high + low) / 2) {
        Temperature_to_RGB(*temperature, 1, tried);
        (tried[2] / tried[0] > rgb[2] / rgb[0] ? high : low) = *temperature;
    }
    *green = (tried[1] / tried[0]) / (rgb[1] / rgb[0]);
}
