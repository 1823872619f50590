// A user's folder for a run of the catalog manager, with what it would say to the user.
#pragma once

#include "catalog/CatalogHooks.h"
#include "catalog/connections/DbManager.h"
#include "support/UserGlobals.h"
#include "tasks/requestors/AssetHub.h"

class UserFolder
{
public:
    UserFolder()
    {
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
        m_globals.start(user);
        if (prepare)
            prepare();
        return DbManager::instance();
    }
    void stop()
    {
        DbManager::shutDown();
        AssetHub::instance()->clear(); // news of disk errors, which would open a window
        m_globals.stop();
    }
    QString file(const QString &name) const { return m_globals.file(name); }

    QStringList messages;
    bool answer = true;
    std::function<bool()> tryAgain; ///< what the user does about a full disk, and his answer then

private:
    UserGlobals m_globals;
};
