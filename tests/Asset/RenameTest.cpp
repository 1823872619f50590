/*
 * Checks how templates with tokens in square brackets become file and folder names, how the
 * counters behind tokens such as [seq] advance and are kept, and how the user's templates are
 * stored. Most checks pass a Photo, made of a path, Exif fields and options, through a Rename
 * object within a session. The job name and the counters belong to that object and outlast a
 * session, so in the counter test each expected number depends on the calls before it.
 */
#include "PhotoCatalog.h"

#include "Asset/naming/Rename.h"
#include "Asset/naming/RenameFormats.h"
#include "metadata/ExifList.h"
#include "options/list/OptionList.h"
#include "support/Shown.h"

class RenameTest : public QObject
{
    Q_OBJECT

private slots:
    void templates();
    void everyToken();
    void countersGoOnAcrossRuns();
    void namesStayInTheirFolder();
    void theUsersTemplatesLast();

private:
    // Names one fixed photo in a session of its own, always for the job Trip. Counters that the
    // template uses have moved on when it returns, so a second call with [seq] gives the next
    // number.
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
    // A number before a text token keeps its first characters, one after it the last: Canon gives
    // Can and non. Digits are padded instead, so [6onum] turns 0123 into 000123, while [3onum]
    // cuts nothing off. Slashes within values are replaced, but those of the template separate
    // folders, and its backslash becomes one too. The last case has stray brackets: empty tokens
    // vanish, the unknown [foo] leaves its name, and the unclosed [hour still counts.
    static constexpr std::pair<const char *, const char *> cases[] = {
        {"[oname][>oext] [ofullname] [<vname]", "IMG.x_0123.CR2 IMG.x_0123.cr2 img.x_0123"},
        {"[onum] [6onum] [3onum] [onum2]", "0123 000123 0123 23"},
        {"[3make] [make3] [10MAKE] [0make]", "Can non Canon "},
        {"[exposure] [title] [jobname]", "1_250 sec a-b Trip"},
        {"[opath] [opath-1] [opath-2] [opath-9]", "/photos/2011/trip trip 2011 "},
        {"[year]\\[month]/[day] [datetime] [dateiso]", "2011/05/04 2011-05-04 13-45-12.123 2011-05-04T13:45:12"},
        {"a]b[][3][foo]x[hour", "abfoox13"},
    };
    for (const auto &[format, name] : cases)
        QCOMPARE(named(*globals->renamer, format), QString(name));
    // Without a date the template comes back as it is; even [foo] keeps the brackets it loses
    // above.
    QCOMPARE(named(*globals->renamer, "[date] [foo]", {}), QString("[date] [foo]"));
    QCOMPARE(named(*globals->renamer, "[year]-[month]", "2002-09-05"), QString("2002-09"));
}

void RenameTest::everyToken()
{
    ExifList exif;
    for (const auto &[field, text] : {std::pair(ExifFields::make, "Maker"), {ExifFields::model, "Seven"}, {ExifFields::software, "Firmware 2"}, {ExifFields::lens, "50mm"}})
        exif.set(field, QString(text));
    for (const auto &[field, number] : {std::pair(ExifFields::imageWidth, 6000), {ExifFields::imageLength, 4000}, {ExifFields::exposureProgram, 3}, {ExifFields::meteringMode, 5}, {ExifFields::iso, 400}})
        exif.set(field, number);
    // The maximum aperture is an APEX value, unlike the f-number: 1.4 stands for 2^(1.4/2), about
    // 1.62, hence the f_1.6 expected below.
    for (const auto &[field, number] : {std::pair<ExifField<double>, double>(ExifFields::exposureTime, 0.004), {ExifFields::fNumber, 2.8}, {ExifFields::maxAperture, 1.4}, {ExifFields::exposureBias, -1}, {ExifFields::focalLength, 50}})
        exif.set(field, number);
    OptionList metadata(true);
    // Each option's value is its own name after an apostrophe, so the expected text shows which
    // option a token reads, for example that [byline] comes from creator.
    for (const char *const option : {"title", "Priority", "Category", "creator", "AuthorsPosition", "rights", "description", "CaptionWriter", "City", "State", "Country", "Headline",
                                     "TransmissionReference", "Source", "keywordlist", "CiAdrCity", "CiAdrCtry", "CiAdrExtadr", "CiAdrPcode", "CiAdrRegion", "CiEmailWork", "CiTelWork",
                                     "CiUrlWork", "UsageTerms", "Location"})
        metadata.setString(option, 0, QString("'") + option);
    metadata.setInt("rating", 0, 4);
    metadata.setInt("label", 0, 2);
    metadata.setInt("tag", 0, 1);
    metadata.setString("Date", 0, "2011-05-04 13:45:12.123");
    const Rename::Photo photo{"/photos/trip/IMG_0123.CR2", exif, metadata, "IMG_0123_v2", ".tif"};
    Rename::Session session(*globals->renamer);
    session->jobName = "Job";
    session->queueName = "Web";
    // Job and queue counters are found by prefix and name, so these keys must match the jobName
    // and queueName set above.
    session->sequences = {{"seq", 11}, {"cseq", 12}, {"rseq", 13}, {"job:Job", 14}, {"queue:Web", 15}};
    QStringList names;
    // Turns "make model" into "[make] | [model]", so that each group of tokens yields one line of
    // the expected table.
    for (const char *const tokens : {"make model width length software exposure fnumber maxaperture exposurebias focallength exposureprogram meteringmode iso lens",
                                     "tag flag imagename title priority category byline bylinetitle copyright caption captionwriter", "city state country headline jobid source keywords rating label",
                                     "creatorcity creatorcountry creatoraddress creatorpostalcode creatorregion creatoremail creatorphone creatorwww usageterms location",
                                     "datetime date time hour minute second subsec year month day datetext dateiso timeap dayname dayshort monthname monthshort",
                                     "jobname jobseq seq cseq rseq queuename queseq queueseq ext vname ofullname oname onum oext"})
        names += session->tokenize(photo, u'[' + QString(tokens).replace(' ', "] | [") + u']');
    QCOMPARE(names, TestSupport::lines(R"(
        Maker | Seven | 6000 | 4000 | Firmware 2 | 1_250 sec | f_2.8 | f_1.6 | -1 | 50 mm | Aperture Priority | Multi-Segment | 400 | 50mm
        Tagged as Pick | Tagged as Pick | 'title | 'title | 'Priority | 'Category | 'creator | 'AuthorsPosition | 'rights | 'description | 'CaptionWriter
        'City | 'State | 'Country | 'Headline | 'TransmissionReference | 'Source | 'keywordlist | 4 | Yellow
        'CiAdrCity | 'CiAdrCtry | 'CiAdrExtadr | 'CiAdrPcode | 'CiAdrRegion | 'CiEmailWork | 'CiTelWork | 'CiUrlWork | 'UsageTerms | 'Location
        2011-05-04 13-45-12.123 | 2011-05-04 | 13-45-12 | 13 | 45 | 12 | 123 | 2011 | 05 | 04 | Wed May 4 13:45:12 2011 | 2011-05-04T13:45:12 | pm | Wednesday | Wed | May | May
        Job | 14 | 11 | 12 | 13 | Web | 15 | 15 | .tif | IMG_0123_v2 | IMG_0123.CR2 | IMG_0123 | 0123 | .CR2
    )"));
    // The last member of Photo, false here, keeps slashes and colons that a file name can't have.
    QCOMPARE(session->tokenize({photo.file, exif, metadata, {}, {}, false}, "[exposure] [fnumber] [time]"), "1/250 sec f/2.8 13:45:12"); // on a contact sheet

    // Folders are named alike with all versions of Qt
    const auto restore = qScopeGuard([locale = QLocale()] { QLocale::setDefault(locale); });
    // The default locale is global to the process, and a failing QCOMPARE returns at once, hence
    // the guard above.
    QLocale::setDefault(QLocale::Dutch);
    QStringList months;
    for (const char *const date : {"2011-03-04 13:45:12", "2011-05-04 13:45:12", "2011-09-04 13:45:12"}) {
        // The existing photo sees the new date, so it needn't be built again for each month.
        metadata.setString("Date", 0, date);
        months += session->tokenize(photo, "[monthshort]");
    }
    QCOMPARE(months.join(' '), "mrt. mei sep.");
}

void RenameTest::countersGoOnAcrossRuns()
{
    QFile file(globals->userHome + "/sequences.txt");
    // The line without a separator must be skipped without losing the counter that follows it.
    QVERIFY(file.open(QIODevice::WriteOnly) && file.write("seq|||7\nnonsense\njob:Trip|||42\n") > 0);
    file.close();
    {
        Rename renamer;
        // All counter tokens in a name share one value. For 7, [3seq] puts zeros in front and
        // [seq3] behind, while [3SEQ] doesn't pad. A width never shortens a number, so [1jobseq]
        // is 42, but a width of 0 leaves nothing.
        QCOMPARE(named(renamer, "[3seq] [seq3] [3SEQ] [1jobseq] [jobseq1] [0cseq]"), QString("007 700 7 42 42 "));
    }
    Rename renamer;
    OptionList none(true);
    const Rename::Photo photo{"/photos/a.jpg", ExifList(), none};
    // The number passed is used for [rseq]. With true the job's counter starts again at 1, with
    // false it goes on at 43; [seq] is 8 either way, as the first run used 7.
    QCOMPARE(renamer.preview(photo, "[jobname] [rseq] [jobseq] [seq]", "Trip", 5, true), QString("Trip 5 1 8"));
    QCOMPARE(renamer.preview(photo, "[jobname] [rseq] [jobseq] [seq]", "Trip", 6, false), QString("Trip 6 43 8"));
    QCOMPARE(named(renamer, "[seq] [jobseq] [cseq]"), QString("8 43 1")); // previews don't increase the counters
    // The map holds the next numbers, not the last ones used: 8, 43 and 1 have become 9, 44 and 2.
    QCOMPARE(renamer.counters(), (QMap<QString, int>{{"cseq", 2}, {"job:Trip", 44}, {"seq", 9}}));
    Rename::Session(renamer)->jobName = "Wedding";
    // The job name given to a preview is used just for that call; the next line still finds
    // Wedding, whose counter starts at 1.
    QCOMPARE(renamer.preview(photo, "[jobname] [jobseq]", "Trip", 1), QString("Trip 44"));
    QCOMPARE(Rename::Session(renamer, true)->tokenize(photo, "[jobname] [jobseq] [seq]"), QString("Wedding 1 9"));
    QCOMPARE(renamer.preview(photo, "[onum]", {}, 1), "a"); // has no digits
    renamer.setCounters({{"seq", 100}, {"cseq", 0}}); // set by the user
    // Counters missing from the map keep their value, so the job goes on at 44. A counter set to 0
    // starts at 1.
    QCOMPARE(named(renamer, "[seq] [jobseq] [cseq]"), QString("100 44 1"));
}

void RenameTest::namesStayInTheirFolder()
{
    const ExifList exif;
    OptionList metadata(true);
    metadata.setString("title", 0, "..");
    // This character takes two bytes in UTF-8, so the caption has 800 bytes, far above the limit
    // of 255 checked below.
    metadata.setString("description", 0, QString(400, QChar(0xE4)));
    const Rename::Photo photo{"/photos/IMG_1.CR2", exif, metadata, "IMG_1_v2.CR2", ".tif"};
    {
        Rename::Session preview(*globals->renamer, true);
        preview->jobName = "New";
        QCOMPARE(preview->generateFilename(photo, "[vname]_[jobseq][ext]"), QString("IMG_1_v2_1.tif"));
        // Only the template may lead to other folders: its own ".." stays, while the same text
        // from the title becomes an underscore.
        QCOMPARE(preview->generateDirname(photo, "../a:b/[title]/x"), QString("../a:b/_/x"));
        // Likewise, a leading dot is kept if the template has it, but gets an underscore in front
        // if it comes from a token.
        QCOMPARE(preview->generateDirname({"/photos/.first.CR2", exif, metadata}, ".own/[oname]"), QString(".own/_.first"));
        // A hidden file would be hard to find.
        QCOMPARE(preview->generateFilename(photo, "[state][ext]"), QString("_.tif"));
        // The caption is shortened rather than the whole name, so the extension survives: 125
        // characters and ".tif" would make 254 bytes.
        const QString longest = preview->generateFilename(photo, "[caption][ext]");
        QVERIFY(longest.endsWith(".tif") && longest.toUtf8().size() <= 255 && longest.size() > 100);
    }
    Rename::Session session(*globals->renamer);
    QVERIFY(!session->sequences.contains("job:New")); // previews don't create counters
}

void RenameTest::theUsersTemplatesLast()
{
    RenameFormats formats;
    // Names and templates are trimmed, and a name that is blank after that is ignored.
    for (const auto &[name, format] : {std::pair("Mine", "[seq]"), {" Day ", " [date] "}, {"Old", "x"}, {" ", "nameless"}})
        formats.add(name, format, true);
    formats.remove("Old", true);
    // A second object sees just what the first one has stored. Loading again must drop the
    // template added with false.
    RenameFormats stored;
    const QMap<QString, QString> all{{"Day", "[date]"}, {"Mine", "[seq]"}};
    QCOMPARE(stored.formats(), all);
    stored.add("Not saved", "x", false);
    stored.load();
    QCOMPARE(stored.formats(), all);
}

// The class is declared in a source file, so the moc output has to be included after it.
GLINTMARK_TEST(RenameTest)
#include "RenameTest.moc"
