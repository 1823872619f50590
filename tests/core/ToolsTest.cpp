#include "core/files/QuaZipUtil.h"
#include "core/legacy/LegacyFiles.h"
#include "core/log/Log.h"
#include "core/tiff/TiffChecks.h"
#include "core/tools/ProcessLaunch.h"
#include "core/tools/Spline.h"
#include "core/values/BError.h"
#include "core/values/Namespaces.h"
#include "core/values/TextOrder.h"
#include "support/Files.h"
#include "support/TestMain.h"

#include <QDir>
#include <QTemporaryDir>

#include <quazip.h>
#include <quazipfile.h>
#include <quazipnewinfo.h>

class ToolsTest : public QObject
{
    Q_OBJECT

    QTemporaryDir m_folder;
    QString path(const QString &name) const { return m_folder.filePath(name); }

private slots:
    void saysWhatWentWrong()
    {
        const BError error("No tile", BError::ProcessingFailed, "../src/a.cpp", 12);
        QCOMPARE(error.errorMessage(), "BError: type = -1, \"No tile\" in file ../src/a.cpp:12");
    }

    void logsToTheFileInOrder()
    {
        setLogFile(path("test.log"), true);
        s_debugOutput = LogHeldBack;
        myMessageOutput(QtDebugMsg, {}, "early");
        s_debugOutput = LogToConsoleAndFile;
        myMessageOutput(QtDebugMsg, {}, "late");
        const auto lines = [this](const char *name) {
            QByteArrayList lines = contentOf(path(name)).split('\n');
            for (QByteArray &line : lines)
                line.remove(0, line.indexOf(": ") + 2); // the time since the start
            return lines.join('|');
        };
        QCOMPARE(lines("test.log"), "early|late|");
        setLogFile(path("other.log"), false);
        myMessageOutput(QtWarningMsg, {}, "elsewhere");
        setLogFile(path("test.log"), false); // appends to the same file
        myMessageOutput(QtDebugMsg, {}, "more");
        QCOMPARE(lines("test.log"), "early|late|more|");
        QCOMPARE(lines("other.log"), "elsewhere|");
        setLogFile(path("test.log"), true);
        s_debugOutput = LogToConsole;
        myMessageOutput(QtDebugMsg, {}, "not in files");
        QCOMPARE(contentOf(path("test.log")), "missing");
        s_debugOutput = LogNothing;
        setLogFile(QString(), false);
    }

    void drawsACurveThroughItsPoints()
    {
        Spline spline;
        double y = 0;
        spline.init({{0, 0}, {0.5, 0.25}, {1, 1}});
        for (const auto &[x, wanted] : {std::pair(0.0, 0.0), {0.5, 0.25}, {1.0, 1.0}}) {
            spline.applySpline(3, x, y);
            QCOMPARE(y, wanted);
        }
        // The natural spline through uneven points, calculated from its equations
        spline.init({{0, 0}, {40, 90}, {100, 80}, {180, 200}, {255, 255}});
        for (const auto &[x, wanted] : {std::pair(10.0, 28.238272), {40.0, 90.0}, {70.0, 91.173516}, {120.0, 95.331796}, {180.0, 200.0}, {230.0, 245.403190}}) {
            spline.applySpline(5, x, y);
            QVERIFY2(qAbs(y - wanted) < 1e-6, qPrintable(QString::number(y)));
        }
        std::vector<QPair<double, double>> points{{3, 1}, {1, 2}, {3, 4}, {2, 5}};
        Spline::sortPoints(points);
        QCOMPARE(points, (std::vector<QPair<double, double>>{{1, 2}, {2, 5}, {3, 1}}));
        spline.init({{0, 0}, {1, 2}});
        spline.applySpline(2, 3, y);
        QCOMPARE(y, 6);

        QVector<QPair<double, double>> many;
        for (int i = 0; i < 5000; ++i)
            many += qMakePair(double(i / 2), 1.0); // each x value twice
        spline.init(many);
        spline.applySpline(5000, 1000.5, y);
        QCOMPARE(y, 1);

        QString x, h;
        Spline::dataToStrings({{0, 0}, {1, 0.5}}, &x, &h, 255);
        QCOMPARE(h, "0, 127.5");
        QCOMPARE(Spline::dataFromStrings(x, h, true, 255).at(1), qMakePair(1.0, 0.5));
        QCOMPARE(Spline::dataFromStrings("nan", "1,2", false, 1), (QVector<QPair<double, double>>{{0, 1}, {1, 2}}));
    }

    void passesFileNamesWhole()
    {
        const QString script = path("a program");
        put(script, "#!/bin/sh\nfor a; do echo \"$a\"; done > \"$OUT\".part\nmv \"$OUT\".part \"$OUT\"\n");
        QFile::setPermissions(script, QFile::ReadOwner | QFile::WriteOwner | QFile::ExeOwner);
        qputenv("OUT", path("first").toLocal8Bit());
        QVERIFY(zoltri::launchProcess(script, QStringList{"my \"best\" photo.jpg"}, m_folder.path()));
        QTRY_COMPARE(contentOf(path("first")), "my \"best\" photo.jpg\n");
        qputenv("OUT", path("second").toLocal8Bit());
        QVERIFY(zoltri::launchProcess(script, QString("\"a b\" c \"\"\"d"), m_folder.path()));
        QTRY_COMPARE(contentOf(path("second")), "a b\nc\n\"d\n");
        QVERIFY(!zoltri::launchProcess(path("missing"), QStringList(), m_folder.path()));
    }

    void checksDirectoriesInMemory_data()
    {
        QTest::addColumn<QByteArray>("directory");
        QTest::addColumn<bool>("sound");
        const QByteArray entry = QByteArray("\x0f\x01\x0c\0\x01\0\0\0\0\0\0\0", 12), rest(5, '\0');
        QTest::newRow("one entry") << QByteArray("\x01\0", 2) + entry + rest << true;
        QTest::newRow("unknown type") << QByteArray("\x01\0", 2) + QByteArray(entry).replace(2, 1, "\x0d") + rest << false;
        QTest::newRow("cut off") << QByteArray("\x01\0", 2) + entry + rest.left(4) << false;
        QTest::newRow("65535 entries") << QByteArray("\xff\xff", 2) + entry + rest << false;
    }
    void checksDirectoriesInMemory()
    {
        QFETCH(QByteArray, directory);
        QTEST(validateTIFFDirectory(reinterpret_cast<const uchar *>(directory.constData()), directory.size(), 0, false), "sound");
    }

    void findsExifInAPhotograph()
    {
static constexpr char photograph[] = "\xff\xd8\xff\xe0\0\x04xx\xff\xe1\0\x10http\0\0\0\0\0\0\0\0\0\0"
                                            "\xff\xe1\0\x10" "Exif\0\0II*\0";
        put(path("a.jpg"), QByteArray(photograph, sizeof photograph - 1));
        const auto file = openHandleTiff(path("a.jpg"));
        QVERIFY(file);
        QCOMPARE(file->read(2), "II");
        put(path("b.jpg"), "\xff\xd8\xff\xe0");
        QVERIFY(!openHandleTiff(path("b.jpg")));
    }

    void readsOldSidecars()
    {
        put(path("a.zol"), "Rating=1\n[nogroup] x\r\nRating=4\ntag=TRUE\n[other\nnothing\n[iptc]\nBYLINE=\\0\n"
                             "CAPTION=A day=long\nKEYWORDS=sky; sea;; blue   water\n");
        struct Options
        {
            QMap<int, QVariant> values;
            void setInt(int id, int, int value, bool) { values[id] = value; }
            void setString(int id, int, const QString &value, bool) { values[id] = value; }
        } options;
        QVERIFY(zoltri::loadZolFile(path("a.zol"), &options));
        const QMap<int, QVariant> wanted{{171, 4}, {2, 1}, {136, "x-default|A day=long"}, {170, "sky,sea,blue water"}};
        QCOMPARE(options.values, wanted);
        for (const auto &[text, values] : {std::pair("Rating=6\ntag=no", QMap<int, QVariant>()), {"Rating=-1\ntag=false", {{2, 0}}}, {"Rating=x\n=3\n", {}}, {"Rating=0\ntag=", {{171, 0}}}, {"Rating=5\n", {{171, 5}}}}) {
            put(path("b.zol"), QByteArray("[nogroup]\n") + text);
            options.values.clear();
            zoltri::loadZolFile(path("b.zol"), &options);
            QCOMPARE(options.values, values);
        }
        // Each text has its own option
        QByteArray texts = "[iptc]\n";
        for (const char *field : {"BYLINE", "BYLINETITLE", "CAPTION", "CAPTIONWRIT", "CATAGORY", "CITY", "COPYRIGHT", "COUNTRY", "COUNTRYCODE", "CREDIT", "HEADLINE",
                                  "IMAGENAME", "INSTRUCTIONS", "KEYWORDS", "PRIORITY", "REFERENCE", "SOURCE", "STATE", "SUPCAT"})
            texts += QByteArray(field) + "=a " + QByteArray(field).toLower() + "\n";
        put(path("texts.zol"), texts);
        options.values.clear();
        QVERIFY(zoltri::loadZolFile(path("texts.zol"), &options));
        QStringList read;
        for (auto value = options.values.cbegin(); value != options.values.cend(); ++value)
            read += QString("%1 %2").arg(value.key()).arg(value->toString());
        QCOMPARE(read.join(", "), "128 x-default|a imagename, 129 a priority, 130 a catagory, 131 a supcat, 132 a byline, 133 a bylinetitle, "
                                  "134 x-default|a copyright, 135 a credit, 136 x-default|a caption, 137 a captionwrit, 138 a city, 139 a state, 140 a country, "
                                  "141 a countrycode, 142 a headline, 143 a instructions, 144 a reference, 145 a source, 170 a keywords");
        QVERIFY(QFile::resize(path("texts.zol"), qint64(1) << 40));
        QVERIFY(!zoltri::loadZolFile(path("texts.zol"), &options));
        QVERIFY(!zoltri::loadZolFile(path("none.zol"), &options));
        QVERIFY(!zoltri::loadZolFile(path("a.zol"), static_cast<Options *>(nullptr)));
    }

    void readsOldQueues()
    {
        put(path("old.queue"), "Weddings\nCtrl+Shift+W\n/photos/a b.cr2\n/photos/ü.nef\n");
        QStringList files;
        QString name;
        QKeySequence key;
        QVERIFY(readZ4WorkQueue(path("old.queue"), files, name, key));
        QCOMPARE(name, "Weddings");
        QCOMPARE(key, QKeySequence("Ctrl+Shift+W"));
        QCOMPARE(files, (QStringList{"/photos/a b.cr2", "/photos/ü.nef"}));
        QVERIFY(!readZ4WorkQueue(path("none.queue"), files, name, key));
    }

    void readsSettingsFiles()
    {
        struct Settings
        {
            bool importXMP(XmpPacket &packet, const QByteArray &path, const QByteArray &uri)
            {
                return path == "ztest:settings/" && packet.get(uri, "settings/ztest:look") == QString("warm");
            }
        } settings;
        const QByteArray uri = GLINTMARK_NAMESPACE_BASE "ZoltriToplevel/5.0/";
        XmpPacket::registerNamespace(uri, "ztest");
        XmpPacket packet;
        put(path("empty.xmp"), packet.serialize());
        packet.set(uri, "settings/ztest:look", "warm");
        put(path("full.xmp"), packet.serialize());
        put(path("broken.xmp"), "<x:xmpmeta");
        if (XmpPacket::prefixOf(uri) != "ztest")
            QSKIP("The options' own prefix is in use");
        QVERIFY(zoltri::loadSettings(path("full.xmp"), &settings));
        for (const char *name : {"empty.xmp", "broken.xmp", "none.xmp"})
            QVERIFY(!zoltri::loadSettings(path(name), &settings));
    }

    void sortsAsPeopleDo()
    {
        QStringList names{"Zoo", "day 10", "Ärger", "Day 2", "apple", "Arm"};
        std::ranges::sort(names, nameOrder());
        QCOMPARE(names, (QStringList{"apple", "Ärger", "Arm", "Day 2", "day 10", "Zoo"}));
    }

    void trimsKeywords()
    {
        QCOMPARE(trimKeywordList("  a , b ;c "), "a,b;c");
        QCOMPARE(trimKeywordList(",,,"), ",,,");
        QCOMPARE(trimKeywordList("x; ;y"), "x;y");
        QCOMPARE(trimKeywordList("a, ;, b"), "a,b");
    }

    void zipsAndUnzipsWithoutLeavingTheFolder()
    {
        put(path("my.old.photos/a/Grüße.txt"), QByteArray(200000, 'x'));
        put(path("my.old.photos/b.txt"), "b");
        QString archive;
        QVERIFY(QuaZipUtil::zip(QDir(path("my.old.photos")), nullptr, &archive));
        QCOMPARE(archive, path("my.old.zip"));
        QVERIFY(QuaZipUtil::unzip(QFileInfo(archive), path("out")));
        QCOMPARE(contentOf(path("out/my.old.photos/a/Grüße.txt")).size(), 200000);

        QuaZip hostile(path("hostile.zip"));
        QVERIFY(hostile.open(QuaZip::mdCreate));
        for (const QString &name : {QString("../escaped"), QString("x/../../escaped"), path("absolute"), QString("empty folder/"), QString("../outside/"), QString("good")}) {
            QuaZipFile entry(&hostile);
            QVERIFY(entry.open(QIODevice::WriteOnly, QuaZipNewInfo(name)));
            if (!name.endsWith('/'))
                entry.write("x");
        }
        hostile.close();
        QVERIFY(!QuaZipUtil::unzip(QFileInfo(path("hostile.zip")), path("in/side")));
        QCOMPARE(contentOf(path("in/side/good")), "x");
        QVERIFY(QFileInfo(path("in/side/empty folder")).isDir() && !QFileInfo::exists(path("in/outside")));
        QVERIFY(!QFileInfo::exists(path("in/escaped")) && !QFileInfo::exists(path("in/side/escaped")));
        QVERIFY(!QFileInfo::exists(path("absolute")));
    }
};
GLINTMARK_TEST(ToolsTest)
#include "ToolsTest.moc"
