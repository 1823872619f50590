#include "core/files/FileMoves.h"

#include "core/files/Companions.h"
#include "core/files/MoveFile.h"

#include <QDebug>
#include <QDir>
#include <QFileInfo>
#include <QSet>

#include <cstdio>

#include <sys/stat.h>

QList<FileMoves::Move> FileMoves::planForAll(Companions &beside, const QString &photo, const QString &folder, const QSet<QString> &taken)
{
    const QStringList companions = beside.namesakes(QFileInfo(photo));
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
            free &= !target.exists() && !target.isSymLink() && !taken.contains(target.filePath());
        }
        if (free)
            return plan;
    }
}

QList<FileMoves::Move> FileMoves::planFor(Companions &beside, const QString &photo, const QString &newPhoto, const QSet<QString> &leaving)
{
    const QFileInfo source(photo), target(newPhoto);
    const bool areShared = beside.areSharedBy(source, leaving);
    QList<Move> plan{{photo, newPhoto}};
    for (const Companion &companion : beside.of(source))
        plan += Move{companion.path, target.dir().filePath(companion.nameBeside(target.fileName())), areShared && !companion.followsWholeName};
    return plan;
}

QList<FileMoves::Move> FileMoves::reversed(const QList<Move> &done)
{
    QList<Move> back;
    for (const Move &move : done)
        if (!move.isCopy)
            back.prepend({move.to, move.from});
    return back;
}

static bool isThere(const QFileInfo &file) { return file.exists() || file.isSymLink(); }

/// To some disks IMG.cr2 and IMG.CR2 are one name.
static bool isSameName(const QString &from, const QString &to)
{
    struct stat one, other;
    return from.compare(to, Qt::CaseInsensitive) == 0 && ::stat(QFile::encodeName(from).constData(), &one) == 0
        && ::stat(QFile::encodeName(to).constData(), &other) == 0 && one.st_dev == other.st_dev && one.st_ino == other.st_ino;
}

static bool renameOnly(const QString &from, const QString &to)
{
    return ::rename(QFile::encodeName(from).constData(), QFile::encodeName(to).constData()) == 0;
}

bool FileMoves::addNewNames(const QList<Move> &plan, const GoesOn &goesOn)
{
    const qsizetype before = m_begun.size();
    m_failed.reset();
    qsizetype done = 0;
    QSet<QString> folders;
    for (const Move &move : plan) {
        if (goesOn && !goesOn(done++, plan.size())) {
            removeNewNames(before);
            return false;
        }
        const QFileInfo source(move.from);
        if (!isThere(source))
            continue;
        const QDateTime written = source.lastModified(); // before it is copied, which may take long
        const bool isRenamed = isSameName(move.from, move.to);
        const bool mayLeave = move.isCopy || QFileInfo(source.path()).isWritable(); // not from a locked card
        if (!mayLeave || !(isRenamed ? renameOnly(move.from, move.to) : addFile(move.from, move.to, !move.isCopy))) {
            qWarning().noquote() << "Can't move" << move.from << "to" << move.to;
            m_failed = move;
            removeNewNames(before);
            return false;
        }
        m_begun += {move, isRenamed, written};
        folders += QFileInfo(move.to).path();
    }
    for (const QString &folder : std::as_const(folders))
        syncFolder(folder);
    return true;
}

void FileMoves::removeOldNames()
{
    for (const auto &[move, isRenamed, written] : std::exchange(m_begun, {})) {
        m_done += move;
        const QFileInfo old(move.from);
        if (move.isCopy || isRenamed || !isThere(old))
            continue;
        const bool isNewer = old.lastModified() != written && old.lastModified() > QFileInfo(move.to).lastModified();
        if ((isNewer && !copyFileOver(move.from, move.to)) || !QFile::remove(move.from))
            qWarning().noquote() << "The old name stays:" << move.from;
    }
}

void FileMoves::removeNewNames(qsizetype kept)
{
    while (m_begun.size() > kept) {
        const auto [move, isRenamed, written] = m_begun.takeLast();
        if (isRenamed || (!move.isCopy && !isThere(QFileInfo(move.from)))) // or others have deleted it there: this is the last
            renameOnly(move.to, move.from);
        else
            QFile::remove(move.to);
    }
}
