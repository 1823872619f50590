/*
 * Builds small plug-in packages, installs them through PluginManager, and checks both the files in
 * the user's folder and the texts shown on the way. The test class is itself the UserPrompt: init
 * registers it, its overrides collect the messages in m_texts, and m_accepts and m_restarts decide
 * the answers. package() makes an archive, one of the install functions hands it to the manager,
 * and installed() reads the version back from the manifest on disk.
 */
#include "core/application/UserPrompt.h"
#include "core/files/QuaZipUtil.h"
#include "plugins/PluginManager.h"
#include "plugins/TonerBundle.h"
#include "support/TestMain.h"
#include "support/UserGlobals.h"

/// A package is installed completely in the user's folder, or changes nothing.
class PluginInstallTest : public QObject, private UserPrompt
{
    Q_OBJECT

private slots:
    void init()
    {
        // The user's globals must be started before a test asks for the user's folder. m_restarts
        // and m_packages are not reset here, so they carry over from one test to the next.
        m_user = std::make_unique<UserGlobals>();
        m_user->start();
        set(this);
        m_texts.clear();
        m_accepts = true;
    }
    // Qt Test calls this after a failed test as well. The order is the reverse of init: the prompt
    // is withdrawn before the globals go.
    void cleanup()
    {
        set(nullptr);
        m_user.reset();
    }

    void installsAndUpgrades()
    {
        const QString about = "Author:\tAnn\nWebsite:\ttoner.example\nVersion:\t", done = "\nPlugin Successfully Installed: Plugin \"Toner\" was successfully installed.\n\n"
                                                                                   "Restart the application to apply the plugin changes. Restart now?";
        // Hides the static install(), which calls installPlugin for one package and shows no
        // restart question to compare. Clearing m_texts first limits the result to this
        // installation, and trimming drops the line break that warn() appends.
        const auto install = [&](const QList<int> &version) { // like the menu's command
            m_texts.clear();
            PluginManager::instance()->installPlugins({package("Toner.gmplugin", version)});
            return m_texts.trimmed();
        };
        QCOMPARE(install({1, 2, 9}), "Install plugin: Toner?: Name:\tToner\n" + about + "1.2.9\n" + done);
        QCOMPARE(installed(), "1.2.9");
        // No manifest names these two files, so an upgrade has to leave them alone.
        QVERIFY(SafeFile::write(target("ui/mine.txt"), "kept") && SafeFile::write(target("ui/.mine"), "kept"));
        const QString others = m_user->file("others.ui");
        PluginFileData old; // files of the old version are removed, and unknown ones are kept
        QVERIFY(old.loadBundle(target({})) && SafeFile::write(target("ui/old.ui"), "<ui/>") && SafeFile::write(others, "<ui/>"));
        // ui/old.ui is listed and lies in the plug-in's folder, so the upgrade removes it. The
        // last path leads outside that folder and must survive although the manifest lists it.
        old.setUiFiles({"ui/toner.ui", "ui/old.ui", others});
        // Captures the manifest by reference, so a later change to it, such as another data
        // version, is written by the next call.
        const auto save = [&old] {
            CXMLPropertyScribe scribe;
            return scribe.exportXML(&old) && scribe.saveDocument(target("Info.gmpxml"));
        };
        QVERIFY(save());
        m_accepts = false;
        // Versions are compared number by number: 10 is greater than 2, so 1.10.0 is an upgrade of
        // 1.2.9, although it would sort first as text. For the same reason 1.3.0 below counts as
        // older than 1.10.0.
        const QString upgrade = "Upgrade existing plugin: Toner?: Would you like to upgrade the Toner plugin (1.2.9) to version 1.10.0?\n\n" + about + "1.10.0";
        QCOMPARE(install({1, 10, 0}), upgrade);
        QCOMPARE(installed(), "1.2.9");
        m_accepts = true;
        QCOMPARE(install({1, 10, 0}), upgrade + '\n' + done);
        QCOMPARE(installed(), "1.10.0");
        QCOMPARE(QDir(target("ui")).entryList(QDir::Files | QDir::Hidden, QDir::Name), (QStringList{".mine", "mine.txt", "toner.ui"}));
        QVERIFY(QFile::exists(others));
        // The restart was offered, but m_restarts is still false, so choose() gave the last
        // answer, "Restart Later".
        QVERIFY(!globals->restartWanted);
        m_accepts = false;
        QVERIFY(install({1, 3, 0}).startsWith("Replace existing plugin: Toner?"));
        QCOMPARE(installed(), "1.10.0");
        m_accepts = m_restarts = true;
        QCOMPARE(install({1, 3, 0}), "Replace existing plugin: Toner?: The same or newer version (1.10.0) of this plugin is already installed. "
                                     "Do you want to replace the current version with this one (1.3.0)?\n\nName:\tToner\n" + about + "1.3.0\n" + done);
        QCOMPARE(installed(), "1.3.0");
        QVERIFY(globals->restartWanted);
        m_texts.clear(); // a package that fails doesn't stop the others, and all are named
        // The middle package fails because its folder lacks the .gmplugin ending. The other two go
        // into different folders but share the display name "Toner", so the same sentence is
        // counted twice.
        PluginManager::instance()->installPlugins({package("Toner.gmplugin", {1, 3, 0}), package("Toner", {1, 3, 0}), package("Other.gmplugin", {1, 3, 0})});
        QCOMPARE(m_texts.section("Plugin Successfully Installed: ", 1).count("Plugin \"Toner\" was successfully installed."), 2);
        QVERIFY(install({1, 3, 1}).startsWith("Upgrade existing plugin: Toner?"));
        for (const bool isOfALaterFormat : {false, true}) {
            old.setDataVersion(2);
            // The first pass cuts the manifest to 10 bytes; the second writes a complete one with
            // data version 2. Both must lead to the question about a damaged plug-in.
            QVERIFY(isOfALaterFormat ? save() : QFile::resize(target("Info.gmpxml"), 10));
            // The folder differs from machine to machine, so its path is removed, without the
            // final slash that target({}) ends with.
            QCOMPARE(install({1, 3, 2}).remove(target({}).chopped(1)).section("\n\n", 0, 1),
                     "Replace damaged plugin: Toner.gmplugin?: There appears to be an existing plugin that is damaged. Do you want to replace it?\n\n"
                     "All existing files will be deleted in ");
            QCOMPARE(installed(), "1.3.2");
        }
    }

    void takesEmptyFiles()
    {
        const QString folder = m_user->file("author/Toner.gmplugin"), ending = ".gmzplug";
        QString package;
        // Files of zero bytes are valid content, unlike the same files missing altogether, which
        // refusesBadPackages expects to be refused.
        QVERIFY(makeTonerBundle(folder) && QFile::resize(folder + "/locale/toner_de.qm", 0) && QFile::resize(folder + "/papers/matte.txt", 0));
        QVERIFY(QuaZipUtil::zip(QDir(folder), &ending, &package));
        QVERIFY2(install(package), qPrintable(m_texts));
        QVERIFY(QFile::exists(target("papers/matte.txt")));
    }

    /// Whatever is wrong with a package, the installed plug-in continues to work.
    void refusesBadPackages()
    {
        QVERIFY(install(package("Toner.gmplugin", {1, 2, 9})));
        const QString damaged = package("Toner.gmplugin", {2, 0, 0});
        QFile file(damaged);
        QVERIFY(file.open(QIODevice::ReadWrite));
        // A zip archive stores file names uncompressed, so the name can be found in the raw bytes.
        // Writing starts 500 bytes further on, past the name, to damage content and not the
        // entry's header.
        const qsizetype library = file.readAll().indexOf("libtoner.so");
        QVERIFY(library > 0 && file.seek(library + 500) && file.write(QByteArray(2000, 'x')) == 2000);
        file.close();
        // The packages are all built before the loop starts. Their version 2.0.0 is newer than the
        // installed 1.2.9, so one that got through would show up in installed().
        for (const auto &[path, problem] : {std::pair{damaged, QStringLiteral("Unable to extract plugin files")},
                                            std::pair{package("Toner", {2, 0, 0}), QStringLiteral("not packaged properly")},
                                            std::pair{package("deeper/Toner.gmplugin", {2, 0, 0}), QStringLiteral("not packaged properly")},
                                            std::pair{package("Toner.gmplugin", {2, 0, 0}, {}, 8, {}), QStringLiteral("not supported on this platform")},
                                            std::pair{package("Toner.gmplugin", {2, 0, 0}, {}, 7), QStringLiteral("unsupported SDK: 7")},
                                            std::pair{package("Toner.gmplugin", {2, 0, 0}, "papers/matte.txt"), QStringLiteral("Resources folder does not exist or is not a folder: papers")},
                                            std::pair{package("Toner.gmplugin", {2, 0, 0}, "ui/toner.ui"), QStringLiteral("UI file missing: ui/toner.ui")},
                                            std::pair{package("Toner.gmplugin", {2, 0, 0}, "locale/toner_de.qm"), QStringLiteral("Locale file missing: locale/toner_de.qm")},
                                            std::pair{package("Toner.gmplugin", {2, 0, 0}, "lib/libtoner.so"), QStringLiteral("Library file missing: lib/libtoner.so")}}) {
            m_texts.clear();
            QVERIFY(!install(path));
            QVERIFY2(m_texts.contains(problem) && m_texts.contains("Please contact the plugin author (toner.example)."), qPrintable(m_texts));
            QCOMPARE(installed(), "1.2.9");
            // Hidden entries are included so that a leftover of a failed installation is noticed,
            // too.
            QCOMPARE(QDir(PluginManager::userFolder()).entryList(QDir::AllEntries | QDir::Hidden | QDir::NoDotAndDotDot), QStringList("Toner.gmplugin"));
        }
    }

private:
    void warn(const QString &title, const QString &text) override { m_texts += title + ": " + text + '\n'; }
    int choose(const QString &title, const QString &text, const QStringList &answers, const QString &) override
    {
        warn(title, text);
        // Returns an index into the answers: 0 agrees and the last one declines. The restart
        // question is recognised by its last answer, so it can be answered independently of the
        // others.
        return (answers.last() == "Restart Later" ? m_restarts : m_accepts) ? 0 : int(answers.size()) - 1;
    }

    /// `missing`: a file that its author has forgotten. The folder is missing, too, if it contained nothing else.
    QString package(const QString &bundle, const QList<int> &version, const QString &missing = {}, int sdk = 8, const QString &library = "lib/libtoner.so")
    {
        // A new number for each call lets the same bundle name be packaged repeatedly without
        // meeting earlier files.
        const QString folder = m_user->file(QString::number(++m_packages));
        const QString ending = ".gmzplug";
        QString path;
        // Archives contain the name of the folder, so each plug-in needs its own
        if (!makeTonerBundle(folder + u'/' + bundle, version, "example.toner", sdk, library) || (!missing.isEmpty() && !QFile::remove(folder + u'/' + bundle + u'/' + missing)))
            return {};
        // rmdir only removes an empty folder, so its result is ignored: papers disappears with
        // matte.txt, while a folder with other files stays.
        if (!missing.isEmpty())
            QDir().rmdir(folder + u'/' + bundle + u'/' + missing.section(u'/', 0, 0));
        // Only the first part of the bundle's path is zipped, so "deeper/Toner.gmplugin" yields an
        // archive with one level too many.
        if (!QuaZipUtil::zip(QDir(folder + u'/' + bundle.section(u'/', 0, 0)), &ending, &path))
            return {};
        return path;
    }
    static bool install(const QString &package) { return !PluginManager::instance()->installPlugin(package).isEmpty(); }
    static QString target(const QString &file) { return PluginManager::userFolder() + "/Toner.gmplugin/" + file; }
    static QString installed()
    {
        // For a manifest that loads but is not valid, the problems are returned in place of the
        // version, so a failed comparison shows the reason.
        PluginFileData manifest;
        QStringList problems;
        return manifest.loadBundle(target({})) && manifest.isValid(problems) ? manifest.displayableVersion() : problems.join(u' ');
    }

    std::unique_ptr<UserGlobals> m_user;
    QString m_texts;
    bool m_accepts = true, m_restarts = false;
    int m_packages = 0;
};

GLINTMARK_TEST(PluginInstallTest)
#include "PluginInstallTest.moc"
