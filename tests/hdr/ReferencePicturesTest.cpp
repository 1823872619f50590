#include "EngineAdapt/AdjustmentEngines.h"
#include "EngineAdapt/BracketEngines.h"
#include "EngineAdapt/HDRImageReader.h"
#include "EngineAdapt/ImageComposeEngine.h"
#include "EngineAdapt/ImageConversion.h"
#include "EngineAdapt/ImageOptimizeEngine.h"
#include "EngineAdapt/RetouchEngines.h"
#include "HDREngine/blend/RowBlend.h"
#include "base/ProgressDelegate.h"
#include "batch/BatchProcess.h"
#include "core/tiff/TiffWriter.h"
#include "rawdecoder/RawWriter.h"
#include "support/JpegExif.h"
#include "support/ReferenceScene.h"
#include "support/ReferenceSheet.h"
#include "support/TestMain.h"
#include "ui/merge/GhostMasks.h"
#include "ui/tools/FineTuneStep.h"

#include <QColorSpace>
#include <QTemporaryDir>

namespace ReferencePictures {

using namespace ReferenceScene;
using ColourAt = std::function<std::array<double, 3>(int x, int y)>;

constexpr bool sixteenBits = true;

HDRImage pictureOf(const QSize &size, bool wide, const ColourAt &colourAt)
{
    HDRImage image(size.width(), size.height(), wide ? HDRFormatRGB161616 : HDRFormatRGB888);
    for (int y = 0; y < size.height(); ++y) {
        for (int x = 0; x < size.width(); ++x) {
            const std::array<double, 3> light = colourAt(x, y);
            for (int i = 0; i < 3; ++i) {
                if (wide)
                    reinterpret_cast<quint16 *>(image.scanLine(y))[3 * x + i] = quint16(std::lround(65535 * light[i]));
                else
                    image.scanLine(y)[3 * x + i] = uchar(std::lround(255 * light[i]));
            }
        }
    }
    return image;
}

HDRImage scenePhoto(bool wide = false, const QSize &size = {width, height})
{
    return pictureOf(size, wide, ReferenceScene::colour);
}

QImage shown(const HDRImage &image)
{
    return toPreview(image).toQImage();
}

/// The exposure of a photo: its black and white level, and the brightness in between.
struct Tones
{
    std::array<double, 3> black = {0, 0, 0}, white = {1, 1, 1};
    double power = 1;
};

HDRImage largePhoto(bool wide = false, const Tones &tones = {})
{
    return pictureOf({4 * width, 4 * height}, wide, [&](int x, int y) {
        std::array<double, 3> colour = ReferenceScene::colour(x / 4, y / 4);
        const double noise = (unsigned(x * 7919 + y * 104729 + x * y * 613) * 2654435761u >> 24) / 255.0 * .024 - .012;
        for (int i = 0; i < 3; ++i)
            colour[i] = std::clamp(std::lerp(tones.black[i], tones.white[i], std::pow(colour[i], tones.power)) + noise, 0.0, 1.0);
        return colour;
    });
}

QImage everyFourth(const HDRImage &image)
{
    return shown(image).scaled(image.width() / 4, image.height() / 4);
}

QImage smartlyFixed(const Tones &tones, bool wide = false)
{
    const HDRImage photo = largePhoto(wide, tones);
    return everyFourth(ImageSmartAdjustEngine().adjust(photo, ImageSmartAdjustEngine::getSuggestedOptions(photo), nullptr));
}

QImage tuned(const FineTuneOptions &options, bool wide = false, const QSize &size = {width, height})
{
    return applyStep(scenePhoto(wide, size), options, nullptr).preview.toQImage();
}

/// Uses the scene at four times its size and with noise, because some tools depend on the contents of the
/// photo. Returns every fourth pixel of the result.
QImage tunedLarge(const FineTuneOptions &options, bool wide = false)
{
    return everyFourth(applyStep(largePhoto(wide), options, nullptr).image);
}

// --- Brackets: the sky is some four stops brighter than the rest

constexpr double times[] = {1 / 240.0, 1 / 60.0, 1 / 15.0};

/// Returns the scene as seen by a camera, with some texture. The camera may
/// have moved, and a ball rolls through the picture.
std::array<double, 3> exposed(double x, double y, double seconds, int ball = -100)
{
    const int column = std::clamp(int(std::floor(x)), 0, width - 1), row = std::clamp(int(std::floor(y)), 0, height - 1);
    std::array<double, 3> light = ReferenceScene::colour(column, row);
    if (std::hypot(x - ball, y - 45) < 6)
        light = {.9, .85, .3};
    const bool isSky = column >= 46 && row >= 6 && row < 34;
    const double rough = .8 + (column * 37 + row * 91 + column * row * 17) % 16 / 40.0;
    for (double &sample : light)
        sample = std::pow(std::min(1.0, std::pow(sample, 2.2) * (isSky ? 16 : rough) * seconds * 20), 1 / 2.2);
    return light;
}

QList<HDRImage> bracket(bool wide = false, bool withBall = false)
{
    QList<HDRImage> photos;
    for (int i = 0; i < 3; ++i) {
        photos << pictureOf({width, height}, wide, [=](int x, int y) { return exposed(x, y, times[i], withBall ? 20 + 26 * i : -100); });
        ExifInfo &exif = photos.last().ownAttributes().exif;
        exif.shutterSpeedEx = times[i];
        exif.brightnessMean = calcBrightnessMean(photos.last());
    }
    return photos;
}

ComposedDataSet merged(const QList<HDRImage> &photos, const QList<ImageMasks> &masks = {}, const char *curve = "Canon", const QSize &size = {})
{
    ComposeOptions options;
    options.setCCFFile(QString::fromLatin1(curve));
    if (!size.isEmpty())
        options.setComposeRect({{}, size});
    return ImageComposeEngine().compose(photos, masks, options, nullptr);
}

QImage looking(const ExternalOptimizationParams &look, bool wide = false)
{
    const ComposedDataSet merge = merged(bracket(wide), {}, wide ? "Raw" : "Nikon");
    return shown(applyLook(merge, merge.size(), look, wide, nullptr));
}

/// Writes the file of a photo, with metadata as from a camera.
void writePhoto(const HDRImage &image, const QString &path, double seconds, quint16 orientation = 1, bool isAdobeRgb = false)
{
    shown(image).save(path, "jpg", 90);
    TiffWriter main, exif, interoperability;
    main.setText(271, "Nikon");
    main.setShorts(274, {orientation});
    exif.setRationals(33434, {{quint32(std::lround(seconds * 10000)), 10000}});
    exif.setRationals(33437, {{8, 1}});
    exif.setShorts(34855, {200});
    if (isAdobeRgb) {
        interoperability.setText(1, "R03");
        exif.setDirectories(40965, {interoperability});
    }
    main.setDirectories(34665, {exif});
    QFile file(path);
    if (!file.open(QIODevice::ReadWrite))
        qFatal("no place for photos");
    const QByteArray bytes = withExif(file.readAll(), main.toBlock());
    file.seek(0);
    file.write(bytes);
}

/// Reads a photo with this orientation.
QImage readAs(quint16 orientation, bool isAdobeRgb)
{
    const QTemporaryDir folder;
    const QString path = folder.filePath(QStringLiteral("photo.jpg"));
    writePhoto(scenePhoto(false, {70, height}), path, 1, orientation, isAdobeRgb);
    return shown(HDRImageReader().read(path));
}

/// Writes a raw file of the scene.
void writeRaw(const QString &path)
{
    RawWriter::Mosaic mosaic{width, height, {}};
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x)
            mosaic.samples.push_back(quint16(4000 * std::pow(ReferenceScene::colour(x, y)[y % 2 + x % 2], 2.2)));
    }
    const RawWriter::Data bytes = RawWriter::dngFile(mosaic, {});
    QFile file(path);
    if (!file.open(QIODevice::WriteOnly) || file.write(reinterpret_cast<const char *>(bytes.data()), qint64(bytes.size())) < 0)
        qFatal("no place for photos");
}

/// Merges the files of a bracket taken with an unsteady hand, and returns the saved picture.
QImage batch(BatchOptions options)
{
    const QTemporaryDir folder;
    GroupEngine::Group group;
    for (int i = 0; i < 5; ++i) {
        const double seconds = std::exp2(i) / 240;
        const auto place = [i, seconds](int x, int y) { return exposed(x / 4.0 - i * (.7 + y / 1600.0), y / 4.0 + i * (x / 1600.0), seconds); };
        const auto photo = std::make_shared<HDRThumbnailImage>();
        photo->ownAttributes().filePath = folder.filePath(QStringLiteral("%1.jpeg").arg(i));
        writePhoto(pictureOf({4 * width, 4 * height}, false, place), photo->getFilePath(), seconds);
        group << photo;
    }
    options.directory = folder.path();
    DefaultProgressDelegate delegate;
    const BatchProcessResult result = BatchProcess::run({group}, options, delegate, [](int, const QString &) {});
    if (!result.problems.isEmpty())
        qWarning() << result.problems;
    return everyFourth(HDRImageReader().read(folder.filePath(options.type == BatchOptions::Jpeg ? QStringLiteral("0-HDR.jpg") : QStringLiteral("0-HDR.tiff"))));
}

/// Returns dabs in all blend modes, or in one mode with different shapes.
QImage dabs(bool wide, const std::function<void(CloneBrushOptions &, int index)> &change)
{
    HDRImage image = scenePhoto(wide);
    for (int i = 0; i < HDREngine::BlendModeCount; ++i) {
        CloneBrushOptions options;
        options.shape = {HDREngine::BrushShape::Round, 10, 100, 80, 0};
        options.destination = {8 + i % 8 * 11, 14 + i / 8 * 16};
        options.source = {options.destination.x() + 9, options.destination.y() - 5};
        change(options, i);
        ImageCloneBrushEngine().apply(image, options);
    }
    return shown(image);
}

/// Returns strokes that cross themselves, with and without accumulation.
QImage strokes()
{
    HDRImage image = scenePhoto();
    for (const bool continuous : {false, true}) {
        const StrokeSoFar stroke(image.copy());
        for (int i = 0; i < 40; ++i) {
            CloneBrushOptions options;
            options.shape = {HDREngine::BrushShape::Round, 12, 100, 30, 0};
            options.opacity = 40;
            options.continuous = continuous;
            options.destination = {(continuous ? 68 : 24) + int(16 * std::sin(i / 6.0)), 32 + int(16 * std::sin(i / 3.0))};
            options.source = options.destination + QPoint(continuous ? -30 : 30, 4);
            ImageCloneBrushEngine().apply(image, options, continuous ? &stroke : nullptr);
        }
    }
    return shown(image);
}

QList<ReferenceSheet::Case> tools()
{
    return {
        {"photo", [] { return shown(scenePhoto()); }},
        {"smart fix", [] { return smartlyFixed({}); }},
        {"smart fix of a dull photo", [] { return smartlyFixed({{.2, .16, .1}, {.8, .74, .62}}, sixteenBits); }},
        {"smart fix of a dark one", [] { return smartlyFixed({{0, 0, .02}, {.6, .6, .7}, 1.8}); }},
        {"smart fix by hand", [] {
            return tuned(SmartAdjustOptions().setBlackPoint(10).setWhitePoint(90).setBrightness(15).setShadow(30).setHighlight(-40).setSaturation(35), sixteenBits);
        }},
        {"darker by hand", [] { return tuned(SmartAdjustOptions().setBrightness(-30).setShadow(-60).setHighlight(50).setSaturation(-40)); }},
        {"light of 4200 K", [] {
            WhiteBalanceOptions options;
            options.setTemperature(4200);
            options.setTint(20);
            options.setSensitivity(80);
            return tuned(options);
        }},
        {"light of 12000 K", [] {
            WhiteBalanceOptions options;
            options.setTemperature(12000);
            options.setTint(-30);
            return tuned(options, sixteenBits);
        }},
        {"picked white", [] {
            WhiteBalanceOptions options;
            options.setRGBWhitePoint(200, 220, 255);
            return tuned(options, sixteenBits);
        }},
        {"picked green", [] { // too far from neutral to be the colour of a light
            WhiteBalanceOptions options;
            options.setRGBWhitePoint(120, 240, 90);
            options.setSensitivity(50);
            return tuned(options);
        }},
        {"white found", [] {
            const HDRImage photo = pictureOf({width, height}, false, [](int x, int y) {
                const auto [red, green, blue] = ReferenceScene::colour(x, y); // almost grey, in warm light
                return std::array{red * .1 + green * .9, green * .9, (green * .9 + blue * .1) * .8};
            });
            short white[3] = {};
            ImageAutoWhitePointEngine().calculateWhitePoint(photo, white, nullptr);
            WhiteBalanceOptions options;
            options.setRGBWhitePoint(ushort(white[0]), ushort(white[1]), ushort(white[2]));
            return shown(ImageWhiteBalanceEngine().apply(photo, options, nullptr));
        }},
        {"brightness, contrast", [] { return tuned(AdjustBrightContrastOptions{30, 40}); }},
        {"darker, less contrast", [] { return tuned(AdjustBrightContrastOptions{-25, -50}, sixteenBits); }},
        {"fill light, clarity", [] { return tunedLarge(AdjustFillLightClarityOptions{60, 50}); }},
        {"less clarity", [] { return tunedLarge(AdjustFillLightClarityOptions{20, -60}, sixteenBits); }},
        {"local tone mapping", [] { return tunedLarge(LocalToneMappingOptions(60, 5)); }},
        {"finer tone mapping", [] { return tunedLarge(LocalToneMappingOptions(25, 12), sixteenBits); }},
        {"high pass, overlay", [] { return tuned(HighPassOptions{3, 80, HighPassOptions::Overlay}); }},
        {"high pass, hard light", [] { return tuned(HighPassOptions{12, 90, HighPassOptions::HardLight}, sixteenBits); }},
        {"high pass, soft light", [] { return tunedLarge(HighPassOptions{40, 100, HighPassOptions::SoftLight}); }},
        {"noise removal", [] {
            NoiseRemovalOptions options;
            options.setDetail(70);
            options.setBlending(90);
            options.setSharpening(40);
            return tunedLarge(options);
        }},
        {"a little less noise", [] { return tunedLarge(NoiseRemovalOptions(), sixteenBits); }},
        {"turned right", [] { return tuned(QuarterTurn{false}, false, {60, height}); }},
        {"turned left", [] { return tuned(QuarterTurn{true}, sixteenBits, {71, height}); }},
        {"cropped aslant", [] { return tuned(CropOptions({20, 10, 60, 40}, 12)); }},
        {"straightened", [] {
            StraightenOptions options;
            options.setLine({10, 20, 80, 28});
            options.setMode(StraightenOptions::Horizontal);
            return tuned(options);
        }},
        {"upright, cropped", [] {
            StraightenOptions options;
            options.setLine({50, 10, 56, 60});
            options.setMode(StraightenOptions::Vertical);
            options.setCropImage(true);
            return tuned(options, sixteenBits);
        }},
        {"steep line upright", [] {
            StraightenOptions options;
            options.setLine({66, 4, 54, 60});
            options.setCropImage(true);
            return tuned(options);
        }},
        {"thinner", [] { return tuned(ThinifyOptions{.6, 30}); }},
        {"thinner in the middle", [] { return tuned(ThinifyOptions{1, 50}, sixteenBits, {95, height}); }},
        {"thinner at the right", [] { return tuned(ThinifyOptions{.8, 80}); }},
        {"red eye", [] { return tuned(RedEyeOptions{{pupilX, pupilY}, 14}); }},
        {"red eye at the bottom", [] { return tuned(RedEyeOptions{{pupilX + 3, pupilY - 2}, 20}, sixteenBits, {width, 31}); }},
        {"blemish", [] { return tuned(BlemishFixerOptions{{spotX, spotY}, 8, 90}, sixteenBits); }},
        {"blemish at the edge", [] { return tuned(BlemishFixerOptions{{66, 61}, 14, 100}); }},
        {"teeth", [] { return tuned(ToothbrushOptions{{toothX, toothY}, 80}); }},
        {"eye dropper", [] { return tuned(EyeDropOptions{{{toothX - 4, toothY}, 60}}, sixteenBits); }},
        {"suntan", [] { return tuned(SuntanBrushOptions{{32, 38}, 14, 100}); }},
        {"blend modes", [] { return dabs(false, [](CloneBrushOptions &options, int i) { options.blendMode = i; }); }},
        {"faint blend modes", [] {
            return dabs(sixteenBits, [](CloneBrushOptions &options, int i) {
                options.blendMode = i;
                options.opacity = 60;
            });
        }},
        {"brushes", [] {
            return dabs(false, [](CloneBrushOptions &options, int i) {
                options.shape = {i % 2, 12, 100 - 7 * (i % 8), 10 * (i % 11), 25 * i};
                options.density = 100 - 4 * i;
            });
        }},
        {"small brushes", [] {
            return dabs(sixteenBits, [](CloneBrushOptions &options, int i) { options.shape = {i % 2, 1 + i / 3, 100 - 13 * (i % 8), 50 * (i % 3), 25 * i}; });
        }},
        {"strokes", strokes},
        {"retouched, in detail", [] {
            const HDRImage withoutRed = applyStep(largePhoto(), RedEyeOptions{{4 * pupilX + 9, 4 * pupilY - 6}, 40}, nullptr).image;
            const HDRImage withoutSpot = applyStep(withoutRed, BlemishFixerOptions{{4 * spotX, 4 * spotY}, 40, 80}, nullptr).image;
            return everyFourth(applyStep(withoutSpot, ToothbrushOptions{{4 * toothX - 10, 4 * toothY}, 60}, nullptr).image);
        }},
    };
}

/// Controls at their limits, and shapes that are too thin, steep or large for the normal algorithm.
QList<ReferenceSheet::Case> limits()
{
    const auto thinTips = [](bool wide, int thickness) {
        return dabs(wide, [thickness](CloneBrushOptions &options, int i) { options.shape = {i % 2, 2 + i, thickness + i % 3, 25 * (i % 5), 17 * i}; });
    };
    return {
        {"smart fix, all up", [] {
            return tuned(SmartAdjustOptions().setBlackPoint(0).setWhitePoint(60).setBrightness(60).setShadow(100).setHighlight(100).setSaturation(100));
        }},
        {"all down", [] {
            return tuned(SmartAdjustOptions().setBlackPoint(40).setWhitePoint(100).setBrightness(-60).setShadow(-100).setHighlight(-100).setSaturation(-90), sixteenBits);
        }},
        {"smart fix of mist", [] { return smartlyFixed({{.5, .48, .5}, {.9, .86, .7}, .6}); }},
        {"of a night", [] { return smartlyFixed({{0, 0, 0}, {1, .9, .8}, 3}, sixteenBits); }},
        {"most fill light", [] { return tunedLarge(AdjustFillLightClarityOptions{100, 100}, sixteenBits); }},
        {"fill light by a window", [] {
            const HDRImage photo = pictureOf({4 * width, 4 * height}, false, [](int x, int y) {
                std::array<double, 3> colour = ReferenceScene::colour(x / 4, y / 4);
                const bool isWindow = x > 200 && y < 140;
                for (double &sample : colour)
                    sample = isWindow ? .65 + .3 * sample : .03 + .25 * sample * sample;
                return colour;
            });
            return everyFourth(applyStep(photo, AdjustFillLightClarityOptions{80, 0}, nullptr).image);
        }},
        {"least clarity", [] { return tunedLarge(AdjustFillLightClarityOptions{0, -100}); }},
        {"one block of tones", [] { return tunedLarge(LocalToneMappingOptions(100, 1)); }},
        {"least noise, sharp", [] {
            NoiseRemovalOptions options;
            options.setDetail(100);
            options.setBlending(100);
            options.setSharpening(100);
            return tunedLarge(options, sixteenBits);
        }},
        {"steep line level", [] {
            StraightenOptions options;
            options.setLine({40, 8, 58, 58});
            options.setMode(StraightenOptions::Horizontal);
            options.setCropImage(true);
            return tuned(options);
        }},
        {"thin brushes", [=] { return thinTips(false, 1); }},
        {"less thin ones", [=] { return thinTips(sixteenBits, 25); }},
        {"flash in a red eye", [] {
            const HDRImage photo = pictureOf({4 * width, 4 * height}, false, [](int x, int y) {
                return std::hypot(x - 4 * pupilX - 4, y - 4 * pupilY + 3) < 5 ? std::array{1.0, .8, .82} : ReferenceScene::colour(x / 4, y / 4);
            });
            return everyFourth(applyStep(photo, RedEyeOptions{{4 * pupilX, 4 * pupilY}, 50}, nullptr).image);
        }},
        {"large blemish", [] { return tunedLarge(BlemishFixerOptions{{4 * 50, 4 * 42}, 110, 100}); }},
        {"most natural detail", [] {
            ExternalOptimizationParams look;
            look.detailShadow = look.detailMidtone = look.detailHighlight = 100;
            look.coarseContrast = look.coarseShadow = 100;
            look.vibrance = 100;
            return looking(look, sixteenBits);
        }},
        {"least", [] {
            ExternalOptimizationParams look;
            look.detailShadow = look.detailMidtone = look.detailHighlight = -100;
            look.coarseContrast = look.coarseHighlight = -100;
            look.vibrance = -100;
            return looking(look);
        }},
        {"most creative detail", [] {
            ExternalOptimizationParams look;
            look.mode = OptimizationOptions::CreativeDetail;
            look.localToneStrength = 100;
            look.localToneBlock = 2;
            look.coarseMidtone = 100;
            return looking(look);
        }},
    };
}

QList<ReferenceSheet::Case> merges()
{
    return {
        {"bracket's middle", [] { return shown(bracket()[1]); }},
        {"merge's first look", [] {
            const QList<HDRImage> photos = bracket();
            const ComposedDataSet merge = merged(photos);
            return shown(applyLook(merge, merge.size(), firstLook(merge, photos[2], nullptr), false, nullptr));
        }},
        {"one curve", [] {
            const ComposedDataSet merge = merged(bracket(sixteenBits), {}, "Raw");
            return shown(ImageOptimizeEngine().render(merge, merge.size(), nullptr));
        }},
        {"natural detail", [] {
            ExternalOptimizationParams look;
            look.detailShadow = 20;
            look.detailMidtone = 60;
            look.detailHighlight = -30;
            look.coarseShadow = 30;
            look.coarseMidtone = -20;
            look.coarseHighlight = 25;
            look.coarseContrast = 35;
            return looking(look);
        }},
        {"creative detail", [] {
            ExternalOptimizationParams look;
            look.mode = OptimizationOptions::CreativeDetail;
            look.localToneStrength = 70;
            look.localToneBlock = 12;
            look.coarseShadow = -30;
            look.coarseMidtone = 20;
            look.coarseHighlight = -25;
            look.coarseContrast = -15;
            look.vibrance = 50;
            return looking(look, sixteenBits);
        }},
        {"light of 9000 K, pale", [] {
            ExternalOptimizationParams look;
            look.enableWhiteBalance = 1;
            look.temperature = 9000;
            look.tint = -15;
            look.vibrance = -60;
            return looking(look);
        }},
        {"black and white", [] {
            ExternalOptimizationParams look;
            look.blackAndWhite = look.enableWhiteBalance = 1;
            look.coarseMidtone = 10;
            return looking(look, sixteenBits);
        }},
        {"ghosts", [] {
            const ComposedDataSet merge = merged(bracket(false, true));
            return shown(applyLook(merge, merge.size(), {}, false, nullptr));
        }},
        {"ghosts found", [] {
            const QList<HDRImage> photos = bracket(false, true);
            QList<ImageMasks> masks;
            for (const auto &moved : ImageAutoBrushEngine().apply(photos, nullptr))
                masks << ImageMasks{{}, moved};
            const ComposedDataSet merge = merged(photos, masks);
            return shown(applyLook(merge, merge.size(), {}, false, nullptr));
        }},
        {"painted in and out", [] {
            GhostMasks masks;
            masks.reset(3, {width, height});
            masks.beginStroke(1, HDREngine::PaintBrushCommand::BrushIn, 14);
            masks.strokeTo({46, 40});
            masks.strokeTo({46, 52});
            masks.beginStroke(2, HDREngine::PaintBrushCommand::BrushOut, 24);
            masks.strokeTo({72, 45});
            masks.beginStroke(1, HDREngine::PaintBrushCommand::Erase, 8);
            masks.strokeTo({42, 45});
            masks.beginStroke(1, HDREngine::PaintBrushCommand::BrushOut, 12);
            masks.strokeTo({48, 50});
            masks.strokeTo({52, 54});
            masks.beginStroke(0, HDREngine::PaintBrushCommand::BrushIn, 50);
            masks.strokeTo({60, 20});
            masks.undo();
            const ComposedDataSet merge = merged(bracket(sixteenBits, true), masks.masks(), "Raw", {72, 48});
            return shown(applyLook(merge, merge.size(), {}, sixteenBits, nullptr));
        }},
        {"mist", [] {
            QList<HDRImage> photos;
            for (const double seconds : times) {
                photos << pictureOf({width, height}, sixteenBits, [=](int x, int y) {
                    std::array<double, 3> light = ReferenceScene::colour(x, y);
                    for (double &sample : light)
                        sample = std::pow((.4 + .1 * sample) * seconds * 15, 1 / 2.2);
                    return light;
                });
                photos.last().ownAttributes().exif.shutterSpeedEx = seconds;
            }
            const ComposedDataSet merge = merged(photos, {}, "Raw");
            return shown(applyLook(merge, merge.size(), {}, sixteenBits, nullptr));
        }},
        {"photos over each other", [] { return PreviewStackImageEngine().stack(bracket(false, true), {}, nullptr).toQImage(); }},
        {"without what moved", [] {
            const QList<HDRImage> photos = bracket(sixteenBits, true);
            const auto moved = ImageAutoBrushEngine().apply(photos, nullptr);
            return PreviewStackImageEngine().stack(photos, {moved.begin(), moved.end()}, nullptr).toQImage();
        }},
        {"photos without times", [] {
            QList<HDRImage> photos = bracket(false, true).mid(1);
            for (HDRImage &photo : photos)
                photo.ownAttributes().exif.shutterSpeedEx = 0;
            ComposeOptions options;
            options.setFStop(ImageComposeEngine().exposureStep(photos, options, nullptr));
            QList<ImageMasks> masks;
            for (const auto &moved : ImageAutoBrushEngine().apply(photos, nullptr))
                masks << ImageMasks{{}, moved};
            const ComposedDataSet merge = ImageComposeEngine().compose({photos[1], photos[0]}, {masks[1], masks[0]}, options, nullptr);
            return shown(applyLook(merge, merge.size(), {}, false, nullptr));
        }},
        {"Adobe RGB, turned", [] { return readAs(6, true); }},
        {"turned the other way", [] { return readAs(8, false); }},
        {"photo with a profile", [] {
            const QTemporaryDir folder;
            const QString path = folder.filePath(QStringLiteral("photo.jpg"));
            QImage photo = shown(scenePhoto());
            photo.setColorSpace(QColorSpace::ProPhotoRgb);
            photo.save(path, nullptr, 90);
            return shown(HDRImageReader().read(path));
        }},
        {"thumbnail, upside down", [] {
            const QTemporaryDir folder;
            const QString path = folder.filePath(QStringLiteral("photo.jpg"));
            writePhoto(largePhoto(), path, 1, 3, true);
            return HDRImageReader().readThumbnail(path, {80, 70}).thumbnail;
        }},
        {"raw, a stop darker", [] {
            const QTemporaryDir folder;
            writeRaw(folder.filePath(QStringLiteral("photo.dng")));
            return shown(HDRImageReader::readExposures(folder.filePath(QStringLiteral("photo.dng")), {0, -1})[1]);
        }},
        {"raw photo's thumbnail", [] {
            const QTemporaryDir folder;
            writeRaw(folder.filePath(QStringLiteral("photo.dng")));
            return HDRImageReader().readThumbnail(folder.filePath(QStringLiteral("photo.dng")), {40, 40}).thumbnail;
        }},
        {"aligned by edges", [] {
            BatchOptions options;
            options.align = ImageAlignEngine::EdgeBased;
            options.type = BatchOptions::Tiff16;
            return batch(options);
        }},
        {"aligned by features", [] {
            BatchOptions options;
            options.align = ImageAlignEngine::FeatureBased;
            options.autoCrop = true;
            options.look = ExternalOptimizationParams();
            options.quality = 60;
            return batch(options);
        }},
        {"photos with gaps", [] { // alignment leaves these areas black
            QList<HDRImage> photos = bracket();
            photos[1].ownAttributes().hasGaps = photos[2].ownAttributes().hasGaps = true;
            for (int y = 0; y < height; ++y) {
                std::fill_n(photos[2].scanLine(y), 3 * 14, uchar(0));
                if (y < 9)
                    std::fill_n(photos[1].scanLine(y), 3 * width, uchar(0));
            }
            const auto missing = ImageAutoBrushEngine().apply(photos, nullptr);
            return PreviewStackImageEngine().stack(photos, {missing.begin(), missing.end()}, nullptr).toQImage();
        }},
    };
}

}

class ReferencePicturesTest : public QObject
{
    Q_OBJECT
private slots:
    void toolsWorkAsBefore_data() { m_tools.addRows(); }
    void toolsWorkAsBefore() { m_tools.compare(); }

    void limitsAreKeptAsBefore_data() { m_limits.addRows(); }
    void limitsAreKeptAsBefore() { m_limits.compare(); }

    void mergesLookAsBefore_data() { m_merges.addRows(); }
    void mergesLookAsBefore() { m_merges.compare(); }

private:
    ReferenceSheet m_tools{"hdr/ReferenceTools.png", {104, 76}, ReferencePictures::tools()};
    ReferenceSheet m_limits{"hdr/ReferenceLimits.png", {104, 76}, ReferencePictures::limits()};
    ReferenceSheet m_merges{"hdr/ReferenceMerges.png", {104, 72}, ReferencePictures::merges()};
};

GLINTMARK_TEST(ReferencePicturesTest)
#include "ReferencePicturesTest.moc"
