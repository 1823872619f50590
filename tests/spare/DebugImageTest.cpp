/*
 * Builds a small grey JPEG version and writes its tile stack to disk through CDebugImageOutAsset,
 * as TIFF and as JPEG. The results are the return values of waitBlock and the files found in the
 * folder.
 */
#include "spare/pictures/CDebugImageOutAsset.h"

#include "Pipe/Pictures.h"
#include "Pipe/Pipe.h"
#include "color/ColorRoom.h"
#include "options/Tables.h"

class DebugImageTest : public QObject
{
    Q_OBJECT

private slots:
    void aStackGoesToAFile()
    {
        const ColorRoom room;
        const TaskRoom tasks;
        buildOptionTables();
        BImage grey(1, 64, 48, 3, 1, false, 0);
        grey.clear(128 << 8, 128 << 8, 128 << 8);
        const AssetPtr<TestVersion> version = jpegVersion(grey, *SimpleJpegPipe::instance());
        // Makes a new asset for each file and returns what waitBlock gives: 0 for success, 1 if
        // there is no stack to write.
        const auto written = [&](const BaseAssetPtr &stack, int fileFormat) {
            FileOutputFormat format;
            format.fileFormat = fileFormat;
            // The name has no suffix. The asset adds one that fits the format, so the two pictures
            // don't overwrite each other.
            format.rename = room.file("picture");
            const AssetPtr<CDebugImageOutAsset> file(new CDebugImageOutAsset);
            file->setOutputFormat(format);
            file->setImage(stack);
            AutoUser user;
            return file->waitBlock(user);
        };
        QCOMPARE(written({}, FileOutputFormat::Tiff8), 1);
        QCOMPARE(written(version->tileStack(0), FileOutputFormat::Tiff16), 0);
        QCOMPARE(written(version->tileStack(0), FileOutputFormat::Jpeg), 0);
        QVERIFY(QFileInfo::exists(room.file("picture.tiff")) && QFileInfo::exists(room.file("picture.jpg")));
    }
};

GLINTMARK_TEST(DebugImageTest)
#include "DebugImageTest.moc"
