#include "Asset/PhotoCatalog.h"
#include "support/Likeness.h"

#include "Asset/source/OriginalEJpegAsset.h"
#include "ICCManager/ICCManager.h"
#include "Pipe/core/Pipe.h"
#include "Pipe/core/TileStack.h"
#include "Pipe/output/PostImageFilter.h"
#include "images/output/JpegOutputAsset.h"

/// Photos of a catalog on their whole way from the file to a JPEG, beside what the camera made of them. With
/// GLINTMARK_PICTURES set to a folder both are kept there.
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
    QTest::newRow("canon-eos-30d.cr2") << QSize(3522, 2348) << 0.95;
    QTest::newRow("nikon-d5000-bracket-1.dng") << QSize(4294, 2852) << 0.95;
    QTest::newRow("nikon-d5000-bracket-2.dng") << QSize(4294, 2852) << 0.95;
    QTest::newRow("nikon-d5000-bracket-3.dng") << QSize(4294, 2852) << 0.95; // nearly white
    QTest::newRow("canon-powershot-g2.crw") << QSize(2312, 1720) << 0.9;     // the camera's colours are stronger
}

void PhotoToJpegSamplesTest::looksLikeTheCamerasPicture()
{
    QFETCH(QSize, size);
    QFETCH(double, correlation);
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
    const Likeness likeness = compare(developed, QImage::fromData(preview->jpeg()));
    qInfo("correlation %.3f, %+.2f stops, cast %.2f", likeness.correlation, likeness.stops, likeness.cast);
    QVERIFY(likeness.correlation > correlation);
    QVERIFY(std::abs(likeness.stops) < 1);
    QVERIFY(likeness.cast < 0.35);
}

GLINTMARK_TEST(PhotoToJpegSamplesTest)
#include "PhotoToJpegSamplesTest.moc"
