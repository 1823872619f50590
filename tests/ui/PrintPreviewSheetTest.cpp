#include "Asset/PhotoCatalog.h"
#include "Commands/Commander.h"
#include "batch/queues/QueueHub.h"
#include "print/PrintControllerAsset.h"
#include "support/Ink.h"
#include "support/ReferencePhoto.h"
#include "support/ReferenceSheet.h"
#include "ui/queues/PagePreview.h"

/// The pages of a print queue, as shown in its dialog.
class PrintPreviewSheetTest : public QObject
{
    Q_OBJECT

private slots:
    void initTestCase();
    void cleanupTestCase();
    void previewsLookAsBefore_data() { m_sheet->addRows(); }
    void previewsLookAsBefore();
    void captionsStandBelowTheirPhotos();

private:
    QImage preview(const std::function<void(PageFormat &)> &choose, int page = 0) const;

    std::unique_ptr<PhotoCatalog> m_catalog;
    QList<PrintItem> m_photos;
    std::unique_ptr<ReferenceSheet> m_sheet;
};

void PrintPreviewSheetTest::initTestCase()
{
    m_catalog = std::make_unique<PhotoCatalog>();
    for (int turns = 0; turns < 4; ++turns) {
        const QString name = QString::number(turns) + ".jpg";
        QVERIFY(referencePhoto({288, 192}).save(m_catalog->file(name), "JPG", 90));
        const AssetPtr<VersionAsset> version = m_catalog->readPhoto(name);
        Settings change(true);
        change.mainLayer()->options->set(Options::autorotate, turns);
        version->settingsAsset()->changeSettings(&change);
        m_photos.append({{}, version->dbId(), name});
    }
    const auto with = [this](const std::function<void(PageFormat &)> &choose, int page = 0) { return [=, this] { return preview(choose, page); }; };
    const auto grid = [](NxMPrintFormat nxm) {
        return [nxm](PageFormat &format) {
            format.layout = PageFormat::NxM;
            format.nxm = nxm;
        };
    };
    m_sheet.reset(new ReferenceSheet("ui/print previews.png", {112, 132}, {
        {"best fit", with(grid({3, 2, 5, true, false}))},
        {"cut", with(grid({2, 2, 0, false, true}))},
        {"second page", with(grid({3, 1, 5, true, true}), 1)},
        {"a page too far", with(grid({2, 2, 5, true, true}), 9)},
        {"contacts", with([](PageFormat &format) {
            format.contact = {2, 3, 6, " ", 30};
            format.landscape = true;
            format.margins = {10, 20, 40, 30};
        })},
        {"prints", with([](PageFormat &format) {
            format.layout = PageFormat::Fixed;
            format.fixed = {60, 90, 5, true};
        })},
        {"one photo twice", with([](PageFormat &format) {
            format.layout = PageFormat::Custom;
            format.custom.cells = {{{0, 0, 100, 70}, {}, 1}, {{110, 80, 60, 90}, {}, 0}, {{0, 80, 100, 50}, {}, 1}};
        })},
    }));
}

void PrintPreviewSheetTest::cleanupTestCase()
{
    m_sheet.reset();
    PrintControllerAsset::destroy();
    QueueHub::destroy();
    Commander::destroy();
    m_catalog.reset();
}

QImage PrintPreviewSheetTest::preview(const std::function<void(PageFormat &)> &choose, int page) const
{
    PrintQueue queue("Album");
    queue.format.paper = "A4";
    choose(queue.format);
    queue.regenLayout();
    queue.queueItems(m_photos);
    PagePreview preview(&queue);
    preview.setMinimumSize(1, 1);
    preview.resize(112, 132);
    preview.setPage(page);
    // Until a photo is loaded, its place shows the paper
    const QSizeF paper = queue.format.paperSize(), shown = paper.scaled(preview.size() - QSize(32, 32), Qt::KeepAspectRatio);
    const QTransform onScreen = QTransform::fromTranslate(-paper.width() / 2, -paper.height() / 2)
        * QTransform::fromScale(shown.width() / paper.width(), shown.width() / paper.width()) * QTransform::fromTranslate(56, 66);
    QImage picture;
    const auto isThere = [&](const PageCell &cell) {
        const bool isEmpty = preview.page() * queue.numImages() + cell.image >= m_photos.size();
        return isEmpty || picture.pixelColor(onScreen.map(cell.box.center()).toPoint()) != QColor(0xE6, 0xE6, 0xE6);
    };
    return TestSupport::waitFor([&] {
        picture = preview.grab().toImage();
        return std::ranges::all_of(queue.cells(), isThere);
    }) ? picture : QImage();
}

void PrintPreviewSheetTest::previewsLookAsBefore()
{
    m_sheet->compare();
}

void PrintPreviewSheetTest::captionsStandBelowTheirPhotos()
{
    const auto captioned = [this](const QString &caption) { return preview([caption](PageFormat &format) { format.contact = {1, 1, 0, caption, 72}; }); };
    const Ink caption(captioned("MMM"), captioned(" "));
    QVERIFY2(caption.isIn({44, 103, 23, 7}, 4), qPrintable(caption.text()));
}

GLINTMARK_TEST(PrintPreviewSheetTest)
#include "PrintPreviewSheetTest.moc"
