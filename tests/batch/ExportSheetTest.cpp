/*
 * Exports two small edited photos through a single batch queue, with one output for each entry of
 * exports plus a web gallery, and then examines the files that came out. initTestCase() does the
 * work in a fixed order: it writes the source JPEGs, imports and edits them, saves presets, builds
 * the outputs and runs the queue. The test functions only read the results, so they need that
 * setup but not one another. They compare the pictures with a reference sheet, read back metadata,
 * bit depths and color profiles, and compare the gallery's pages line by line.
 */
#include "BatchQueues.h"

#include "Commands/settings/BulkSettingsChangedCmd.h"
#include "Pipe/core/PipeSettings.h"
#include "cameras/JpegHeader.h"
#include "cameras/readers/CameraReader.h"
#include "cameras/readers/CameraReaderFactory.h"
#include "core/tiff/TiffWriter.h"
#include "core/tiff/Tiffer.h"
#include "metadata/ExifList.h"
#include "support/JpegExif.h"
#include "support/ReferencePhoto.h"
#include "support/ReferenceSheet.h"
#include "support/Shown.h"

#include <QBuffer>
#include <QColorSpace>
#include <QPainter>

/// The files that a batch queue makes from two edited photos: a cropped one in
/// landscape format, and one in portrait format.
class ExportSheetTest : public QObject
{
    Q_OBJECT

private slots:
    void initTestCase();
    void cleanupTestCase();
    // Qt Test calls the function with this suffix first, to fill the table of rows, and then runs
    // filesLookAsBefore() once for each row.
    void filesLookAsBefore_data() { m_sheet->addRows(); }
    void filesLookAsBefore();
    void filesSayWhatIsKnown();
    void galleriesTellOfTheirPhotos();

private:
    void edit(const HID &photo, const std::function<void(OptionList &)> &fill);

    std::unique_ptr<BatchQueues> m_queues;
    // Created last in initTestCase(), because its cases load pictures that exist only after the
    // queue has run.
    std::unique_ptr<ReferenceSheet> m_sheet;
};

// The exports under test, each given as the difference from a common base that initTestCase()
// prepares: 72 wide, unlimited height, 240 dpi. The sizes noted below follow from the edited
// photos: "lying" is cropped to 100 x 70 pixels, "standing" is 64 x 96 after its rotation.
static const struct
{
    // Also serves as the output's subfolder and as the name of the sheet's case, so it must be
    // unique and usable as a folder name.
    const char *name;
    // Called twice, with different objects: on the prepared output in initTestCase(), and on a
    // plain FileOutputFormat in filesSayWhatIsKnown() to learn what to expect. It must therefore
    // depend on nothing but its argument, and not on the prepared width or resolution.
    std::function<void(FileOutputFormat &)> choose;
} exports[] = {
    {"72 wide", [](FileOutputFormat &) {}},
    {"30 high", [](FileOutputFormat &output) {
        // The five embed switches are turned off one at a time, in this entry and the four after
        // it. That way filesSayWhatIsKnown() notices if one switch also removes what belongs to
        // another.
        output.embed.exif = false;
        // -1 takes back the prepared limit of 72, so that the height alone decides: 100 x 70
        // becomes about 43 x 30.
        output.width1 = -1;
        output.height1 = 30;
    }},
    {"in 40 x 30", [](FileOutputFormat &output) {
        output.embed.xmp = false;
        // The tighter limit wins. For the landscape photo that is the width, as 40 / 100 is less
        // than 30 / 70; for the portrait one it is the height, as 30 / 96 is less than 40 / 64.
        output.width1 = 40;
        output.height1 = 30;
    }},
    {"long side 60", [](FileOutputFormat &output) {
        output.embed.iptc = false;
        output.scaleMode = FileOutputFormat::ResizeLongShort;
        // In this mode width1 limits the longer side, whichever it is: the width of "lying", but
        // the height of "standing".
        output.width1 = 60;
    }},
    {"short side 60", [](FileOutputFormat &output) {
        output.embed.copyright = false;
        output.scaleMode = FileOutputFormat::ResizeLongShort;
        output.width1 = -1;
        // Here height1 limits the shorter side, so the portrait photo becomes 60 x 90.
        output.height1 = 60;
    }},
    {"as it is", [](FileOutputFormat &output) {
        output.embed.profile = false;
        output.scaleMode = FileOutputFormat::DoNotResize;
    }},
    {"not enlarged", [](FileOutputFormat &output) { output.width1 = 300; }},
    {"enlarged", [](FileOutputFormat &output) {
        output.scaleMode = FileOutputFormat::ResizeLongShort;
        // Slightly more than the longer sides of 100 and 96, so both pictures have to grow.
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
    {"wide colors", [](FileOutputFormat &output) { output.embed.profilePath = "ProPhotoRGB.icm"; }},
    {"colors unmanaged", [](FileOutputFormat &output) { output.presets = {"Presets/Unmanaged"}; }},
    {"preset", [](FileOutputFormat &output) { output.presets = {"Presets/Bright"}; }},
    {"TIFF", [](FileOutputFormat &output) { output.fileFormat = FileOutputFormat::Tiff8; }},
    {"TIFF, 16 bits", [](FileOutputFormat &output) { output.fileFormat = FileOutputFormat::Tiff16; }},
    {"PNG", [](FileOutputFormat &output) { output.fileFormat = FileOutputFormat::Png8; }},
    {"PNG, 16 bits", [](FileOutputFormat &output) { output.fileFormat = FileOutputFormat::Png16; }},
};

// Applies the options that fill sets to one photo, by the same kind of command that changes
// settings in the program. A failed check returns from this function only; the caller goes on, but
// the test counts as failed.
void ExportSheetTest::edit(const HID &photo, const std::function<void(OptionList &)> &fill)
{
    ContainerChildItem entry;
    entry.hid = photo;
    // Looks up the rest of the entry by its hid; the command below needs the childID.
    QVERIFY(CatalogTables::instance().containerTable.getItemByHid(entry));
    Settings change(true);
    fill(*change.mainLayer()->options);
    Commander::the()->push(new BulkSettingsChangedCmd({entry.childID}, &change, "Change"));
    // Runs the event loop until the command is done, so that the next edit and the export find the
    // new settings.
    QTRY_VERIFY(!Commander::the()->isBusy());
}

/// Returns metadata as written by a camera.
static QByteArray shot()
{
    // The values are distinct, so that a mix-up of two fields shows in the list that
    // filesSayWhatIsKnown() expects.
    TiffWriter main, details, gps;
    main.setText(271, "Maker");
    main.setText(272, "Model 7");
    main.setText(305, "Firmware 1.2");
    main.setText(306, "2011:05:04 13:22:10");
    main.setText(315, "Ann");
    main.setText(33432, "(c) Camera");
    main.setShorts(274, {1});
    details.setRationals(33434, {{1, 250}});
    details.setRationals(33437, {{28, 10}});
    details.setShorts(34850, {3});
    details.setShorts(34855, {400});
    details.setText(36867, "2011:05:04 13:22:10");
    details.setSRationals(37380, {{-1, 3}});
    details.setShorts(37383, {5});
    details.setShorts(37385, {16});
    details.setRationals(37386, {{50, 1}});
    details.setShorts(41989, {75});
    gps.setText(1, "S");
    gps.setRationals(2, {{42, 1}, {20, 1}, {30, 1}});
    gps.setText(3, "E");
    gps.setRationals(4, {{7, 1}, {10, 1}, {0, 1}});
    // These two entries link the other directories to the main one. filesSayWhatIsKnown() looks
    // for 34665 again to learn whether an export kept the details.
    main.setDirectories(34665, {details});
    main.setDirectories(34853, {gps});
    QByteArray jpeg;
    QBuffer buffer(&jpeg);
    referencePhoto({288, 192}).save(&buffer, "JPG", 90);
    return withExif(jpeg, main.toBlock());
}

/// Returns the metadata of a file, as read by the program. Omits numbers that are also there as fractions.
static QStringList fieldsOf(const QString &path)
{
    QStringList fields;
    const std::unique_ptr<CameraReader> reader = CameraReaderFactory::createCameraReader(path);
    const std::unique_ptr<ExifList> exif = reader ? reader->readExif() : nullptr;
    // They describe the written file rather than the photo, such as its compression. Without them,
    // one expected list can serve JPEG and TIFF alike.
    const QStringList ofFile{"TIFFTAG_DATETIME", "TIFFTAG_SUBSECTIME", "TIFFTAG_SOFTWARE", "TIFFTAG_ORIENTATION", "TIFFTAG_BITSPERSAMPLE", "TIFFTAG_COMPRESSION", "GPSVersionID"};
    // Without a reader or metadata the list stays empty, which fails the comparison in the caller.
    // A name is skipped if the same name with "RAT" is there too: of the aperture, only
    // TIFFTAG_FNUMBERRAT=28/10 is listed.
    for (int slot = 0; exif && slot < exif->table()->count(); ++slot)
        if (const QString name = exif->table()->nameFromId(slot); exif->contains(slot) && !ofFile.contains(name) && !exif->contains(name + "RAT", 0))
            fields += name + '=' + exif->text(name);
    return fields;
}

void ExportSheetTest::initTestCase()
{
    // Even the smaller photo, 96 x 64, and the export of 72 x 50 are larger than one tile in both
    // directions. The sizes are static, so they hold for whatever is rendered afterwards.
    TileSize::s_width = 64; // so that these pictures consist of several tiles, like large photos
    TileSize::s_height = 48;
    m_queues = std::make_unique<BatchQueues>();
    QFile file(m_queues->file("lying.jpg"));
    QVERIFY(file.open(QIODevice::WriteOnly) && file.write(shot()) > 0);
    // Writes out what is still buffered, before the import reads the file.
    file.close();
    QVERIFY(referencePhoto({96, 64}).save(m_queues->file("standing.jpg"), "JPG", 90));
    m_queues->importPhotos();
    // The first entry is lying.jpg, the second standing.jpg; the edits below rely on this order.
    const QList<HID> photos = m_queues->entries();
    edit(photos[0], [](OptionList &options) {
        options.set(Options::exposureval, 0.5);
        options.setOption("title", "x-default|Pier");
        options.setOption("description", "x-default|At noon");
        options.setOption("City", "Bergen");
        options.setOption("rating", "4");
        options.setOption("keywordlist", "Sea;Boats");
        options.set(Options::cropon, true);
        options.set(Options::cropstyle, 1); // in pixels
        // With "72 wide", this crop gives 72 x 50, as 70 * 0.72 = 50.4. Many expected sizes change
        // with these two numbers.
        options.set(Options::cropwidth, 100);
        options.set(Options::cropheight, 70);
        options.set(Options::cropleft, 0.1);
        options.set(Options::croptop, 0.2);
    });
    // Turns the 96 x 64 picture into one of 64 x 96.
    edit(photos[1], [](OptionList &options) { options.set(Options::autorotate, 1); });
    OptionList bright(true);
    bright.set(Options::exposureval, 1.0);
    // The outputs refer to presets by this path, so both must be saved before the queue runs.
    QVERIFY(PhotoCatalog::savePreset("Presets/Bright", bright));
    OptionList unmanaged(true);
    unmanaged.set(Options::colormode, 0);
    QVERIFY(PhotoCatalog::savePreset("Presets/Unmanaged", unmanaged));

    QList<OutputFormat *> outputs;
    QList<ReferenceSheet::Case> cases;
    for (const auto &[name, choose] : exports) {
        auto *const output = new FileOutputFormat;
        output->subdir = name;
        output->scaleMode = FileOutputFormat::ResizeWidthHeight;
        output->width1 = 72;
        output->embed.dpi = 240;
        // Comes after the common values, so that an entry can replace them, and before
        // extension(), which depends on the chosen file format.
        choose(*output);
        outputs += output;
        // Keeps its own copies of folder and ending, because it is called long after this loop has
        // moved on.
        const auto file = [folder = m_queues->out(name), ending = output->extension()](const char *photo) { return QImage(folder + '/' + photo + ending); };
        // Only describes how to get the picture. The files don't exist yet, so nothing may be
        // loaded before the queue has run.
        cases += {name, [file] {
            const QImage lying = file("lying"), standing = file("standing");
            QImage both(lying.width() + standing.width(), std::max(lying.height(), standing.height()), QImage::Format_RGB32);
            // The two pictures differ in height, for instance 50 and 96, and the area below the
            // lower one would otherwise hold random pixels.
            both.fill(Qt::black);
            QPainter painter(&both);
            painter.drawImage(0, 0, lying);
            painter.drawImage(lying.width(), 0, standing);
            return both;
        }};
    }
    auto *const gallery = new GalleryOutputFormat;
    gallery->subdir = "gallery";
    gallery->galleryStyle = GalleryOutputFormat::Row;
    // Contains a token and a character that HTML must escape; the index page is expected to show
    // "lying &amp; more".
    gallery->galleryTitle = "[vname] & more";
    gallery->galleryHeading = "By [byline]";
    gallery->thumbWidth = 30;
    gallery->thumbHeight = 25;
    gallery->previewWidth = 60;
    gallery->previewHeight = 50;
    gallery->showThumbNames = true;
    outputs += gallery;
    QVERIFY(m_queues->installGallery());
    QVERIFY(m_queues->run(m_queues->addQueue(outputs), photos));
    // The largest pair comes from "enlarged": 105 + 70 = 175 wide and 105 high, just within 176 x
    // 110.
    m_sheet.reset(new ReferenceSheet("batch/exports.png", {176, 110}, cases));
}

void ExportSheetTest::cleanupTestCase()
{
    m_sheet.reset();
    m_queues.reset();
}

void ExportSheetTest::filesLookAsBefore()
{
    m_sheet->compare();
}

/// All file formats contain the camera's metadata and the user's texts, as selected.
void ExportSheetTest::filesSayWhatIsKnown()
{
    // Combines three sources: what shot() wrote, what the user entered, and what the export
    // determined, such as the size and 240 dpi. The shutter and aperture fractions aren't in the
    // source but calculated from it: log2(250) is about 7.966, which is 56573/7102, and 2 *
    // log2(2.8) is about 2.971, which is 77364/26041. The keywords "Sea;Boats" come back sorted.
    const QStringList expected{
        "TIFFTAG_MAKE=Maker", "TIFFTAG_MODEL=Model 7", "TIFFTAG_IMAGEWIDTH=72", "TIFFTAG_IMAGELENGTH=50", "TIFFTAG_ORIGINALDATETIME=2011:05:04 13:22:10",
        "TIFFTAG_DIGITZEDDATETIME=2011:05:04 13:22:10", "TIFFTAG_COPYRIGHT=(c) Camera", "TIFFTAG_IMAGEDESCRIPTION=At noon", "TIFFTAG_FLASH=16",
        "TIFFTAG_RESOLUTIONUNIT=2", "TIFFTAG_XRESOLUTIONRAT=240/1", "TIFFTAG_YRESOLUTIONRAT=240/1", "TIFFTAG_EXPOSEURETIMERAT=1/250",
        "TIFFTAG_SHUTTERRAT=56573/7102", "TIFFTAG_FNUMBERRAT=28/10", "TIFFTAG_APERTURERAT=77364/26041", "TIFFTAG_EXPOSUREBIASRAT=-1/3",
        "TIFFTAG_FOCALLENGTHRAT=50/1", "TIFFTAG_FL35=75", "TIFFTAG_EXPOSUREPROGRAM=3", "TIFFTAG_METERINGMODE=5", "TIFFTAG_ISO=400", "Date=20110504",
        "Time=132210", "title=Pier", "creator=Ann", "rights=(c) Camera", "description=At noon", "City=Bergen", "subject=Boats,Sea", "GPSLatitudeRef=S",
        "GPSLatitudeRAT=42/1,20/1,30/1", "GPSLongitudeRef=E", "GPSLongitudeRAT=7/1,10/1,0/1", "GPSStatus=A"};
    for (const char *name : {"72 wide/lying.jpg", "TIFF/lying.tif"})
        QCOMPARE(fieldsOf(m_queues->out(name)), expected);

    for (const auto &[name, choose] : exports) {
        FileOutputFormat output;
        // Applied to a plain output merely to know the entry's switches, format and file ending;
        // nothing is exported here.
        choose(output);
        const QImage picture(m_queues->out(name) + "/standing" + output.extension());
        const bool isFine = output.fileFormat == FileOutputFormat::Tiff16 || output.fileFormat == FileOutputFormat::Png16;
        // Qt loads 16 bits per channel as 64 bits per pixel and the other files as 32. A missing
        // or unreadable picture has depth 0 and fails as well.
        QCOMPARE(std::pair(picture.depth(), picture.colorSpace().isValid()), std::pair(isFine ? 64 : 32, output.embed.profile));
        if (output.fileFormat != FileOutputFormat::Jpeg)
            continue;
        QFile file(m_queues->out(name) + "/lying.jpg");
        QVERIFY(file.open(QIODevice::ReadOnly));
        const std::optional<JpegHeader> header = JpegHeader::read(file);
        const Tiffer exif(&file, header->exifPosition);
        const TiffDirectory main = *exif.directory(exif.firstOffset());
        QCOMPARE(std::tuple(main.contains(34665), !header->xmp.isEmpty(), !header->photoshop.isEmpty(), !header->profile.isEmpty(), main.contains(33432)),
                 std::tuple(output.embed.exif, output.embed.xmp, output.embed.iptc, output.embed.profile, output.embed.copyright));
    }
}

void ExportSheetTest::galleriesTellOfTheirPhotos()
{
    // Pages are compared as lists of lines, so that a failure tells the index of the first line
    // that differs.
    const auto page = [this](const char *name) { return QString(contentOf(m_queues->out("gallery/") + name)).split('\n'); };
    // Title and heading take their tokens from the first photo. "standing" has neither title nor
    // description, so its file name stands in for both. The script variables repeat the sizes that
    // were set for thumbnails and previews.
    QCOMPARE(page("index.html"), TestSupport::lines(R"~(
        <!DOCTYPE HTML PUBLIC "-//W3C//DTD HTML 4.01 Transitional//EN" "http://www.w3.org/TR/html4/loose.dtd">
        <html>
        <head>
          <title>lying &amp; more</title>
          <meta http-equiv="Content-Type" content="text/html;charset=utf-8" />
          <meta name="viewport" content="width=device-width" />
          <link href="style.css" rel="stylesheet" type="text/css"/>
          <script language="JavaScript" src="glintmark-gallery.js"></script><script language="JavaScript" type="text/javascript">window.onresize= checkSize;</script>
        </head>
        <body><div id="counter"><span id="cur">1</span> of <span id="total">1</span> images</div>
        <h1>By Ann</h1>
        <script type="text/javascript">
        var galleryarray=new Array()

        galleryarray.push(["thumbs/thumb_lying.jpg","Pier","At noon","previews/preview_lying.jpg","htmls/lying.html"]);
        galleryarray.push(["thumbs/thumb_standing.jpg","standing.jpg","standing.jpg","previews/preview_standing.jpg","htmls/standing.html"]);//endofgalleryarray
        var style = 2;
        var cur = 1;
        var th = 25;
        var tw = 30;
        var ph = 50;
        var pw = 60
        var showThumbName = 1;
        initiate();
        </script>
        <p>Click a thumbnail, or use the <strong>arrow keys</strong> to switch images.  <strong>Home</strong> selects the first image, <strong>End</strong> selects the last image.</p>
        </body></html>

    )~"));
    // Title and comment are the user's texts, the table shows the camera's values in readable
    // form, such as 28/10 as f/2.8. The link to the index counts images from 1.
    QCOMPARE(page("htmls/lying.html"), TestSupport::lines(R"~(
        <!DOCTYPE HTML PUBLIC "-//W3C//DTD HTML 4.01 Transitional//EN" "http://www.w3.org/TR/html4/loose.dtd">
        <html>
        <head>
          <title>Pier</title>
          <meta http-equiv="Content-Type" content="text/html;charset=utf-8" />
          <meta name="viewport" content="width=device-width" />
          <link href="../style.css" rel="stylesheet" type="text/css"/>
          <script language="JavaScript" src="../glintmark-image.js"></script>
        </head>
        <body>
        <div id="prev">&nbsp;</div>
        <div id="home"><a href="../index.html?image=1">back to gallery index</a></div>
        <div id="next"><a href="standing.html">standing.html</a></div>
        <h1>Pier</h1>

        <div id="mainimage"><img src="../lying.jpg" alt="Pier" /></div><div class="properties">
          <div id="comment">At noon</div><table summary="image properties" border="0"><tr><td class="property">Model</td><td class="property_value">Model 7</td></tr>
        <tr><td class="property">Focal Length</td><td class="property_value">50 mm</td></tr>
        <tr><td class="property">Shutter Speed</td><td class="property_value">1/250 sec</td></tr>
        <tr><td class="property">Aperture</td><td class="property_value">f/2.8</td></tr>
        <tr><td class="property">ISO Rating</td><td class="property_value">400</td></tr>
        </table>
        </div>
        <script language="JavaScript">listenKey();
        var image = 1;</script>
        </body></html>
    )~"));
    // Only the lines that differ for the last photo are compared: there is no next page, and
    // without camera metadata the properties end right after the comment.
    QCOMPARE(page("htmls/standing.html").filter(QRegularExpression("prev|home|next|image = |comment")), TestSupport::lines(R"~(
        <div id="prev"><a href="lying.html">lying.html</a></div>
        <div id="home"><a href="../index.html?image=2">back to gallery index</a></div>
        <div id="next"><!--no next--></div>
          <div id="comment">standing.jpg</div></div>
        var image = 2;</script>
    )~"));
    const auto size = [this](const char *name) { return QImage(m_queues->out("gallery/") + name).size(); };
    // The crop of 100 x 70 in a box of 30 x 25: the width decides with 0.3, which gives 21 rows.
    QCOMPARE(size("thumbs/thumb_lying.jpg"), QSize(30, 21));
    // 64 x 96 in a box of 60 x 50: the height decides, and 64 * 50 / 96 is about 33.
    QCOMPARE(size("previews/preview_standing.jpg"), QSize(33, 50));
}

GLINTMARK_TEST(ExportSheetTest)
#include "ExportSheetTest.moc"
