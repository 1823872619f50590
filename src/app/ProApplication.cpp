#include "app/ProApplication.h"

#include <QApplication>
#include <QMainWindow>

int runGlintmarkPro(int argc, char **argv)
{
    QApplication application(argc, argv);
    QMainWindow window;
    window.setWindowTitle(QStringLiteral("Glintmark Pro"));
    window.resize(1280, 800);
    window.show();
    return application.exec();
}
