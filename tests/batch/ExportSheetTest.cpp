#include "BatchQueues.h"

#include "Commands/settings/BulkSettingsChangedCmd.h"
#include "support/ReferencePhoto.h"
#include "support/ReferenceSheet.h"

#include <QPainter>

/// What files show that a batch queue makes of an edited photo, which lies and is cropped, and of one that stands.
class ExportSheetTest : public QObject
{
    Q_OBJECT

private slots:
    void initTestCase();
    void cleanupTestCase();
    void filesLookAsBefore_data() { m_sheet->addRows(); }
    void filesLookAsBefore();

private:
    void edit(const HID &photo, const std::function<void(OptionList &)> &fill);

    std::unique_ptr<BatchQueues> m_queues;
    std::unique_ptr<ReferenceSheet> m_sheet;
};

static const struct
{
    const char *name;
    std::function<void(FileOutputFormat &)> choose;
} exports[] = {
    {"72 wide", [](FileOutputFormat &) {}},
    {"30 high", [](FileOutputFormat &output) {
        output.width1 = -1;
        output.height1 = 30;
    }},
    {"in 40 x 30", [](FileOutputFormat &output) {
        output.width1 = 40;
        output.height1 = 30;
    }},
    {"long side 60", [](FileOutputFormat &output) {
        output.scaleMode = FileOutputFormat::ResizeLongShort;
        output.width1 = 60;
    }},
    {"short side 60", [](FileOutputFormat &output) {
        output.scaleMode = FileOutputFormat::ResizeLongShort;
        output.width1 = -1;
        output.height1 = 60;
    }},
    {"as it is", [](FileOutputFormat &output) { output.scaleMode = FileOutputFormat::DoNotResize; }},
    {"not enlarged", [](FileOutputFormat &output) { output.width1 = 300; }},
    {"enlarged", [](FileOutputFormat &output) {
        output.scaleMode = FileOutputFormat::ResizeLongShort;
        output.width1 = 105;
        output.dontEnlarge = false;
    }},
    {"proof", [](FileOutputFormat &output) { output.mipQuality = 1; }},
    {"sharpened", [](FileOutputFormat &output) {
        output.outputSharpOn = true;
        output.outputSharpRad = 1.5;
        output.outputSharpenAmt = 200;
        output.outputSharpThresh = 10;
    }},
    {"quality 10", [](FileOutputFormat &output) { output.quality = 10; }},
    {"wide colors", [](FileOutputFormat &output) { output.outputProfilePath = "ProPhotoRGB.icm"; }},
    {"preset", [](FileOutputFormat &output) { output.presets = {"Presets/Bright"}; }},
    {"TIFF", [](FileOutputFormat &output) { output.fileFormat = FileOutputFormat::Tiff8; }},
    {"TIFF, 16 bits", [](FileOutputFormat &output) { output.fileFormat = FileOutputFormat::Tiff16; }},
    {"PNG", [](FileOutputFormat &output) { output.fileFormat = FileOutputFormat::Png8; }},
    {"PNG, 16 bits", [](FileOutputFormat &output) { output.fileFormat = FileOutputFormat::Png16; }},
};

void ExportSheetTest::edit(const HID &photo, const std::function<void(OptionList &)> &fill)
{
    ContainerChildItem entry;
    entry.hid = photo;
    QVERIFY(CatalogTables::instance().containerTable.getItemByHid(entry));
    Settings change(true);
    fill(*change.mainLayer()->options);
    Commander::the()->push(new BulkSettingsChangedCmd({entry.childID}, &change, "Change"));
    QTRY_VERIFY(!Commander::the()->isBusy());
}

void ExportSheetTest::initTestCase()
{
    m_queues = std::make_unique<BatchQueues>();
    QVERIFY(referencePhoto({288, 192}).save(m_queues->file("lying.jpg"), "JPG", 98));
    QVERIFY(referencePhoto({96, 64}).save(m_queues->file("standing.jpg"), "JPG", 98));
    m_queues->importPhotos();
    const QList<HID> photos = m_queues->entries();
    edit(photos[0], [](OptionList &options) {
        options.set(Options::exposureval, 0.5);
        options.set(Options::cropon, true);
        options.set(Options::cropstyle, 1); // in pixels
        options.set(Options::cropwidth, 100);
        options.set(Options::cropheight, 70);
        options.set(Options::cropleft, 0.1);
        options.set(Options::croptop, 0.2);
    });
    edit(photos[1], [](OptionList &options) { options.set(Options::autorotate, 1); });
    OptionList bright(true);
    bright.set(Options::exposureval, 1.0);
    QVERIFY(PhotoCatalog::savePreset("Presets/Bright", bright));

    QList<OutputFormat *> outputs;
    QList<ReferenceSheet::Case> cases;
    for (const auto &[name, choose] : exports) {
        auto *const output = new FileOutputFormat;
        output->subdir = name;
        output->scaleMode = FileOutputFormat::ResizeWidthHeight;
        output->width1 = 72;
        choose(*output);
        outputs += output;
        const auto file = [folder = m_queues->out(name), ending = output->extension()](const char *photo) { return QImage(folder + '/' + photo + ending); };
        cases += {name, [file] {
            const QImage lying = file("lying"), standing = file("standing");
            QImage both(lying.width() + standing.width(), std::max(lying.height(), standing.height()), QImage::Format_RGB32);
            both.fill(Qt::black);
            QPainter painter(&both);
            painter.drawImage(0, 0, lying);
            painter.drawImage(lying.width(), 0, standing);
            return both;
        }};
    }
    QVERIFY(m_queues->run(m_queues->addQueue(outputs), photos));
    m_sheet.reset(new ReferenceSheet("batch/exports.png", {176, 110}, cases));
}

void ExportSheetTest::cleanupTestCase()
{
    m_sheet.reset();
    m_queues.reset();
}

void ExportSheetTest::filesLookAsBefore()
{
    const QString difference = m_sheet->difference();
    QVERIFY2(difference.isEmpty(), qPrintable(difference));
}

GLINTMARK_TEST(ExportSheetTest)
#include "ExportSheetTest.moc"
