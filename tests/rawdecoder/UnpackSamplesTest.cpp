#include "rawdecoder/loaders/Unpack.h"
#include "support/TestMain.h"

#include <QDir>

#include <ctime>

using namespace rawdecoder;

/// Unpacks the raw files of real cameras. Complete files give their frame, others a clear error.
class UnpackSamplesTest : public QObject
{
    Q_OBJECT
private slots:
    void unpacks_data();
    void unpacks();
};

void UnpackSamplesTest::unpacks_data()
{
    QTest::addColumn<int>("width");
    QTest::addColumn<int>("height");
    const QDir folder(TestSupport::samplesFolder());
    if (TestSupport::samplesFolder().isEmpty())
        QSKIP("no samples here");
    const QHash<QString, QSize> whole{
        {"nikon-d5000-bracket-1.dng", {4310, 2868}}, {"nikon-d5000-bracket-2.dng", {4310, 2868}},
        {"nikon-d5000-bracket-3.dng", {4310, 2868}}, {"canon-eos-30d.cr2", {3522, 2348}}, {"nikon-d1.nef", {2012, 1324}},
        {"canon-powershot-g2.crw", {2312, 1720}}, {"kodak-dc120.kdc", {848, 976}}, {"kodak-dc50.kdc", {768, 512}}};
    for (const QString &name : folder.entryList({"*.dng", "*.cr2", "*.nef", "*.crw", "*.kdc", "header-*"}, QDir::Files)) {
        const QSize size = whole.value(name, {0, 0});
        QTest::newRow(qPrintable(name)) << size.width() << size.height();
    }
}

void UnpackSamplesTest::unpacks()
{
    QFETCH(int, width);
    QFETCH(int, height);
    const std::string path = TestSupport::samplesFolder().toStdString() + '/' + QTest::currentDataTag();
    const std::clock_t start = std::clock(); // processor time, which doesn't depend on other programs
    try {
        const RawFrame frame = unpack(path);
        QVERIFY2(width > 0, "a file without pixels was unpacked");
        QCOMPARE(frame.active.width, width);
        QCOMPARE(frame.active.height, height);
        QCOMPARE(frame.dataErrors, 0);
        // Checks that the result is a picture and not noise: neighbours of the same colour are similar.
        double change = 0, sum = 0;
        for (int y = 0; y < height; ++y) {
            const auto row = frame.row(frame.active.top + y).subspan(frame.active.left, width);
            for (int x = 2; x < width; ++x) {
                change += std::abs(row[x] - row[x - 2]);
                sum += row[x];
            }
        }
        QVERIFY2(sum > 0 && change / sum < 0.25, qPrintable(QString::number(change / sum)));
    } catch (const RawError &error) {
        QVERIFY2(width == 0, error.what());
        QVERIFY(error.result() == Result::BadData || error.result() == Result::Unsupported);
        QVERIFY(std::clock() - start < CLOCKS_PER_SEC);
    }
}

GLINTMARK_TEST(UnpackSamplesTest)
#include "UnpackSamplesTest.moc"
