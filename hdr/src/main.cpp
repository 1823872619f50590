#include "app/HDRApplication.h"
#include "base/Outcome.h"
#include "core/application/ProgramArguments.h"
#include "frame/OpeningDisplay.h"

#include <QApplication>

#include <optional>

/// Shows exceptions of event handlers, such as a lack of memory. Otherwise, they would end the program.
struct Application : QApplication
{
    using QApplication::QApplication;
    bool notify(QObject *receiver, QEvent *event) override
    {
        auto handled = Outcome<bool>::of([&] { return QApplication::notify(receiver, event); });
        const bool *const result = handled.valueOrShowError(activeWindow());
        return result && *result;
    }
};

int main(int argc, char **argv)
{
    // Desktops find the menu entry of a window by this name.
    QCoreApplication::setApplicationName(QStringLiteral("Glintmark HDR"));
    tellFilesFromSwitches(argc, argv);
    auto opening = std::make_optional<OpeningDisplay>("Glintmark HDR");
    const Application application(argc, argv);
    opening.reset();
    return runGlintmarkHDR(QCoreApplication::arguments());
}
