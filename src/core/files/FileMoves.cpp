#include "core/files/FileMoves.h"

#include "core/files/Companions.h"
#include "core/files/FileUtils.h"
#include "core/files/ImageFormats.h"
#include "core/files/MoveFile.h"
#include "core/files/SafeFile.h"

#include <QDebug>
#include <QDir>
#include <QFileInfo>
#include <QSet>
#include <QUuid>

#include <cerrno>
#include <cstdio>

#include <unistd.h>

FileMoves::~FileMoves()
{
    removeNewNames(0);
    {
        const std::lock_guard lock(s_lock);
        if (--s_underWay == 0)
            s_newNames.clear();
    }
    s_underWay.notify_all();
}

QList<FileMoves::Move> FileMoves::planForAll(const QStringList &files, const QString &folder, const std::function<bool(const Move &)> &isTaken)
{
    for (int number = 0;; ++number) {
        const QString mark = number ? QLatin1Char('(') + QString::number(number) + QLatin1Char(')') : QString();
        QList<Move> plan;
        for (const QString &file : files) {
            QString name = QFileInfo(file).fileName();
            const qsizetype dot = name.indexOf(QLatin1Char('.'));
            name.insert(dot < 0 ? name.size() : dot, mark);
            plan += Move{file, folder + QLatin1Char('/') + name};
        }
        if (std::ranges::none_of(plan, [&](const Move &move) { return isThere(QFileInfo(move.to)) || (isTaken && isTaken(move)); }))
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

/// To some disks IMG.cr2 and IMG.CR2 are one name.
static bool isSameName(const QString &from, const QString &to)
{
    return from.compare(to, Qt::CaseInsensitive) == 0 && isSameFile(from, to);
}

static bool renameOnly(const QString &from, const QString &to)
{
    return ::rename(QFile::encodeName(from).constData(), QFile::encodeName(to).constData()) == 0;
}

bool FileMoves::addNewName(const Move &move, bool &isRenamed, const QList<Move> &plan)
{
    isRenamed = isSameName(move.from, move.to);
    if (isRenamed)
        return renameOnly(move.from, move.to);
    if (move.isCopy || QFileInfo(move.from).isSymLink())
        return addFile(move.from, move.to, false);
    if (::link(QFile::encodeName(move.from).constData(), QFile::encodeName(move.to).constData()) == 0)
        return true;
    const bool hasNoLinks = errno == EPERM || errno == EOPNOTSUPP || errno == ENOSYS;
    isRenamed = hasNoLinks && (m_areRowsStored || writeNote(plan)) && moveFile(move.from, move.to);
    return isRenamed || addFile(move.from, move.to, false);
}

bool FileMoves::writeNote(const QList<Move> &plan)
{
    if (!m_noteID.isEmpty())
        return true;
    if (m_note.isEmpty() || QFileInfo::exists(m_note)) // an older note may wait for a disk that was away
        return false;
    const QString id = QUuid::createUuid().toString();
    QStringList lines{m_noteOwner, id};
    for (const Move &move : plan)
        if (!move.isCopy && isThere(QFileInfo(move.from)) && !isThere(QFileInfo(move.to)))
            lines << move.from << move.to;
    if (SafeFile::write(m_note, lines.join(QChar::Null).toUtf8()))
        m_noteID = id;
    return !m_noteID.isEmpty();
}

void FileMoves::rowsAreStored()
{
    m_areRowsStored = true;
    if (!m_noteID.isEmpty())
        QFile::remove(m_note);
}

void FileMoves::finish(const QString &note, const QString &storedIDs, const QString &owner)
{
    QFile file(note);
    if (!file.open(QIODevice::ReadOnly))
        return;
    const QStringList lines = QString::fromUtf8(file.readAll()).split(QChar::Null);
    const auto present = [&](const QString &path) {
        return QFileInfo(!owner.isEmpty() && path.startsWith(lines[0] + u'/') ? owner + path.mid(lines[0].size()) : path);
    };
    bool isDone = true;
    for (qsizetype i = 2; i + 1 < lines.size() && !storedIDs.contains(lines[1]); i += 2) {
        const QFileInfo old = present(lines[i]), renamed = present(lines[i + 1]);
        if (isThere(old))
            continue;
        const bool isAway = !isThere(renamed) && !QFileInfo(old.path()).isDir();
        isDone &= !isAway && (!isThere(renamed) || moveFile(renamed.filePath(), old.filePath()));
    }
    if (isDone) // otherwise the disk may be there at the next start
        file.remove();
}

bool FileMoves::addNewNames(const QList<Move> &plan, const GoesOn &goesOn)
{
    const qsizetype before = m_begun.size();
    m_failed.reset();
    {
        const std::lock_guard lock(s_lock);
        for (const Move &move : plan)
            s_newNames += move.to;
    }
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
        bool isRenamed = false;
        const bool mayLeave = move.isCopy || QFileInfo(source.path()).isWritable(); // files can't leave a locked card
        if (!mayLeave || !addNewName(move, isRenamed, plan)) {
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
        if (move.isCopy || !isThere(old))
            continue;
        const bool isNewer = old.lastModified() != written && old.lastModified() > QFileInfo(move.to).lastModified();
        if (isRenamed && (!isNewer || isImageFileName(move.from)))
            continue; // the old name still leads to the same file, or by now to another photo: cameras use their names again
        if ((isNewer && !copyFileOver(move.from, move.to)) || !QFile::remove(move.from))
            qWarning().noquote() << "The old name stays:" << move.from;
    }
}

void FileMoves::removeNewNames(qsizetype kept)
{
    bool isPutBack = true;
    while (m_begun.size() > kept) {
        const auto [move, isRenamed, written] = m_begun.takeLast();
        if (isRenamed && isSameName(move.to, move.from))
            renameOnly(move.to, move.from);
        else if (isRenamed || (!move.isCopy && !isThere(QFileInfo(move.from)))) // others may have deleted the old name: then the new one is the file's last
            isPutBack &= moveFile(move.to, move.from);
        else
            QFile::remove(move.to);
        ++s_putBack;
    }
    if (isPutBack && kept == 0 && !m_areRowsStored && !m_noteID.isEmpty() && QFile::remove(m_note))
        m_noteID.clear();
}
