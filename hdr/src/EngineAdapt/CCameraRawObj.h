#pragma once

#include "EngineAdapt/IURawDecoderObj.h"
#include "rawdecoder/develop/Develop.h"
#include "rawdecoder/frame/Identity.h"
#include "rawdecoder/frame/RawFrame.h"
#include "rawdecoder/frame/Thumbnail.h"

#include <array>
#include <memory>
#include <string>

/// Implements the decoder interface with the raw decoder library. This class keeps the parameters, the order of the
/// calls and the white balance controls.
class CCameraRawObj final : public IURawDecoderObj
{
public:
    explicit CCameraRawObj(const wchar_t *path);
    ~CCameraRawObj() = default;

    IURawDecoderObj *Clone() override;
    void SetProcessCallBack(int (*callback)(SStatusInfoCB *), SStatusInfoCB *info) override;
    void SetStopped(std::function<bool()> stopped) override { m_stopped = std::move(stopped); }
    bool IsSame(wchar_t *path, bool halfSize) override;
    int IdentifyRawData() override;
    int GetImageInfo(RawImageInfo &info) override;
    int InitDecodeParam(RawDecodeParam &param) override;
    int SetDecodeParam(RawDecodeParam param) override;
    int SetDecodeParam_Exposure(RawDecodeParam param) override;
    int UnpackFile() override;
    int ConvertRawToRGB() override;
    int GetDecodedImage(SRawDecodeCB &callbacks) override;
    int GetThumbnail(char **buffer, unsigned int *length, ThumbnailFormat *format) override;
    int GetDataErrorCount() const override { return m_dataErrors; }
    double GetMeanBrightness() const override { return m_meanBrightness; }
    double GetExposureFactor() const override;
    int getMetaData(MetaData *data) override;

    // Setters ignore values that are out of range.
    void SetExposure(double stops);
    void SetSaturation(int saturation);
    void SetHighlightRecovery(int recovery);
    void SetShadow(int shadow);
    void SetWaveletThreshold(int threshold);

    /// The white balance as factors for red, green and blue of the output. The second function returns the current one.
    void SetChannelModifier(const double *modifier);
    void GetChannelModifier(double *modifier) const;

    void GetImageDimension(int *width, int *height, int *maximum, int *colors) const;
    void GetImageOutputSize(int *width, int *height, int *maximum, int *colors) const;
    int GetOrientation() const;

private:
    enum State { Identified = 1, Unpacked = 2, Converted = 4 };

    CCameraRawObj(const CCameraRawObj &) = default;
    int guarded(auto work);
    bool IsAborted(EProgressEnum stage) const;
    void report(EProgressEnum stage) const;
    int flipInForce() const;

    std::wstring m_path;
    std::string m_fileName;
    int m_state = 0;
    int (*m_progressCallback)(SStatusInfoCB *) = nullptr;
    SStatusInfoCB *m_progressInfo = nullptr;
    std::function<bool()> m_stopped;

    rawdecoder::Identity m_identity;
    // Shared with clones, so never changed.
    std::shared_ptr<const rawdecoder::RawFrame> m_frame;
    std::shared_ptr<const rawdecoder::Developed> m_picture;
    rawdecoder::Thumbnail m_thumbnail;
    std::array<std::array<float, 4>, 3> m_rgbFromCamera = {};
    int m_fileOrientation = 0;
    int m_flip = 0;
    int m_width = 0;
    int m_height = 0;
    int m_maximum = 0;
    int m_colors = 0;
    int m_dataErrors = 0;
    double m_meanBrightness = 0;

    int m_userFlip = -1;
    bool m_qualityInterpolation = false;
    bool m_halfSize = false;
    bool m_fourColors = false;
    bool m_automaticBalance = false;
    bool m_cameraBalance = true;
    std::array<double, 3> m_channelModifier = {};
    int m_highlightMode = 0;
    int m_userWhiteLevel = 0;
    int m_shadowOffset = 0;
    float m_waveletThreshold = 0;
    float m_brightness = 1;
    std::array<float, 4> m_userMultipliers = {};
    std::array<float, 4> m_savedMultipliers = {};
    std::array<float, 4> m_daylightMultipliers = {1, 1, 1, 0};

public:
    // --- Neither program uses what follows

    /// -2 applies the file's orientation only if a TIFF tag contains it, -3 only if it comes from elsewhere.
    void SetUserFlip(int flip);
    void SetBrightness(int brightness);
    /// `kelvin`: 2000 to 15000. `tint`: -100 to 100.
    void SetTemperature(int kelvin, int tint);
    void GetTemperature(int &kelvin, int &tint) const;
};

// --- Neither program uses what follows

/// Sets `rgb` to the colour of light with this temperature in linear sRGB, with a maximum of 1, and green divided by
/// `green`.
void Temperature_to_RGB(double temperature, double green, double *rgb);
void RGB_to_Temperature(const double *rgb, double *temperature, double *green);
