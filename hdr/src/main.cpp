#include "app/HDRApplication.h"
#include "frame/NoDisplay.h"

#include <QApplication>

int main(int argc, char **argv)
{
    const QtMessageHandler usualHandler = endIfNoDisplay("Glintmark HDR");
    const QApplication application(argc, argv);
    qInstallMessageHandler(usualHandler);
    return runGlintmarkHDR(QCoreApplication::arguments());
}
