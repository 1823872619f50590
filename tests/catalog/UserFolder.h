// A user's folder for a run of the catalog manager, with what it would say to the user.
#pragma once

#include "catalog/manager/DbManager.h"
#include "core/application/UserPrompt.h"
#include "support/UserGlobals.h"
#include "tasks/requestors/AssetHub.h"

#include <mutex>

class UserFolder : public UserPrompt
{
public:
    UserFolder() { set(this); }
    ~UserFolder() override
    {
        stop();
        if (&instance() == this) // else the next one is there already
            set(nullptr);
    }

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

    void warn(const QString &title, const QString &text) override
    {
        const std::lock_guard lock(m_mutex);
        messages << title + ": " + text;
    }
    /// The messages so far, for as long as a worker may have more to say.
    QStringList said()
    {
        const std::lock_guard lock(m_mutex);
        return messages;
    }
    int choose(const QString &title, const QString &text, const QStringList &answers, const QString &) override
    {
        if (answers.first() == "Try Again" || answers.first() == "Retry") {
            warn(title, text);
            return tryAgain && tryAgain() ? 0 : otherwise;
        }
        messages << title;
        explained = text;
        return answer ? 0 : int(answers.size()) - 1;
    }
    bool resumeAfterCrash() override { return !resume || resume(); }
    void showStatus(const QString &text) override { status = text; }
    QString chooseFolder(const QString &, const QString &start, bool) override
    {
        startFolder = start;
        return folder;
    }

    QStringList messages;
    QString explained; ///< what the last question said beside its title
    QString status;
    bool answer = true;
    std::function<bool()> resume;
    std::function<bool()> tryAgain; ///< what the user does about a full disk, and his answer then
    int otherwise = 1;
    QString folder; ///< the one he chooses
    QString startFolder; ///< where he began to look for it

private:
    std::mutex m_mutex;
    UserGlobals m_globals;
};
