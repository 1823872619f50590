/*
 * Converts a look to engine options and back, stores it as XML, and renders a merge with it.
 * load() and save() share the contracts table, so one list of keys defines the format. applyLook()
 * tone-maps the merge and passes the result to applyColors() for white balance and vibrancy.
 * firstLook() renders small trial images by the same path to search for midtones, which PresetLook
 * can add to those of a preset.
 */
#include "presets/ExternalOptimizationParams.h"

#include "EngineAdapt/AdjustmentEngines.h"
#include "EngineAdapt/ImageOptimizeEngine.h"
#include "base/ProgressDelegate.h"
#include "core/files/FileUtils.h"
#include "core/files/SafeFile.h"

#include <QDomDocument>
#include <QFile>

#include <algorithm>

using Params = ExternalOptimizationParams;

namespace {

// The weights add up to 1000, so 8-bit channels give 0 to 255. Pure red gives 299 * 255 / 1000 =
// 76.
int greyOf(const uchar *pixel)
{
    return (299 * pixel[0] + 587 * pixel[1] + 114 * pixel[2]) / 1000;
}

struct Greys
{
    int middle = 255, dark = 255; ///< half and a quarter of the pixels are darker
};

/// Leaves out the pixels that are white before midtones are applied. They stay white with any midtones, so a sky full of
/// clouds would make the land below too dark.
Greys greysOf(const HDRImage &image, const HDRImage &withoutMidtones)
{
    std::vector<int> greys;
    for (int y = 0; y < image.height(); ++y) {
        for (int x = 0; x < image.width(); ++x) {
            // Both images must have the same size and three bytes per pixel, as x and y address
            // the same spot in each.
            if (greyOf(withoutMidtones.constScanLine(y) + 3 * x) < 240)
                greys.push_back(greyOf(image.constScanLine(y) + 3 * x));
        }
    }
    // Without any pixels left, the defaults of 255 count as bright enough, so firstLook() ends at
    // its darkest midtones.
    if (greys.empty())
        return {};
    std::ranges::sort(greys);
    return {greys[greys.size() / 2], greys[greys.size() / 4]};
}

}

// save() writes the elements in this order, while load() finds them by key. A setting without an
// entry here would be lost in presets.
const DataContract<Params> Params::contracts[18] = {
    {"WBWhitePointR", &Params::whitePointRed},
    {"WBWhitePointG", &Params::whitePointGreen},
    {"WBWhitePointB", &Params::whitePointBlue},
    {"WBTemperature", &Params::temperature},
    {"Vibrance", &Params::vibrance},
    {"Mode", &Params::mode},
    {"LocalToneStrength", &Params::localToneStrength},
    {"LocalToneBlock", &Params::localToneBlock},
    {"EnableWhiteBalance", &Params::enableWhiteBalance},
    {"DetailShadow", &Params::detailShadow},
    {"DetailMidtone", &Params::detailMidtone},
    {"DetailHighlight", &Params::detailHighlight},
    {"CoarseShadow", &Params::coarseShadow},
    {"CoarseMidtone", &Params::coarseMidtone},
    {"CoarseHighlight", &Params::coarseHighlight},
    {"CoarseContrast", &Params::coarseContrast},
    {"WBTint", &Params::tint},
    {"BWMode", &Params::blackAndWhite},
};

Params::ExternalOptimizationParams(const OptimizationOptions &tone, const std::optional<WhiteBalanceOptions> &whiteBalance, int vibrancy)
    : vibrance(vibrancy)
    , mode(tone.mode())
    , coarseShadow(tone.coarseShadow())
    , coarseMidtone(tone.coarseMidtone())
    , coarseHighlight(tone.coarseHighlight())
    , coarseContrast(tone.coarseContrast())
    , blackAndWhite(tone.isGrayScaled())
{
    // Only the settings of the chosen mode are copied. Those of the other mode keep their
    // defaults, so they can't make two looks from here unequal.
    if (mode == OptimizationOptions::CreativeDetail) {
        localToneStrength = tone.strength();
        localToneBlock = tone.blockSize();
    } else {
        detailShadow = tone.detailShadow();
        detailMidtone = tone.detailMidtone();
        detailHighlight = tone.detailHighlight();
    }
    if (whiteBalance) {
        enableWhiteBalance = 1;
        whiteBalance->getRGBWhitePoint(whitePointRed, whitePointGreen, whitePointBlue);
        temperature = whiteBalance->temperature();
        tint = whiteBalance->tint();
    }
}

OptimizationOptions Params::toneOptions() const
{
    OptimizationOptions options;
    options.setGrayScaledEnable(blackAndWhite);
    options.setCoarseContrast(coarseContrast);
    options.setCoarseMidtone(coarseMidtone);
    options.setCoarseHighlight(coarseHighlight);
    options.setCoarseShadow(coarseShadow);
    if (mode) {
        options.setMode(OptimizationOptions::CreativeDetail);
        options.setStrength(localToneStrength);
        options.setBlockSize(localToneBlock);
    } else {
        options.setDetailHighlight(detailHighlight);
        options.setDetailMidtone(detailMidtone);
        options.setDetailShadow(detailShadow);
    }
    return options;
}

std::optional<WhiteBalanceOptions> Params::whiteBalance() const
{
    // applyColors() and stepsOf() both ask here, so a black and white look neither applies nor
    // counts a white balance.
    if (!enableWhiteBalance || blackAndWhite)
        return {};
    WhiteBalanceOptions options;
    options.setRGBWhitePoint(ushort(whitePointRed), ushort(whitePointGreen), ushort(whitePointBlue));
    options.setTemperature(temperature);
    options.setTint(tint);
    return options;
}

Params Params::load(const QString &path)
{
    QFile file(path);
    QDomDocument document;
    if (!openWholeFile(file) || !document.setContent(&file))
        throw IOException(QObject::tr("\"%1\" isn't a preset.").arg(path));
    const QDomElement values = document.documentElement().firstChildElement(QStringLiteral("COptParamDatas"))
                                   .firstChildElement(QStringLiteral("COptParamData"));
    // A missing parent gives a null element, whose children are null too, so this check covers
    // both levels.
    if (values.isNull())
        throw IOException(QObject::tr("\"%1\" isn't a preset.").arg(path));
    Params look;
    for (const auto &contract : contracts)
        contract.setText(look, values.firstChildElement(QLatin1String(contract.key)).text());
    return look;
}

void Params::save(const QString &path) const
{
    QString text = QStringLiteral("<TamexHDRPro>\n<COptParamDatas>\n<COptParamData>\n");
    // arg() with two arguments replaces both %1 with the key in one pass, so the value can't be
    // taken for a placeholder.
    for (const auto &contract : contracts)
        text += QStringLiteral("<%1>%2</%1>\n").arg(QLatin1String(contract.key), contract.text(*this));
    text += QStringLiteral("</COptParamData>\n</COptParamDatas>\n</TamexHDRPro>\n");
    QString problem;
    if (!SafeFile::writeSettings(path, text.toUtf8(), &problem))
        throw IOException(problem);
}

Params PresetLook::appliedTo(const Params &firstLook) const
{
    Params look = m_look;
    // A preset's 80 and a first look's 45 would give 125, which is limited to 100.
    if (m_addsMidtones)
        look.coarseMidtone = std::clamp(look.coarseMidtone + firstLook.coarseMidtone, -100, 100);
    return look;
}

Params firstLook(const ComposedDataSet &merge, const HDRBaseImage &brightest, ProgressDelegate *delegate)
{
    // Dividing by 257 maps 0 to 65535 onto 0 to 255. A mean of 20560 gives 80, while 40000 gives
    // 155 and is limited to 105.
    const int wanted = std::min(105, int(brightest.brightnessMean() / (brightest.isHDRImage() ? 257 : 1)));
    // The images are small because the search renders one per step. A merge of 90000 x 100 would
    // shrink to 300 x 0, hence the minimum of 1.
    const QSize size = merge.size().scaled({300, 300}, Qt::KeepAspectRatio).expandedTo({1, 1});
    CancelOnlyDelegate cancelOnly(delegate);
    Params look;
    look.localToneStrength = 20; // takes effect when the user switches to creative detail
    // Must come before the search, while coarseMidtone is still 0, because isTooDark() changes the
    // look.
    const HDRImage withoutMidtones = applyLook(merge, size, look, false, &cancelOnly);
    const auto isTooDark = [&](int midtone) {
        look.coarseMidtone = midtone;
        const Greys greys = greysOf(applyLook(merge, size, look, false, &cancelOnly), withoutMidtones);
        // Photos are merged to open shadows, so at most a quarter of a bright scene may be darkened below 80. This limit
        // falls to 0 for a night scene, whose shadows stay dark
        return greys.middle < wanted || (midtone < 0 && greys.dark < 2 * wanted - 130);
    };
    // If even the brightest photo is dark, this is a night scene, and its midtones may be lower so that it stays dark.
    int darker = std::min(wanted - 105, -60), brighter = 50;
    // Halves the range until the bounds are neighbours, which takes for granted that higher
    // midtones are brighter. The starting bounds themselves aren't tried. From -60 and 50, the
    // first try is -5; if this is too dark, the next is 22. If no try is bright enough, 50
    // remains.
    while (brighter - darker > 1) {
        const int middle = (darker + brighter) / 2;
        (isTooDark(middle) ? darker : brighter) = middle;
    }
    // The last try may have been the darker neighbour, so the result must be set again.
    look.coarseMidtone = brighter;
    return look;
}

int stepsOf(const Params &look)
{
    // Repeats the conditions of applyColors(), so the two must change together. The result is 1 to
    // 3.
    return 1 + look.whiteBalance().has_value() + (look.vibrance != 0);
}

HDRImage applyLook(const ComposedDataSet &merge, const QSize &size, const Params &look, bool sixteenBits, ProgressDelegate *delegate)
{
    return applyColors(ImageOptimizeEngine().optimize(merge, size, look.toneOptions(), delegate, sixteenBits), look, delegate);
}

HDRImage applyColors(const HDRImage &toned, const Params &look, ProgressDelegate *delegate)
{
    HDRImage image = toned;
    if (const auto whiteBalance = look.whiteBalance())
        image = ImageWhiteBalanceEngine().apply(image, *whiteBalance, delegate);
    if (look.vibrance)
        image = ImageVibrancyEngine().apply(image, look.vibrance, delegate);
    return image;
}
