#include "support/TestMain.h"

#include <QGuiApplication>

class ProgramTest : public QObject
{
    Q_OBJECT
private slots:
    void runsWithoutADisplay() { QVERIFY(QGuiApplication::platformName() == QLatin1String("offscreen")); }
};
GLINTMARK_TEST(ProgramTest)
#include "ProgramTest.moc"
