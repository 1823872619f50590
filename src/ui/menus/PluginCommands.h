#pragma once

#include <QObject>
#include <QStringList>

class QWidget;

/// The command that installs plug-in packages.
class PluginCommands : public QObject
{
    Q_OBJECT

public:
    explicit PluginCommands(QWidget *window);

    void installPlugin();
    /// Installs the plug-in packages among the files, and returns the other files. The installation begins later.
    static QStringList installPackages(const QStringList &files);
};
