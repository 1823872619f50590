#include "PhotoCatalog.h"

#include "Asset/container/CatalogFolders.h"
#include "Asset/container/ContainerAsset.h"
#include "Asset/import/FolderImportAsset.h"
#include "Asset/import/SharedPhotos.h"
#include "Asset/sidecar/MasterSidecar.h"
#include "Asset/sidecar/SidecarFiles.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/connections/CatalogFolder.h"
#include "catalog/connections/Database.h"
#include "core/xmp/XmpPacket.h"
#include "options/xmp/XmpNamespaces.h"
#include "settings/store/SettingsTables.h"
#include "support/Files.h"
#include "tasks/requestors/SettingsRequestor.h"

#include <QElapsedTimer>
#include <QProcess>
#include <QRandomGenerator>

#include <csignal>
#include <map>
#include <set>
#include <sys/mman.h>
#include <sys/prctl.h>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>

static constexpr int s_photos = 200, s_mostEdits = 100'000;
static constexpr std::array s_texts{"City", "State"}, s_numbers{"rating", "label"}; ///< an edit changes one of each
static constexpr std::array s_tags{"source", "coverage"}; ///< which other programs write

static QList<DbIndex> sides() { return {DbManager::s_tmpDb, PhotoCatalog::catalog}; }
static int random(int end) { return int(QRandomGenerator::global()->bounded(end)); }
static int numberOf(int edit) { return edit % 5 + 1; } // photos get previous values again
static void sleepUpTo(int milliseconds) { std::this_thread::sleep_for(std::chrono::milliseconds(random(milliseconds + 1))); }
static void lingerNowAndThen()
{
    if (random(4) == 0)
        sleepUpTo(500);
}

namespace {

struct Edit
{
    int photo, pair, side;
    int before; ///< the edit whose value it replaced
};

/// Data that survives when the program is killed.
struct Log
{
    std::atomic<int> count{1}; // 0 stands for no edit
    std::array<Edit, s_mostEdits> edits;
    std::array<std::array<int, s_tags.size()>, s_photos> tags;
    std::array<bool, s_photos> isLate;
    std::atomic<bool> isOver{false};

    /// Returns the photo for the next edit. Consecutive edits affect the same few photos.
    int photo() const { return (count / 50 + random(5)) % s_photos; }
};

}

/// A browsed folder and a catalog share photos. Both are edited, with delays at all points where another program could
/// interfere. Meanwhile, another program writes to the sidecars, and this one is killed from time to time. At the end,
/// both must have the latest edits, and the sidecars the other program's tags.
///
///     GLINTMARK_TRIAL=10000 build/release/bin/test_Asset SidecarTrial
///
/// 10,000 edits take less than ten minutes. Needs exiftool.
class SidecarTrial : public QObject
{
    Q_OBJECT

public:
    SidecarTrial() { qputenv("QTEST_FUNCTION_TIMEOUT", "100000000"); }

private slots:
    void noEditIsLost();

private:
    using Versions = std::array<std::array<AssetPtr<VersionAsset>, s_photos>, 2>;

    static QString name(int photo) { return QStringLiteral("%1.jpg").arg(photo); }
    void importAll();
    Versions load();
    void tagPhotos();
    void edit(int edits);
    void noteStored();
    QStringList faults(const Versions &versions);

    PhotoCatalog m_photos{false};
    Log *m_log = nullptr;
    std::set<int> m_stored; ///< edits that a catalog has stored
};

void SidecarTrial::importAll()
{
    for (const DbIndex side : sides()) {
        ImportSettings settings;
        settings.moveCopy = ImportSettings::AddInPlace;
        settings.importPath = m_photos.photos();
        settings.libraryUuid = DbManager::instance()->guid(side).toString();
        settings.libraryID = side == DbManager::s_tmpDb ? CatalogFolders::ofDisk(m_photos.photos())->dbId().id : 1;
        const QUuid job = QUuid::createUuid();
        CatalogTables::instance().importJobTable.createJob({job, 0, QUuid(settings.libraryUuid), false, settings.toString()}, job);
        PhotoCatalog::load(new FolderImportAsset(job));
    }
}

SidecarTrial::Versions SidecarTrial::load()
{
    Versions versions;
    for (int side = 0; side < 2; ++side) {
        QHash<QString, quint64> ids;
        {
            BSqlQuery query(sides()[side], false);
            query.exec("SELECT F.filename, V.id FROM Version V JOIN MasterFile F ON F.id = V.masterID");
            while (query.next())
                ids.insert(query.text(0), query.number(1));
        }
        for (int photo = 0; photo < s_photos; ++photo) {
            const AssetPtr<VersionAsset> version = AssetManager::instance()->getAsset(DbID{sides()[side], ids.value(name(photo))});
            PhotoCatalog::load(version);
            PhotoCatalog::load(version->imageMaster());
            PhotoCatalog::load(version->settingsAsset());
            versions[side][photo] = version;
        }
    }
    return versions;
}

/// Simulates the other program until the trial is over.
void SidecarTrial::tagPhotos()
{
    for (int value = 1; !m_log->isOver; ++value) {
        const int photo = m_log->photo(), tag = value % int(s_tags.size());
        const QString sidecar = SidecarFiles::own(m_photos.file(name(photo)));
        if (!QFile::exists(sidecar))
            continue;
        const QString change = QStringLiteral("-XMP-dc:%1=%2").arg(s_tags[tag]).arg(value);
        QElapsedTimer time;
        time.start();
        if (QProcess::execute("exiftool", {"-q", "-overwrite_original", change, sidecar}) == 0)
            m_log->tags[photo][tag] = value;
        if (time.elapsed() > 2500) { // old values that return after 3 s count as intended
            m_log->isLate[photo] = true;
            qInfo("%s isn't compared, as exiftool took %d ms", qPrintable(name(photo)), int(time.elapsed()));
        }
    }
}

/// Edits photos like users, until `edits` is reached or the program is killed.
void SidecarTrial::edit(int edits)
{
    m_photos.start();
    SettingsRequestor::instance()->setPause(20);
    const Versions versions = load();
    std::mutex lock;
    QSet<QString> saved;
    SidecarFiles::s_beforeSave = [](const QString &) { lingerNowAndThen(); };
    SidecarFiles::s_afterSave = [&](const QString &sidecar) {
        lingerNowAndThen();
        const std::lock_guard guard(lock);
        saved += sidecar.chopped(4);
    };
    std::thread([&] { // notifies each side of sidecars that the other side or another program has written
        for (;; sleepUpTo(300)) {
            std::unique_lock guard(lock);
            QSet<QString> photos = std::exchange(saved, {});
            guard.unlock();
            for (int i = 0; i < 5; ++i)
                photos += m_photos.file(name(m_log->photo()));
            SharedPhotos::takeOver(sides(), photos);
        }
    }).detach();
    std::thread([] { // simulates other tasks that use the catalogs
        for (;; sleepUpTo(1000)) {
            if (random(2) == 0) {
                const std::unique_lock rows(NewSettingsTable::s_rwLock);
                sleepUpTo(500);
            } else {
                const BSqlQuery turn(sides()[random(2)], true);
                sleepUpTo(500);
            }
        }
    }).detach();
    while (m_log->count < edits) {
        const int number = m_log->count, pair = random(2), photo = m_log->photo(), side = random(2);
        const AssetPtr<SettingsAsset> settings = versions[side][photo]->settingsAsset();
        if (settings->valid()) {
            const int before = settings->settings()->mainLayer()->options->getString(s_texts[pair]).toInt();
            m_log->edits[number] = {photo, pair, side, before};
            ++m_log->count; // before the edit, so that no other run uses the number again
            Settings change(true);
            change.mainLayer()->options->setString(s_texts[pair], 0, QString::number(number));
            change.mainLayer()->options->setOption(s_numbers[pair], QString::number(numberOf(number)));
            settings->edit(change, QString::number(number));
        }
        QTest::qWait(random(60));
        if (random(100) == 0)
            sleepUpTo(500); // the GUI thread is busy
    }
    QTest::qWait(random(3000));
}

/// Called after a kill, because the catalog of browsed folders deletes its history when the program starts.
void SidecarTrial::noteStored()
{
    const QDir catalogs(m_photos.user().file("catalogs"));
    const std::array folders{m_photos.user().file("user/cache"), catalogs.filePath(catalogs.entryList(QDir::Dirs | QDir::NoDotAndDotDot).value(0))};
    for (int side = 0; side < 2; ++side) {
        const CatalogFolder folder(folders[side]);
        SqlResult steps;
        QVERIFY(folder.mendJournals() && Database(folder).run("SELECT newValue FROM Revision", {}, steps));
        // Ignores edits that come from the other side.
        for (int row = 0; row < steps.rows.count(); ++row)
            if (const int number = steps.rows.text(row, 0).toInt(); number > 0 && m_log->edits[number].side == side)
                m_stored.insert(number);
    }
}

QStringList SidecarTrial::faults(const Versions &versions)
{
    // For each stored edit, finds the latest edits of both sides that were known when it was made
    using Known = std::array<int, 2>;
    std::map<int, Known> known;
    std::map<std::array<int, 3>, Known> sides;
    std::map<std::pair<int, int>, std::vector<int>> chains; // edits of each photo's pair of values
    for (const int number : m_stored) {
        const Edit &edit = m_log->edits[number];
        Known &own = sides[{edit.photo, edit.pair, edit.side}];
        std::ranges::transform(own, known[edit.before], own.begin(), std::ranges::max);
        own[edit.side] = number;
        known[number] = own;
        chains[{edit.photo, edit.pair}].push_back(number);
    }

    QStringList faults;
    for (const auto &[place, chain] : chains) {
        const auto &[photo, pair] = place;
        if (m_log->isLate[photo])
            continue;
        const std::optional<MasterSidecar> sidecar = MasterSidecar::of(m_photos.file(name(photo)));
        const std::optional<MasterSidecar::Version> written = sidecar ? sidecar->version(0) : std::nullopt;
        std::set<std::pair<int, int>> found;
        for (const Settings &settings : {*versions[0][photo]->settingsAsset()->settings(), *versions[1][photo]->settingsAsset()->settings(), written ? written->settings : Settings(true)})
            found.insert({settings.mainLayer()->options->getString(s_texts[pair]).toInt(), settings.mainLayer()->options->getInt(s_numbers[pair])});
        std::set<int> texts, numbers; // if both sides have changed a value at the same time, either one may remain
        QString story;
        for (const int number : chain) {
            const int side = m_log->edits[number].side;
            story += QStringLiteral(" %1%2<%3").arg(number).arg(QLatin1Char("bc"[side])).arg(m_log->edits[number].before);
            if (std::ranges::none_of(chain, [&](int later) { return later > number && known[later][side] >= number; })) {
                texts.insert(number);
                numbers.insert(numberOf(number));
            }
        }
        if (found.size() == 1 && texts.contains(found.begin()->first) && numbers.contains(found.begin()->second))
            continue;
        QString fault = QStringLiteral("%1:").arg(name(photo));
        for (const auto &[text, number] : found)
            fault += QStringLiteral(" %1/%2").arg(text).arg(number);
        faults += fault + " after" + story;
    }
    for (const QString &copy : QDir(m_photos.photos()).entryList({"*.old"}))
        faults += copy; // the program has kept a backup copy of a sidecar, as if another program had written it
    for (int photo = 0; photo < s_photos; ++photo)
        for (size_t tag = 0; tag < s_tags.size(); ++tag)
            if (const int value = m_log->tags[photo][tag]; value != 0) {
                const XmpPacket packet(contentOf(SidecarFiles::own(m_photos.file(name(photo)))));
                if (const QString found = packet.get(XmpNamespaces::dublinCore.uri, s_tags[tag]).value_or("none"); found.toInt() != value)
                    faults += QStringLiteral("%1: %2 is %3, not %4").arg(name(photo), s_tags[tag], found).arg(value);
            }
    return faults;
}

void SidecarTrial::noEditIsLost()
{
    const int edits = std::min(qEnvironmentVariableIntValue("GLINTMARK_TRIAL"), s_mostEdits);
    if (edits == 0)
        QSKIP("to be run by hand");
    m_log = new (mmap(nullptr, sizeof(Log), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0)) Log;
    for (int photo = 0; photo < s_photos; ++photo)
        m_photos.addPhoto(name(photo));
    const auto inProcess = [](const auto &work) {
        const pid_t process = fork();
        if (process == 0) {
            ::prctl(PR_SET_PDEATHSIG, SIGKILL); // otherwise it could outlive the test
            work();
            _exit(0);
        }
        return process;
    };
    waitpid(inProcess([&] {
        m_photos.start();
        importAll();
    }), nullptr, 0);
    const pid_t tagger = inProcess([&] { tagPhotos(); });
    while (m_log->count < edits) {
        const pid_t editor = inProcess([&] { edit(edits); });
        QElapsedTimer life;
        life.start();
        for (const int end = 5000 + random(15'000); life.elapsed() < end && m_log->count < edits;)
            std::this_thread::sleep_for(std::chrono::milliseconds(10));
        sleepUpTo(1000);
        ::kill(editor, SIGKILL);
        waitpid(editor, nullptr, 0);
        noteStored();
        qInfo("%d edits, %d stored", int(m_log->count), int(m_stored.size()));
    }
    m_log->isOver = true;
    waitpid(tagger, nullptr, 0);

    m_photos.start();
    const Versions versions = load();
    QSet<QString> photos;
    for (int photo = 0; photo < s_photos; ++photo)
        photos += m_photos.file(name(photo));
    QStringList found;
    for (int look = 0; look < 60; ++look) { // a busy machine needs time
        SharedPhotos::takeOver(sides(), photos);
        QTest::qWait(1000);
        found = faults(versions);
        qInfo("%d faults", int(found.size()));
        if (found.isEmpty())
            break;
    }
    QVERIFY2(found.isEmpty(), qPrintable(found.join(u'\n')));
}

GLINTMARK_TEST(SidecarTrial)
#include "SidecarTrial.moc"
