// A test is a QObject class in a file of its own name, registered by GLINTMARK_TEST after the class:
//
//     class FooTest : public QObject { Q_OBJECT private slots: void worksOnAGoodDay(); };
//     GLINTMARK_TEST(FooTest)
//     #include "FooTest.moc"
//
// The test program runs the class whose name it is given first, or all; what follows goes to QtTest.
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

/// Gives a test the program's own application object.
struct OwnApplication
{
    using Make = std::function<std::unique_ptr<QApplication>(int &argc, char **argv)>;
    OwnApplication(const char *test, Make make);
};

/// The folder of real photographs, or an empty text where it isn't there: then skip.
QString samplesFolder();

/// Whoever waits for something that comes in any case waits long enough for the busiest machine.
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
