#include "app/ProApplication.h"

#include "core/settings/Globals.h"
#include "ui/frame/FramelessDialog.h"
#include "ui/style/GlintmarkStyle.h"
#include "ui/window/ZoltriMainWindow.h"

#include <QApplication>

int runGlintmarkPro(int argc, char **argv)
{
    QApplication application(argc, argv);
    QCoreApplication::setOrganizationName(QStringLiteral("Tamex"));
    QCoreApplication::setApplicationName(QStringLiteral("Glintmark 2"));

    const std::unique_ptr<GlintmarkStyle::Style> style(GlintmarkStyle::Style::makePlatformStyle());
    Globals theGlobals;
    globals = &theGlobals;
    theGlobals.style = style.get();

    auto *window = new ZoltriMainWindow;
    int code = 0;
    {
        FramelessDialog frame;
        window->setParent(&frame);
        frame.addWidget(window);
        frame.show();
        frame.setFocus(Qt::OtherFocusReason);
        code = application.exec();
    }
    globals = nullptr;
    return code;
}
