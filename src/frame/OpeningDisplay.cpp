#include "frame/OpeningDisplay.h"

#include <cstdio>
#include <cstdlib>

static const char *s_programInNeed;
static QtMessageHandler s_usualHandler;

OpeningDisplay::OpeningDisplay(const char *program)
    : m_choosesX(qEnvironmentVariableIsEmpty("QT_QPA_PLATFORM") && !qEnvironmentVariableIsEmpty("DISPLAY"))
{
    if (m_choosesX)
        qputenv("QT_QPA_PLATFORM", "xcb");
    s_programInNeed = program;
    s_usualHandler = qInstallMessageHandler([](QtMsgType type, const QMessageLogContext &context, const QString &text) {
        if (type != QtFatalMsg)
            return s_usualHandler(type, context, text);
        std::fprintf(stderr, "%s needs a display and can't open one: start it from a desktop session, or set DISPLAY.\n",
                     s_programInNeed);
        std::_Exit(1);
    });
}

OpeningDisplay::~OpeningDisplay()
{
    qInstallMessageHandler(s_usualHandler);
    if (m_choosesX)
        qunsetenv("QT_QPA_PLATFORM"); // programs that are started by this one choose for themselves
}
