#pragma once

#include "core/application/UserPrompt.h"

/// Shows the messages and questions of lower rooms in dialogs, as long as this object exists.
class UserDialogs : public UserPrompt
{
public:
    UserDialogs() { set(this); }
    ~UserDialogs() override { set(nullptr); }

    void warn(const QString &title, const QString &text) override;
    void takeBack(const QString &text) override;
    int choose(const QString &title, const QString &text, const QStringList &answers, const QString &detail) override;
    bool confirm(const QString &title, const QString &settingName, const QString &text, const QString &accept) override;
    bool resumeAfterCrash() override;
    QString chooseFolder(const QString &title, const QString &start, bool isNew) override;
    void showStatus(const QString &text) override;
};
