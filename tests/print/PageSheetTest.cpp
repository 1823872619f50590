#include "Asset/PhotoCatalog.h"

#include "options/keys/Options.h"
#include "print/PrintDocument.h"
#include "print/PrintPageAsset.h"
#include "support/Ink.h"
#include "support/ReferencePhoto.h"
#include "support/ReferenceSheet.h"

#include <QLibraryInfo>
#include <QProcess>
#include <QStandardPaths>
#include <QVersionNumber>

/// Compares printed pages pixel by pixel. The papers are tiny, and the photos have all orientations.
class PageSheetTest : public QObject
{
    Q_OBJECT

private slots:
    void initTestCase();
    void cleanupTestCase();
    void pagesLookAsBefore_data() { m_sheet->addRows(); }
    void pagesLookAsBefore();
    void captionsStandBelowTheirPhotos();

private:
    PrintItem photo(const QString &name, QSize size, const std::function<void(OptionList &)> &edit);
    QImage printed(const std::function<void(PageFormat &)> &choose, bool hasCaptions = false);

    std::unique_ptr<PhotoCatalog> m_photos;
    QList<PrintItem> m_items;
    std::unique_ptr<ReferenceSheet> m_sheet;
};

PrintItem PageSheetTest::photo(const QString &name, QSize size, const std::function<void(OptionList &)> &edit)
{
    referencePhoto(size).save(m_photos->file(name), "JPG", 90);
    const AssetPtr<VersionAsset> version = m_photos->readPhoto(name);
    Settings change(true);
    edit(*change.mainLayer()->options);
    version->settingsAsset()->changeSettings(&change);
    return {{}, version->dbId(), name};
}

void PageSheetTest::initTestCase()
{
    if (QStandardPaths::findExecutable("pdftoppm").isEmpty())
        QSKIP("Needs pdftoppm");
    if (QLibraryInfo::version() >= QVersionNumber(6, 9))
        QSKIP("Newer versions of Qt print finer colours than those in the sheet");
    m_photos = std::make_unique<PhotoCatalog>();
    m_items = {photo("lying.jpg", {288, 192}, [](OptionList &) {}),
               photo("standing.jpg", {192, 128}, [](OptionList &options) { options.set(Options::autorotate, 1); }),
               photo("upside down.jpg", {480, 320}, [](OptionList &options) {
                   options.set(Options::autorotate, 2);
                   options.set(Options::colormode, 0);
               }),
               photo("cropped.jpg", {288, 192}, [](OptionList &options) {
                   options.set(Options::autorotate, 3);
                   options.set(Options::cropon, true);
                   options.set(Options::cropleft, 0.1);
                   options.set(Options::croptop, 0.2);
                   options.set(Options::cropstyle, 1); // in pixels
                   options.set(Options::cropwidth, 140);
                   options.set(Options::cropheight, 150);
               })};
    OptionList bright(true);
    bright.set(Options::exposureval, 1.0);
    QVERIFY(PhotoCatalog::savePreset("Presets/Bright", bright));

    const auto page = [this](const std::function<void(PageFormat &)> &choose) { return [=, this] { return printed(choose); }; };
    const auto grid = [&](const NxMPrintFormat &nxm, const QString &paper = "34x22") {
        return page([=](PageFormat &format) {
            format.layout = PageFormat::NxM;
            format.nxm = nxm;
            format.paper = paper;
        });
    };
    m_sheet.reset(new ReferenceSheet("print/pages.png", {97, 97}, {
        {"one", grid({1, 1, 0, false, false})},
        {"best fit", grid({2, 2, 1, true, false})},
        {"as it lies", grid({2, 2, 1, false, false})},
        {"cut, best fit", grid({2, 2, 1, true, true})},
        {"cut", grid({2, 2, 1, false, true})},
        {"2 columns", grid({1, 2, 3, true, true}, "22x34")},
        {"crowded", grid({3, 2, 99, true, true})},
        {"landscape", page([](PageFormat &format) {
            format.layout = PageFormat::NxM;
            format.nxm = {1, 3, 1, true, false};
            format.landscape = true;
            format.margins = {1, 2, 5, 3};
        })},
        {"contacts", page([](PageFormat &format) { format.contact = {3, 2, 1, "[vname]", 5}; })},
        {"large captions", page([](PageFormat &format) { format.contact = {2, 1, 1, "[vname]", 72}; })},
        {"contacts, no captions", page([](PageFormat &format) { format.contact = {2, 3, 2, {}, 5}; })},
        {"prints", page([](PageFormat &format) {
            format.layout = PageFormat::Fixed;
            format.fixed = {14, 9, 1, true}; // in portrait format, there is space for more photos
        })},
        {"whole prints", page([](PageFormat &format) {
            format.layout = PageFormat::Fixed;
            format.fixed = {6, 15, 0, false};
        })},
        {"one photo twice", page([](PageFormat &format) {
            format.layout = PageFormat::Custom;
            format.custom.cells = {{{0, 0, 20, 12}, {}, 1}, {{0, 13, 9, 18}, {}, 0}, {{10, 20, 8, 8}, {}, 1}};
        })},
        {"other colors", page([](PageFormat &format) {
            format.layout = PageFormat::NxM;
            format.nxm = {4, 1, 0, false, false};
            format.profile = "ProPhotoRGB.icm";
        })},
        {"preset, finer", page([](PageFormat &format) {
            format.layout = PageFormat::NxM;
            format.nxm = {2, 2, 1, true, true};
            format.presets = {"Presets/Bright"};
            format.dpi = 300;
        })},
    }));
}

void PageSheetTest::cleanupTestCase()
{
    m_sheet.reset();
    m_photos.reset();
}

QImage PageSheetTest::printed(const std::function<void(PageFormat &)> &choose, bool hasCaptions)
{
    PageFormat format;
    format.dpi = 72;
    format.margins = {1, 1, 1, 1};
    format.paper = "22x34";
    choose(format);
    const QList<PageCell> cells = format.cells();
    const AssetPtr<PrintPageAsset> page(new PrintPageAsset(format, cells, m_items.first(std::min<qsizetype>(m_items.size(), PageFormat::imageCount(cells)))));
    if (PhotoCatalog::load(page))
        return {};
    PrintDocument document({"Page", m_photos->user().file("page.pdf"), {}, format.pageLayout(), format.dpi});
    PrintedPage drawn = page->page();
    if (!hasCaptions) // fonts differ between machines
        drawn.captions.clear();
    if (!document.print(drawn) || !document.end())
        return {};
    const QString picture = document.file().chopped(4);
    QProcess::execute("pdftoppm", {"-r", "72", "-singlefile", document.file(), picture});
    return QImage(picture + ".ppm");
}

void PageSheetTest::pagesLookAsBefore()
{
    m_sheet->compare();
}

void PageSheetTest::captionsStandBelowTheirPhotos()
{
    const auto contacts = [](PageFormat &format) { format.contact = {2, 1, 1, "[vname]", 6}; };
    const Ink captions(printed(contacts, true), printed(contacts));
    QVERIFY2(captions.isIn({19, 39, 24, 54}, 4), qPrintable(captions.text()));
}

GLINTMARK_TEST(PageSheetTest)
#include "PageSheetTest.moc"
