/*
 * Writes each message, with the time since the first one, to the terminal and, depending on the
 * mode, to a file or a buffer in memory. One mutex guards the file, the path, the buffer and the
 * clock, so messages from several threads don't mix. setLogFile() only notes the path; the file is
 * opened when the first line is due for it.
 */
#include "core/log/Log.h"

#include <QDebug>
#include <QElapsedTimer>
#include <QFile>
#include <QStringList>

#include <cstdio>
#include <cstdlib>
#include <mutex>

#include <fcntl.h>
#include <unistd.h>

std::atomic<int> s_debugOutput{LogNothing};

namespace {

struct LogState
{
    std::mutex mutex;
    QElapsedTimer sinceFirst;
    QByteArray heldBack;
    QByteArray path;
    int file = -1;
};

/// Never destroyed, as destructors of other static objects may still write to the log.
LogState &logState()
{
    static LogState *const state = new LogState;
    return *state;
}

/// Writes each line with one call, so that it stays in one piece in the file and in the terminal.
void writeWhole(int file, const QByteArray &text)
{
    // A call may write only a part of the text, so the loop continues after that part. An error
    // drops the rest.
    for (qsizetype done = 0; done < text.size();) {
        const ssize_t written = ::write(file, text.constData() + done, size_t(text.size() - done));
        if (written <= 0)
            return;
        done += written;
    }
}

bool openLogFile(LogState &state)
{
    if (state.file < 0 && !state.path.isEmpty())
        state.file = ::open(state.path.constData(), O_WRONLY | O_CREAT | O_APPEND | O_CLOEXEC, 0600);
    return state.file >= 0;
}

}

void setLogFile(const QString &path, bool clear)
{
    LogState &state = logState();
    const std::lock_guard guard(state.mutex);
    if (state.file >= 0)
        ::close(state.file);
    state.file = -1;
    state.path = QFile::encodeName(path);
    if (clear && !path.isEmpty())
        ::unlink(state.path.constData());
}

void myMessageOutput(QtMsgType type, const QMessageLogContext &, const QString &message)
{
    const int mode = s_debugOutput;
    // A fatal message gets through in every mode, as the program ends after it.
    if (mode == LogNothing && type != QtFatalMsg)
        return;

    LogState &state = logState();
    const std::lock_guard guard(state.mutex);
    if (!state.sinceFirst.isValid())
        state.sinceFirst.start();
    const qint64 elapsed = state.sinceFirst.elapsed();
    const QByteArray text = message.toLocal8Bit();
    // The padding turns 1005 ms into "1.005"; without it, this would read "1.5".
    const QByteArray line = QByteArray::number(elapsed / 1000) + '.' + QByteArray::number(elapsed % 1000).rightJustified(3, '0') + ": " + text + '\n';

    if (type == QtFatalMsg) {
        std::printf("Fatal: %s\n", text.constData());
        std::fflush(stdout);
    }
    if (mode == LogToConsoleAndFile && openLogFile(state)) {
        // Lines held back are older, so they go first. If the file can't be opened, they stay in
        // memory.
        writeWhole(state.file, state.heldBack + line);
        state.heldBack.clear();
    } else if (mode == LogHeldBack) {
        state.heldBack += line;
    }
    writeWhole(STDERR_FILENO, line);
    if (type == QtFatalMsg)
        std::abort();
}

void lcms2Logger(void *context, unsigned int code, const char *text)
{
    qDebug() << "lcms error: " << code << ", Context: " << context << " - " << text;
}

void TiffErrorMessage(const char *module, const char *format, va_list arguments)
{
    qDebug() << "TIFF Error: " << module << QString::vasprintf(format, arguments);
}
