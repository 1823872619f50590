#include "core/application/UserPrompt.h"

#include <QCoreApplication>
#include <QDebug>

static UserPrompt *s_userPrompt = nullptr;

UserPrompt &UserPrompt::instance()
{
    static UserPrompt silent;
    return s_userPrompt ? *s_userPrompt : silent;
}

void UserPrompt::set(UserPrompt *prompt) { s_userPrompt = prompt; }

void UserPrompt::warn(const QString &, const QString &text) { qWarning().noquote() << text; }

int UserPrompt::choose(const QString &, const QString &text, const QStringList &answers, const QString &detail)
{
    qWarning().noquote() << text << detail;
    return int(answers.size()) - 1;
}

bool UserPrompt::ask(const QString &title, const QString &text)
{
    return choose(title, text, {QCoreApplication::translate("UserPrompt", "Yes"), QCoreApplication::translate("UserPrompt", "No")}) == 0;
}

bool UserPrompt::tryAgain(const QString &title, const QString &text, const QString &giveUp)
{
    return choose(title, text, {QCoreApplication::translate("UserPrompt", "Try Again"), giveUp}) == 0;
}

bool UserPrompt::confirm(const QString &title, const QString &, const QString &text, const QString &accept)
{
    return choose(title, text, {accept, QCoreApplication::translate("UserPrompt", "Cancel")}) == 0;
}

QString UserPrompt::chooseFolder(const QString &, const QString &, bool) { return {}; }

QString UserPrompt::shortened(const QString &text)
{
    constexpr qsizetype most = 10;
    const QString gap = QStringLiteral("\n\n");
    QStringList parts = text.split(gap);
    for (QString &part : parts) {
        const QStringList lines = part.split(u'\n');
        if (const qsizetype more = lines.size() - most; more > 0)
            part = (lines.first(most) << QCoreApplication::translate("FolderImportAsset", "and %1 more").arg(more)).join(u'\n');
    }
    return parts.join(gap);
}

void UserPrompt::showStatus(const QString &text) { qDebug().noquote() << text; }
