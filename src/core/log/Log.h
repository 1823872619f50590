// The log, which receives the output of qDebug() and similar functions.
#pragma once

#include <QString>
#include <QtGlobal>

#include <atomic>
#include <cstdarg>

enum LogMode { LogNothing = 0, LogToConsole = 1, LogToConsoleAndFile = 2, LogHeldBack = 3 };

/// The LogMode, set by the start-up. LogHeldBack keeps lines in memory until another one is written to the file.
extern std::atomic<int> s_debugOutput;

/// Sets the log file. An empty path means none. `clear` deletes the existing file.
void setLogFile(const QString &path, bool clear);

/// The message handler for qInstallMessageHandler.
void myMessageOutput(QtMsgType type, const QMessageLogContext &context, const QString &message);

/// The error handlers for lcms2 and libtiff.
void lcms2Logger(void *context, unsigned int code, const char *text);
void TiffErrorMessage(const char *module, const char *format, va_list arguments);
