/*
 * Develops simulated photos with many settings and compares the results with stored reference
 * sheets. A Look describes a photo, its settings, its local layers and the way it is viewed.
 * settingsOf turns it into settings, photoOf into a version with raw samples or an encoded file,
 * and developed() runs the pipeline and returns an 8-bit picture. The lists tones, colors, shapes
 * and layers hold the looks, one list per sheet. Two more tests read real files from a catalog:
 * one checks the marking of clipped black, the other replays the looks as live edits and expects
 * the same pictures as a fresh development.
 */
#include "Asset/PhotoCatalog.h"
#include "Pipe/Pictures.h"
#include "Regions/CBrushRegion.h"
#include "Regions/CircularSettingsRegion.h"
#include "color/profiles/MatrixProfile.h"
#include "options/keys/WhiteType.h"
#include "settings/edits/PhotoEdits.h"
#include "support/ReferencePhoto.h"
#include "support/ReferenceSheet.h"

#include "Pipe/Pipe.h"
#include "Pipe/color/CMWorkingToMonitor.h"
#include "Pipe/color/SelectiveColorData.h"
#include "Pipe/output/PostImageFilter.h"
#include "Pipe/sources/TiffRenderer.h"
#include "color/Vuzuduza.h"
#include "color/profiles/ICCManager.h"
#include "core/settings/Preferences.h"
#include "lens/LensDB.h"

#include <QBuffer>

#include <set>

namespace {

// The order matters: SceneReader takes each kind before Jpeg for a raw photo. A new raw kind has
// to be inserted above Jpeg.
enum PhotoKind {
    Raw,
    Noisy,     ///< a raw photo taken in low light
    XTrans,
    AllColors, ///< a raw photo whose photosites have all colours
    LowPixels, ///< a raw photo whose pixels aren't square
    Jpeg,
    WideJpeg,  ///< with its own profile
    Tiff
};

/// A value that the user sets.
struct Choice
{
    // type_identity keeps the value out of the type deduction. T comes from the option alone, so
    // that a plain 60 or -1 is converted to the type which the option has.
    template<class T> Choice(const Option<T> &option, const std::type_identity_t<T> &value)
        : make([option, value](OptionList &options) { options.set(option, value); })
    {
    }
    /// Sets single cells of an array option: column, row and value.
    template<class Array> Choice(const Option<Array> &option, const std::initializer_list<std::array<double, 3>> &cells)
        : make([option, cells = std::vector(cells)](OptionList &options) {
            // Starts from the present array, so cells that aren't listed keep their values. The
            // numbers are written as double and converted to the type of the cells, as there are
            // arrays of whole numbers and of floats.
            Array value = options.get(option);
            for (const auto &[column, row, number] : cells)
                value.set(int(column), int(row), decltype(value.get(0, 0))(number));
            options.set(option, value);
        })
    {
    }
    // Hides the type of the option, so that choices for different types fit into one list. It runs
    // later, on the options that are passed in.
    std::function<void(OptionList &)> make;
};
using Choices = std::vector<Choice>;
using Region = std::shared_ptr<SettingsRegion>;
using Regions = std::vector<Region>;

struct LocalLayer
{
    Regions regions{};
    Choices choices{};
    // A negative ID means that the layer gets the next free number. Healing layers need
    // SettingsLayer::healID instead.
    int id = -1;
    bool isOn = true;
};

struct Look
{
    const char *name;
    PhotoKind photo;
    Choices choices{};
    std::vector<LocalLayer> layers{};
    int scale = 1; ///< size of the photo relative to the scene
    int mip = 0;
    enum View { Screen, CropTool, ClippedMarked, File } view = Screen;
    PostImageExtraPipeSettings file{};
};

// Enlarges the photo by the same factor by which the mip level shrinks it: mip 1 takes a photo of
// double size, mip 4 one of 16 times the size. The result is then as large as the other pictures
// of the sheet.
Look reduced(Look look, int mip = 1)
{
    look.mip = mip;
    look.scale = 1 << mip;
    return look;
}
/// Returns a larger photo, for crops.
Look large(Look look)
{
    look.scale = 4;
    return look;
}
/// Crops to portrait format.
Look upright(Look look)
{
    using namespace Options;
    const Choices crop{{cropon, true}, {cropstyle, 1}, {cropwidth, 42}, {cropheight, 64}, {cropleft, 0.05}, {croptop, 0}};
    look.choices.insert(look.choices.end(), crop.begin(), crop.end());
    // The crop comes after the look's own choices. Choices are applied in order, so the crop wins
    // if both set the same option.
    return look;
}
Look viewed(Look look, Look::View view)
{
    look.view = view;
    return look;
}
// `choose` is a plain function pointer, so the lambdas passed here can't capture anything. It runs
// last and can thus replace the profiles set before it, as the look with the Adobe output profile
// does.
Look written(Look look, void (*choose)(PostImageExtraPipeSettings &))
{
    look.view = Look::File;
    look.file.inputProfile = ICCManager::linearProfile;
    look.file.outputProfile = "srgb.icm";
    choose(look.file);
    return look;
}

// Describes the simulated camera, while photoOf supplies the samples. Raw kinds have a frame that
// is 10 columns and 6 rows larger than the picture. The picture starts at column 7 and row 4,
// which leaves 3 columns on the right and 2 rows at the bottom. For the other kinds, frame and
// picture are the same.
class SceneReader : public MosaicReader
{
public:
    SceneReader(PhotoKind kind, QSize size)
        : MosaicReader(kind < Jpeg ? size + QSize(10, 6) : size, kind < Jpeg ? QRect(QPoint(7, 4), size) : QRect(QPoint(), size), 1, 0), m_isRaw(kind < Jpeg)
    {
        iso = 1600;
        highlightKnee = 2500;
        highlightStep = 150;
        highlightWhite = 13000;
        highlightBase = 20;
        asShotRed = 2.2f;
        asShotGreen = 1.1f;
        asShotBlue = 1.65f;
        if (m_isRaw) {
            m_profileName = "camera.icm";
            // m_isRaw is already set when the body runs, and a virtual call in a constructor
            // reaches this class's toXyz. The embedded profile therefore has the same matrix that
            // the reader reports.
            m_profileData = linearMatrixProfile("Camera", toXyz());
        }
        if (kind == XTrans) {
            isXTrans = true;
            xTransPattern = {{{1, 2, 1, 1, 0, 1}, {0, 1, 0, 2, 1, 2}, {1, 2, 1, 1, 0, 1}, {1, 0, 1, 1, 2, 1}, {2, 1, 2, 0, 1, 0}, {1, 0, 1, 1, 2, 1}}};
        } else if (kind == AllColors) {
            dataFormat = RawRgb;
        } else if (kind == LowPixels) {
            pixelScaleY = 0.8;
        } else if (kind == WideJpeg) {
            QFile profile(ICCManager::instance()->pathOf("Adobe.icm"));
            m_profileName = "wide";
            // If the profile can't be read, the data stays empty.
            m_profileData = profile.open(QIODevice::ReadOnly) ? profile.readAll() : QByteArray();
        }
    }
    bool isRAW() const override { return m_isRaw; }
    Matrix3 toXyz() const override
    {
        // The rows add up to 0.9642, 1 and 0.8249, the D50 white of ICC profiles. Equal amounts of
        // red, green and blue are therefore neutral.
        return m_isRaw ? Matrix3{{{0.46, 0.36, 0.1442}, {0.24, 0.7, 0.06}, {0.02, 0.08, 0.7249}}} : CameraReader::toXyz();
    }
    int toneCurve() const override { return m_isRaw ? 10 : 0; }
    double exposureBias() const override { return m_isRaw ? -0.3 : 0; }
    BString defaultProfile() const override { return "srgb.icm"; }
    void getOWB(float &red, float &green, float &blue) const override
    {
        red = m_isRaw ? 1.8f : 1;
        green = 1;
        blue = m_isRaw ? 1.7f : 1;
    }

private:
    const bool m_isRaw;
};

/// Simulates a camera's sensor: clipped in the brightest parts, slightly noisy, and with a few hot photosites.
int sample(const QImage &shot, QPoint at, int color, double noise)
{
    const quint16 *const linear = Vuzuduza::sRgbLut().inverseLut.get();
    // The brightness at which each channel clips. Light reaches at most 1.3 after the factor
    // below, so red doesn't clip and blue only touches its limit, while green clips from about 77
    // % on. Bright areas thus have one lost channel and two usable ones.
    constexpr double gains[] = {1.6, 1, 1.3};
    const QRgb pixel = shot.pixel(at);
    // 257 spreads a byte over 16 bits: 255 * 257 = 65535. The table then turns the encoded value
    // into linear light.
    const double light = linear[257 * std::array{qRed(pixel), qGreen(pixel), qBlue(pixel)}[size_t(color)]] / 65535.0;
    // Depends on the position alone, so each run gives the same noise and the pictures can be
    // compared with stored ones. The shift keeps the upper 10 bits of the product, and the result
    // lies between -512 and 511.
    const int random = int(unsigned(at.x() * 7919 + at.y() * 104729 + at.x() * at.y() * 613) * 2654435761U >> 22) - 512;
    // With a noise of 0.12, a sample varies by up to 12 %. The random number is 7 at about one
    // place in 1024, and this place becomes a hot photosite.
    return int(std::min(1.3 * light, gains[color]) * CameraReader::sampleWhite * (1 + noise * random / 512)) + (random == 7 ? 6000 : 0);
}

// The choices are collected in a separate list, adapted to the facts of the photo and only then
// merged into the main layer. Local layers follow in the order of the look. The facts are taken
// before the merge, so they describe the main layer without the edit.
Settings settingsOf(const Look &look, const CameraReader &reader)
{
    Settings settings(true);
    settings.mergeWithDefaults();
    OptionList edit(true);
    for (const Choice &choice : look.choices)
        choice.make(edit);
    PhotoEdits::adapt(edit, PhotoFacts(*settings.mainLayer()->options, reader));
    settings.mainLayer()->options->update(&edit, false);
    for (const LocalLayer &wanted : look.layers) {
        // The count of layers so far is the position of the new layer, and also its ID unless the
        // look demands a certain one.
        const int next = int(settings.layersByID.size());
        SettingsLayer layer(OptionList(true), wanted.id < 0 ? next : wanted.id, next);
        for (const Choice &choice : wanted.choices)
            choice.make(*layer.options);
        for (const std::shared_ptr<SettingsRegion> &region : wanted.regions) {
            // Regions are given in the coordinates of the unscaled scene. This changes the shared
            // region itself, so a look with a scale above 1 may pass through here only once.
            region->applyTransform(QTransform::fromScale(look.scale, look.scale));
            // The ID has to be fetched before the region is added, as it is the layer's next free
            // one.
            region->id = layer.nextRegionID();
            layer.addRegion(region);
        }
        layer.setEnabled(wanted.isOn);
        settings.addLayer(layer);
    }
    // Stores and reads the settings like a sidecar
    QString text;
    Settings stored(false);
    // If the settings can't be written or read back, the original ones are used.
    return settings.writeToString(text) && stored.readFromString(text) ? stored : settings;
}

QList<Look> tones()
{
    using namespace Options;
    // The values are the rows of the curve arrays, so their order must stay as it is.
    enum Channel { All, Red, Green, Blue };
    // Point 0 isn't listed and keeps its default. Each channel has a different level changed, so a
    // mix-up of channels or of levels changes the picture.
    const Choices curves{{curveson, true}, {curves_m_cn, {{0, All, 3}}}, {curves_m_cx, {{1, All, 20000}, {2, All, 65535}}},
                         {curves_m_cy, {{1, All, 30000}, {2, All, 65535}}}, {curves_m_ilo, {{0, Red, 9000}}}, {curves_m_ihi, {{0, Green, 52000}}},
                         {curves_m_olo, {{0, Blue, 12000}}}, {curves_m_ohi, {{0, Green, 60000}}}, {curves_m_imid, {{0, Red, 0.7}}}};
    // The look with the switched-off tools sets strong values but none of the switches. A step
    // that ignores its switch spoils that picture. The reduced looks use the same photos at
    // smaller levels, where the pipeline gets by with fewer pixels.
    return {
        {"raw", Raw},
        {"JPEG", Jpeg},
        {"TIFF", Tiff},
        reduced({"raw, half size", Raw}),
        reduced({"JPEG, half size", Jpeg}),
        reduced({"TIFF, half size", Tiff}),
        reduced({"JPEG, 1/16", Jpeg}, 4),
        {"X-Trans", XTrans},
        reduced({"X-Trans, half", XTrans}),
        {"all colours", AllColors},
        reduced({"all colours, half", AllColors}),
        {"low pixels", LowPixels},
        {"JPEG with profile", WideJpeg},
        viewed({"clipped marked", Jpeg, {{exposureval, 0.5}}}, Look::ClippedMarked),
        {"exposure +0.8", Raw, {{exposureval, 0.8}}},
        {"darker JPEG, levels", Jpeg, {{exposureval, -1}, {autolevel, true}, {shadowval, 5}, {highlightval, 5}}},
        {"contrast", Raw, {{cont, 60}, {blackPoint, 40}}},
        {"flat JPEG", Jpeg, {{cont, -70}, {blackPoint, -50}, {exposureval, 0.5}}},
        {"highlights back", Raw, {{exposureval, 0.7}, {highlightrecval, 25}}},
        {"fill light", Raw, {{fillamount, 1.8}, {fillrange, 0.4}}},
        {"darker shadows", Jpeg, {{fillamount, -1.2}}},
        reduced({"auto levels", Raw, {{exposureval, -1}, {autolevel, true}, {shadowval, 4}, {highlightval, 3}}}),
        {"automatic", Jpeg, {{exposureval, -1}, {fillamount, -2.5}, {fillrange, 1}, {pcenabled, true}}},
        upright({"automatic, tint", Jpeg, {{exposureval, -1}, {pcenabled, true}, {pctintmeta, 0}, {kelvin, 6500}}}),
        {"curves", Jpeg, curves},
        upright({"vignette, dark", Jpeg, {{vignetteon, true}, {vignetteamt, -0.8}, {vignetterad, 70}}}),
        {"tools switched off", Raw, {{cropwidth, 1}, {cropheight, 1}, {warpb, 0.1}, {warpcarc, 1}, {vignetteamt, -0.8}, {newsharpen, 300}, {lc_strength, 100},
                                     {PCNStrength, 100}, {curves_m_olo, {{0, All, 20000}}}, {inputProfile, ICCManager::instance()->pathOf("Adobe.icm")}}},
        {"vignette, light", Raw, {{vignetteon, true}, {vignetteamt, 0.6}}},
    };
}

QList<Look> colors()
{
    using namespace Options;
    CSelectiveColorData ranges;
    // Fields that aren't named keep their defaults. Slots 0 and 4 are described by degrees, and
    // slot 6 gets its range from a picked colour, with the lightness set afterwards.
    ranges.entries[0] = {.degrees = 0, .hue = 25, .saturation = 30, .lightness = -40};
    ranges.entries[4] = {.degrees = 240, .hue = -60, .saturation = -50, .lightness = 20, .window = 15, .softEdge = 50};
    ranges.setColor(6, QColor(255, 160, 30));
    ranges.entries[6].lightness = 60;
    CSelectiveColorData shown;
    // This range displays its mask, so it has data of its own and doesn't cover the effect of the
    // ranges above.
    shown.entries[2] = {.degrees = 120, .hue = 5, .saturationFalloff = 0.3, .lightnessFalloff = 0.4, .showsMask = true};
    return {
        {"shade, saturated", Raw, {{whitetype, 4}, {kelvin, 7600}, {tint, 5}, {sat, 40}}},
        {"after an old click", Raw, {{whitetype, 4}, {lwhitetype, ClickedWhite}, {whitered, 50000}, {whitegreen, 40000}, {whiteblue, 30000}}},
        {"3200 K", Raw, {{kelvin, 3200}, {tint, 15}}},
        {"warmer JPEG", Jpeg, {{kelvin, 7000}}},
        {"clicked white", Raw, {{whitetype, ClickedWhite}, {kelvin, 6200}, {tint, -20}, {vignetteon, true}, {vignetteamt, 0.4}}},
        {"colour balance", Raw, {{red, 25}, {green, -10}, {blue, 40}}},
        {"hue, vibrance", Jpeg, {{hue, 40}, {vibe, 60}, {sat, -15}}},
        {"keep lightness", Jpeg, {{useHSL, true}, {hue, -30}, {sat, 35}, {vibe, -50}}},
        {"black and white", Raw, {{useHSL, true}, {sat, -100}, {red, 40}, {green, 10}}},
        {"colour ranges", Jpeg, {{selective_color, ranges.data()}}},
        {"range shown", Jpeg, {{selective_color, shown.data()}}},
        {"negative", Jpeg, {{bInvertOn, true}}},
        {"linear", Raw, {{colormode, 0}}},
        {"own profile", Raw, {{enableInputProfile, true}, {inputProfile, ICCManager::instance()->pathOf("Adobe.icm")}}},
        {"linear JPEG", Jpeg, {{colormode, 0}}},
        {"sharp, more red", Raw, {{sharpenon, true}, {newsharpen, 250}, {sharpensense, 10}, {red, 30}}},
        reduced({"half, less green", Jpeg, {{sharpenon, true}, {newsharpen, 150}, {green, -30}}}),
        upright({"contrast, more blue", Jpeg, {{lc_enabled, true}, {lc_radius, 100}, {lc_strength, 80}, {blue, 40}}}),
        upright({"less noise, vibrant", Noisy, {{PCNOn, true}, {PCNStrength, 90}, {PCNDetail, 80}, {vibe, 60}}}),
        {"hot pixels", Raw, {{rn_enabled, false}}},
        {"smoothed, hue", Noisy, {{rn_smooth_enabled, true}, {rn_threshold, 60}, {rn_limit, 20}, {hue, -20}}},
    };
}

/// Returns a circle, or another shape with a soft edge.
template<class Kind = CircularSettingsRegion> Region circle(QPoint centre, int inner, int outer, const std::function<void(Kind &)> &change = {})
{
    // `change` runs at the end, here and in shape(), so it can override what was set before. An
    // empty function means that nothing else is to be changed.
    const auto region = std::make_shared<Kind>();
    region->center = centre;
    region->setRadii(inner, outer);
    if (change)
        change(*region);
    return region;
}
template<class Kind> Region shape(const QList<QPoint> &points, int feather, const std::function<void(Kind &)> &change = {})
{
    const auto region = std::make_shared<Kind>();
    for (const QPoint point : points)
        region->addPoint(point, -1);
    region->setFeatherRadius(feather);
    if (change)
        change(*region);
    return region;
}
Region painted()
{
    const auto region = std::make_shared<CBrushRegion>();
    region->setFeatherRadius(6);
    region->setPos({5, 3});
    // Mode, size and intensity of the brush are static, so they are shared by all brush regions.
    // Each stroke sets all three first and thus doesn't depend on what was painted before.
    const auto paint = [&](CBrushRegion::PaintMode mode, int size, double intensity, const QList<QPoint> &points) {
        CBrushRegion::setPaintMode(mode);
        CBrushRegion::setBrushSize(size);
        CBrushRegion::setIntensity(intensity);
        region->addStroke(points);
    };
    paint(CBrushRegion::Normal, 16, 1, {{10, 10}, {25, 14}, {40, 12}, {37, 26}, {42, 40}, {60, 42}, {80, 45}});
    paint(CBrushRegion::Normal, 24, 0.4, {{70, 15}});
    // Erases part of the first stroke, so the order of the strokes matters.
    paint(CBrushRegion::Eraser, 6, 1, {{20, 0}, {60, 60}});
    return region;
}

QList<Look> layers()
{
    using namespace Options;
    // These small functions are generic because circles, polygons and curves are separate types
    // with the same setters.
    const auto heals = [](auto &region) { region.setCompositionMode(ICloneRegion::Heal); };
    const auto clonesFrom = [](QPoint offset) { return [offset](auto &region) { region.setOffset(offset); }; };
    const auto subtracts = [](auto &region) { region.setBlendMode(SettingsRegion::Subtractive); };
    const Choices darker{{exposureval, -1.5}}, geometry{{rotateangle, 6}, {bMirrorOn, true}, {cropon, true}, {warpon, true}, {warpb, 0.08}};
    const Region soft = circle({60, 25}, 8, 30), triangle = shape<CPolygonRegion>({{5, 60}, {90, 55}, {30, 5}}, 5);
    // The shape type isn't named here, so it has to be deduced from the argument. A bare lambda
    // doesn't allow that, but a std::function with the right parameter does.
    const Region hole = circle({35, 40}, 5, 12, std::function<void(CircularSettingsRegion &)>(subtracts));
    const Region curve = shape<CBezierRegion>({{20, 10}, {80, 20}, {70, 50}, {30, 45}}, 3);
    const Region dust = circle<CircularCloneRegion>({76, 22}, 4, 7, heals);
    const Region beside = circle<CircularCloneRegion>({68, 26}, 3, 9, heals);
    const Region otherEye = circle<CircularCloneRegion>({62, 16}, 9, 12, clonesFrom({-38, 8}));
    const Region spot = shape<PolygonCloneRegion>({{11, 35}, {18, 35}, {17, 42}, {11, 41}}, 2, heals);
    const Region house = shape<BezierCloneRegion>({{5, 8}, {30, 8}, {30, 20}, {5, 20}}, 2, clonesFrom({50, 30}));
    const Region wide = circle<CircularCloneRegion>({44, 24}, 12, 18, heals);
    // The edges cross each other in this order of points, so the picture also shows how the
    // filling treats the inner part of a star.
    const Region star = shape<CPolygonRegion>({{10, 62}, {48, 2}, {86, 62}, {3, 24}, {93, 24}}, 2);
    const auto isOff = [](auto &region) { region.setEnabled(false); };
    // Regions that are switched off must leave no trace. They lie in the same layers as active
    // ones, so a layer can't be skipped as a whole.
    const Region off = circle({20, 20}, 20, 30, std::function<void(CircularSettingsRegion &)>(isOff)), offClone = circle<CircularCloneRegion>({60, 45}, 9, 12, isOff);
    const Region offHeal = circle<CircularCloneRegion>({84, 30}, 6, 9, [&](auto &region) {
        heals(region);
        isOff(region);
    });
    // Three of the four sides lie outside the scene, which checks regions with negative
    // coordinates and regions larger than the picture.
    const Region left = shape<CPolygonRegion>({{-20, -20}, {40, -20}, {40, 90}, {-20, 90}}, 2);
    constexpr int heal = SettingsLayer::healID;
    // The crop starts away from the corner of a photo that is four times as large. Regions, brush
    // strokes and healing must therefore be moved by the same offset as the picture.
    const Choices part{{cropon, true}, {cropstyle, 1}, {cropwidth, 96}, {cropheight, 64}, {cropleft, 0.3}, {croptop, 0.2}, {PCNOn, true}};
    return {
        {"circle", Raw, {}, {{{soft, off}, darker}}},
        reduced({"polygon, half", Jpeg, {}, {{{triangle}, {{sat, -100}, {useHSL, true}, {layerOpacity, 0.6}}}}}),
        {"around a curve", Raw, {}, {{{curve}, {{exposureval, -1.5}, {invertRegions, true}}}}},
        {"painted", Jpeg, {}, {{{painted()}, {{hue, 120}}}}},
        {"with a hole", Jpeg, {{exposureval, 0.3}}, {{{triangle, hole}, darker}, {{soft}, {{bInvertOn, true}}}}},
        {"no regions", Raw, {{fillrange, 0.4}}, {{{}, {{layerOpacity, 0.5}, {fillamount, 2}, {red, 50}}}, {{soft}, darker, -1, false}}},
        {"turned with it", Jpeg, geometry, {{{triangle, hole}, {{exposureval, -1.5}, {layerOpacity, 0.5}}}, {{painted()}, {{hue, 120}}}}},
        {"sharp, less noise", Noisy, {}, {{{soft}, {{sharpenon, true}, {newsharpen, 300}, {PCNOn, true}}}}},
        {"light and tones", Raw, {{kelvin, 4000}}, {{{star}, {{whitetype, CustomKelvin}, {whiteauto, true}, {kelvin, 9000}, {cont, 80}, {blackPoint, 50}}}}},
        {"healed, cloned", Jpeg, {}, {{{dust, beside, otherEye, spot, house, offClone, offHeal}, {}, heal}}},
        reduced({"the same, half", Raw, {}, {{{dust, otherEye, spot, house}, {}, heal}}}),
        {"the same, turned", Raw, geometry, {{{dust, otherEye, spot, house}, {{layerOpacity, 0.8}}, heal}}},
        large({"part of a large one", Noisy, part, {{{triangle, hole}, darker}, {{painted()}, {{hue, 120}}}, {{left}, {{bInvertOn, true}}}}}),
        large({"large spot healed", Jpeg, part, {{{wide, house}, {}, heal}}}),
        {"automatic, darker part", Jpeg, {{exposureval, -1}, {pcenabled, true}}, {{{soft}, darker}}},
    };
}

QList<Look> shapes()
{
    using namespace Options;
    // Geometry is tested with other tools on top, since red eyes, vignettes and crops depend on
    // where a pixel was before it was turned or bent. The written looks take the path for files,
    // with their own scale, crop, sharpening and profile.
    return {
        {"mirrored", Raw, {{bMirrorOn, true}}},
        {"turned", Raw, {{rotateangle, 7}}},
        {"turned, cropped", Jpeg, {{rotateangle, -12}, {cropon, true}}},
        {"crop 1 : 1", Jpeg, {{cropon, true}, {cropwidth, 1}, {cropheight, 1}, {croppercent, 0.5}, {cropleft, 0.1}, {croptop, 0.3}}},
        {"crop 50 x 40", Raw, {{cropon, true}, {cropstyle, 1}, {cropwidth, 50}, {cropheight, 40}}},
        {"too high a crop", Jpeg, {{cropon, true}, {cropstyle, 1}, {cropwidth, 70}, {cropheight, 90}}},
        {"too wide a crop", Jpeg, {{cropon, true}, {cropstyle, 1}, {cropwidth, 150}, {cropheight, 60}}},
        {"barrel", Jpeg, {{warpon, true}, {warpb, -0.1}}},
        {"pincushion, edges", Jpeg, {{warpon, true}, {warpa, 0.03}, {warpb, 0.05}, {warpc, -0.02}, {warpresize, false}}},
        {"wavy, filled", Jpeg, {{warpon, true}, {warpa, 0.02}, {warpb, -0.1}, {warpc, 0.15}}},
        {"bent, filled", Raw, {{warpon, true}, {warpb, -0.05}, {warpc, 0.14}}},
        {"known lens", Jpeg, {{warpon, true}, {profilemake, "Canon"}, {profilemodel, "Canon PowerShot G1 X Mark II"}, {profilelens, "Standard"}, {warpfocal, 14}}},
        {"fringes", Raw, {{warpcaon, true}, {warpcarc, 1}, {warpcaby, -0.8}}},
        {"all at once", Raw, {{rotateangle, 4}, {warpon, true}, {warpb, -0.02}, {warpc, 0.14}, {bMirrorOn, true}, {cropon, true}, {vignetteon, true}, {vignetteamt, -0.6}}},
        viewed({"crop tool", Jpeg, {{rotateangle, 7}, {cropon, true}, {vignetteon, true}, {vignetteamt, -0.8}}}, Look::CropTool),
        viewed({"crop tool, raw", Raw, {{rotateangle, 7}}}, Look::CropTool),
        {"red eye", Jpeg, {{redeyeTrack, "0.08,0.25,0.375;0.05,0.18,0.45;0.02,0.15,0.6"}}},
        {"red eye, turned", Raw, {{redeyeTrack, "0.08,0.25,0.375;"}, {rotateangle, 10}, {cropon, true}, {bMirrorOn, true}, {warpon, true}, {warpb, -0.15}}},
        reduced({"red eye, half", Raw, {{redeyeTrack, "0.08,0.25,0.375;"}}}),
        written(upright({"file, smaller", Raw}), [](auto &wishes) { wishes.scale = 0.6; }),
        written({"enlarged, cropped", Jpeg}, [](auto &wishes) {
            wishes.scale = 1.7;
            wishes.crop = {8, 10, 60, 40};
        }),
        written(reduced({"sharpened", Jpeg}), [](auto &wishes) {
            wishes.sharpens = true;
            wishes.sharpenRadius = 1.5;
            wishes.sharpenAmount = 150;
            wishes.sharpenThreshold = 4;
            wishes.outputProfile = "Adobe.icm";
        }),
        written({"red eye in a file", Jpeg, {{redeyeTrack, "0.08,0.25,0.375;"}, {warpon, true}, {warpb, -0.15}}}, [](auto &) {}),
    };
}

}

/// Develops photos with typical settings, from the file to the screen.
class DevelopedPicturesTest : public QObject
{
    Q_OBJECT

private slots:
    void initTestCase()
    {
        TileSize::s_width = 64; // so that each picture has several tiles
        TileSize::s_height = 48;
        m_photos = std::make_unique<PhotoCatalog>();
        m_lenses.LoadLensProfiles(globals->systemHome + "/Profiles/LensProfiles/");
        // The pipeline uses a global pointer to the member, so cleanupTestCase sets it back to
        // null before this object goes away.
        lensDB = &m_lenses;
    }
    void cleanupTestCase()
    {
        lensDB = nullptr;
        m_photos.reset();
    }
    void tone_data() { m_tones.addRows(); }
    void tone() { m_tones.compare(); }
    void color_data() { m_colors.addRows(); }
    void color() { m_colors.compare(); }
    void shape_data() { m_shapes.addRows(); }
    void shape() { m_shapes.compare(); }
    void layer_data() { m_layers.addRows(); }
    void layer() { m_layers.compare(); }
    void blackIsMarkedOnEachScreen();
    void editsShowAtOnce();

private:
    AssetPtr<TestVersion> photoOf(const Look &look) const;
    QImage developed(const Look &look) const;
    static QImage pictureOf(TileStack &stack);
    QList<ReferenceSheet::Case> pictures(QList<Look> (*looks)()) const
    {
        QList<ReferenceSheet::Case> all;
        // Only the names are needed now. Each picture calls the list again when it is developed,
        // because the regions are shared and settingsOf scales them in place; a list that is used
        // twice would have regions scaled twice. The index is captured before the entry is
        // appended, so it matches the look.
        for (const Look &look : looks())
            all.append({look.name, [this, looks, i = all.size()] { return developed(looks()[i]); }});
        return all;
    }

    std::unique_ptr<PhotoCatalog> m_photos;
    LensDB m_lenses;
    // The sheets are filled while this object is being constructed. Nothing is developed at that
    // point; that happens in compare(), when initTestCase has prepared the catalog and the lenses.
    ReferenceSheet m_tones{"Pipe/Tones.png", {96, 64}, pictures(tones)};
    ReferenceSheet m_colors{"Pipe/Colors.png", {96, 64}, pictures(colors)};
    ReferenceSheet m_shapes{"Pipe/Shapes.png", {104, 76}, pictures(shapes)};
    ReferenceSheet m_layers{"Pipe/Layers.png", {96, 64}, pictures(layers)};
};

AssetPtr<TestVersion> DevelopedPicturesTest::photoOf(const Look &look) const
{
    const QImage shot = referencePhoto(QSize(ReferenceScene::width, ReferenceScene::height) * look.scale);
    const auto reader = std::make_shared<SceneReader>(look.photo, shot.size());
    const auto settings = std::make_shared<const ProcessingSettings>(settingsOf(look, *reader));
    if (reader->isRAW()) {
        // Photosites in the margin are far brighter than the picture, so a margin that slips into
        // the result is easy to see.
        constexpr int masked = 60000;
        // The function refers to local variables of this method, so it may only be called before
        // the method returns.
        return rawVersion(reader, settings, [&](int x, int y) {
            // Converts from the frame to the picture by subtracting the margin. For photos with
            // all colours, x runs on through one block per colour, and the remainder is the
            // column.
            const QPoint at = QPoint(x % reader->rawWidth, y) - reader->imageRect.topLeft();
            if (!shot.valid(at))
                return masked;
            // With all colours, the block is the colour: for a raw width of 106, x = 250 is column
            // 38 of colour 2. Otherwise the mosaic pattern decides, and its value 3, the second
            // green, is mapped to green.
            const int color = look.photo == AllColors ? x / reader->rawWidth : std::array{0, 1, 2, 1}[size_t(reader->getRawRGB(at.y(), at.x()))];
            return sample(shot, at, color, look.photo == Noisy ? 0.12 : 0.025);
        });
    }
    AssetPtr<TestVersion> version(new TestVersion(settings, look.photo == Tiff ? "GenericTiff" : "GenericJpeg"));
    version->reader = reader;
    version->size = shot.size();
    if (look.photo != Tiff) {
        QBuffer file;
        shot.save(&file, "JPEG", 90);
        version->bytes = new BytesAsset(file.data());
    } else {
        // TIFF looks share one file name, so a version has to be developed before the next one is
        // created.
        version->path = m_photos->user().file("photo.tif");
        shot.convertToFormat(QImage::Format_RGB888).save(version->path, "TIFF");
    }
    return version;
}

// Builds a stack for each size and registers it with the version, then reads the one that the look
// asks for. A new version per call means that nothing computed for another look can be reused.
QImage DevelopedPicturesTest::developed(const Look &look) const
{
    const AssetPtr<TestVersion> version = photoOf(look);
    // The set drops duplicates, so a look at mip 0 or 4 doesn't register the same level twice.
    for (const int mip : std::set{0, look.mip, 4}) { // some tools analyse the picture at other sizes
        const AssetPtr<TileStack> stack(new TileStack(version, mip, look.view != Look::CropTool));
        // JPEG photos get a renderer at each level, TIFF photos only at full size. Raw photos need
        // no such child here.
        if (look.photo == Jpeg || look.photo == WideJpeg)
            stack->addChildAsset("JpegRenderer", BaseAssetPtr(new JpegRenderer(stack)));
        else if (look.photo == Tiff && mip == 0)
            stack->addChildAsset("TiffRenderer", BaseAssetPtr(new TiffRenderer(stack)));
        version->setTileStack(mip, stack.get());
    }
    AssetPtr<TileStack> stack = version->tileStack(look.mip);
    // Pictures for a file come from a stack with its own pipeline and wishes. The stacks for the
    // screen stay registered with the version, for the tools that look at other sizes.
    if (look.view == Look::File)
        stack = new TileStack(*PostPipe::instance(), new PostImageExtraPipeSettings(look.file), version, look.mip, true);
    // The flag is static, so it is set just while the picture is computed and then cleared for the
    // looks that follow.
    WorkingToMonitor::s_marksClipped = look.view == Look::ClippedMarked;
    const QImage picture = pictureOf(*stack);
    WorkingToMonitor::s_marksClipped = false;
    return picture;
}

QImage DevelopedPicturesTest::pictureOf(TileStack &stack)
{
    const Picture picture(stack);
    // An error is printed, and the comparison still takes place.
    if (picture.error)
        qWarning("Error %d", picture.error);
    QImage image(picture.size, QImage::Format_RGB888);
    for (int y = 0; y < image.height(); ++y) {
        for (int x = 0; x < image.width(); ++x) {
            // Rounds 16 bits to the nearest of 8: 65535 gives 255, and 32768 gives 128.
            const auto byte = [&](int channel) { return (picture.at(x, y, channel) + 128) / 257; };
            image.setPixel(x, y, qRgb(byte(0), byte(1), byte(2)));
        }
    }
    return image;
}

void DevelopedPicturesTest::blackIsMarkedOnEachScreen()
{
    QImage black(64, 48, QImage::Format_RGB888);
    black.fill(Qt::black);
    black.save(m_photos->file("black.jpg"));
    const AssetPtr<VersionAsset> version = m_photos->readPhoto("black.jpg");
    // The test changes global preferences, so it keeps the current ones to restore them.
    const auto before = Preferences::current();
    WorkingToMonitor::s_marksClipped = true;
    // Collects the screens instead of checking in the loop. A failed check returns at once, which
    // would leave the flag and the preferences changed, and a failure now shows which screens
    // worked.
    QStringList marked;
    for (const char *const screen : {"srgb.icm", "Adobe.icm"}) { // the second one has plain gamma
        Preferences::change([screen](Preferences &preferences) {
            preferences.useSystemProfile = false;
            preferences.monitorProfile = screen;
        });
        const AssetPtr<TileStack> stack(new TileStack(version, 0, true));
        stack->addChildAsset("JpegRenderer", BaseAssetPtr(new JpegRenderer(stack)));
        // The photo is black, so a red above half can only come from the marking.
        if (Picture(*stack).at(20, 20, 0) > 32768)
            marked += screen;
    }
    WorkingToMonitor::s_marksClipped = false;
    Preferences::change([&before](Preferences &preferences) { preferences = *before; });
    QCOMPARE(marked.join(' '), "srgb.icm Adobe.icm");
}

/// Each pipeline step must be notified if an option that it reads changes.
void DevelopedPicturesTest::editsShowAtOnce()
{
    const QString file = m_photos->file("photo.jpg");
    // Scene, format and quality are the same as in photoOf. Otherwise the exact comparison below
    // could not succeed.
    referencePhoto({ReferenceScene::width, ReferenceScene::height}).save(file, "JPEG", 90);
    const AssetPtr<VersionAsset> version = m_photos->readPhoto("photo.jpg");
    const AssetPtr<SettingsAsset> edited = version->settingsAsset();
    // A copy, since the settings of the version change in the loop.
    const Settings plain = *edited->settings();
    for (const Look &look : tones() + colors() + shapes() + layers()) {
        // The version is a JPEG at full size, so only such looks on the screen can be compared.
        // With a scale of 1, it also does no harm that settingsOf handles the same regions twice,
        // here and in developed().
        if (look.photo != Jpeg || look.scale > 1 || look.view != Look::Screen)
            continue;
        const Settings wanted = settingsOf(look, *version->cameraReader());
        // Goes to the look and back to the plain settings, so each look starts from the same
        // state, and switching a tool off is checked as well.
        for (const Settings *const next : {&wanted, &plain}) {
            Settings change(false);
            // Contains only the differences from the present settings, as an edit by the user
            // does. A step that isn't told about an option it reads keeps its old tiles, and the
            // picture then differs from a fresh one.
            change.diff(&*edited->settings(), next);
            edited->changeSettings(&change);
            const QImage seen = pictureOf(*version->tileStack(0));
            // The pictures must be identical, without any tolerance, as both ways end with the
            // same settings.
            QVERIFY2(seen == developed(next == &wanted ? look : Look{"JPEG", Jpeg}), look.name);
        }
    }
}

GLINTMARK_TEST(DevelopedPicturesTest)
#include "DevelopedPicturesTest.moc"
