#include "app/HDRApplication.h"

#include <QApplication>
#include <QMainWindow>

int runGlintmarkHDR(int argc, char **argv)
{
    QApplication application(argc, argv);
    QMainWindow window;
    window.setWindowTitle(QStringLiteral("Glintmark HDR"));
    window.resize(1024, 768);
    window.show();
    return application.exec();
}
