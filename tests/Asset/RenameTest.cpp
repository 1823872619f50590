#include "PhotoCatalog.h"

#include "Asset/naming/Rename.h"
#include "metadata/ExifList.h"
#include "options/list/OptionList.h"

class RenameTest : public QObject
{
    Q_OBJECT

private slots:
    void templates();
    void countersGoOnAcrossRuns();
    void namesStayInTheirFolder();

private:
    static QString named(Rename &renamer, const QString &format, const QString &date = "2011-05-04 13:45:12.123")
    {
        ExifList exif;
        exif.setString("TIFFTAG_MAKE", 0, "Canon");
        exif.setDouble("TIFFTAG_EXPOSEURETIME", 0, 0.004);
        OptionList metadata(true);
        metadata.setString("Date", 0, date);
        metadata.setString("title", 0, "x-default|a/b");
        renamer.sessionStart();
        renamer.jobName = "Trip";
        const QString name = renamer.tokenize({"/photos/2011/trip/IMG.x_0123.cr2", exif, metadata}, format);
        renamer.sessionEnd();
        return name;
    }

    PhotoCatalog m_photos;
};

void RenameTest::templates()
{
    static constexpr std::pair<const char *, const char *> cases[] = {
        {"[oname][>oext] [ofullname] [<vname]", "IMG.x_0123.CR2 IMG.x_0123.cr2 img.x_0123"},
        {"[onum] [6onum] [onum2]", "0123 000123 23"},
        {"[3make] [make3] [10MAKE] [0make]", "Can non Canon "},
        {"[exposure] [title] [jobname]", "1_250 sec a-b Trip"},
        {"[opath] [opath-1] [opath-2] [opath-9]", "/photos/2011/trip trip 2011 "},
        {"[year]\\[month]/[day] [datetime] [dateiso]", "2011/05/04 2011-05-04 13-45-12.123 2011-05-04T13:45:12"},
        {"a]b[][3][foo]x[hour", "abfoox13"},
    };
    for (const auto &[format, name] : cases)
        QCOMPARE(named(*globals->renamer, format), QString(name));
    QCOMPARE(named(*globals->renamer, "[date] [foo]", {}), QString("[date] [foo]"));
    QCOMPARE(named(*globals->renamer, "[year]-[month]", "2002-09-05"), QString("2002-09"));
}

void RenameTest::countersGoOnAcrossRuns()
{
    QFile file(globals->userHome + "/sequences.txt");
    QVERIFY(file.open(QIODevice::WriteOnly) && file.write("seq|||7\nnonsense\njob:Trip|||42\n") > 0);
    file.close();
    {
        Rename renamer;
        QCOMPARE(named(renamer, "[3seq] [seq3] [3SEQ] [1jobseq] [0cseq]"), QString("007 700 7 4 "));
    }
    Rename renamer;
    OptionList none(true);
    const Rename::Photo photo{"/photos/a.jpg", ExifList(), none};
    QCOMPARE(renamer.preview(photo, "[jobname] [rseq] [jobseq] [seq]", "Trip", 5, true), QString("Trip 5 1 8"));
    QCOMPARE(renamer.preview(photo, "[jobname] [rseq] [jobseq] [seq]", "Trip", 6, false), QString("Trip 6 43 8"));
    QCOMPARE(Rename::Session(renamer, true)->tokenize(photo, "[jobname]"), QString()); // only looked at
    QCOMPARE(named(renamer, "[seq] [jobseq] [cseq]"), QString("8 43 1"));
}

void RenameTest::namesStayInTheirFolder()
{
    const ExifList exif;
    OptionList metadata(true);
    metadata.setString("title", 0, "..");
    metadata.setString("description", 0, QString(400, QChar(0xE4)));
    const Rename::Photo photo{"/photos/IMG_1.CR2", exif, metadata, "IMG_1_v2.CR2", ".tif"};
    {
        Rename::Session preview(*globals->renamer, true);
        preview->jobName = "New";
        QCOMPARE(preview->generateFilename(photo, "[vname]_[jobseq][ext]"), QString("IMG_1_v2_1.tif"));
        QCOMPARE(preview->generateDirname(photo, "../a:b/[title]/x"), QString("../a:b/_/x"));
        QCOMPARE(preview->generateFilename(photo, "[state][ext]"), QString("_.tif")); // nobody finds a hidden one
        const QString longest = preview->generateFilename(photo, "[caption][ext]");
        QVERIFY(longest.endsWith(".tif") && longest.toUtf8().size() <= 255 && longest.size() > 100);
    }
    Rename::Session session(*globals->renamer);
    QVERIFY(!session->sequences.contains("job:New")); // only looked at
}

GLINTMARK_TEST(RenameTest)
#include "RenameTest.moc"
