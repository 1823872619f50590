#include "ui/menus/PluginCommands.h"

#include "core/settings/Globals.h"
#include "frame/FileDialog.h"
#include "plugins/PluginManager.h"
#include "ui/desk/Desk.h"

#include <QFileInfo>
#include <QTimer>

PluginCommands::PluginCommands(QWidget *window) : QObject(window)
{
    Desk::instance().actions.connect(ActionTable::InstallPlugin, this, &PluginCommands::installPlugin);
}

void PluginCommands::installPlugin()
{
    const QString folderKey = QStringLiteral("plugin/install/lastdir");
    auto *const dialog = new FileDialog(static_cast<QWidget *>(parent()), tr("Install Plugin"), FileDialog::ExistingFiles,
                                        globals->settings.value(folderKey).toString(), tr("Glintmark 2 Plugin Archive (*.gmzplug)"));
    connect(dialog, &QFileDialog::filesSelected, this, [folderKey](const QStringList &files) {
        if (files.isEmpty())
            return;
        globals->settings.setValue(folderKey, QFileInfo(files.first()).absolutePath());
        installPackages(files);
    });
    dialog->open();
}

QStringList PluginCommands::installPackages(const QStringList &files)
{
    QStringList packages, others;
    for (const QString &file : files)
        (file.endsWith(QLatin1String(".gmzplug"), Qt::CaseInsensitive) ? packages : others) += file;
    packages.removeDuplicates();
    if (!packages.isEmpty()) // after the dialog that chose the files has closed
        QTimer::singleShot(0, PluginManager::instance(), [packages] { PluginManager::instance()->installPlugins(packages); });
    return others;
}
