// A user's folder for the catalog manager. Records the messages to the user, and answers questions.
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
        if (&instance() == this) // otherwise another object has already replaced this one
            set(nullptr);
    }

    /// Starts the catalog part of the program. Can be called repeatedly.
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
        AssetHub::instance()->clear(); // drops notifications about disk errors, which would open a window
        m_globals.stop();
    }
    QString file(const QString &name) const { return m_globals.file(name); }

    void warn(const QString &title, const QString &text) override
    {
        const std::lock_guard lock(m_mutex);
        messages << title + ": " + text;
    }
    /// Returns the messages so far. Use this while other threads may add some.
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
    QString explained; ///< the text of the last question, without its title
    QString status;
    bool answer = true;
    std::function<bool()> resume;
    std::function<bool()> tryAgain; ///< called if the disk is full; returns true to try again
    int otherwise = 1;
    QString folder; ///< the folder that the user selects
    QString startFolder; ///< the folder in which the file dialog started

private:
    std::mutex m_mutex;
    UserGlobals m_globals;
};
