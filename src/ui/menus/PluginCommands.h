#pragma once

#include <QObject>
#include <QStringList>

class QWidget;

/// Asks which plug-in packages are to be installed.
class PluginCommands : public QObject
{
    Q_OBJECT

public:
    explicit PluginCommands(QWidget *window);

    void installPlugin();
    /// Installs the packages among the files, in a moment, and returns the others.
    static QStringList installPackages(const QStringList &files);
};
