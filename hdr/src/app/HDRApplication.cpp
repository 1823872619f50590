#include "app/HDRApplication.h"

#include "frame/NoDisplay.h"
#include "ui/CloseEvent.h"
#include "ui/frame/HDRFrame.h"

#include <QApplication>

namespace {

/// What the frame holds while no page is open: it never refuses to close.
class EmptyPage : public QWidget
{
public:
    bool event(QEvent *event) override { return event->type() == CloseEvent::eventType() || QWidget::event(event); }
};

}

int runGlintmarkHDR(int argc, char **argv)
{
    const QtMessageHandler usualHandler = endIfNoDisplay("Glintmark HDR");
    QApplication application(argc, argv);
    qInstallMessageHandler(usualHandler);
    HDRFrame frame(new EmptyPage);
    frame.show();
    return application.exec();
}
