#include "app/StartArguments.h"
#include "support/TestMain.h"

#include <QDir>
#include <QLocale>
#include <QTemporaryDir>

class StartArgumentsTest : public QObject
{
    Q_OBJECT
private slots:
    void modePhotosAndLanguageAreFound_data()
    {
        QTest::addColumn<QStringList>("arguments");
        QTest::addColumn<int>("mode");
        QTest::addColumn<QStringList>("files");
        QTest::addColumn<QString>("language");
        const QString system = QLocale::system().name().left(2).toLower();
        const auto add = [](const char *name, const QStringList &arguments, int mode, const QStringList &files, const QString &language) {
            QTest::newRow(name) << arguments << mode << files << language;
        };
        add("none", {}, StartArguments::MergeMode, {}, system);
        add("photos only", {"a.jpg", "b.jpg"}, StartArguments::MergeMode, {"a.jpg", "b.jpg"}, system);
        add("as sent by the main program", {"-b", "a.jpg", "-lang", "JP"}, StartArguments::BatchMode, {"a.jpg"}, "jp");
        add("language without photos", {"-lang", "DE"}, StartArguments::MergeMode, {}, "de");
        add("language without its switch", {"-a", "a.jpg", "fr"}, StartArguments::SingleRawMode, {"a.jpg"}, "fr");
        add("photo behind the language", {"-h", "a.jpg", "-lang", "de", "b.jpg"}, StartArguments::MergeMode, {"a.jpg", "b.jpg"}, system);
        add("missing photos and folders", {"-h", "c.jpg", ".", "a.jpg", "d.jpg", "de"}, StartArguments::MergeMode, {"c.jpg", "a.jpg", "d.jpg"}, "de");
    }
    void modePhotosAndLanguageAreFound()
    {
        QFETCH(QStringList, arguments);
        const QTemporaryDir folder;
        for (const char *name : {"a.jpg", "b.jpg"})
            QVERIFY(QFile(folder.filePath(name)).open(QIODevice::WriteOnly));
        // Relative paths refer to the current folder.
        const QString before = QDir::currentPath();
        QDir::setCurrent(folder.path());
        const StartArguments start(QStringList("Glintmark HDR") + arguments);
        const QDir here = QDir::current();
        QDir::setCurrent(before);
        QTEST(int(start.mode), "mode");
        QStringList files;
        for (const QString &path : start.files) {
            QVERIFY(QDir::isAbsolutePath(path));
            files += here.relativeFilePath(path);
        }
        QTEST(files, "files");
        QTEST(start.language, "language");
    }
};
GLINTMARK_TEST(StartArgumentsTest)
#include "StartArgumentsTest.moc"
