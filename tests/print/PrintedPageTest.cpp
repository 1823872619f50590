/*
 * Prints a page with one photo to a PDF, turns the PDF back into pixels with pdftoppm and checks
 * where the picture lies and which way round it is. initTestCase() fills a catalogue with a test
 * picture whose corners differ in colour, and the data function supplies eight cases of rotation
 * and cropping. Each case compares the rendered paper with what PageFormat::place() says, so
 * loading, layout and printing are tested together. The catalogue and the version read from it are
 * shared by the cases.
 */
#include "Asset/PhotoCatalog.h"

#include "options/keys/Options.h"
#include "print/PrintDocument.h"
#include "print/PrintPageAsset.h"

#include <QProcess>
#include <QStandardPaths>

/// Renders pages from PDF files and measures them.
class PrintedPageTest : public QObject
{
    Q_OBJECT

private slots:
    void initTestCase();
    void cleanupTestCase();
    void picturesLieWhereTheLayoutSays_data();
    void picturesLieWhereTheLayoutSays();

private:
    // One pixel is therefore 0.1 mm, the unit in which the test reports deviations.
    static constexpr int pixels = 10; ///< pixels per millimetre of the rendered page
    static QImage measured(const QString &pdf);

    std::unique_ptr<PhotoCatalog> m_photos;
    QImage m_picture;
    AssetPtr<VersionAsset> m_version;
};

// For 1200 x 800 the square covers x 592 to 607 and y 392 to 407. Drawing and measuring share it.
static QRect middleOf(const QSize &picture) { return {picture.width() / 2 - 8, picture.height() / 2 - 8, 16, 16}; }

/// Returns a picture with red, green, blue and grey corners, which show its orientation, and fine
/// lines in the middle, which show its sharpness.
static QImage fourCorners(QSize size)
{
    QImage picture(size, QImage::Format_RGB32);
    for (int y = 0; y < size.height(); ++y)
        for (int x = 0; x < size.width(); ++x) {
            // Doubling instead of halving keeps odd sizes exact; with a width of 1200, x = 600 is
            // the first column on the right.
            const bool right = x * 2 >= size.width(), lower = y * 2 >= size.height();
            if (middleOf(size).contains(x, y))
                picture.setPixel(x, y, x % 2 ? qRgb(0, 0, 0) : qRgb(255, 255, 255));
            else
                picture.setPixel(x, y, lower ? right ? qRgb(90, 90, 90) : qRgb(20, 40, 200) : right ? qRgb(20, 160, 40) : qRgb(200, 30, 30));
        }
    return picture;
}

void PrintedPageTest::initTestCase()
{
    m_photos = std::make_unique<PhotoCatalog>();
    m_picture = fourCorners({1200, 800});
    QVERIFY(m_picture.save(m_photos->file("corners.jpg"), "JPG", 98));
    m_version = m_photos->readPhoto("corners.jpg");
}

void PrintedPageTest::cleanupTestCase()
{
    // The version was read from the catalogue, so it is released before the catalogue goes.
    m_version.clear();
    m_photos.reset();
}

QImage PrintedPageTest::measured(const QString &pdf)
{
    // Expects a suffix of four characters: page.pdf becomes page, to which pdftoppm adds .ppm
    // itself.
    const QString page = pdf.chopped(4);
    QProcess::execute("pdftoppm", {"-r", QString::number(pixels * 25.4), "-singlefile", pdf, page});
    return QImage(page + ".ppm").convertToFormat(QImage::Format_RGB32);
}

void PrintedPageTest::picturesLieWhereTheLayoutSays_data()
{
    QTest::addColumn<int>("turns");
    QTest::addColumn<bool>("crop");
    for (int turns = 0; turns < 4; ++turns)
        for (const bool crop : {false, true})
            QTest::addRow("%d turns, %s", turns, crop ? "cut" : "whole") << turns << crop;
}

void PrintedPageTest::picturesLieWhereTheLayoutSays()
{
    if (QStandardPaths::findExecutable("pdftoppm").isEmpty())
        QSKIP("Needs pdftoppm");
    QFETCH(int, turns);
    QFETCH(bool, crop);
    Settings change(true);
    change.mainLayer()->options->set(Options::autorotate, turns);
    m_version->settingsAsset()->changeSettings(&change);

    PageFormat format;
    format.layout = PageFormat::NxM;
    format.nxm = {2, 2, 7, true, crop}; // boxes in portrait format, 91.5 by 135 mm
    format.paper = "A4";
    const QList<PageCell> cells = format.cells();
    const AssetPtr<PrintPageAsset> page(new PrintPageAsset(format, cells, {{{}, m_version->dbId(), "corners"}}));
    QCOMPARE(PhotoCatalog::load(page), 0);
    const QImage printed = page->page().pictures[0].image, middle = printed.copy(middleOf(printed.size()));
    QList<int> greys;
    for (int i = 0; i < middle.width() * middle.height(); ++i)
        greys << qGray(middle.pixel(i % middle.width(), i / middle.width()));
    const auto [darkest, brightest] = std::ranges::minmax(greys);
    // Black and white columns one pixel wide would merge into a uniform grey if the picture were
    // loaded too small.
    QVERIFY2(brightest - darkest > 100, qPrintable(QString::number(brightest - darkest)));
    const QString file = m_photos->user().file("page.pdf");
    QFile::remove(file); // from the previous case
    PrintDocument document({"Corners", file, {}, format.pageLayout(), format.dpi});
    QVERIFY(document.print(page->page()));
    QVERIFY(!QFile::exists(file)); // otherwise an empty file would remain if the program ended now
    QVERIFY(document.end());

    const QImage paper = measured(document.file());
    QVERIFY(!paper.isNull());
    // A turn is 90 degrees anticlockwise, so one turn makes 800 x 1200 of 1200 x 800.
    const QImage upright = m_picture.transformed(QTransform().rotate(-90 * turns));
    const Placement placement = format.place(upright.size(), cells[0]);
    // The boxes are upright: with an even number of turns the picture is wide and has to be turned
    // to fit, with an odd number it is already tall.
    QCOMPARE(placement.turned, turns % 2 == 0);

    // The corners have greys from about 58 to 93, well below the limit of 180, while bare paper is
    // white. The union of the dark pixels is therefore the outline of the picture.
    QRect seen;
    for (int y = 0; y < paper.height(); ++y)
        for (int x = 0; x < paper.width(); ++x)
            if (qGray(paper.pixel(x, y)) < 180)
                seen |= QRect(x, y, 1, 1);
    const QRectF expected(placement.target.topLeft() * pixels, placement.target.size() * pixels);
    // As QRectF, right() is left plus width; QRect::right() would be one less and shift the
    // comparison by a pixel.
    const QRectF found(seen);
    for (const double apart : {found.left() - expected.left(), found.top() - expected.top(), found.right() - expected.right(), found.bottom() - expected.bottom()})
        QVERIFY2(std::abs(apart) <= 1, qPrintable(QString("%1 tenths of a millimetre").arg(apart)));

    // The colour expected at each position
    const QImage lying = placement.turned ? upright.transformed(QTransform().rotate(-90)) : upright;
    // The last place is near the centre but beside the fine lines: 564, 424 in a picture of 1200 x
    // 800.
    for (const QPointF place : {QPointF(0.1, 0.1), QPointF(0.9, 0.1), QPointF(0.1, 0.9), QPointF(0.9, 0.9), QPointF(0.47, 0.53)}) {
        const QColor wanted = lying.pixelColor(int(place.x() * lying.width()), int(place.y() * lying.height()));
        const QColor is = paper.pixelColor((expected.topLeft() + QPointF(place.x() * expected.width(), place.y() * expected.height())).toPoint());
        const int apart = std::max({std::abs(wanted.red() - is.red()), std::abs(wanted.green() - is.green()), std::abs(wanted.blue() - is.blue())});
        QVERIFY2(apart < 25, qPrintable(wanted.name() + " is " + is.name()));
    }
}

GLINTMARK_TEST(PrintedPageTest)
#include "PrintedPageTest.moc"
