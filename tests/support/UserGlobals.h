#pragma once

#include "core/settings/Globals.h"

#include <QDir>
#include <QSettings>
#include <QTemporaryDir>

#include <memory>

/// Provides `globals` with a separate settings store and user folder. Each start() reads what was stored before.
class UserGlobals
{
public:
    UserGlobals() { QSettings::setPath(QSettings::NativeFormat, QSettings::UserScope, file("settings store")); }
    ~UserGlobals() { stop(); }

    void start(const QString &user = "user")
    {
        stop();
        m_globals = std::make_unique<Globals>();
        m_globals->userHome = file(user);
        m_globals->catalogFolder = file("catalogs");
        QDir().mkpath(m_globals->userHome);
        globals = m_globals.get();
    }
    void stop()
    {
        globals = nullptr;
        m_globals.reset();
    }
    QString file(const QString &name) const { return m_folder.filePath(name); }

private:
    QTemporaryDir m_folder;
    std::unique_ptr<Globals> m_globals;
};
