#include "Asset/PhotoCatalog.h"
#include "support/Likeness.h"

#include "Asset/source/OriginalEJpegAsset.h"
#include "Pipe/Pipe.h"
#include "Pipe/core/TileStack.h"
#include "Pipe/output/PostImageFilter.h"
#include "color/profiles/ICCManager.h"
#include "core/image/color/ColorSpaces.h"
#include "images/output/JpegOutputAsset.h"

#include <QImage>

#include <lcms2.h>

#include <numeric>

/// Returns the mean CIE Delta E 2000 of two sRGB pictures of one scene. To compare only colours, not tones, the first
/// picture gets the lightness values of the second one, in its own order.
static double colorDistance(const QImage &first, const QImage &second)
{
    const auto colorsOf = [](const QImage &picture) {
        const QImage small = picture.scaled(400, 270, Qt::IgnoreAspectRatio, Qt::SmoothTransformation).copy(10, 10, 380, 250);
        std::vector<cmsCIELab> colors;
        for (int y = 0; y < small.height(); ++y) {
            for (int x = 0; x < small.width(); ++x) {
                const QColor color = small.pixelColor(x, y);
                const auto [L, a, b] = RGBDtoLab({color.redF(), color.greenF(), color.blueF()}, profileSRGB);
                colors.push_back({L, a, b});
            }
        }
        return colors;
    };
    const auto darkestFirst = [](const std::vector<cmsCIELab> &colors) {
        std::vector<size_t> places(colors.size());
        std::iota(places.begin(), places.end(), 0);
        std::ranges::stable_sort(places, {}, [&](size_t place) { return colors[place].L; });
        return places;
    };
    std::vector<cmsCIELab> a = colorsOf(first);
    const std::vector<cmsCIELab> b = colorsOf(second);
    const std::vector<size_t> orderA = darkestFirst(a), orderB = darkestFirst(b);
    double sum = 0;
    for (size_t i = 0; i < a.size(); ++i) {
        a[orderA[i]].L = b[orderB[i]].L;
        sum += cmsCIE2000DeltaE(&a[orderA[i]], &b[orderA[i]], 1, 1, 1);
    }
    return sum / double(a.size());
}

/// Converts photos of a catalog to JPEGs, and compares them with the cameras' own pictures. If
/// GLINTMARK_PICTURES is a folder, both are saved there.
class PhotoToJpegSamplesTest : public QObject
{
    Q_OBJECT

private slots:
    void initTestCase()
    {
        if (TestSupport::samplesFolder().isEmpty())
            QSKIP("no samples");
        m_photos = std::make_unique<PhotoCatalog>();
    }
    void cleanupTestCase() { m_photos.reset(); }
    void looksLikeTheCamerasPicture_data();
    void looksLikeTheCamerasPicture();

private:
    static void keep(const QString &name, const QByteArray &jpeg)
    {
        const QString folder = qEnvironmentVariable("GLINTMARK_PICTURES");
        QFile file(QDir(folder).filePath(name));
        if (!folder.isEmpty() && file.open(QIODevice::WriteOnly))
            file.write(jpeg);
    }

    std::unique_ptr<PhotoCatalog> m_photos;
};

void PhotoToJpegSamplesTest::looksLikeTheCamerasPicture_data()
{
    QTest::addColumn<QSize>("size");
    QTest::addColumn<double>("correlation");
    QTest::addColumn<double>("deltaE");
    QTest::newRow("canon-eos-30d.cr2") << QSize(3504, 2336) << 0.95 << 5.0;
    QTest::newRow("nikon-d5000-bracket-1.dng") << QSize(4294, 2852) << 0.95 << 5.0;
    QTest::newRow("nikon-d5000-bracket-2.dng") << QSize(4294, 2852) << 0.95 << 5.0;
    QTest::newRow("nikon-d5000-bracket-3.dng") << QSize(4294, 2852) << 0.95 << 5.0; // nearly white
    // The camera makes more saturated colours.
    QTest::newRow("canon-powershot-g2.crw") << QSize(2272, 1704) << 0.9 << 10.0;
    QTest::newRow("nikon-d1.nef") << QSize(2012, 1324) << 0.85 << 10.0; // compared with a thumbnail, like the next one
    QTest::newRow("kodak-dc50.kdc") << QSize(768, 512) << 0.9 << 10.0;
}

void PhotoToJpegSamplesTest::looksLikeTheCamerasPicture()
{
    QFETCH(QSize, size);
    QFETCH(double, correlation);
    QFETCH(double, deltaE);
    const QString name = QTest::currentDataTag();
    m_photos->addSample(name);
    const AssetPtr<ImageMasterAsset> master = m_photos->master(name);
    const AssetPtr<OriginalPreviewAsset> preview = master->originalPreviewAsset();
    QCOMPARE(PhotoCatalog::load(preview), 0);
    QVERIFY(master->updateProperties());
    const AssetPtr<VersionAsset> version = m_photos->addVersion(master);

    auto *extra = new PostImageExtraPipeSettings;
    extra->inputProfile = ICCManager::linearProfile;
    extra->outputProfile = "srgb.icm";
    const AssetPtr<JpegOutputAsset> output(new JpegOutputAsset);
    output->setImage(new TileStack(*PostPipe::instance(), extra, AssetPtr<PipeVersion>(BaseAssetPtr(version)), 0, true));
    QCOMPARE(PhotoCatalog::load(output), 0);
    keep(name + ".jpg", output->data());
    keep(name + ".camera.jpg", preview->jpeg());

    const QImage developed = QImage::fromData(output->data());
    QCOMPARE(developed.size(), size);
    const QImage whole = QImage::fromData(preview->jpeg());
    // Small previews of 4:3 may have black bars.
    QRect inBars({}, developed.size().scaled(whole.size(), Qt::KeepAspectRatio));
    inBars.moveCenter(whole.rect().center());
    const QImage cameras = whole.copy(inBars);
    const Likeness likeness = compare(developed, cameras);
    const double distance = colorDistance(developed, cameras);
    qInfo("correlation %.3f, %+.2f stops, cast %.2f, Delta E %.1f", likeness.correlation, likeness.stops, likeness.cast, distance);
    QVERIFY(distance < deltaE);
    QVERIFY(likeness.correlation > correlation);
    QVERIFY(std::abs(likeness.stops) < 0.3);
    QVERIFY(likeness.cast < 0.35);
}

GLINTMARK_TEST(PhotoToJpegSamplesTest)
#include "PhotoToJpegSamplesTest.moc"
