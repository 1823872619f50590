#include "core/files/FileMoves.h"

#include "core/files/Companions.h"
#include "core/files/DiskRoom.h"
#include "core/files/FileUtils.h"
#include "core/files/ImageFormats.h"
#include "core/files/MoveFile.h"
#include "core/files/SafeFile.h"

#include <QDebug>
#include <QDir>
#include <QFileInfo>
#include <QHash>
#include <QRegularExpression>
#include <QSet>
#include <QStorageInfo>
#include <QUuid>

#include <cerrno>
#include <cstdio>
#include <map>

#include <fcntl.h>
#include <limits.h>
#include <sys/stat.h>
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

static bool isFolder(const QFileInfo &file) { return file.isDir() && !file.isSymLink(); }

static void addFolder(QList<FileMoves::Move> &plan, const QString &from, const QString &to)
{
    const QString root = (plan.isEmpty() ? from : plan.first().from) + u'/';
    plan += FileMoves::Move{from, to};
    for (const QFileInfo &entry : QDir(from).entryInfoList(QDir::AllEntries | QDir::Hidden | QDir::System | QDir::NoDotAndDotDot, QDir::Name | QDir::DirsLast)) {
        const QString there = to + u'/' + entry.fileName();
        if (isFolder(entry)) {
            addFolder(plan, entry.filePath(), there);
            continue;
        }
        if (isThere(QFileInfo(there)))
            continue;
        QByteArray link(PATH_MAX, 0);
        link.resize(std::max<ssize_t>(0, ::readlink(QFile::encodeName(entry.filePath()).constData(), link.data(), size_t(link.size()))));
        const QString target = QDir::cleanPath(QDir(from).filePath(QFile::decodeName(link)));
        // A relative link would lead elsewhere from its new place, unless its target is moved, too: make it absolute.
        plan += FileMoves::Move{entry.filePath(), there, false, link.isEmpty() || target.startsWith(root) ? QFile::decodeName(link) : target};
    }
}

QList<FileMoves::Move> FileMoves::planForFolder(const QString &folder, const QString &newFolder)
{
    QList<Move> plan;
    addFolder(plan, folder, newFolder);
    return plan;
}

/// True if both names are the same file on a disk that ignores case, as IMG.cr2 and IMG.CR2.
static bool isSameName(const QString &from, const QString &to)
{
    return from.compare(to, Qt::CaseInsensitive) == 0 && isSameFile(from, to);
}

static bool renameOnly(const QString &from, const QString &to)
{
    return ::rename(QFile::encodeName(from).constData(), QFile::encodeName(to).constData()) == 0;
}

bool FileMoves::copy(const Move &move)
{
    return !isBeingWritten(move.from) && addFile(move.from, move.to, false, &m_wasDiskFull);
}

/// Creates a folder that only the user can access. replaceFolder() sets its permissions later. The folder of a group
/// (setgid) keeps that group.
static bool makeFolder(const QByteArray &from, const QByteArray &to)
{
    if (::mkdir(to.constData(), 0700) != 0)
        return false;
    if (struct stat info; ::stat(from.constData(), &info) == 0 && (info.st_mode & S_ISGID) && ::chown(to.constData(), uid_t(-1), info.st_gid) == 0)
        ::chmod(to.constData(), S_ISGID | 0700);
    return true;
}

bool FileMoves::addNewName(const Move &move, bool &isRenamed)
{
    isRenamed = isSameName(move.from, move.to);
    if (isRenamed)
        return renameOnly(move.from, move.to);
    const QByteArray to = QFile::encodeName(move.to);
    const QFileInfo source(move.from);
    if (isFolder(source)) {
        isRenamed = isFolder(QFileInfo(move.to));
        return isRenamed || (source.isReadable() && makeFolder(QFile::encodeName(move.from), to));
    }
    if (!move.link.isEmpty() && ::symlink(QFile::encodeName(move.link).constData(), to.constData()) == 0)
        return true;
    if (move.isCopy || source.isSymLink())
        return copy(move);
    if (::link(QFile::encodeName(move.from).constData(), to.constData()) == 0)
        return true;
    const bool hasNoLinks = errno == EPERM || errno == EOPNOTSUPP || errno == ENOSYS;
    isRenamed = hasNoLinks && (m_areRowsStored || setNoteKind(s_renaming)) && moveFile(move.from, move.to);
    return isRenamed || copy(move);
}

namespace {

/// The disks that a plan reads and writes.
class Disks
{
public:
    explicit Disks(const QList<FileMoves::Move> &plan)
    {
        QHash<QString, QString> names;
        for (const FileMoves::Move &move : plan) {
            const dev_t from = with(QFileInfo(move.from).path()), to = with(QFileInfo(move.to).path());
            static const QRegularExpression unusual(QStringLiteral("[\"*:<>?\\\\|[:cntrl:]]|[ .]$"));
            if (from != to && !impossible && unusual.match(QFileInfo(move.to).fileName()).hasMatch() && !isNamePossible(move.to))
                impossible = move;
            if (QString &twin = names[move.to.toCaseFolded()]; twin.isEmpty())
                twin = move.to;
            else if (from != to && !impossible && twin != move.to && ignoresCapitals(move.to))
                impossible = move;
            if (const QFileInfo file(move.from); (from != to || move.isCopy) && file.isFile() && !isThere(QFileInfo(move.to)))
                m_copied.try_emplace(to, Copied{move}).first->second.size += file.size();
        }
    }
    /// Returns the first file to be copied to a disk that hasn't enough room for all. Null if there is none.
    std::optional<FileMoves::Move> withoutRoom() const
    {
        for (const auto &[device, copied] : m_copied)
            if (const QStorageInfo disk(m_disks.at(device)); disk.bytesTotal() > 0 && disk.bytesAvailable() < copied.size)
                return copied.first;
        return {};
    }
    QStringList mountPoints() const
    {
        QStringList points;
        for (const auto &[device, folder] : m_disks)
            points += QStorageInfo(folder).rootPath();
        return points;
    }
    static bool areMounted(const QStringList &points)
    {
        // Since Qt 6.8, the root of a missing folder is the folder itself
        return std::ranges::all_of(points, [](const QString &point) { return QFileInfo::exists(point) && QStorageInfo(point).rootPath() == point; });
    }

    std::optional<FileMoves::Move> impossible; ///< the first name that its disk doesn't support

private:
    /// Returns the device of the folder, or of its nearest existing parent folder.
    dev_t with(const QString &folder)
    {
        if (const auto known = m_known.constFind(folder); known != m_known.cend())
            return *known;
        struct stat info;
        if (::stat(QFile::encodeName(folder).constData(), &info) != 0)
            return *m_known.insert(folder, folder.size() > 1 ? with(QFileInfo(folder).path()) : 0);
        m_disks.emplace(info.st_dev, folder);
        return *m_known.insert(folder, info.st_dev);
    }

    QHash<QString, dev_t> m_known;
    std::map<dev_t, QString> m_disks; ///< with one folder of each disk
    struct Copied
    {
        FileMoves::Move first;
        qint64 size = 0;
    };
    std::map<dev_t, Copied> m_copied; ///< the files to be copied to each disk
};

}

void FileMoves::writeNote(const QList<Move> &plan)
{
    if (!m_written.isEmpty() || m_note.isEmpty())
        return;
    const QString id = QUuid::createUuid().toString();
    QStringList lines{m_noteOwner, id, m_disks.join(u'\n')};
    for (const Move &move : plan)
        if (const QFileInfo file(move.from); isThere(file) && !isThere(QFileInfo(move.to)))
            lines << move.from << move.to << QStringLiteral("%1 %2 %3").arg(move.isCopy).arg(file.size()).arg(file.lastModified().toMSecsSinceEpoch());
    const QString note = m_note + id + s_adding;
    if (lines.size() == 3 || !SafeFile::write(note, lines.join(QChar::Null).toUtf8()))
        return;
    m_written = note;
    m_noteID = id;
}

bool FileMoves::setNoteKind(QLatin1String kind)
{
    if (m_written.isEmpty() || m_written.endsWith(kind))
        return !m_written.isEmpty();
    const QString renamed = m_written.section(u'.', 0, -2) + kind;
    if (!renameOnly(m_written, renamed))
        return false;
    m_written = renamed;
    return true;
}

/// Deletes the note, unless one of its disks is missing, because moves there still have to be finished.
void FileMoves::deleteNoteIfDone()
{
    if (!m_written.isEmpty() && m_doDisksAnswer && Disks::areMounted(m_disks) && QFile::remove(m_written))
        m_written.clear();
}

void FileMoves::rowsAreStored()
{
    m_areRowsStored = true;
    setNoteKind(s_stored);
}

/// True if both names are the same file, which would be lost if one of them were removed: the disk ignores case, or a
/// file or its folder was replaced by a link.
static bool haveOneName(const QFileInfo &one, const QFileInfo &other)
{
    struct stat first, second;
    if (one.isSymLink() != other.isSymLink())
        return isSameFile(one.filePath(), other.filePath());
    return ::lstat(QFile::encodeName(one.filePath()).constData(), &first) == 0 && ::lstat(QFile::encodeName(other.filePath()).constData(), &second) == 0
        && first.st_dev == second.st_dev && first.st_ino == second.st_ino && (S_ISDIR(first.st_mode) || first.st_nlink < 2);
}

void FileMoves::finish(const QString &note, const QString &storedIDs, const QString &owner)
{
    QFile file(note);
    if (!file.open(QIODevice::ReadOnly))
        return;
    const QStringList lines = QString::fromUtf8(file.readAll()).split(QChar::Null);
    const auto present = [&](const QString &path) { return !owner.isEmpty() && path.startsWith(lines[0] + u'/') ? owner + path.mid(lines[0].size()) : path; };
    FileMoves left;
    left.m_written = note;
    left.m_disks = lines.value(2).split(u'\n');
    // Leave out the disk of the owner: it is mounted, though perhaps elsewhere.
    left.m_disks.removeIf([&](const QString &point) { return !owner.isEmpty() && (lines[0] + u'/').startsWith(point + u'/'); });
    if (note.endsWith(s_stored) || storedIDs.contains(lines.value(1)))
        left.rowsAreStored();
    if (!Disks::areMounted(left.m_disks)) {
        // Keep the copies from a missing disk, as the user continues to work with them. Delete the note, because
        // another disk may be mounted in its place.
        if (!left.m_areRowsStored && !isUrgent(note) && isThere(QFileInfo(present(lines.value(4)))))
            file.remove();
        return;
    }
    QSet<QString> folders;
    for (qsizetype i = 3; i + 2 < lines.size(); i += 3) {
        const Move move{present(lines[i]), present(lines[i + 1]), lines[i + 2].startsWith(u'1')};
        {
            const std::lock_guard lock(s_lock);
            // An import that has listed these files waits until they are removed.
            s_newNames += left.m_areRowsStored ? move.from : move.to;
        }
        const QFileInfo old(move.from), added(move.to);
        left.m_doDisksAnswer &= isThere(added) || isKnownMissing(move.to);
        if (const QString folder = added.path(); !folders.contains(folder)) {
            folders += folder;
            SafeFile::removeLeftovers(folder);
        }
        const bool isDamaged = left.m_areRowsStored && isImageFileName(move.to) && isThere(old) && added.size() != old.size();
        if (!isThere(added) || (!isThere(old) && !QFileInfo(old.path()).isDir()) || isDamaged || haveOneName(old, added))
            continue;
        const qint64 written = lines[i + 2].section(u' ', 2).toLongLong();
        const auto isAsItWas = [&](const QFileInfo &one) { // within the precision of the file system
            return one.isDir() || one.isSymLink()
                || (one.size() == lines[i + 2].section(u' ', 1, 1).toLongLong() && std::abs(one.lastModified().toMSecsSinceEpoch() - written) <= 2000);
        };
        const bool isPlaceholder = !left.m_areRowsStored && added.isFile() && added.size() == 0; // see renameToFreeName()
        const bool areAsTheyWere = isAsItWas(old) && (left.m_areRowsStored || isAsItWas(added));
        const auto wasRenamed = [&] { return isUrgent(note) && QStorageInfo(old.path()).rootPath() == QStorageInfo(added.path()).rootPath(); };
        // If the old file is missing although it wasn't renamed, another disk is mounted in its place.
        if (isThere(old) ? isPlaceholder || areAsTheyWere || isSameFile(move.from, move.to) : wasRenamed())
            left.m_begun += {move, false, QDateTime::fromMSecsSinceEpoch(written)};
    }
    if (left.m_areRowsStored)
        left.removeOldNames();
}

bool FileMoves::addNewNames(const QList<Move> &plan, const GoesOn &goesOn)
{
    const qsizetype before = m_begun.size();
    {
        const std::lock_guard lock(s_lock);
        for (const Move &move : plan)
            s_newNames += move.to;
    }
    const Disks disks(plan);
    m_failed = disks.impossible ? disks.impossible : disks.withoutRoom();
    m_wasDiskFull = m_failed && !disks.impossible;
    if (m_failed)
        return false; // before gigabytes are copied in vain
    for (const QString &point : disks.mountPoints())
        if (!m_disks.contains(point))
            m_disks += point;
    if (!m_areRowsStored)
        writeNote(plan);
    qsizetype done = 0;
    QSet<QString> folders;
    for (const Move &move : plan) {
        if (goesOn && !goesOn(done++, plan.size())) {
            removeNewNames(before);
            return false;
        }
        const QFileInfo source(move.from);
        if (isKnownMissing(move.from) && Disks::areMounted(m_disks))
            continue;
        const QDateTime written = source.lastModified(); // before it is copied, which may take long
        bool isRenamed = false;
        const bool mayLeave = move.isCopy || QFileInfo(source.path()).isWritable(); // false on a write-protected card
        if (!mayLeave || !addNewName(move, isRenamed)) {
            if (mayLeave && isThere(source) && !source.isFile() && !isFolder(source))
                continue; // a pipe, a socket or a dead link, which can't be copied to another disk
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

/// Gives a new folder the permissions and the date of the moved one, as adding files has changed the date.
static void copyAttributes(const QString &from, const QString &to, const QDateTime &written)
{
    const QByteArray old = QFile::encodeName(from), now = QFile::encodeName(to);
    const qint64 time = written.toMSecsSinceEpoch();
    const timespec times[2] = {{0, UTIME_OMIT}, {time / 1000, time % 1000 * 1'000'000}};
    if (struct stat info, made; ::stat(old.constData(), &info) == 0 && ::stat(now.constData(), &made) == 0)
        ::chmod(now.constData(), (info.st_mode & 0777) | (made.st_mode & S_ISGID));
    ::utimensat(AT_FDCWD, now.constData(), times, 0);
}

void FileMoves::removeOldNames()
{
    QList<Begun> folders;
    for (const Begun &begun : std::exchange(m_begun, {})) {
        const auto &[move, isRenamed, written] = begun;
        m_done += move;
        const QFileInfo old(move.from);
        m_doDisksAnswer &= isThere(old) || isKnownMissing(move.from);
        if (move.isCopy || !isThere(old))
            continue;
        if (isFolder(old)) {
            folders.prepend(begun);
            continue;
        }
        const bool isNewer = old.lastModified() != written && old.lastModified() > QFileInfo(move.to).lastModified();
        // Keep an old name that is the same file, or a new photo, because cameras use their file names again.
        if (isRenamed && (!isNewer || isImageFileName(move.from)))
            continue;
        const bool isInUse = !isSameFile(move.from, move.to) && isBeingWritten(move.from);
        if (isInUse || (isNewer && !copyFileOver(move.from, move.to)) || !QFile::remove(move.from))
            qWarning().noquote() << "The old name stays:" << move.from;
    }
    for (const auto &[move, wasThere, written] : std::as_const(folders)) {
        if (!wasThere)
            copyAttributes(move.from, move.to, written);
        ::rmdir(QFile::encodeName(move.from).constData());
    }
    deleteNoteIfDone();
}

/// Removes a file or a folder, unless other programs have added files to it. False if the disk doesn't respond.
static bool removeName(const QString &path) { return ::remove(QFile::encodeName(path).constData()) == 0 || errno == ENOTEMPTY || isKnownMissing(path); }

void FileMoves::removeNewNames(qsizetype kept)
{
    while (m_begun.size() > kept) {
        const auto [move, isRenamed, written] = m_begun.takeLast();
        if (isFolder(QFileInfo(move.to)))
            m_doDisksAnswer &= isRenamed || removeName(move.to);
        else if (isRenamed && isSameName(move.to, move.from))
            renameOnly(move.to, move.from);
        // If another program has deleted the old name, the new one is the last name of the file: move it back.
        else if (isRenamed || (!move.isCopy && !isThere(QFileInfo(move.from))))
            m_doDisksAnswer &= Disks::areMounted(m_disks) && moveFile(move.to, move.from);
        else
            m_doDisksAnswer &= removeName(move.to);
        ++s_putBack;
    }
    if (kept == 0 && !m_areRowsStored) {
        deleteNoteIfDone();
        if (m_written.isEmpty())
            m_noteID.clear();
    }
}
