// A test is a QObject class in a file of the same name, registered by GLINTMARK_TEST after the class:
//
//     class FooTest : public QObject { Q_OBJECT private slots: void worksOnAGoodDay(); };
//     GLINTMARK_TEST(FooTest)
//     #include "FooTest.moc"
//
// The test program runs the class named by its first argument, or all classes. It passes the other arguments to QtTest.
#pragma once

#include <QObject>
#include <QString>
#include <QTest>

#include <functional>
#include <memory>

class QApplication;

namespace TestSupport {

struct Registration
{
    Registration(const char *name, std::function<QObject *()> make);
};

/// Creates the application object for a test that needs a special one.
struct OwnApplication
{
    using Make = std::function<std::unique_ptr<QApplication>(int &argc, char **argv)>;
    OwnApplication(const char *test, Make make);
};

/// Returns the folder of real photos. Empty if it doesn't exist: tests then skip.
QString samplesFolder();

/// Timeout in ms for events that must occur, long enough for a very busy machine.
inline constexpr int patience = 60'000;

template<typename Condition> bool waitFor(Condition condition)
{
    return QTest::qWaitFor(condition, patience);
}

}

#undef QTRY_VERIFY
#define QTRY_VERIFY(condition) QTRY_VERIFY_WITH_TIMEOUT((condition), TestSupport::patience)
#undef QTRY_VERIFY2
#define QTRY_VERIFY2(condition, message) QTRY_VERIFY2_WITH_TIMEOUT((condition), (message), TestSupport::patience)
#undef QTRY_COMPARE
#define QTRY_COMPARE(actual, expected) QTRY_COMPARE_WITH_TIMEOUT((actual), (expected), TestSupport::patience)

#define GLINTMARK_TEST(Class) \
    static const TestSupport::Registration Class##Registration(#Class, [] { return static_cast<QObject *>(new Class); });
