#include "batch/editors/ExternalEditor.h"

#include "batch/editors/RoundtripQueue.h"
#include "color/profiles/WorkingProfiles.h"
#include "core/application/Sole.h"
#include "core/application/UserPrompt.h"
#include "core/settings/Globals.h"
#include "core/tools/ProcessLaunch.h"

#include <QFileInfo>
#include <QProcess>

static Sole<ExternalEditor> s_editor;

ExternalEditor *ExternalEditor::instance() { return s_editor.get(); }

void ExternalEditor::destroy() { s_editor.destroy(); }

static const QString storedGroup = QStringLiteral("ExternalEditor/");

ExternalEditor::ExternalEditor() : action(new QAction(this))
{
    const auto stored = [](const char *key, const QVariant &otherwise) { return globals->settings.value(storedGroup + QLatin1String(key), otherwise); };
    editor.identifier = stored("identifier", QString()).toString();
    editor.appParams = stored("appParams", QString()).toString();
    editor.fileParams = stored("fileParams", QString()).toString();
    editor.path = pathFromIdentifier(editor.identifier);
    const int format = stored("fileFormat", 2).toInt(), space = stored("colorSpace", 1).toInt();
    settings.fileFormat = format == 1 ? 1 : 2;
    settings.colorSpace = space >= 0 && space < int(workingProfiles().size()) ? space : 0;
    settings.dpi = std::clamp(stored("dpi", 150).toInt(), 1, 20000);
    action->setText(actionText());
    action->setShortcut(QKeySequence(QStringLiteral("Ctrl+E")));
    connect(action, &QAction::triggered, this, &ExternalEditor::editSelectedImages);
}

void ExternalEditor::saveEditor()
{
    const auto store = [](const char *key, const QVariant &value) { globals->settings.setValue(storedGroup + QLatin1String(key), value); };
    store("identifier", editor.identifier);
    store("appParams", editor.appParams);
    store("fileParams", editor.fileParams);
    store("fileFormat", settings.fileFormat);
    store("colorSpace", settings.colorSpace);
    store("dpi", settings.dpi);
    if (RoundtripQueue *queue = RoundtripQueue::instance())
        queue->setSettings(settings);
    action->setText(actionText());
}

QString ExternalEditor::actionText() const
{
    return editor.path.isEmpty() ? tr("Edit with External Editor...") : tr("Edit with %1...").arg(QFileInfo(editor.path).completeBaseName());
}

QString ExternalEditor::pathFromIdentifier(const QString &identifier)
{
    if (identifier.isEmpty() || identifier.contains(u'/'))
        return identifier;
    for (const QString &folder : qEnvironmentVariable("PATH").split(u':', Qt::SkipEmptyParts))
        if (const QFileInfo file(folder + u'/' + identifier); file.exists()) {
            // Links of snaps all lead to /usr/bin/snap, which starts a program by the link's name
            const bool isVersion = QFileInfo(file.symLinkTarget()).fileName().startsWith(identifier);
            return isVersion ? file.symLinkTarget() : file.absoluteFilePath();
        }
    return identifier;
}

QList<ExternalEditor::EditorData> ExternalEditor::defaultEditors()
{
    QList<EditorData> installed;
    for (const char *name : {"gimp", "pixel", "krita"})
        if (const QString path = pathFromIdentifier(QLatin1String(name)); path != QLatin1String(name))
            installed.append({path, QLatin1String(name), {}, {}});
    return installed;
}

QStringList ExternalEditor::EditorData::arguments(const QStringList &files) const
{
    QStringList arguments = QProcess::splitCommand(appParams);
    for (const QString &file : files)
        arguments += QProcess::splitCommand(fileParams) + QStringList(file);
    return arguments;
}

static bool launch(const QString &program, const QStringList &arguments)
{
    qDebug() << "launching:" << program << arguments;
    const bool isStarted = zoltri::launchProcess(program, arguments, QString());
    if (!isStarted)
        qWarning() << "Failed to open the external editor:" << program << ", with params:" << arguments;
    return isStarted;
}

void ExternalEditor::open(const QStringList &files)
{
    if (!QFileInfo::exists(editor.path) || !launch(editor.path, editor.arguments(files)))
        UserPrompt::instance().warn(tr("External Editor"), tr("The editor can't be started. The photos were saved next to their originals:") + QLatin1String("\n\n")
                                                          + files.join(u'\n'));
}

void ExternalEditor::openHDR(const QString &hdrMode, const QStringList &files)
{
    const QString program = globals->appFolder + QLatin1String("/Glintmark HDR/Glintmark HDR");
    QStringList arguments = hdrMode.isEmpty() ? QStringList() : QStringList(hdrMode);
    arguments += files + QStringList{QStringLiteral("-lang"), Globals::nameForHDRLanguage(globals->language).toUpper()};
    if (!QFileInfo::exists(program) || !launch(program, arguments))
        UserPrompt::instance().warn(QStringLiteral("Glintmark 2"), tr("Unable to launch Glintmark HDR. Please verify that it is installed and try again."));
}
