#include "PythonEngine/PythonPresetMethod.h"

#include "base/HDRException.h"
#include "base/ProgramFolder.h"
#include "base/ProgressDelegate.h"

#include <QElapsedTimer>
#include <QJsonDocument>
#include <QProcess>

QJsonObject runPresetMethod(const QString &path, const QString &method, const ProgressDelegate *delegate)
{
    constexpr int longest = 5000; // in ms; processor time alone is no limit, because a waiting script doesn't use any
    constexpr qsizetype largest = 1 << 20;
    QProcess process;
    process.setStandardErrorFile(QProcess::nullDevice());
    process.start(programFolder().filePath(QStringLiteral("PresetScript")), {path, method}, QIODevice::ReadOnly);
    QElapsedTimer clock;
    clock.start();
    QByteArray answer;
    bool ended = !process.waitForStarted(longest);
    while (!ended && clock.elapsed() < longest && answer.size() <= largest) {
        ended = process.waitForFinished(20);
        answer += process.readAllStandardOutput();
        if (delegate && delegate->isCancelled())
            break;
    }
    if (!ended || process.state() != QProcess::NotRunning) {
        process.kill();
        process.waitForFinished();
    }
    if (delegate)
        delegate->throwIfCancelled();
    const QJsonDocument document = QJsonDocument::fromJson(answer);
    if (!ended || process.exitStatus() != QProcess::NormalExit || process.exitCode() != 0 || answer.size() > largest || !document.isObject())
        throw IOException(QStringLiteral("the script has failed"));
    return document.object();
}
