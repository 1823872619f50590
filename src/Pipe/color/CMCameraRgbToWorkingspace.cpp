#include "Pipe/color/CMCameraRgbToWorkingspace.h"

#include "cameras/readers/CameraReader.h"
#include "Pipe/core/StackTile.h"
#include "Pipe/core/PipeSettings.h"
#include "Pipe/color/CMRgbToLabFilter.h"
#include "Pipe/color/MatrixKernel.h"
#include "Pipe/core/LayerOptions.h"
#include "color/CameraToneCurve.h"
#include "color/Vuzuduza.h"
#include "color/ZuravConversion.h"
#include "core/image/BImage.h"
#include "core/settings/Preferences.h"

#include <cmath>

namespace {

/// False if the user has chosen "None = Linear", which keeps the colours of the source.
bool convertsColors(const ProcessingSettings &settings)
{
    const LayerOptions options(settings);
    return !options.holds(Options::colormode) || options.get(Options::colormode) != 0;
}

bool isLinear(const ICCProfile &profile)
{
    const SZuravParam *const space = profile.isMatrixOnly() && !profile.isErimm() ? profile.rgbToXyzParam() : nullptr;
    return space && space->gamma >= 0.9 && space->gamma <= 1.1;
}

/// A matrix and a curve, or a more complex profile.
struct Conversion
{
    Matrix3 matrix = diagonal({1, 1, 1});
    std::shared_ptr<const quint16[]> curve;
    QSharedPointer<ICCProfile> profile;
};

Conversion conversionFor(const ProcessingSettings &settings, const PipeSettings &pipe)
{
    Conversion way;
    if (!convertsColors(settings))
        return way;
    const ICCManager &profiles = *ICCManager::instance();
    QSharedPointer<ICCProfile> profile = CMRgbToLabFilter::getInputProfile(settings, pipe);
    if (profile && !isLinear(*profile)) {
        way.profile = profile;
        return way;
    }
    if (!profile)
        profile = profiles.getProfile("srgb.icm"); // similar to the primaries of most cameras
    const QSharedPointer<ICCProfile> working = profiles.getProfile(ICCManager::linearProfile);
    if (!profile || !working)
        throw BError(QStringLiteral("The working space's profile is missing"), BError::NoProfile);
    way.matrix = CZuravConversion::CreateRgbToRgbMatrix(*profile->rgbToXyzParam(), *working->rgbToXyzParam());
    if (const CameraReader *const reader = pipe.cameraReader.get(); reader && !Preferences::current()->profilerMode) {
        const double brightness = std::exp2(reader->exposureBias());
        way.matrix = way.matrix * diagonal({brightness, brightness, brightness});
        way.curve = CameraToneCurve::lut(reader->toneCurve());
    }
    return way;
}

int whiteOf(const PipeSettings &pipe) { return pipe.fileType == PipeSettings::CameraRaw ? CameraReader::sampleWhite : 65535; }

}

QString CameraRgbToWsFilter::name() const
{
    return m_type == Raw ? QStringLiteral("CameraRgbToWorkingspace_Raw") : QStringLiteral("CameraRgbToWorkingspace_Rendered");
}

bool CameraRgbToWsFilter::needsToRun(const ProcessingSettings &settings, const PipeSettings &pipe) const
{
    // Always runs for raw data, because it also raises their white to 16 bits.
    if (m_type == Raw)
        return pipe.fileType == PipeSettings::CameraRaw;
    return (pipe.fileType == PipeSettings::PlainJpeg || pipe.fileType == PipeSettings::PlainTiff) && convertsColors(settings);
}

void CameraRgbToWsFilter::run(const ProcessingSettings &settings, const PipeSettings &pipe, StackTile &tile) const
{
    const std::shared_ptr<BImage> image = tile.imageOfFormat(3, 2, pipe.tilePad);
    const Conversion way = conversionFor(settings, pipe);
    if (way.profile)
        return runLegacy(pipe, *image, way.profile);
    CZuravConversion::matrixRgbToRgb_P16(image.get(), way.matrix, {}, {way.curve.get(), 1}, whiteOf(pipe));
}

std::vector<CLKernelCall> CameraRgbToWsFilter::kernels(const ProcessingSettings &settings, const PipeSettings &pipe, const StackTile &) const
{
    const Conversion way = conversionFor(settings, pipe);
    if (way.profile)
        return {};
    return {matrixKernel(way.matrix, {}, {way.curve, 65536}, whiteOf(pipe))};
}

void CameraRgbToWsFilter::runLegacy(const PipeSettings &pipe, BImage &image, const QSharedPointer<ICCProfile> &profile)
{
    if (pipe.fileType == PipeSettings::CameraRaw)
        Vuzuduza::applyExposure(&image, 2); // from 14 to 16 bits
    const ICCManager &profiles = *ICCManager::instance();
    QList<QSharedPointer<ICCProfile>> way{profile};
    constexpr int productLook = 4;
    bool isLook = false;
    if (const auto look = profile->isErimm() ? profiles.getProfile(CMRgbToLabFilter::lookProfile(productLook, isLook)) : nullptr)
        way += look;
    way += profiles.getProfile(ICCManager::linearProfile);
    const auto transform = profiles.getTransform(int(way.size()), way.constData(), true, ICCTransform::PlanarWords);
    if (!transform)
        throw BError(QStringLiteral("Missing ICC transform"), BError::NoIccTransform);
    if (!transform->Apply(&image))
        throw BError(QStringLiteral("Apply RGB to Lab transform failed"), BError::ColorTransformFailed);
}
