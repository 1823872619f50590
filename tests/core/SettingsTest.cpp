#include "core/files/FileHash.h"
#include "core/settings/BSettings.h"
#include "core/settings/DefaultFiles.h"
#include "core/settings/Globals.h"
#include "core/settings/LocaleMapper.h"
#include "core/settings/PreferenceNotices.h"
#include "core/settings/PreferenceTable.h"
#include "support/Files.h"
#include "support/Shown.h"
#include "support/SmallDisk.h"
#include "support/TestMain.h"
#include "support/UserGlobals.h"

#include <QLocalServer>
#include <QLockFile>
#include <QSettings>
#include <QSignalSpy>
#include <QThread>

class SettingsTest : public QObject
{
    Q_OBJECT

    QTemporaryDir m_folder;
    QString path(const QString &name) const { return m_folder.filePath(name); }

private slots:
    void readsItsOwnGrammar()
    {
        put(path("q.batch"), "early=1\n# comment\n[batch]\r\nkey = value \r\nno entry\nlong=one\\\n[two\\\\\n"
                             "[a]b]\nx=1\n[batch]\nnull=\\0\nkey2=a\\nb\\=\\c\nlast=end\\");
        BSettings settings;
        settings.setFilename(path("q.batch"));
        QCOMPARE(settings.readEntry("early", "none"), "none");
        settings.beginGroup("batch");
        QCOMPARE(settings.readEntry("key"), " value ");
        QCOMPARE(settings.readEntry("long"), "one\n[two\\");
        QVERIFY(settings.readEntry("null", "x").isNull());
        QCOMPARE(settings.readEntry("key2"), "a\nb=c");
        QCOMPARE(settings.readEntry("last"), "end");
        settings.endGroup();
        QCOMPARE(settings.readEntry("a]b/x"), "1");
    }

    void keepsValuesAsTheyAre()
    {
        const QStringList list{"plain", QString(), "", "a^b^e"};
        const QString awkward = QString::fromUtf8("  =\\n\n#ü\r[x]\\");
        {
            BSettings settings;
            settings.setFilename(path("new.queue"));
            settings.writeEntry("layout/name", awkward);
            settings.writeEntry("layout/list", list);
            settings.writeEntry("size", 1234567.0);
            settings.writeEntry("on", true);
            settings.writeEntry("text", "abc");
            QVERIFY(!settings.writeEntry("a=b", 1));
        }
        QVERIFY(contentOf(path("new.queue")).startsWith("[General]\non=true\nsize=1.23457e+06\n"));
        BSettings settings;
        settings.setFilename(path("new.queue"));
        settings.beginGroup("layout");
        QCOMPARE(settings.readEntry("name"), awkward);
        QCOMPARE(settings.readListEntry("list"), list);
        QVERIFY(settings.readListEntry("list").at(1).isNull());
        QCOMPARE(settings.entryList(""), QStringList({"list", "name"}));
        settings.endGroup();
        QCOMPARE(settings.readBoolEntry("on"), true);
        QCOMPARE(settings.readDoubleEntry("size"), 1234570.0);
        QCOMPARE(settings.readDoubleEntry("text", 2.5), 2.5);
        for (const auto &[entry, isOn] : {std::pair("1", true), {"0", false}, {"FALSE", false}, {"TRUE", true}}) {
            settings.writeEntry("on", entry);
            QCOMPARE(settings.readBoolEntry("on", !isOn), isOn);
        }
        settings.writeEntry("on", "maybe");
        QCOMPARE(settings.readBoolEntry("on", true), true); // an invalid value counts as missing
        QVERIFY(settings.removeEntry("layout/name") && settings.sync());
        BSettings later;
        later.setFilename(path("new.queue"));
        QCOMPARE(later.readEntry("layout/name", "gone"), "gone");
        QCOMPARE(later.readListEntry("layout/list"), list);
    }

    void readsNumbers_data()
    {
        QTest::addColumn<QString>("entry");
        QTest::addColumn<int>("number");
        QTest::addColumn<bool>("found");
        QTest::newRow("number") << " 12 " << 12 << true;
        QTest::newRow("blanks") << "  " << 7 << true;
        QTest::newRow("letters") << "12ab" << 7 << false;
    }
    void readsNumbers()
    {
        QFETCH(QString, entry);
        BSettings settings;
        settings.setFilename(path("numbers.batch"));
        settings.writeEntry("n", entry);
        bool found = false;
        QTEST(settings.readNumEntry("n", 7, &found), "number");
        QTEST(found, "found");
        QCOMPARE(settings.readNumEntry("none", 3, &found), 3);
        QVERIFY(!found);
    }

    void neverReplacesAFileItCouldNotRead()
    {
        QLocalServer locked; // a socket, which not even root can read
        QVERIFY(locked.listen(path("locked.batch")));
        BSettings settings;
        settings.setFilename(path("locked.batch"));
        settings.writeEntry("x", 1);
        QVERIFY(!settings.sync());
        QVERIFY(!settings.sync());
        QVERIFY(!QFileInfo(path("locked.batch")).isFile());
    }

    void installsDefaultsButLeavesTheUsersFiles()
    {
        UserGlobals user;
        user.start();
        globals->systemHome = path("support");
        const auto shipped = [&](const char *name) { return path("support/defaults/") + name; };
        const auto installed = [&](const char *name) { return user.file("user/") + name; };
        for (const char *name : {"keywords.xml", "edited.txt", "left.txt", "locale/en/removed.txt"})
            put(shipped(name), "old");
        createDefaultFiles();
        QCOMPARE(contentOf(installed("locale/en/removed.txt")), "old");

        put(installed("rootdb"), "");
        put(installed("edited.txt"), "mine");
        QFile::remove(installed("locale/en/removed.txt"));
        QFile::remove(installed("keywords.xml"));
        for (const char *name : {"edited.txt", "left.txt", "locale/en/removed.txt", "added/new.txt"})
            put(shipped(name), "new");
        put(installed("own.txt"), "mine too");
        put(shipped("own.txt"), "theirs");
        createDefaultFiles();
        QCOMPARE(contentOf(installed("edited.txt")), "mine");
        QCOMPARE(contentOf(installed("own.txt")), "mine too");
        QCOMPARE(contentOf(installed("left.txt")), "new");
        QCOMPARE(contentOf(installed("added/new.txt")), "new");
        QCOMPARE(contentOf(installed("keywords.xml")), "old");
        QCOMPARE(contentOf(installed("locale/en/removed.txt")), "missing");

        QFile::remove(installed("rootdb"));
        createDefaultFiles();
        QCOMPARE(contentOf(installed("locale/en/removed.txt")), "new");
    }

    void resetListsGetBackWhatTheyLack()
    {
        UserGlobals user;
        user.start();
        globals->systemHome = path("support");
        const QString list = user.file("user/cropsize.txt");
        const QString names = user.file("user/rename.txt");
        put(path("support/defaults/cropsize.txt"), "A;1\nB;2\n");
        put(path("support/defaults/rename.txt"), "Name|[oname]\nDay|[d]\n");
        createDefaultFiles();
        put(list, "A;9\nMine;3");
        put(names, "Name|[job]");
        createDefaultFiles();
        QCOMPARE(contentOf(list), "A;9\nMine;3");
        globals->settings.remove("DefaultFiles");
        createDefaultFiles();
        QCOMPARE(contentOf(list), "A;9\nMine;3\nB;2\n");
        QCOMPARE(contentOf(names), "Name|[job]\nDay|[d]\n");
    }

    void theUsersListsSurviveAChangeOfLanguage()
    {
        UserGlobals user;
        user.start();
        globals->systemHome = path("support");
        const auto list = [&](const char *name) { return user.file("user/locale/") + name; };
        for (const char *name : {"en/keywords.xml", "de/keywords.xml", "en/rename.txt", "de/rename.txt", "en/cropsize.txt", "de/cropsize.txt"})
            put(path("support/defaults/locale/") + name, QByteArray("shipped ") + name);
        createDefaultFiles();
        put(list("en/keywords.xml"), "20,000");
        put(list("en/rename.txt"), "mine");
        put(list("de/rename.txt"), "meine");
        globals->language = Globals::langIDforName("de");
        createDefaultFiles();
        QCOMPARE(contentOf(list("de/keywords.xml")), "20,000");
        QCOMPARE(contentOf(list("de/rename.txt")), "meine");
        QCOMPARE(contentOf(list("de/cropsize.txt")), "shipped de/cropsize.txt");
    }

    void showsNamesInTheUsersLanguage()
    {
        for (const char *const preset : {"Soft Light", "Soft Light 1.5"})
            put(path("Portraits/") + preset + ".xmp", "");
        LocaleMapper::createDefaultFile(path("Portraits"), "xmp");
        UserGlobals user;
        user.start();
        globals->language = 5;
        const LocaleMapper mapper(path("Portraits"), "xmp");
        const QString shown = mapper.translate("Soft Light") + ", " + mapper.translate("Soft Light 1.5"), unknown = mapper.translate("soft light");
        put(path("By Hand/locale.txt"), "[Soft]\nja=soft, and light\n"); // written by hand, without quotes
        const QString byHand = LocaleMapper(path("By Hand"), "xmp").translate("Soft");
        user.stop();
        QCOMPARE(shown, "ja-Soft Light, ja-Soft Light 1.5");
        QCOMPARE(byHand, "soft, and light");
        QCOMPARE(unknown, "soft light");
        QCOMPARE(mapper.translate("Portraits"), "Portraits");
    }

    void aFirstStartProposesFolders()
    {
        const UserGlobals user;
        const QByteArray before[] = {qgetenv("HOME"), qgetenv("XDG_CONFIG_HOME")};
        const QScopeGuard back([&] {
            qputenv("HOME", before[0]);
            before[1].isNull() ? qunsetenv("XDG_CONFIG_HOME") : qputenv("XDG_CONFIG_HOME", before[1]);
        });
        const QString home = user.file("home");
        qputenv("HOME", QFile::encodeName(home));
        qputenv("XDG_CONFIG_HOME", QFile::encodeName(home));
        const auto folders = [&] {
            const Globals started;
            return QString(started.userHome + ", " + started.catalogFolder).replace(home, "~");
        };
        QCOMPARE(folders(), "~/.Glintmark, ~/Pictures/Glintmark Catalogs");
        QVERIFY(QDir().mkpath(home + "/Bilder"));
        put(home + "/user-dirs.dirs", "XDG_PICTURES_DIR=\"$HOME/Bilder\"\n");
        QCOMPARE(folders(), "~/.Glintmark, ~/Bilder/Glintmark Catalogs");
        put(home + "/user-dirs.dirs", "XDG_PICTURES_DIR=\"$HOME/\"\n"); // which means that there is no such folder
        QCOMPARE(folders(), "~/.Glintmark, ~/Pictures/Glintmark Catalogs");

        // Afterwards, the user's choice is used. The store may also contain languages of later versions.
        for (const auto &[stored, language] : {std::pair(2, 2), {5, 5}, {6, 0}, {-1, 0}}) {
            {
                Globals first;
                first.settings.setValue("Preferences/General/UserFolder", "/mine");
                first.settings.setValue("Preferences/General/CatalogFolder", "/photos");
                first.settings.setValue("Preferences/General/Language", stored);
            }
            QCOMPARE(folders(), "/mine, /photos");
            QCOMPARE(Globals().language, language);
        }
        QVERIFY(QDir().mkpath(home + "/.Glintmark"));
        QCOMPARE(folders(), "/mine, /photos"); // the disk with these folders is missing
        // The settings were copied from another home folder.
        Globals().settings.setValue("Preferences/General/UserFolder", "/home/anna/.Glintmark");
        QCOMPARE(folders(), "~/.Glintmark, ~/Pictures/Glintmark Catalogs");
        QStringList languages;
        for (const char *locale : {"en_GB", "de_CH", "fr_FR", "it_IT", "nl_NL", "ja_JP", "pt_BR"})
            languages += Globals::nameForLanguage(Globals::langIDforName(locale));
        QCOMPARE(languages.join(' '), "en de fr it nl ja en");
        Globals reader;
        reader.language = 5;
        // Glintmark HDR has another name for this language.
        QCOMPARE(reader.getHelpLocation() + ' ' + Globals::nameForHDRLanguage(5), "/webhelp/ja/index.html jp");
    }

    void preferencesAreKept()
    {
        const auto readAgain = [] { Preferences::load([](Preferences &p) { readPreferences(globals->settings, p = Preferences()); }); };
        UserGlobals user;
        user.start();
        readAgain();
        QStringList defaults; // in a new store
        for (const StoredPreference &preference : StoredPreference::all())
            defaults += QString(preference.key).remove("Preferences/") + '=' + preference.valueIn(*Preferences::current()).toString();
        QCOMPARE(defaults, TestSupport::lines(R"(
            browsetypes=
            CopySelectedList=
            CopyMasterList=
            filetype=0
            General/clicktoolsize=0
            General/allowHover=false
            General/hovertime=500
            General/AllowBatchOverwrite=false
            General/DoAllowCatalogXMPCreation=true
            General/DoCheckForUpdatesOnStartup=false
            General/defaultJPEGProfile=srgb.icm
            General/defaultTIFFProfile=srgb.icm
            Cache/makeImportPreviews=true
            Display/maxMultiviewImages=6
            Display/shadowWarn=1
            Display/highlightWarn=254
            Display/useSystemProfile=true
            Display/monitorProfile=
            Display/softProofingProfile=
            Display/useSoftProofing=false
            Display/lockZoom=true
            Display/multiView=false
            Display/magRound=true
            Display/altRowColor=false
            Display/smallUI=false
            Display/metadataViewerUpdatesOnMouseOver=false
            Display/imageBackground=-16777216
            Display/exifToolIptcDataSet=Small
            Display/dateFormat=yyyy-MM-dd h:mm:ss a
            Display/maintainZoomWhenSwitchingImages=false
            Display/doImageViewZoomAnimation=true
            Display/doOnlyShowHighQualityPreviews=false
            Display/alwaysDisplayFilename=false
            Cropping/CropOpacity=50
            Cropping/cropGridOn=0
            Cropping/cropFrameOn=0
            Cropping/cropShowSize=0
            Cropping/cropGridSize=3
            Devel/batchFlight=0
            Devel/resourceUsage=0
            Devel/maxCPU=0
            Devel/maxIO=0
            Devel/hrON=false
            Devel/profilerMode=false)"));
        const qsizetype stored = globals->settings.allKeys().size();
        // Each preference is stored in its own member
        for (const StoredPreference &preference : StoredPreference::all()) {
            const QVariant value = preference.valueIn(Preferences());
            QVariant other = value.toInt() + 3;
            if (value.typeId() == QMetaType::Bool)
                other = !value.toBool();
            else if (value.typeId() == QMetaType::QStringList)
                other = QStringList{"a, b", "ü"};
            Preferences::change([&](Preferences &p) { preference.setIn(p, other); });
        }
        const Preferences now = *Preferences::current();
        user.start();
        QCOMPARE(globals->settings.allKeys().size(), stored + qsizetype(StoredPreference::all().size()));
        readAgain();
        for (const StoredPreference &preference : StoredPreference::all()) {
            QVERIFY2(preference.valueIn(now) == preference.valueIn(*Preferences::current()), preference.key);
            QVERIFY2(preference.valueIn(now) != preference.valueIn(Preferences()), preference.key);
        }
        // The name of the system's profile isn't stored as the user's choice
        Preferences::change([](Preferences &p) {
            p.useSystemProfile = true;
            p.monitorProfile = "system";
        });
        QVERIFY(globals->settings.value("Preferences/Display/monitorProfile") != "system");
        readAgain();
        Preferences::load([](Preferences &p) { p = Preferences(); });
    }

    /// Tests the names in users' stores, because similar preferences are easily mixed up.
    void storedPreferencesReachTheirMembers()
    {
        UserGlobals user;
        const auto have = [](const char *key, const QVariant &value) { QSettings().setValue(QLatin1String("GlintmarkProv2/Preferences/") + QLatin1String(key), value); };
        have("Display/shadowWarn", 2);
        have("Display/highlightWarn", 250);
        have("Cropping/cropGridOn", 1);
        have("Cropping/cropFrameOn", 2);
        have("Cropping/cropShowSize", 3);
        have("General/defaultJPEGProfile", "jpeg.icm");
        have("General/defaultTIFFProfile", "tiff.icm");
        have("Display/softProofingProfile", "proof.icm");
        have("Devel/maxCPU", 4);
        have("Devel/maxIO", 5);
        have("Display/multiView", true);
        have("Display/lockZoom", false);
        user.start();
        Preferences read;
        readPreferences(globals->settings, read);
        QCOMPARE((QList<int>{read.shadowWarn, read.highlightWarn, read.cropGridOn, read.cropFrameOn, read.cropShowSize, read.maxCpu, read.maxIo}),
                 (QList<int>{2, 250, 1, 2, 3, 4, 5}));
        QCOMPARE((QStringList{read.defaultJpegProfile, read.defaultTiffProfile, read.softProofingProfile}),
                 (QStringList{"jpeg.icm", "tiff.icm", "proof.icm"}));
        QVERIFY(read.multiView && !read.lockZoom && !read.smallUI);
    }

    void changesOfPreferencesAreToldOnTheGuiThread()
    {
        int told = 0;
        connect(PreferenceNotices::instance(), &PreferenceNotices::changed, this, [&](const Preferences &before, const Preferences &now) {
            QVERIFY(QThread::currentThread() == thread());
            told += now.hoverTime - before.hoverTime;
        });
        const std::unique_ptr<QThread> worker(QThread::create([] {
            for (int i = 0; i < 100; ++i)
                Preferences::change([](Preferences &p) { ++p.hoverTime; });
        }));
        worker->start();
        for (int i = 0; i < 100; ++i)
            Preferences::change([](Preferences &p) { ++p.hoverTime; });
        worker->wait();
        QTRY_COMPARE(told, 200);
        disconnect(PreferenceNotices::instance(), nullptr, this, nullptr);
    }

    void changesReachTheDiskByThemselves()
    {
        UserGlobals user;
        user.start();
        for (const int number : {1, 2, 3}) {
            globals->settings.setValue("number", number);
            QTRY_VERIFY(contentOf(globals->settings.fileName()).contains("number=" + QByteArray::number(number) + '\n'));
        }
    }

    void nobodyWaitsWhileTheStoreIsWritten()
    {
        UserGlobals user;
        user.start();
        SettingsStore &store = globals->settings;
        store.setValue("number", 0);
        store.sync();
        QLockFile slowDisk(store.fileName() + ".lock");
        QVERIFY(slowDisk.lock());
        for (int number = 1; number <= 100; ++number) {
            store.setValue("number", number);
            QCoreApplication::processEvents();
            QCOMPARE(store.value("number").toInt(), number);
        }
        QVERIFY(contentOf(store.fileName()).contains("number=0\n"));
        slowDisk.unlock();
        QTRY_VERIFY(contentOf(store.fileName()).contains("number=100\n"));
    }

    void listsAreKeptAsBefore()
    {
        UserGlobals user;
        {
            QSettings old;
            old.beginWriteArray("GlintmarkProv2/Presets/MenuItems", 2);
            for (const int item : {0, 1}) {
                old.setArrayIndex(item);
                old.setValue("path", QString::number(item));
            }
        }
        user.start();
        QCOMPARE(globals->settings.list("Presets/MenuItems"), (QList<QVariantMap>{{{"path", "0"}}, {{"path", "1"}}}));
        globals->settings.setList("/Presets//MenuItems/", {{{"path", "c"}}});
        user.start();
        QCOMPARE(globals->settings.allKeys(), QStringList({"Presets/MenuItems/1/path", "Presets/MenuItems/size"}));
        QVERIFY(globals->settings.contains("Presets") && !globals->settings.contains("Preset"));
        for (const char *key : {"Presets", "PresetsOfOthers", "Presets/Last", "A"})
            globals->settings.setValue(key, 1);
        globals->settings.remove("Presets");
        QCOMPARE(globals->settings.allKeys(), QStringList({"A", "PresetsOfOthers"}));
        user.start();
        QCOMPARE(globals->settings.allKeys(), QStringList({"A", "PresetsOfOthers"}));
        globals->settings.remove({});
        user.start();
        QVERIFY(globals->settings.allKeys().isEmpty());
    }

    void aFullDiskLeavesTheStoreAsItWas()
    {
        UserGlobals user;
        SmallDisk disk(user.file("settings store"), 1);
        if (!disk.isMounted())
            QSKIP("needs the right to mount");
        user.start();
        globals->settings.setValue("list", QStringList{"a", "b, c"});
        globals->settings.setValue("text", QString(3000, 'x'));
        globals->settings.sync();
        const QString file = globals->settings.fileName();
        const QByteArray before = contentOf(file);
        QVERIFY(before.contains("\nlist=a, \"b, c\"\n"));
        for (const int left : {0, 4096, 8192}) {
            disk.fill(left);
            globals->settings.setValue("more", QString(9000, 'y'));
            globals->settings.sync();
            QCOMPARE(contentOf(file), before);
            disk.makeRoom();
        }

        // Usually there is only one disk
        const QByteArray temporary = qgetenv("TMPDIR");
        disk.fill();
        qputenv("TMPDIR", QFile::encodeName(user.file("settings store")));
        user.start();
        const QStringList list = globals->settings.value("list").toStringList();
        globals->settings.setValue("more", "y");
        globals->settings.setValue("meanwhile", 1);
        globals->settings.sync();
        const QByteArray after = contentOf(file);
        temporary.isNull() ? qunsetenv("TMPDIR") : qputenv("TMPDIR", temporary);
        QCOMPARE(list, QStringList({"a", "b, c"}));
        QCOMPARE(after, before);
        disk.makeRoom();
        globals->settings.setValue("more", QString(9000, 'y'));
        globals->settings.sync();
        user.start();
        QCOMPARE(globals->settings.value("more").toString().size(), 9000);
        QCOMPARE(globals->settings.value("meanwhile").toInt(), 1);
        QCOMPARE(globals->settings.value("list").toStringList(), QStringList({"a", "b, c"}));
    }

    void hashesAsBefore()
    {
        put(path("abc"), "abc");
        QCOMPARE(HashMDF(path("abc")), "4g12g4o1s6i2f5g6m4m1v3t18713v3i");
        QCOMPARE(HashMem("abc"), "B900150983cd24fb0d6963f7d28e17f72");
    }
};
GLINTMARK_TEST(SettingsTest)
#include "SettingsTest.moc"
