#include "frame/NoDisplay.h"

#include <cstdio>
#include <cstdlib>

static const char *s_programInNeed;
static QtMessageHandler s_usualHandler;

QtMessageHandler endIfNoDisplay(const char *program)
{
    s_programInNeed = program;
    s_usualHandler = qInstallMessageHandler([](QtMsgType type, const QMessageLogContext &context, const QString &text) {
        if (type != QtFatalMsg)
            return s_usualHandler(type, context, text);
        std::fprintf(stderr, "%s needs a display and can't open one: start it from a desktop session, or set DISPLAY.\n",
                     s_programInNeed);
        std::_Exit(1);
    });
    return s_usualHandler;
}
