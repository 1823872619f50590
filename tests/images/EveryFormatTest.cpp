#include "Asset/PhotoCatalog.h"

#include "Asset/source/CameraReaderAsset.h"
#include "Pipe/Pipe.h"
#include "Pipe/core/TileStack.h"
#include "Pipe/output/PostImageFilter.h"
#include "Pipe/raw/DNGWriter.h"
#include "cameras/readers/CameraReader.h"
#include "cameras/readers/CameraReaderFactory.h"
#include "color/profiles/ICCManager.h"
#include "core/tiff/TiffWriter.h"
#include "images/output/JpegOutputAsset.h"
#include "metadata/ExifList.h"

#include <QImage>
#include <QtEndian>

/// Converts small raw files of each maker and each type of sensor to JPEGs.
class EveryFormatTest : public QObject
{
    Q_OBJECT

private slots:
    void initTestCase()
    {
        qputenv("TZ", "JST-9"); // cameras store local time
        tzset();
        m_photos = std::make_unique<PhotoCatalog>();
    }
    void cleanupTestCase() { m_photos.reset(); }
    void showsTheScene_data();
    void showsTheScene();
    void dngsShowTheSame();

private:
    AssetPtr<ImageMasterAsset> photoOf(const QString &name, const QByteArray &content)
    {
        QFile file(m_photos->file(name));
        return file.open(QIODevice::WriteOnly) && file.write(content) == content.size() && file.flush() ? m_photos->master(name) : AssetPtr<ImageMasterAsset>();
    }
    static QImage developed(const AssetPtr<VersionAsset> &version, int mip)
    {
        auto *extra = new PostImageExtraPipeSettings;
        extra->inputProfile = ICCManager::linearProfile;
        extra->outputProfile = "srgb.icm";
        const AssetPtr<JpegOutputAsset> output(new JpegOutputAsset);
        output->setImage(new TileStack(*PostPipe::instance(), extra, AssetPtr<PipeVersion>(BaseAssetPtr(version)), mip, true));
        return PhotoCatalog::load(output) == 0 ? QImage::fromData(output->data()) : QImage();
    }

    std::unique_ptr<PhotoCatalog> m_photos;
};

namespace {

constexpr int sensorWidth = 360, sensorHeight = 288;
constexpr const char *shotAt = "2011:05:04 13:22:10";
enum SensorColor { Red, Green, Blue, Cyan };
using Samples = std::vector<quint16>;

/// Returns the light at a position: red and green at the top, blue and grey at the bottom. Positions are relative to
/// the size of the picture, and light is relative to white.
double lightAt(double x, double y, int color)
{
    const int quarter = (x >= 0.5) + 2 * (y >= 0.5);
    if (color == Cyan)
        return (lightAt(x, y, Green) + lightAt(x, y, Blue)) / 2;
    return quarter == 3 ? 0.15 : quarter == color ? 0.3 : 0.04;
}

/// The digits of the pattern are colours, row by row.
Samples mosaicOf(const QByteArray &pattern, int white)
{
    const int period = pattern.size() == 4 ? 2 : 6;
    Samples samples;
    for (int y = 0; y < sensorHeight; ++y)
        for (int x = 0; x < sensorWidth; ++x)
            samples.push_back(quint16(white * lightAt(1. * x / sensorWidth, 1. * y / sensorHeight, pattern[y % period * period + x % period] - '0')));
    return samples;
}

QByteArray words(const Samples &samples) { return {reinterpret_cast<const char *>(samples.data()), qsizetype(samples.size() * 2)}; }

QByteArray highFirst(std::initializer_list<quint32> numbers, int bytes = 2)
{
    QByteArray data;
    for (const quint32 number : numbers)
        for (int i = bytes - 1; i >= 0; --i)
            data += char(number >> 8 * i);
    return data;
}

QByteArray twelveBits(const Samples &samples)
{
    QByteArray data;
    for (size_t i = 0; i < samples.size(); i += 2)
        data += highFirst({quint32(samples[i]) << 12 | samples[i + 1]}, 3);
    return data;
}

TiffWriter shotWith(const QByteArray &make, const QByteArray &model = "Unheard-of")
{
    TiffWriter tiff, exif;
    tiff.setText(271, make);
    tiff.setText(272, model);
    exif.setText(36867, shotAt);
    tiff.setDirectories(34665, {exif});
    return tiff;
}

TiffWriter makerFile(const QByteArray &make, const QByteArray &data, quint16 bits, quint16 channels = 1)
{
    TiffWriter tiff = shotWith(make);
    tiff.setLongs(256, {sensorWidth});
    tiff.setLongs(257, {sensorHeight});
    tiff.setShorts(258, QList<quint16>(channels, bits));
    tiff.setShorts(259, {1});
    tiff.setShorts(262, {quint16(channels == 1 ? 32803 : 34892)});
    tiff.setShorts(277, {channels});
    tiff.setLongs(278, {sensorHeight});
    tiff.setBlock(273, 279, data);
    return tiff;
}

/// Returns the file of a camera whose colours are sRGB. Without a pattern, each pixel has three colours.
QByteArray dngFile(const QByteArray &make, QByteArray pattern)
{
    Samples samples = pattern.isEmpty() ? Samples() : mosaicOf(pattern, 16383);
    for (int i = 0; pattern.isEmpty() && i < 3 * sensorWidth * sensorHeight; ++i)
        samples.push_back(quint16(16383 * lightAt(1. * (i / 3 % sensorWidth) / sensorWidth, 1. * (i / 3 / sensorWidth) / sensorHeight, i % 3)));
    TiffWriter dng = makerFile(make, words(samples), 16, pattern.isEmpty() ? 3 : 1);
    dng.setBytes(50706, QByteArray("\1\4\0\0", 4), TiffType::Byte);
    dng.setShorts(50717, {16383});
    const int colors = pattern.contains('3') ? 4 : 3;
    if (!pattern.isEmpty()) {
        dng.setShorts(33421, QList<quint16>(2, pattern.size() == 4 ? 2 : 6));
        for (char &cell : pattern)
            cell -= '0';
        dng.setBytes(33422, pattern, TiffType::Byte);
        dng.setBytes(50710, QByteArray("\0\1\2\3", colors), TiffType::Byte);
    }
    QList<TiffRational> matrix;
    for (const int value : {3241, -1537, -499, -969, 1876, 42, 56, -204, 1057, -457, 836, 549})
        matrix += {value, 1000};
    dng.setSRationals(50721, matrix.first(3 * colors));
    dng.setRationals(50728, QList<TiffRational>(colors, {1, 1}));
    return dng.toBlock();
}

/// `records`: tags, each with its length and value.
QByteArray rafFile(const QList<QByteArray> &records, const Samples &samples)
{
    const QByteArray exif = QByteArray("Exif\0\0", 6) + shotWith("FUJIFILM").toBlock();
    const QByteArray preview = "\xFF\xD8\xFF\xE1" + highFirst({quint32(exif.size() + 2)}) + exif + "\xFF\xD9";
    const QByteArray table = highFirst({quint32(records.size())}, 4) + records.join();
    constexpr quint32 start = 160;
    const auto tableAt = quint32(start + preview.size()), dataAt = quint32(tableAt + table.size());
    const QByteArray head = QByteArray("FUJIFILMCCD-RAW 0201").leftJustified(84, '\0')
        + highFirst({start, quint32(preview.size()), tableAt, quint32(table.size()), dataAt, quint32(samples.size() * 2)}, 4);
    return head.leftJustified(start, '\0') + preview + table + words(samples);
}

/// The cells are at 45 degrees: each row of the file zigzags between two rows of the picture.
Samples diagonalMosaic()
{
    Samples samples;
    for (int y = 0; y < sensorHeight; ++y) {
        for (int x = 0; x < sensorWidth; ++x) {
            const int row = sensorWidth / 2 - 1 + y - x / 2, column = y + (x + 1) / 2;
            samples.push_back(quint16(0x3e00 * lightAt(1. * x / sensorWidth, 1. * y / sensorHeight, "1201"[row % 2 * 2 + column % 2] - '0')));
        }
    }
    return samples;
}

QByteArray mrwFile()
{
    const auto block = [](const char *name, const QByteArray &data) { return '\0' + QByteArray(name) + highFirst({quint32(data.size())}, 4) + data; };
    return block("MRM", block("PRD", "21810002" + highFirst({sensorHeight, sensorWidth}))
                     + block("TTW", shotWith("KONICA MINOLTA", "DYNAX 99").toBlock(true)))
        + twelveBits(mosaicOf("0112", 4095));
}

QByteArray panasonicFile(const QByteArray &make)
{
    TiffWriter tiff = shotWith(make);
    tiff.setShorts(2, {sensorWidth});
    tiff.setShorts(3, {sensorHeight});
    tiff.setShorts(9, {1});
    tiff.setBlock(273, 279, words(mosaicOf("0112", 65535)));
    return tiff.toBlock().replace(2, 1, "U");
}

QByteArray orfFile()
{
    QByteArray data = twelveBits(mosaicOf("0112", 4095));
    for (qsizetype i = 0; i < data.size(); i += 4)
        std::reverse(data.begin() + i, data.begin() + i + 4);
    return makerFile("OLYMPUS IMAGING CORP.", data, 12).toBlock().replace(2, 2, "RO");
}

}

// Files of Canon's cameras are tested with the samples.
void EveryFormatTest::showsTheScene_data()
{
    QTest::addColumn<QByteArray>("content");
    const QByteArray xTrans = "121101" "010212" "121101" "101121" "212010" "101121";
    const auto packed = [](const char *make, const char *pattern) { return makerFile(make, twelveBits(mosaicOf(pattern, 4095)), 12).toBlock(true); };
    const auto unpacked = [](const char *make) { return makerFile(make, words(mosaicOf("0112", 16383)), 14).toBlock(); };
    QTest::newRow("a.nef") << packed("NIKON CORPORATION", "0112");
    QTest::newRow("a.nrw") << unpacked("NIKON");
    QTest::newRow("a.pef") << packed("PENTAX Corporation", "0112");
    QTest::newRow("a.dcr") << packed("Kodak", "1021");
    QTest::newRow("a.srw") << packed("SAMSUNG", "0112");
    QTest::newRow("a.arw") << unpacked("SONY");
    QTest::newRow("a.sr2") << unpacked("SONY");
    QTest::newRow("a.orf") << orfFile();
    QTest::newRow("a.mrw") << mrwFile();
    QTest::newRow("a.raw") << panasonicFile("Panasonic");
    QTest::newRow("a.rw2") << panasonicFile("Panasonic");
    QTest::newRow("a.rwl") << panasonicFile("LEICA");
    QTest::newRow("bayer.dng") << dngFile("PENTAX", "2110");
    QTest::newRow("x-trans.dng") << dngFile("Maker", xTrans);
    QTest::newRow("four colours.dng") << dngFile("Maker", "0132");
    QTest::newRow("rgb.dng") << dngFile("Maker", {});

    const QList<QByteArray> size{highFirst({0x100, 4, sensorHeight, sensorWidth}), highFirst({0x121, 4, sensorHeight, sensorWidth})};
    QByteArray backwards;
    for (const char cell : xTrans)
        backwards.prepend(char(cell - '0'));
    QTest::newRow("bayer.raf") << rafFile(size, mosaicOf("0112", 0x3e00));
    QTest::newRow("x-trans.raf") << rafFile(size + QList<QByteArray>{highFirst({0x131, 36}) + backwards}, mosaicOf(xTrans, 0x3e00));
    QTest::newRow("diagonal.raf") << rafFile(size + QList<QByteArray>{highFirst({0x130, 2, 0})}, diagonalMosaic());
}

void EveryFormatTest::showsTheScene()
{
    QFETCH(QByteArray, content);
    const QString name = QTest::currentDataTag();
    const AssetPtr<ImageMasterAsset> master = photoOf(name, content);
    QVERIFY(master);
    const AssetPtr<CameraReaderAsset> source = master->cameraReaderAsset();
    QCOMPARE(PhotoCatalog::load(source), 0);
    QCOMPARE(source->cameraReader()->problem(), QString());
    QVERIFY(master->updateProperties());
    for (const char *date : {"TIFFTAG_ORIGINALDATETIME", "TIFFTAG_DIGITZEDDATETIME"})
        QCOMPARE(source->exifList()->getString(date), shotAt);

    const AssetPtr<VersionAsset> version = PhotoCatalog::addVersion(master);
    for (const int mip : {0, 1, 3}) {
        const QImage picture = developed(version, mip);
        QVERIFY(!picture.isNull());
        QVERIFY(mip > 0 || picture.size() == master->mipSize(0));
        for (int quarter = 0; quarter < 4; ++quarter) {
            const QColor seen = picture.pixelColor(picture.width() * (1 + quarter % 2 * 2) / 4, picture.height() * (1 + quarter / 2 * 2) / 4);
            const int levels[] = {seen.red(), seen.green(), seen.blue()};
            const auto [least, most] = std::ranges::minmax(levels);
            const bool right = quarter == 3 ? most - least < 6 && least > 80 && most < 180 : levels[quarter] == most && most - least > 80;
            QVERIFY2(right, qPrintable(QString("quarter %1 is %2 at level %3").arg(quarter).arg(seen.name()).arg(mip)));
        }
    }
}

/// Also for cameras whose colours are unknown, and for photos without a Bayer mosaic.
void EveryFormatTest::dngsShowTheSame()
{
    const QByteArray unknown = makerFile("NIKON CORPORATION", twelveBits(mosaicOf("0112", 4095)), 12).toBlock(true);
    for (const auto &[name, content] : {std::pair("b.nef", unknown), std::pair("rgb2.dng", dngFile("Maker", {})), std::pair("four.dng", dngFile("Maker", "0132"))}) {
        const AssetPtr<VersionAsset> version = PhotoCatalog::addVersion(photoOf(name, content));
        const QImage original = developed(version, 3);
        AutoUser user;
        QCOMPARE(version->unCompressedRawDataAsset()->waitBlock(user), 0);
        const QString dng = QString(name) + ".dng";
        QVERIFY(DNGWriter::write(*version->cameraReader(), version->rawSamples(version->unCompressedRawDataAsset()), m_photos->file(dng), {}));
        const QImage written = developed(PhotoCatalog::addVersion(m_photos->master(dng)), 3);
        QCOMPARE(written.size(), original.size());
        const QPoint green(original.width() * 3 / 4, original.height() / 4);
        const QColor seen = written.pixelColor(green), expected = original.pixelColor(green);
        const int differences[] = {seen.red() - expected.red(), seen.green() - expected.green(), seen.blue() - expected.blue()};
        QVERIFY2(std::ranges::all_of(differences, [](int difference) { return std::abs(difference) < 4; }), name);
    }
}

GLINTMARK_TEST(EveryFormatTest)
#include "EveryFormatTest.moc"
