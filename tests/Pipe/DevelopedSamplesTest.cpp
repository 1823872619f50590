/*
 * Develops two sample raw files at three sizes and compares each result with the JPEG stored in
 * the same file. The reader fills a version with raw samples, one tile stack is registered with
 * that version, and a second stack on PostPipe carries the input and output profiles. Picture
 * collects that second stack's pixels, and the test passes when even the worst colour channel
 * correlates above 0.95.
 */
#include "Pipe/Pictures.h"
#include "cameras/readers/CameraReaderFactory.h"
#include "color/ColorRoom.h"
#include "metadata/Tables.h"
#include "support/TestMain.h"

#include "Pipe/Pipe.h"
#include "Pipe/output/PostImageFilter.h"

#include <QImage>

/// Develops raw files with default settings and compares them with the cameras' own pictures.
class DevelopedSamplesTest : public QObject
{
    Q_OBJECT

private slots:
    void initTestCase()
    {
        // A skip in initTestCase makes Qt skip the rows too, so no reader is created without a
        // samples folder.
        if (TestSupport::samplesFolder().isEmpty())
            QSKIP("no samples");
        buildTables();
        TileSize::s_width = TileSize::s_height = 256;
    }
    void looksLikeTheCamerasPicture_data();
    void looksLikeTheCamerasPicture();
};

void DevelopedSamplesTest::looksLikeTheCamerasPicture_data()
{
    QTest::addColumn<QString>("file");
    QTest::addColumn<int>("mip");
    // The mip is an exponent: 2 names its row 1/4. Two files with three mips give six rows.
    for (const char *file : {"canon-eos-30d.cr2", "nikon-d5000-bracket-1.dng"})
        for (int mip : {0, 1, 2})
            QTest::addRow("%s, 1/%d", file, 1 << mip) << file << mip;
}

/// Returns the correlation of two pictures, from -1 to 1.
static double correlation(const QImage &a, const QImage &b)
{
    // Both pictures are squeezed to the same 60 by 40 grid, so they may differ in size and fine
    // detail averages out.
    const QSize side(60, 40);
    const QImage small[] = {a.scaled(side, Qt::IgnoreAspectRatio, Qt::SmoothTransformation), b.scaled(side, Qt::IgnoreAspectRatio, Qt::SmoothTransformation)};
    double worst = 1;
    // Shifts of 16, 8 and 0 pick red, green and blue. For 0xff336699, a shift of 8 and the mask
    // leave 0x66, or 102. The lowest channel counts, so a good one can't hide a bad one.
    for (int shift : {16, 8, 0}) {
        double sum[2] = {}, squares[2] = {}, product = 0;
        const int count = side.width() * side.height();
        for (int i = 0; i < count; ++i) {
            const auto value = [&](const QImage &image) { return double(image.pixel(i % side.width(), i / side.width()) >> shift & 255); };
            const double values[] = {value(small[0]), value(small[1])};
            for (int k = 0; k < 2; ++k) {
                sum[k] += values[k];
                squares[k] += values[k] * values[k];
            }
            product += values[0] * values[1];
        }
        // The sums are centred without a second pass: values 1 and 3 give 10 - 4 * 4 / 2 = 2, the
        // same as their squared distances from the mean. Uniform changes in brightness or contrast
        // therefore cancel out.
        const double spread = std::sqrt((squares[0] - sum[0] * sum[0] / count) * (squares[1] - sum[1] * sum[1] / count));
        worst = std::min(worst, (product - sum[0] * sum[1] / count) / spread);
    }
    return worst;
}

void DevelopedSamplesTest::looksLikeTheCamerasPicture()
{
    QFETCH(QString, file);
    QFETCH(int, mip);
    // These two are declared before the reader, version and stacks, so they are destroyed after
    // them.
    const ColorRoom profiles;
    const TaskRoom room;
    const std::shared_ptr<CameraReader> reader = CameraReaderFactory::createCameraReader(TestSupport::samplesFolder() + '/' + file);
    const std::unique_ptr<ExifList> exif = reader->readExif();
    reader->setupFromExif(exif.get());
    const AssetPtr<TestVersion> version(new TestVersion(defaults(), "Raw"));
    version->reader = reader;
    version->size = reader->imageRect.size();
    version->samplesAsset = new BytesAsset("there");
    TBufferedPointer<unsigned char> bytes;
    int bits = 0;
    // Decompression needs the bytes that extraction fills in, so it runs only if that succeeded.
    // It must also fill the samples before a stack reads them.
    QVERIFY(reader->extractRawData(bytes) && reader->decompressRawData(version->samples, bytes, &bits, nullptr));

    const AssetPtr<TileStack> edited(new TileStack(version, mip, true));
    version->setTileStack(mip, edited.get());
    auto *wishes = new PostImageExtraPipeSettings;
    wishes->inputProfile = ICCManager::linearProfile;
    wishes->outputProfile = "srgb.icm";
    const AssetPtr<TileStack> output(new TileStack(*PostPipe::instance(), wishes, version, mip, true));
    const Picture picture(*output);
    QCOMPARE(picture.error, 0);
    QImage developed(picture.size, QImage::Format_RGB32);
    // Samples lose their low 8 bits to fit a QRgb channel, so 65535 becomes 255.
    for (int y = 0; y < picture.size.height(); ++y)
        for (int x = 0; x < picture.size.width(); ++x)
            developed.setPixel(x, y, qRgb(picture.at(x, y, 0) >> 8, picture.at(x, y, 1) >> 8, picture.at(x, y, 2) >> 8));
    // The mip follows the full file name, as in canon-eos-30d.cr22.jpg for mip 2. A failed save
    // doesn't fail the test.
    if (const QString folder = qEnvironmentVariable("GLINTMARK_KEEP_PICTURES"); !folder.isEmpty())
        developed.save(folder + '/' + file + QString::number(mip) + ".jpg", nullptr, 95);

    QByteArray preview;
    // The thumbnail is tried only when no preview can be extracted.
    QVERIFY(reader->extractJpegPreview(preview) || reader->extractJpegThumb(preview));
    QVERIFY(correlation(developed, QImage::fromData(preview)) > 0.95);
}

GLINTMARK_TEST(DevelopedSamplesTest)
#include "DevelopedSamplesTest.moc"
