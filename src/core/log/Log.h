// Diagnostics are written with qDebug() and its sisters everywhere; this is where they end up.
#pragma once

#include <QString>
#include <QtGlobal>

#include <atomic>
#include <cstdarg>

enum LogMode { LogNothing = 0, LogToConsole = 1, LogToConsoleAndFile = 2, LogHeldBack = 3 };

/// What happens to a line; the start-up sets it. Lines held back reach the file with the first line written to it.
extern std::atomic<int> s_debugOutput;

/// The file that lines go to, or an empty name for none. Clears it when asked, which starts it afresh.
void setLogFile(const QString &path, bool clear);

/// The message handler for qInstallMessageHandler.
void myMessageOutput(QtMsgType type, const QMessageLogContext &context, const QString &message);

/// The error hooks of lcms2 and libtiff.
void lcms2Logger(void *context, unsigned int code, const char *text);
void TiffErrorMessage(const char *module, const char *format, va_list arguments);
