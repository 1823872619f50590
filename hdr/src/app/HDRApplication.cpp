#include "app/HDRApplication.h"

#include "ui/frame/HDRFrame.h"
#include "ui/CloseEvent.h"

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
    QApplication application(argc, argv);
    HDRFrame frame(new EmptyPage);
    frame.show();
    return application.exec();
}
