#include "app/HDRApplication.h"

#include "ui/frame/HDRFrame.h"
#include "ui/CloseEvent.h"

#include <QApplication>

#include <cstdio>
#include <cstdlib>

namespace {

/// What the frame holds while no page is open: it never refuses to close.
class EmptyPage : public QWidget
{
public:
    bool event(QEvent *event) override { return event->type() == CloseEvent::eventType() || QWidget::event(event); }
};

/// Without a display Qt aborts, and advises to install the program anew.
void endIfNoDisplay(QtMsgType type, const QMessageLogContext &, const QString &text)
{
    if (type != QtFatalMsg) {
        std::fprintf(stderr, "%s\n", qPrintable(text));
        return;
    }
    std::fputs("Glintmark HDR needs a display and can't open one: start it from a desktop session, or set DISPLAY.\n", stderr);
    std::_Exit(1);
}

}

int runGlintmarkHDR(int argc, char **argv)
{
    qInstallMessageHandler(endIfNoDisplay);
    QApplication application(argc, argv);
    qInstallMessageHandler(nullptr);
    HDRFrame frame(new EmptyPage);
    frame.show();
    return application.exec();
}
