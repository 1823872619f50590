/*
 * Photographs a test scene with simulated sensors, develops the raw frames and compares the
 * pictures with a stored sheet. shot() fills a mosaic through sample(), sends it through a packed
 * DNG and unpack(), then sets the levels, multipliers and colour matrix by hand. pictureOf() runs
 * develop() and deliver() into an 8-bit QImage, and cases() pairs sensors with settings for the
 * test class. The constants for borders, white and balance shape the samples as well as the
 * frame's metadata, so a change to one side alone makes the frame contradict its samples.
 */
#include "RawWriter.h"
#include "rawdecoder/develop/ColourMatrix.h"
#include "rawdecoder/develop/ColourPattern.h"
#include "rawdecoder/develop/Delivery.h"
#include "rawdecoder/loaders/Unpack.h"
#include "support/ReferenceScene.h"
#include "support/ReferenceSheet.h"
#include "support/TestMain.h"

using namespace rawdecoder;
using RawWriter::Mosaic;
using Demosaicing = DevelopSettings::Demosaicing;

namespace ReferencePictures {

constexpr std::uint32_t xtrans = 9, digitalBack = 1, noMosaic = 0, fourColours = 0xe1e4e1e4;

/// The sensor that photographs the scene. All frames have borders, with a different width on each side.
struct Sensor
{
    std::uint32_t pattern = rggb;
    int samplesPerPixel = 1;
    /// 1 and 2: cells at 45 degrees, in one of the two layouts.
    int diagonal = 0;
    // At 1, light of 1, 1, 1 fills green exactly: 500 + 1 / 1 * 14500 = 15000. At 2, green and
    // blue are cut at the white level while red just reaches it, which gives the highlight cases
    // something to repair.
    double exposure = 1;
    int width = ReferenceScene::width;
    double pixelAspect = 1;
    bool knowsBalance = true;
};

// white must stay below 1 << 14 = 16384 because the samples are packed in 14 bits. The odd borders
// shift the cells of the picture against those of the whole frame, so confusing the two origins
// changes the colours.
constexpr int left = 5, top = 3, white = 15000;
constexpr std::array<float, 4> balance = {2, 1, 1.5f, 1.2f};
/// The sensitivity of each colour of the sensor to red, green and blue. Sensors with three colours have a second green.
constexpr CameraRows cameraFromRgb = {{{.8, .15, .05}, {.1, .8, .1}, {.05, .2, .75}, {.35, .6, .05}}};
// Adds up to 1.04 where the first green adds up to 1, so treating the greens apart has a visible
// effect.
constexpr std::array<double, 3> secondGreen = {.1, .84, .1};

/// Returns a sample of the sensor for a position in the scene.
std::uint16_t sample(const Sensor &sensor, double x, double y, int colour, bool isSecondGreen, float darkness)
{
    const std::array<double, 3> light = ReferenceScene::colour(int(x) % ReferenceScene::width, int(y));
    double seen = 0;
    for (int i = 0; i < 3; ++i)
        seen += (isSecondGreen ? secondGreen : cameraFromRgb[colour])[i] * std::pow(light[i], 2.2);
    // Dividing by the balance lets the frame's multipliers restore grey. Red in light of 1, 1, 1
    // gives 500 + 1 / 2 * 14500 = 7750. A second green is divided by the value of green, since
    // index 3 of the balance belongs to a true fourth colour.
    return std::uint16_t(std::min(darkness + seen * sensor.exposure / balance[isSecondGreen ? 1 : colour] * (white - 500), double(white)));
}

RawFrame shot(const Sensor &sensor)
{
    RawFrame frame;
    frame.pattern = sensor.pattern;
    frame.colors = sensor.pattern == fourColours || sensor.pattern == digitalBack || sensor.samplesPerPixel == 4 ? 4 : 3;
    frame.samplesPerPixel = sensor.samplesPerPixel;
    static constexpr char cells[] = "121101" "010212" "121101" "101121" "212010" "101121";
    for (int i = 0; i < 36; ++i)
        frame.xtrans[i / 6][i % 6] = std::uint8_t(cells[i] - '0');
    const ColourPattern ofWholeFrame = ColourPattern::of(frame);
    // Positions count from the corner of the active area. The 16 x 16 pattern counts from the
    // corner of the whole frame, so the borders are added for it. With three colours, the result 3
    // means the second green, which the loop below passes on as a flag.
    const auto colourAt = [&](int row, int column) {
        return sensor.pattern == noMosaic ? 1
            : sensor.pattern == digitalBack ? ofWholeFrame.at(row + top, column + left)
            : sensor.pattern == xtrans ? frame.xtrans[row % 6][column % 6]
            : patternColor(frame.colors == 3 ? splitGreens(sensor.pattern) : sensor.pattern, row, column);
    };

    frame.black = {500, 560, 620, 700}; // for the samples of a pixel, or for odd and even cells
    if (sensor.pattern != noMosaic)
        frame.blackRows = frame.blackColumns = 2;

    int rows = ReferenceScene::height, columns = sensor.width;
    frame.active = {left, top, columns, rows};
    // For diagonal sensors, active holds the size after turning, while rows and columns count what
    // is stored: 45 rows of 138 or 90 rows of 69. In both layouts the turned rows run from 0 to
    // 112 and the turned columns from 0 to 113, hence 114 x 113.
    if (sensor.diagonal != 0) {
        frame.diagonalLayout = sensor.diagonal - 1;
        frame.diagonalWidth = 69; // the diagonal is as long as the width of the scene
        frame.active.width = 114;
        frame.active.height = 113;
        rows = frame.diagonalLayout ? 90 : 45;
        columns = frame.diagonalWidth * (frame.diagonalLayout ? 1 : 2);
    }
    Mosaic mosaic{(left + columns + 2) * sensor.samplesPerPixel, top + rows + (sensor.diagonal ? top : 1), {}};
    // 40 is darker than each black level, so a border sample that slips into the picture stands
    // out.
    mosaic.samples.assign(std::size_t(mosaic.width) * mosaic.height, 40);
    for (int k = 0; k < rows; ++k) {
        for (int j = 0; j < columns; ++j) {
            int row = k, column = j;
            double x = j, y = k;
            if (sensor.diagonal != 0) {
                // In layout 0, k = 1 and j = 3 give row 68 + 1 - 1 = 68 and column 1 + 2 = 3.
                // Turning this back by 45 degrees gives x = y = 3 / sqrt(2) in the scene.
                row = frame.diagonalWidth - 1 + (frame.diagonalLayout ? (k >> 1) - j : k - (j >> 1));
                column = frame.diagonalLayout ? j + ((k + 1) >> 1) : k + ((j + 1) >> 1);
                x = (column - row + frame.diagonalWidth - 1) / std::sqrt(2.0);
                y = (column + row - frame.diagonalWidth + 1) / std::sqrt(2.0);
            }
            for (int i = 0; i < sensor.samplesPerPixel; ++i) {
                const int colour = sensor.samplesPerPixel > 1 ? i : colourAt(row, column);
                mosaic.at(top + k, (left + j) * sensor.samplesPerPixel + i)
                    = sample(sensor, x, y, colour, colour == 3 && frame.colors == 3, frame.blackAt(row, column, i));
            }
        }
    }
    // The samples take the path of a real file. Just the samples and the size are kept from the
    // result; its width counts samples, so it is divided by the samples of a pixel.
    RawFrame unpacked = unpack(RawWriter::dngFile(mosaic, {.coding = RawWriter::Dng::Coding::Packed, .bits = 14}));
    frame.samples = std::move(unpacked.samples);
    frame.width = unpacked.width / sensor.samplesPerPixel;
    frame.height = unpacked.height;

    frame.white = white;
    if (sensor.knowsBalance)
        frame.cameraMultipliers = {balance[0], balance[1], balance[2], frame.colors == 3 ? 0 : balance[3]};
    frame.daylightMultipliers = {1.6f, 1, 1.9f, 1};
    // The result has one row for each camera colour, so the indices change places when it is
    // copied.
    const CameraRows transposedInverse = pseudoinverse(cameraFromRgb, frame.colors);
    for (int i = 0; i < 3; ++i) {
        for (int j = 0; j < frame.colors; ++j)
            frame.rgbFromCamera[i][j] = float(transposedInverse[j][i]);
    }
    frame.pixelAspect = sensor.pixelAspect;
    return frame;
}

QImage pictureOf(const RawFrame &frame, const DevelopSettings &settings, const DeliverySettings &delivery)
{
    const Developed developed = develop(frame, settings);
    const PictureSize size = deliveredSize(developed, delivery.flip);
    QImage picture(size.width, size.height, QImage::Format_RGB888);
    // QImage pads its lines to multiples of four bytes, so each line is found through scanLine().
    // The shift keeps the high byte: 65535 becomes 255.
    deliver(developed, delivery, [&](int y, const std::uint16_t *samples) {
        for (int i = 0; i < 3 * size.width; ++i)
            picture.scanLine(y)[i] = uchar(samples[i] >> 8);
        return true;
    });
    return picture;
}

QImage developed(const Sensor &sensor, const DevelopSettings &settings = {}, const DeliverySettings &delivery = {})
{
    return pictureOf(shot(sensor), settings, delivery);
}

// Each case holds a function, so no picture is computed before it is called. The wide case keeps
// columns 234 to 329 of 330, its right end.
QList<ReferenceSheet::Case> cases()
{
    constexpr auto fast = Demosaicing::Fast;
    return {
        {"RGGB", [] { return developed({}); }},
        {"BGGR", [] { return developed({.pattern = bggr}); }},
        {"GRBG, fast", [] { return developed({.pattern = grbg}, {.demosaicing = fast}); }},
        {"GBRG, greens apart", [] { return developed({.pattern = gbrg}, {.greensApart = true}); }},
        {"greens apart, fast", [] { return developed({}, {.demosaicing = fast, .greensApart = true}); }},
        {"half size", [] { return developed({.width = 95}, {.halfSize = true}); }},
        {"half size, rebuilt", [] { return developed({.exposure = 2}, {.halfSize = true, .highlights = 6}); }},
        {"X-Trans", [] { return developed({.pattern = xtrans}); }},
        {"X-Trans, fast", [] { return developed({.pattern = xtrans}, {.demosaicing = fast}); }},
        {"X-Trans, half size", [] { return developed({.pattern = xtrans}, {.halfSize = true}); }},
        {"four colours", [] { return developed({.pattern = fourColours}); }},
        {"four colours blended", [] { return developed({.pattern = fourColours, .exposure = 2}, {.demosaicing = fast, .highlights = 2}); }},
        {"16 x 16 pattern", [] { return developed({.pattern = digitalBack}); }},
        {"without colours", [] { return developed({.pattern = noMosaic}); }},
        {"three samples a pixel", [] { return developed({.pattern = noMosaic, .samplesPerPixel = 3}); }},
        {"samples, grey on average", [] {
            return developed({.pattern = noMosaic, .samplesPerPixel = 3, .exposure = 1.3}, {.balance = {.automatic = true, .camera = false}});
        }},
        {"samples with less noise", [] { return developed({.pattern = noMosaic, .samplesPerPixel = 3}, {.noiseThreshold = 300}); }},
        {"diagonal rows", [] { return developed({.diagonal = 1}); }},
        {"diagonal columns", [] { return developed({.diagonal = 2}, {.balance = {.automatic = true, .camera = false}}); }},
        {"diagonal, in sRGB", [] {
            // An empty picture results if needsDevelopedFrame() says no, so the case also tests
            // that answer for a diagonal sensor.
            const RawFrame frame = shot({.diagonal = 1});
            return needsDevelopedFrame(frame) ? pictureOf(developedFrame(frame), {}, {}) : QImage();
        }},
        {"diagonal, half size", [] { return developed({.diagonal = 1}, {.halfSize = true}); }},
        {"low pixels", [] { return developed({.pixelAspect = 0.9}); }},
        {"wide pixels", [] { return developed({.pattern = fourColours, .pixelAspect = 1.08}); }},
        {"highlights cut", [] { return developed({.exposure = 2}); }},
        {"highlights blended", [] { return developed({.exposure = 2}, {.highlights = 2}); }},
        {"highlights rebuilt", [] { return developed({.exposure = 2}, {.highlights = 3}); }},
        {"rebuilt boldly", [] { return developed({.exposure = 2}, {.highlights = 9}); }},
        {"noise reduced", [] { return developed({}, {.noiseThreshold = 500}); }},
        {"X-Trans, less noise", [] { return developed({.pattern = xtrans}, {.noiseThreshold = 500}); }},
        {"wide picture's end", [] { return developed({.width = 330}).copy(234, 0, 96, 64); }},
        {"other levels", [] { return developed({}, {.white = 9000, .shadowOffset = 300}); }},
        {"own balance", [] { return developed({.knowsBalance = false}, {.balance = {.multipliers = {3, 1, 1, 1}}}); }},
        {"automatic balance", [] { return developed({}, {.balance = {.automatic = true, .camera = false}}); }},
        {"daylight, turned", [] { return developed({.width = 60, .knowsBalance = false}, {}, {.flip = 6}); }},
        {"brighter, mirrored", [] { return developed({}, {}, {.brightness = 2, .flip = 1}); }},
        {"auto white, upside down", [] { return developed({.exposure = 0.4}, {}, {.automaticWhite = true, .flip = 3}); }},
        {"blue first, turned", [] { return developed({.width = 60}, {}, {.flip = 5, .blueFirst = true}); }},
    };
}

}

// Qt Test calls looksAsBefore_data() once, then looksAsBefore() for each row it added, so both
// need the same sheet.
class ReferencePicturesTest : public QObject
{
    Q_OBJECT
private slots:
    void looksAsBefore_data() { m_sheet.addRows(); }
    void looksAsBefore() { m_sheet.compare(); }

private:
    ReferenceSheet m_sheet{"rawdecoder/ReferencePictures.png", {104, 72}, ReferencePictures::cases()};
};

GLINTMARK_TEST(ReferencePicturesTest)
#include "ReferencePicturesTest.moc"
