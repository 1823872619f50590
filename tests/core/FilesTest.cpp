#include "core/files/Companions.h"
#include "core/files/DiskRoom.h"
#include "core/files/FileMoves.h"
#include "core/files/FileUtils.h"
#include "core/files/MoveFile.h"
#include "core/files/SafeFile.h"
#include "core/files/Trash.h"
#include "support/DiskWithoutLinks.h"
#include "support/Files.h"
#include "support/SmallDisk.h"
#include "support/TestMain.h"

#include <QDir>
#include <QSet>
#include <QTemporaryDir>

#include <csignal>
#include <mutex>
#include <thread>

#include <fcntl.h>
#include <linux/magic.h>
#include <sys/mount.h>
#include <sys/resource.h>
#include <sys/stat.h>
#include <sys/syscall.h>
#include <sys/vfs.h>
#include <sys/wait.h>
#include <unistd.h>

static bool s_diskSeesFreeNames = true, s_hadEmptyName = false;

/// Replaces the system's function to simulate drives that can't rename without replacing existing files.
extern "C" __attribute__((visibility("default"))) int renameat2(int fromFolder, const char *from, int toFolder, const char *to, unsigned flags) noexcept
{
    const bool isMissing = flags == RENAME_EXCHANGE && ::access(to, F_OK) != 0; // the system checks this first
    if (s_diskSeesFreeNames || isMissing)
        return int(syscall(SYS_renameat2, fromFolder, from, toFolder, to, flags));
    errno = EINVAL;
    return -1;
}

/// Replaces the system's function to detect empty files under the new name: they would
/// remain if the program ended just before the call.
extern "C" __attribute__((visibility("default"))) int rename(const char *from, const char *to) noexcept
{
    struct stat there;
    s_hadEmptyName |= ::stat(to, &there) == 0 && there.st_size == 0;
    return renameat(AT_FDCWD, from, AT_FDCWD, to);
}

static bool s_isOnNetwork = false;

extern "C" __attribute__((visibility("default"))) int fstatfs(int file, struct statfs *disk) noexcept
{
    const int result = int(syscall(SYS_fstatfs, file, disk));
    if (s_isOnNetwork)
        disk->f_type = NFS_SUPER_MAGIC;
    return result;
}

/// A folder with space for 1 MB: on a separate disk if the test can mount one, otherwise by a limit on file sizes.
class SmallFolder
{
public:
    SmallFolder()
    {
        m_mounted = ::mount("tmpfs", m_folder.path().toLocal8Bit(), "tmpfs", 0, "size=1m") == 0;
        if (!m_mounted) {
            std::signal(SIGXFSZ, SIG_IGN);
            ::getrlimit(RLIMIT_FSIZE, &m_old);
            const rlimit small{1 << 20, m_old.rlim_max};
            ::setrlimit(RLIMIT_FSIZE, &small);
        }
    }
    ~SmallFolder()
    {
        if (m_mounted)
            ::umount(m_folder.path().toLocal8Bit());
        else
            ::setrlimit(RLIMIT_FSIZE, &m_old);
    }
    QString file(const char *name) const { return m_folder.filePath(name); }
    bool isReal() const { return m_mounted; }

private:
    QTemporaryDir m_folder;
    bool m_mounted;
    rlimit m_old;
};

class FilesTest : public QObject
{
    Q_OBJECT

    QTemporaryDir m_folder;
    QString path(const QString &name) const { return m_folder.filePath(name); }
    QStringList names(const QString &folder) const
    {
        return QDir(path(folder)).entryList(QDir::AllEntries | QDir::Hidden | QDir::NoDotAndDotDot, QDir::Name);
    }

private slots:
    void keepsTheOldFileOnAFullDisk()
    {
        const SmallFolder disk;
        const QString target = disk.file("work.settings");
        put(target, "precious");
        SafeFile file(target);
        QVERIFY(file.open());
        for (int i = 0; i < 40; ++i)
            file.write(QByteArray(65536, 'n'));
        QVERIFY(!file.commit());
        QVERIFY(!file.problem().isEmpty());
        QVERIFY(file.diskWasFull());
        QCOMPARE(contentOf(target), "precious");
        QCOMPARE(QDir(QFileInfo(target).path()).entryList(QDir::Files | QDir::Hidden).size(), 1);
        QVERIFY(SafeFile::write(target, "small"));
        QCOMPARE(contentOf(target), "small");
        QCOMPARE(isDiskFull(disk.file("yet/to come")), disk.isReal()); // a megabyte doesn't fit any more
        QVERIFY(!isDiskFull(path("yet/to come")));
    }

    void movesBetweenDisksWholeOrNotAtAll()
    {
        const SmallFolder disk;
        if (!disk.isReal())
            QSKIP("May not mount a second disk");
        put(path("big.cr2"), QByteArray(3 << 20, 'r'));
        put(path("small.cr2"), "raw");
        const QDateTime shot = QDateTime::fromString("2011-05-04T13:22:10", Qt::ISODate);
        QFile photo(path("small.cr2"));
        QVERIFY(photo.open(QIODevice::ReadWrite) && photo.setFileTime(shot, QFile::FileModificationTime));
        photo.close();
        QVERIFY(!moveFile(path("big.cr2"), disk.file("big.cr2")));
        QVERIFY(moveFile(path("small.cr2"), disk.file("small.cr2")));
        QVERIFY(!moveFile(path("big.cr2"), disk.file("small.cr2")));
        QCOMPARE(contentOf(disk.file("small.cr2")), "raw");
        QCOMPARE(QFileInfo(disk.file("small.cr2")).lastModified(), shot);
        QCOMPARE(QFileInfo(path("big.cr2")).size(), 3 << 20);
        QVERIFY(!QFileInfo::exists(path("small.cr2")) && !QFileInfo::exists(disk.file("big.cr2")));
    }

    void namesStandForWholeFiles()
    {
        put(path("whole/card.cr2"), "raw");
        s_diskSeesFreeNames = s_hadEmptyName = false;
        const bool isCopied = addFile(path("whole/card.cr2"), path("whole/copy.cr2"), false), isMoved = moveFile(path("whole/card.cr2"), path("whole/moved.cr2"));
        const bool isReplaced = moveFile(path("whole/copy.cr2"), path("whole/moved.cr2"));
        SafeFile sidecar(path("whole/moved.cr2.xmp"));
        const bool isWritten = sidecar.open() && sidecar.commit([](const QString &old) { return old.isEmpty(); });
        s_diskSeesFreeNames = true;
        QVERIFY(isCopied && isMoved && !isReplaced && isWritten && !s_hadEmptyName);
        QCOMPARE(QDir(path("whole")).entryList(QDir::Files | QDir::Hidden).join(' '), "copy.cr2 moved.cr2 moved.cr2.xmp");
    }

    void onlyWhoAsksForItFollowsALink()
    {
        put(path("link/real"), "old");
        QCOMPARE(::chmod(path("link/real").toLocal8Bit(), 06600), 0); // for example, a file of another user
        QFile::link(path("link/real"), path("link/name"));
        const QString others = path("link/.0123456789ab.tmp"); // being written by another program
        put(others, "half");
        QVERIFY(SafeFile::writeSettings(path("link/name"), "new"));
        QVERIFY(QFile::remove(others));
        QVERIFY(QFileInfo(path("link/name")).isSymLink());
        QCOMPARE(contentOf(path("link/real")), "new");
        struct stat now;
        QCOMPARE(::stat(path("link/real").toLocal8Bit(), &now), 0);
        QCOMPARE(now.st_mode & 07777, 0600u);
        QVERIFY(SafeFile::write(path("link/name"), "newer"));
        QVERIFY(!QFileInfo(path("link/name")).isSymLink());
        QCOMPARE(contentOf(path("link/real")) + ' ' + contentOf(path("link/name")), "new newer");
    }

    void givesEachWriterANameOfItsOwn()
    {
        put(path("names/IMG_1.CR2.xmp"));
        QCOMPARE(uniqueName(path("names/IMG_1.CR2.xmp")), path("names/IMG_1_1.CR2.xmp"));
        put(path("names/IMG_2.JPG"));
        // Otherwise one of them would be lost on a memory stick.
        QCOMPARE(uniqueName(path("names/IMG_2.jpg")), path("names/IMG_2_1.jpg"));

        QSet<QString> given;
        std::mutex mutex;
        std::vector<std::thread> writers;
        for (int t = 0; t < 8; ++t) {
            writers.emplace_back([&] {
                for (int i = 0; i < 20; ++i) {
                    const QString name = uniqueName(path("names/photo.jpg"));
                    const std::lock_guard guard(mutex);
                    given += name;
                }
            });
        }
        for (std::thread &writer : writers)
            writer.join();
        QCOMPARE(given.size(), 160);

        const QString reserved = path("names/photo.jpg");
        QVERIFY(isNameReserved(reserved));
        QString final;
        put(path("source"), "picture");
        QVERIFY(zoltri::copyAndRename(path("source"), reserved, final));
        QCOMPARE(final, reserved);
        QVERIFY(zoltri::copyAndRename(path("source"), reserved, final));
        QCOMPARE(final, path("names/photo_160.jpg"));
        {
            SafeFile abandoned(path("names/photo_7.jpg"));
            QVERIFY(abandoned.open());
        }
        QVERIFY(!QFileInfo::exists(path("names/photo_7.jpg")));
        releaseName(final);
        QCOMPARE(contentOf(final), "picture");

        // The name is free again, or used by another program by now
        const QString place = uniqueName(path("names/sketch.jpg"));
        {
            SafeFile abandoned(place);
            QVERIFY(abandoned.open());
        }
        QCOMPARE(uniqueName(path("names/sketch.jpg")), place);
        put(place, "theirs");
        QVERIFY(zoltri::copyAndRename(path("source"), place, final));
        QCOMPARE(final, path("names/sketch_1.jpg"));
        QCOMPARE(contentOf(place), "theirs");
    }

    void removesATreeButNotWhatItLinksTo()
    {
        put(path("outside/photo.cr2"));
        put(path("tree/.hidden/a"));
        QFile::link(path("outside"), path("tree/folder link"));
        QFile::link(path("nowhere"), path("tree/dangling"));
        QVERIFY(rmdirRecursive(path("tree"), true));
        QVERIFY(!QFileInfo::exists(path("tree")));
        QFile::link(path("outside"), path("link to all"));
        QVERIFY(rmdirRecursive(path("link to all"), true));
        QVERIFY(QFileInfo::exists(path("outside/photo.cr2")));
    }

    void movesCompanionsTogetherAndBack()
    {
        for (const char *name : {"IMG_42.CR2", "img_42.xmp", "IMG_42.CR2.xmp", "IMG_421.CR2", "other.xmp"})
            put(path("from/") + name, name);
        put(path("to/img_42.xmp"), "theirs");
        const QStringList before = names("from"), after{"IMG_421.CR2", "other.xmp"};
        Companions beside;
        const QStringList files = beside.namesakes(QFileInfo(path("from/IMG_42.CR2")));
        const auto plan = FileMoves::planForAll(files, path("to"));
        // Another file with this name is moved there at the same time
        QCOMPARE(FileMoves::planForAll(files, path("to"), [&](const auto &move) { return move.to == path("to/IMG_42(1).CR2"); }).constFirst().to, path("to/IMG_42(2).CR2"));
        {
            FileMoves moves;
            QVERIFY(moves.addNewNames(plan));
            QCOMPARE(names("from"), before); // until the catalog has stored the new names
        }
        QCOMPARE(names("to"), QStringList("img_42.xmp")); // the catalog hasn't stored them
        FileMoves moves;
        QVERIFY(!moves.addNewNames(plan, [](qsizetype done, qsizetype all) { return done < all - 1; }));
        QCOMPARE(names("to"), QStringList("img_42.xmp")); // the user has cancelled
        QVERIFY(moves.addNewNames(plan));
        moves.removeOldNames();
        QCOMPARE(names("to"), QStringList({"IMG_42(1).CR2", "IMG_42(1).CR2.xmp", "img_42(1).xmp", "img_42.xmp"}));
        QCOMPARE(names("from"), after);

        put(path("from/img_42.xmp"), "new");
        FileMoves back;
        QVERIFY(!back.addNewNames(FileMoves::reversed(moves.done())));
        QCOMPARE(contentOf(path("from/img_42.xmp")), "new");
        QCOMPARE(names("from").size(), after.size() + 1);
        QFile::remove(path("from/img_42.xmp"));
        QVERIFY(back.addNewNames(FileMoves::reversed(moves.done())));
        back.removeOldNames();
        QCOMPARE(contentOf(path("from/IMG_42.CR2.xmp")), "IMG_42.CR2.xmp");
        QCOMPARE(names("from"), before);
        QCOMPARE(names("to"), QStringList("img_42.xmp"));
    }

    void portableDrivesHaveOneNameForEachFile()
    {
        s_diskHasLinks = false;
        const QScopeGuard linksAgain([] { s_diskHasLinks = true; });
        const QString note = path("note");
        const auto notes = [this] { return QDir(path({})).entryList({"note*"}); };
        const auto all = [&] { return names("drive").join(' ') + (notes().isEmpty() ? "" : " and a note"); };
        const auto move = [this](const char *from, const char *to) { return FileMoves::Move{path("drive/") + from, path("drive/") + to}; };
        const QList<FileMoves::Move> plan{move("a.jpg", "b.jpg"), move("a.xmp", "b.xmp")};
        put(path("drive/a.jpg"), "photo");
        put(path("drive/a.xmp"), "sidecar");
        {
            FileMoves moves(note);
            QVERIFY(moves.addNewNames(plan));
            QCOMPARE(all(), "b.jpg b.xmp and a note");
        }
        QCOMPARE(all(), "a.jpg a.xmp"); // the rows weren't stored

        QByteArray left;
        QString id, written;
        {
            FileMoves moves(note, path("drive"));
            QVERIFY(moves.addNewNames(plan));
            written = path(notes().value(0));
            QVERIFY(FileMoves::isUrgent(written));
            left = contentOf(written);
            id = moves.noteID();
            moves.rowsAreStored();
            QCOMPARE(all(), "b.jpg b.xmp and a note");
            moves.removeOldNames();
        }
        QCOMPARE(all(), "b.jpg b.xmp");

        // As if the program had ended in between: first after the rows were stored, then before, and
        // the drive is mounted in another place afterwards
        put(written, left);
        FileMoves::finish(written, id);
        QCOMPARE(all(), "b.jpg b.xmp");
        put(written, left);
        QVERIFY(QDir().rename(path("drive"), path("elsewhere")));
        FileMoves::finish(written, "an older one's", path("elsewhere"));
        QVERIFY(QDir().rename(path("elsewhere"), path("drive")));
        QCOMPARE(all(), "a.jpg a.xmp");
        QCOMPARE(contentOf(path("drive/a.jpg")), "photo");

        // Another note waits for a missing drive, and must not be lost
        QList<QByteArray> away = left.split('\0');
        away[2] = path("driv").toUtf8(); // not the drive that contains the catalog
        put(written, away.join('\0'));
        FileMoves::finish(written, {}, path("drive"));
        {
            FileMoves moves(note);
            QVERIFY(moves.addNewNames(plan));
            moves.rowsAreStored();
            moves.removeOldNames();
        }
        QCOMPARE(all(), "b.jpg b.xmp and a note");
        QCOMPARE(contentOf(written), away.join('\0'));
    }

    void aFolderIsWholeAtOneOfTwoPlaces()
    {
        const SmallFolder disk;
        if (!disk.isReal())
            QSKIP("May not mount a second disk");
        for (const char *name : {"year/1.jpg", "year/sea/2.jpg", "year/sea/2.xmp", "year/.hidden", "beyond"})
            put(path(name), name);
        QVERIFY(QDir().mkpath(path("year/empty")) && QFile::link("../year/1.jpg", path("year/link")) && QFile::link("../beyond", path("year/away")));
        const gid_t common = ::geteuid() == 0 ? 1234 : ::getegid();
        for (const char *name : {"year/sea", "year/sea/2.jpg"})
            QVERIFY(::chown(path(name).toLocal8Bit(), uid_t(-1), common) == 0);
        QVERIFY(::chmod(path("year/sea").toLocal8Bit(), 02770) == 0); // a folder shared by a group
        const timespec old[2] = {{1'500'000'000, 0}, {1'500'000'000, 0}};
        QVERIFY(::utimensat(AT_FDCWD, path("year/sea").toLocal8Bit(), old, 0) == 0);
        const auto all = [](const QString &folder) {
            QStringList found;
            for (const FileMoves::Move &move : FileMoves::planForFolder(folder, {}))
                found += move.to + (move.link.isEmpty() ? "" : "->" + move.link) + (QFileInfo(move.from).isDir() ? "" : '=' + contentOf(move.from));
            return found.join(' ');
        };
        QString here = path("year");
        const QString before = all(here), beside = path("other/year"), away = disk.file("year");
        QVERIFY(QDir().mkpath(path("other")));
        // The program is killed after all files were linked or copied, or before the old files are deleted
        for (const auto &[there, areRowsStored] : {std::pair(beside, false), {away, false}, {beside, true}, {away, true}}) {
            const pid_t mover = fork();
            if (mover == 0) {
                FileMoves moves(path("cut"));
                const bool isBegun = moves.addNewNames(FileMoves::planForFolder(here, there));
                if (areRowsStored)
                    moves.rowsAreStored();
                ::_exit(!isBegun);
            }
            int status = -1;
            QVERIFY(::waitpid(mover, &status, 0) == mover && status == 0 && QFileInfo::exists(here) && QFileInfo::exists(there));
            put((areRowsStored ? here : there) + "/since.txt", "by another program");
            const QString note = path(QDir(path({})).entryList({"cut*"}).value(0));
            FileMoves::finish(note, {});
            QVERIFY(!QFileInfo::exists(note));
            const QString whole = areRowsStored ? there : here;
            QCOMPARE(all(whole), before);
            struct stat photo, sea;
            QVERIFY(::stat((whole + "/sea/2.jpg").toLocal8Bit(), &photo) == 0 && ::stat((whole + "/sea").toLocal8Bit(), &sea) == 0);
            QCOMPARE(photo.st_gid, common);
            QCOMPARE(sea.st_mode & 07777, 02770u);
            QCOMPARE(sea.st_mtime, 1'500'000'000);
            QCOMPARE(QDir(areRowsStored ? here : there).entryList(QDir::AllEntries | QDir::Hidden | QDir::NoDotAndDotDot), QStringList("since.txt"));
            QVERIFY(QDir(areRowsStored ? here : there).removeRecursively());
            here = whole;
        }
        // A folder that existed before keeps its permissions
        const QString shared = path("shared");
        QVERIFY(QDir().mkpath(shared) && ::chmod(shared.toLocal8Bit(), 0775) == 0);
        FileMoves moves;
        QVERIFY(moves.addNewNames(FileMoves::planForFolder(here + "/sea", shared)));
        moves.rowsAreStored();
        moves.removeOldNames();
        struct stat kept;
        QVERIFY(!QFileInfo::exists(here + "/sea") && ::stat(shared.toLocal8Bit(), &kept) == 0);
        QCOMPARE(kept.st_mode & 07777, 0775u);
    }

    void whatHasComeFromACardStays()
    {
        const auto move = [this](const char *name) { return FileMoves::Move{path("card/") + name, path("come/") + name}; };
        // In the last case, a catalog on a disk without hard links has started to rename the previews of the photos
        for (const auto &[isNextIn, kind] : {std::pair(false, "adding"), {true, "adding"}, {true, "renaming"}}) {
            auto card = std::make_unique<SmallDisk>(path("card"), 1);
            if (!card->isMounted())
                QSKIP("May not mount a second disk");
            put(path("card/1.jpg"), "photo");
            put(path("card/2.jpg"), "photo");
            QVERIFY(QDir().mkpath(path("come")));
            QVERIFY(!FileMoves(path("pulled")).addNewNames({move("1.jpg"), move("2.jpg")}, [&](qsizetype done, qsizetype) {
                if (done == 1)
                    card.reset();
                return done == 0;
            }));
            if (isNextIn)
                card = std::make_unique<SmallDisk>(path("card"), 1); // another card, mounted in the same place
            const QString note = path("left.") + kind;
            QVERIFY(QFile::rename(path(QDir(path({})).entryList({"pulled*"}).value(0)), note));
            FileMoves::finish(note, {});
            QVERIFY(!QFileInfo::exists(note));
            QCOMPARE(names("come"), QStringList("1.jpg"));
            QVERIFY(QFile::remove(path("come/1.jpg")));
        }
    }

    void filesAreWrittenAndDeletedWhileTheyMove()
    {
        for (const char *name : {"1.jpg", "1.xmp", "2.jpg"})
            put(path("old/") + name, name);
        const auto move = [this](const char *name) { return FileMoves::Move{path("old/") + name, path("new/") + name}; };
        QVERIFY(QDir().mkpath(path("new")));
        {
            FileMoves moves;
            QVERIFY(moves.addNewNames({move("1.jpg"), move("1.xmp")}));
            QFile::remove(path("old/1.xmp")); // like programs that write files safely
            put(path("old/1.xmp"), "newer");
            QFile sidecar(path("old/1.xmp"));
            QVERIFY(sidecar.open(QIODevice::ReadWrite) && sidecar.setFileTime(QDateTime::currentDateTime().addSecs(3), QFile::FileModificationTime));
            sidecar.close();
            moves.removeOldNames();
            QCOMPARE(contentOf(path("new/1.xmp")), "newer");
            QCOMPARE(names("old"), QStringList("2.jpg"));
        }
        {
            FileMoves moves;
            QVERIFY(moves.addNewNames({move("2.jpg")}));
            QFile::remove(path("old/2.jpg"));
        }
        QCOMPARE(names("old"), QStringList("2.jpg")); // restored from its new name, as the step has failed

        QFile writer(path("old/2.jpg"));
        QVERIFY(writer.open(QIODevice::Append) && isBeingWritten(writer.fileName()));
        s_isOnNetwork = true; // the server would report this for every file
        QVERIFY(!isBeingWritten(writer.fileName()));
        s_isOnNetwork = false;
    }

    void allOrNothingMovesToAnotherDisk()
    {
        const SmallFolder disk;
        if (!disk.isReal())
            QSKIP("May not mount a second disk");
        put(path("card/1.cr2"), "raw");
        put(path("card/2.cr2"), QByteArray(3 << 20, 'r')); // doesn't fit there
        const auto moves = [&](const char *name, bool back) {
            return back ? FileMoves::Move{disk.file(name), path("card/") + name} : FileMoves::Move{path("card/") + name, disk.file(name)};
        };
        FileMoves files;
        QVERIFY(!files.addNewNames({moves("1.cr2", false), moves("2.cr2", false)}));
        QVERIFY(!QFileInfo::exists(disk.file("1.cr2")));
        QVERIFY(files.addNewNames({moves("1.cr2", false)}));
        files.removeOldNames();
        QCOMPARE(names("card"), QStringList("2.cr2"));
        const QByteArray place = QFileInfo(disk.file("1.cr2")).path().toLocal8Bit();
        QCOMPARE(::mount(nullptr, place, nullptr, MS_REMOUNT | MS_RDONLY, nullptr), 0);
        QVERIFY(!files.addNewNames({moves("1.cr2", true)})); // files there can only be copied
        QCOMPARE(names("card"), QStringList("2.cr2"));
    }

    void aPairSharesItsSidecar()
    {
        for (const char *name : {"a.CR2", "a.JPG", "a.xmp", "a.CR2.xmp", "a.CR2.pp3", "a.WAV", "a.THM", "a.zol"})
            put(path("pair/") + name, name);
        const char *const older[] = {"\xC9t\xE9", "caf\xE9", "no\xEBl", "\xE9t\xE9"}; // in Latin-1
        for (const char *name : older)
            QCOMPARE(::mkdir((path("pair/").toLocal8Bit() + name).constData(), 0755), 0);
        const QString raw = path("pair/a.CR2"), jpeg = path("pair/a.JPG");
        QCOMPARE(Companions::ofAll({raw}), QSet{raw + ".xmp"});
        // No other photo needs them.
        QCOMPARE(Companions::ofAll({raw, jpeg}), QSet({raw + ".xmp", path("pair/a.xmp"), path("pair/a.WAV"), path("pair/a.THM"), path("pair/a.zol")}));
        const auto rename = [this](const char *from, const char *to) {
            FileMoves moves;
            Companions beside;
            QVERIFY(moves.addNewNames(FileMoves::planFor(beside, path("pair/") + from, path("pair/") + to)));
            moves.removeOldNames();
        };
        rename("a.CR2", "b.CR2");
        QCOMPARE(names("pair").join(' '), "a.JPG a.THM a.WAV a.xmp a.zol b.CR2 b.CR2.pp3 b.CR2.xmp b.THM b.WAV b.xmp b.zol");
        put(path("pair/b.xmp"), "later");
        QCOMPARE(contentOf(path("pair/a.xmp")), "a.xmp"); // each photo has its own sidecar now
        rename("a.JPG", "c.1.jpg");
        QCOMPARE(names("pair").join(' '), "b.CR2 b.CR2.pp3 b.CR2.xmp b.THM b.WAV b.xmp b.zol c.1.THM c.1.WAV c.1.jpg c.1.xmp c.1.zol");
        for (const char *name : older) // Qt can't delete them with the test's folder
            ::rmdir((path("pair/").toLocal8Bit() + name).constData());
    }

    void trashesAndRestores()
    {
        const QByteArray home = qgetenv("HOME");
        qputenv("HOME", path("home").toLocal8Bit());
        put(path("one/a.jpg"), "first");
        put(path("100% two/a.jpg"), "second");
        put(path("home/.local/share/Trash/info/a.1.jpg.trashinfo"), "of a file that has gone");
        const QStringList photos{path("one/a.jpg"), path("100% two/a.jpg")};
        QStringList trashed;
        const bool all = zoltri::moveToTrash(photos, trashed);
        const QStringList records = names("home/.local/share/Trash/info");
        const QByteArray record = contentOf(path("home/.local/share/Trash/info/a.2.jpg.trashinfo"));
        QStringList some;
        const bool missing = zoltri::moveToTrash({path("nothing")}, some);
        const bool restored = zoltri::removeFromTrash(photos, trashed);
        qputenv("HOME", home);

        if (!trashed.value(0).startsWith(path("home")))
            QSKIP("The temporary folder is a mount point with a trash of its own");
        QVERIFY(all && restored && !missing);
        QCOMPARE(QFileInfo(trashed.at(1)).fileName(), "a.2.jpg");
        QCOMPARE(records, QStringList({"a.1.jpg.trashinfo", "a.2.jpg.trashinfo", "a.jpg.trashinfo"}));
        // The desktop must be able to restore the file, too
        const QRegularExpression wanted(R"(^\[Trash Info\]\nPath=/.*/100%25%20two/a\.jpg\nDeletionDate=\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d\n$)");
        QVERIFY2(wanted.match(record).hasMatch(), record);
        QCOMPARE(contentOf(photos.at(0)), "first");
        QCOMPARE(contentOf(photos.at(1)), "second");
        QCOMPARE(names("home/.local/share/Trash/info"), QStringList("a.1.jpg.trashinfo"));
    }

    void trashesBehindALinkOnItsOwnDisk()
    {
        const SmallFolder disk;
        if (!disk.isReal())
            QSKIP("May not mount a second disk");
        put(disk.file("a.jpg"));
        const QString folder = QFileInfo(disk.file("a.jpg")).path();
        QVERIFY(QFile::link(folder, path("photos")));
        QStringList trashed;
        QVERIFY(zoltri::moveToTrash({path("photos/a.jpg")}, trashed));
        const QString user = QString::number(::getuid());
        QCOMPARE(trashed, QStringList(folder + "/.Trash-" + user + "/files/a.jpg"));
        QVERIFY(zoltri::removeFromTrash({path("photos/a.jpg")}, trashed) && QFileInfo::exists(disk.file("a.jpg")));
        QCOMPARE(::mkdir(disk.file(".Trash").toLocal8Bit(), 0), 0); // a common trash with a folder for each user
        QCOMPARE(::chmod(disk.file(".Trash").toLocal8Bit(), 01777), 0);
        QVERIFY(zoltri::moveToTrash({path("photos/a.jpg")}, trashed));
        QCOMPARE(trashed, QStringList(folder + "/.Trash/" + user + "/files/a.jpg"));
        QVERIFY(zoltri::removeFromTrash({path("photos/a.jpg")}, trashed));
        // Owned by another user, who would get the photos.
        QCOMPARE(::chown((folder + "/.Trash/" + user).toLocal8Bit(), 1, 1), 0);
        QVERIFY(zoltri::moveToTrash({path("photos/a.jpg")}, trashed));
        QCOMPARE(trashed, QStringList(folder + "/.Trash-" + user + "/files/a.jpg"));
        QVERIFY(zoltri::removeFromTrash({path("photos/a.jpg")}, trashed));
        // A link could lead anywhere.
        QVERIFY(QDir().rmdir(folder + "/.Trash-" + user + "/files") && QFile::link(path("photos"), folder + "/.Trash-" + user + "/files"));
        QVERIFY(!zoltri::trashLocation(path("photos/a.jpg")).startsWith(folder));

        // A disk may be mounted inside another one
        put(disk.file("card/empty"));
        QCOMPARE(::mount("tmpfs", disk.file("card").toLocal8Bit(), "tmpfs", 0, "size=1m"), 0);
        put(disk.file("card/b.jpg"));
        zoltri::moveToTrash({disk.file("card/b.jpg")}, trashed);
        ::umount(disk.file("card").toLocal8Bit());
        QCOMPARE(trashed, QStringList(folder + "/card/.Trash-" + user + "/files/b.jpg"));
    }

    void findsTheNearestMountPoint()
    {
        const QByteArray table = "d / ext4 rw\nd /mnt/a ext4 rw\nd /mnt/a/My\\040Photos ext4 rw\nbroken\n";
        QCOMPARE(zoltri::mountPointsAbove("/mnt/ab/x", table), QStringList());
        QCOMPARE(zoltri::mountPointsAbove("/mnt/a/My Photos/x", table), QStringList({"/mnt/a/My Photos", "/mnt/a"}));
    }
};
GLINTMARK_TEST(FilesTest)
#include "FilesTest.moc"
