// A user's folder for a run of the catalog manager, with what it would say to the user.
#pragma once

#include "catalog/CatalogHooks.h"
#include "catalog/connections/DbManager.h"
#include "core/settings/Globals.h"
#include "tasks/requestors/AssetHub.h"

#include <QDir>
#include <QTemporaryDir>

#include <memory>

class UserFolder
{
public:
    UserFolder()
    {
        QSettings::setPath(QSettings::NativeFormat, QSettings::UserScope, file("settings store"));
        CatalogHooks &hooks = CatalogHooks::instance();
        hooks.warn = [this](const QString &title, const QString &text) { messages << title + ": " + text; };
        hooks.ask = [this](const QString &title, const QString &) {
            messages << title;
            return answer;
        };
        hooks.tryAgain = [this](const QString &title, const QString &text, const QString &) {
            messages << title + ": " + text;
            return tryAgain && tryAgain();
        };
    }
    ~UserFolder() { stop(); }

    /// Starts the program's catalog part, as often as needed.
    DbManager *start(const QString &user = "user", const std::function<void()> &prepare = {})
    {
        stop();
        m_globals = std::make_unique<Globals>();
        globals = m_globals.get();
        globals->userHome = file(user);
        globals->catalogFolder = file("catalogs");
        QDir().mkpath(globals->userHome);
        if (prepare)
            prepare();
        return DbManager::instance();
    }
    void stop()
    {
        DbManager::shutDown();
        AssetHub::instance()->clear(); // news of disk errors, which would open a window
        globals = nullptr;
        m_globals.reset();
    }
    QString file(const QString &name) const { return m_folder.filePath(name); }

    QStringList messages;
    bool answer = true;
    std::function<bool()> tryAgain; ///< what the user does about a full disk, and his answer then

private:
    QTemporaryDir m_folder;
    std::unique_ptr<Globals> m_globals;
};
