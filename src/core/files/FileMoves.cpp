#include "core/files/FileMoves.h"

#include "core/files/MoveFile.h"

#include <QDir>
#include <QFileInfo>

QStringList FileMoves::companionsOf(const QString &master)
{
    const QFileInfo info(master);
    const QString base = info.completeBaseName() + QLatin1Char('.');
    const QString full = info.fileName() + QLatin1Char('.');
    QStringList companions;
    const auto files = info.absoluteDir().entryInfoList(QDir::Files, QDir::Name | QDir::IgnoreCase);
    for (const QFileInfo &file : files) {
        if (file.fileName().startsWith(base, Qt::CaseInsensitive) || file.fileName().startsWith(full, Qt::CaseInsensitive)
            || file.fileName() == info.fileName())
            companions += file.absoluteFilePath();
    }
    return companions;
}

QList<FileMoves::Move> FileMoves::planFor(const QString &master, const QString &folder)
{
    const QStringList companions = companionsOf(master);
    for (int number = 0;; ++number) {
        const QString mark = number ? QLatin1Char('(') + QString::number(number) + QLatin1Char(')') : QString();
        QList<Move> plan;
        bool free = true;
        for (const QString &companion : companions) {
            QString name = QFileInfo(companion).fileName();
            const qsizetype dot = name.indexOf(QLatin1Char('.'));
            name.insert(dot < 0 ? name.size() : dot, mark);
            plan += Move{companion, folder + QLatin1Char('/') + name};
            const QFileInfo target(plan.last().to);
            free &= !target.exists() && !target.isSymLink();
        }
        if (free)
            return plan;
    }
}

bool FileMoves::move(const QString &from, const QString &to)
{
    if (!moveFile(from, to))
        return false;
    m_done += Move{from, to};
    return true;
}

bool FileMoves::moveAll(const QList<Move> &plan)
{
    FileMoves moves;
    for (const Move &next : plan) {
        if (!moves.move(next.from, next.to)) {
            moves.putBack();
            m_done += moves.m_done;
            return false;
        }
    }
    m_done += moves.m_done;
    return true;
}

bool FileMoves::putBack()
{
    QList<Move> left;
    while (!m_done.isEmpty()) {
        const Move last = m_done.takeLast();
        if (!moveFile(last.to, last.from))
            left.prepend(last);
    }
    m_done = left;
    return left.isEmpty();
}
