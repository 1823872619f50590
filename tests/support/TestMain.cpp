/*
 * Collects the test classes that register themselves during static initialization, then runs one
 * of them in this process or starts this program again for each. Both maps are filled before
 * main() begins; main() looks up a special application first, because the test needs it to exist.
 */
#include "support/TestMain.h"

#include <QApplication>
#include <QDir>
#include <QProcess>

#include <cstdio>
#include <map>
#include <memory>
#include <string>

namespace TestSupport {

// A static within a function is created on first use. Registrations run from other source files in
// no fixed order, so a global map might not exist yet.
static std::map<std::string, std::function<QObject *()>> &registrations()
{
    static std::map<std::string, std::function<QObject *()>> all;
    return all;
}

Registration::Registration(const char *name, std::function<QObject *()> make)
{
    registrations()[name] = std::move(make);
}

static std::map<std::string, OwnApplication::Make> &applications()
{
    static std::map<std::string, OwnApplication::Make> all;
    return all;
}

OwnApplication::OwnApplication(const char *test, Make make)
{
    applications()[test] = std::move(make);
}

QString samplesFolder()
{
    const QString named = qEnvironmentVariable("GLINTMARK_SAMPLES");
    const QDir folder(named.isEmpty() ? QStringLiteral(GLINTMARK_SOURCE_DIR "/../shared/samples") : named);
    return folder.exists() ? folder.canonicalPath() : QString();
}

}

int main(int argc, char **argv)
{
    // Must precede the application object, which picks its platform when constructed.
    if (qEnvironmentVariableIsEmpty("QT_QPA_PLATFORM"))
        qputenv("QT_QPA_PLATFORM", "offscreen");
    if (qEnvironmentVariableIsEmpty("TZ"))
        qputenv("TZ", "UTC"); // for the times of day that tests compare
    // Uses argv, as Qt's argument list needs an application. An unknown name yields an empty
    // function, which means the default.
    const TestSupport::OwnApplication::Make own = argc > 1 ? TestSupport::applications()[argv[1]] : nullptr;
    const std::unique_ptr<QApplication> application = own ? own(argc, argv) : std::make_unique<QApplication>(argc, argv);
    QStringList arguments = QCoreApplication::arguments();

    auto &all = TestSupport::registrations();
    const std::string chosen = arguments.size() > 1 ? arguments.at(1).toStdString() : std::string();
    if (all.count(chosen)) {
        // QtTest would take the class name for a test function.
        arguments.removeAt(1);
        const std::unique_ptr<QObject> test(all[chosen]());
        return QTest::qExec(test.get(), arguments);
    }
    if (!chosen.empty() && chosen.front() != '-') {
        std::fprintf(stderr, "No test class %s here\n", chosen.c_str());
        return 2;
    }
    // Runs each class in a separate process, like ctest, because classes set values that can't be changed later
    int failed = 0;
    // A crash or failed start also counts as one failure.
    for (const auto &[name, make] : all)
        failed += QProcess::execute(QCoreApplication::applicationFilePath(), QStringList(QString::fromStdString(name)) + arguments.mid(1)) != 0;
    return failed;
}
