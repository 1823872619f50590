#include "app/HDRApplication.h"
#include "core/application/ProgramArguments.h"
#include "frame/OpeningDisplay.h"

#include <QApplication>

#include <optional>

int main(int argc, char **argv)
{
    tellFilesFromSwitches(argc, argv);
    auto opening = std::make_optional<OpeningDisplay>("Glintmark HDR");
    const QApplication application(argc, argv);
    opening.reset();
    return runGlintmarkHDR(QCoreApplication::arguments());
}
