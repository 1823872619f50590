/*
 * Loads sample files with the program's camera readers, develops them with its pipeline and
 * compares the pixels with colours known from elsewhere. versionOf() prepares a file, a TileStack
 * renders it and Picture collects the result. TIFF files are judged by their mean distance in Lab
 * from the same scene as Qt reads it, and a generated raw chart by the middle of each patch. The
 * colour and task rooms are made once, before the first test, and tests are skipped where samples
 * or tools are missing.
 */
#include "Pipe/Pictures.h"
#include "color/ColorRoom.h"
#include "core/settings/Preferences.h"

#include "Pipe/Pipe.h"
#include "Pipe/sources/TiffRenderer.h"
#include "cameras/readers/CameraReaderFactory.h"
#include "core/image/color/ColorSpaces.h"
#include "metadata/Tables.h"

#include <QImage>
#include <QProcess>

/// Develops files with known colours through the whole pipeline, for an sRGB monitor.
class KnownColorsSamplesTest : public QObject
{
    Q_OBJECT

    std::unique_ptr<ColorRoom> m_colors;
    std::unique_ptr<TaskRoom> m_tasks;

    /// Returns a photo with default settings.
    static AssetPtr<TestVersion> versionOf(const QString &path)
    {
        const std::shared_ptr<CameraReader> reader = CameraReaderFactory::createCameraReader(path);
        const auto exif = reader->readExif();
        // The reader has to take in the metadata first, as its name and the picture's size are
        // asked for below.
        reader->setupFromExif(exif.get());
        AssetPtr<TestVersion> version(new TestVersion(settingsWith([](Settings &) {}), reader->qualName()));
        version->reader = reader;
        version->path = path;
        version->size = reader->imageRect.size();
        TBufferedPointer<unsigned char> bytes;
        int bits = 0;
        // Each step needs the one before it. The samples are announced just when all have
        // succeeded, and pictures that aren't raw go without them.
        if (reader->isRAW() && reader->extractRawData(bytes) && reader->decompressRawData(version->samples, bytes, &bits, nullptr))
            version->samplesAsset = new BytesAsset("there");
        return version;
    }

    /// Returns the mean distance in CIE L*a*b*.
    static double distance(const Picture &picture, const QImage &wanted)
    {
        // Both pictures must have the same size, and the wanted one 16 bits for each of four
        // channels, because its rows are read as QRgba64.
        double sum = 0;
        for (int y = 0; y < picture.size.height(); ++y) {
            const auto *const row = reinterpret_cast<const QRgba64 *>(wanted.constScanLine(y));
            for (int x = 0; x < picture.size.width(); ++x) {
                const Triple a = RGBDtoLab({picture.at(x, y, 0) / 65535.0, picture.at(x, y, 1) / 65535.0, picture.at(x, y, 2) / 65535.0}, profileSRGB);
                const Triple b = RGBDtoLab({row[x].red() / 65535.0, row[x].green() / 65535.0, row[x].blue() / 65535.0}, profileSRGB);
                // The straight distance between two points in Lab, where about 1 is hardly
                // visible.
                sum += std::hypot(a[0] - b[0], a[1] - b[1], a[2] - b[2]);
            }
        }
        return sum / (double(picture.size.width()) * picture.size.height());
    }

private slots:
    void initTestCase()
    {
        // Skipping here skips all tests of the class. The rooms then stay null, which
        // cleanupTestCase() copes with.
        if (TestSupport::samplesFolder().isEmpty())
            QSKIP("no samples");
        m_colors = std::make_unique<ColorRoom>();
        buildTables();
        m_tasks = std::make_unique<TaskRoom>();
    }
    void cleanupTestCase()
    {
        // The threads end before the colours go, in the reverse order of the setup.
        m_tasks.reset();
        m_colors.reset();
    }

    void tiffsOfOneSceneLookTheSame()
    {
        const QString folder = TestSupport::samplesFolder() + u'/';
        const QImage scene = QImage(folder + "scene-16bit.tif").convertToFormat(QImage::Format_RGBX64);
        // A null image stays null when it is converted, so one check is enough.
        if (scene.isNull())
            QSKIP("no plug-in for TIFF images");
        for (const char *const file : {"scene-16bit.tif", "scene-8bit-planar-deflate.tif", "scene-8bit-adobergb-lzw-be.tif"}) {
            const AssetPtr<TestVersion> version = versionOf(folder + file);
            const AssetPtr<TileStack> stack(new TileStack(*Pipe::instance(), nullptr, version, 0, true));
            // The renderer has to be in place before Picture asks for pixels.
            stack->addChildAsset("TiffRenderer", BaseAssetPtr(new TiffRenderer(stack)));
            const Picture picture(*stack);
            QCOMPARE(picture.error, 0);
            QCOMPARE(picture.size, scene.size());
            const double mean = distance(picture, scene);
            QVERIFY2(mean < 0.7, qPrintable(QStringLiteral("%1: %2").arg(file).arg(mean)));
        }
    }

    void aRawChartHasItsColors()
    {
        const QString chart = m_colors->file("chart.dng");
        // The result is also not 0 if Python can't be started or crashes, so these cases skip the
        // test too.
        if (QProcess::execute("/usr/bin/python3", {TestSupport::samplesFolder() + "/make-dng.py", chart}) != 0)
            QSKIP("the chart can't be made here");
        static constexpr int patches[4][6][3] = {
            {{115, 82, 68}, {194, 150, 130}, {98, 122, 157}, {87, 108, 67}, {133, 128, 177}, {103, 189, 170}},
            {{214, 126, 44}, {80, 91, 166}, {193, 90, 99}, {94, 60, 108}, {157, 188, 64}, {224, 163, 46}},
            {{56, 61, 150}, {70, 148, 73}, {175, 54, 60}, {231, 199, 31}, {187, 86, 149}, {8, 133, 161}},
            {{243, 243, 242}, {200, 200, 200}, {160, 160, 160}, {122, 122, 121}, {85, 85, 85}, {52, 52, 52}},
        };
        constexpr int side = 64;
        // Without the tone curve and the exposure that photos get by default
        Preferences::change([](Preferences &preferences) { preferences.profilerMode = true; });
        const AssetPtr<TestVersion> version = versionOf(chart);
        const AssetPtr<TileStack> stack(new TileStack(*Pipe::instance(), nullptr, version, 0, true));
        const Picture picture(*stack);
        QCOMPARE(picture.error, 0);
        QCOMPARE(picture.size, QSize(6 * side, 4 * side));
        for (int row = 0; row < 4; ++row) {
            for (int column = 0; column < 6; ++column) {
                Color wanted, seen;
                for (int c = 0; c < 3; ++c) {
                    // 257 is 65535 / 255 and stretches 8 bits to 16: 115 becomes 29555. The
                    // tolerance below is thus one step of 8 bits.
                    wanted[size_t(c)] = patches[row][column][c] * 257;
                    // Reads the middle of a patch, away from its borders: column 2 is read at 2 *
                    // 64 + 32 = 160.
                    seen[size_t(c)] = picture.at(column * side + side / 2, row * side + side / 2, c);
                }
                QVERIFY(isNear(seen, wanted, 257));
            }
        }
    }
};

GLINTMARK_TEST(KnownColorsSamplesTest)
#include "KnownColorsSamplesTest.moc"
