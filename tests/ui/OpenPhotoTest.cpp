#include "Asset/container/ContainerAsset.h"
#include "Asset/sidecar/MasterSidecar.h"
#include "Asset/sidecar/SidecarFiles.h"
#include "Commands/Commander.h"
#include "Commands/SelectionCommand.h"
#include "Commands/settings/Edits.h"
#include "catalog/connections/BSqlQuery.h"
#include "core/files/SafeFile.h"
#include "support/PaintedTexts.h"
#include "ui/DeskCatalog.h"
#include "ui/desk/Desk.h"
#include "ui/open/CFileOpener.h"
#include "ui/open/DroppedFiles.h"
#include "ui/open/OpenedFiles.h"
#include "ui/viewer/MultiImageView.h"

#include <QImage>
#include <QMimeData>
#include <QSignalSpy>

#include <sys/stat.h>

/// Opens photos from files and shows them in a view.
class OpenPhotoTest : public QObject
{
    Q_OBJECT

private slots:
    void init()
    {
        m_catalog = std::make_unique<DeskCatalog>();
        QImage picture(900, 600, QImage::Format_RGB32);
        picture.fill(QColor(60, 120, 180));
        picture.save(m_catalog->file("photo.jpg"), "JPG", 95);
    }
    void cleanup()
    {
        m_catalog.reset();
    }
    void opensWhatItCan();
    void aPhotoThatIsRefusedLeavesTheOthersAlone();
    void showsThePhotoAndItsEdits();
    void takesOverEditsOfAnotherComputer();
    void saysThatAPartIsMissing();
    void showsAFileThatIsBack();
    void saysThatThereIsNothingToSee();

private:
    struct Opened
    {
        QList<AssetPtr<VersionAsset>> versions;
        QStringList refused;
        QString folder;
    };
    Opened open(const QStringList &names, bool replace = false)
    {
        QStringList files;
        for (const QString &name : names)
            files << m_catalog->file(name);
        Opened result;
        auto *const opener = new CFileOpener(files, replace);
        QSignalSpy gone(opener, &QObject::destroyed);
        connect(opener, &CFileOpener::opened, this, [&](const DbID &version, const HID &entry) {
            QVERIFY(OpenedFiles::container()->item().childItemMap().contains(entry)); // so that the browser can show it
            result.versions << AssetManager::instance()->getAsset(version);
        });
        connect(opener, &CFileOpener::refused, this, [&](const QStringList &refused) { result.refused = refused; });
        connect(opener, &CFileOpener::folderNamed, this, [&](const QString &folder) { result.folder = folder; });
        gone.wait(TestSupport::patience);
        return result;
    }

    static AssetPtr<LoadedPhoto> loaded(const AssetPtr<VersionAsset> &version)
    {
        const AssetPtr<LoadedPhoto> photo(new LoadedPhoto(version->dbId()));
        return PhotoCatalog::load(photo) ? nullptr : photo;
    }

    static void select(const AssetPtr<VersionAsset> &version)
    {
        SelectionList::Records records;
        if (version)
            records = {{{version->dbId().db, version->dbId().id}, {}, version->dbId(), SelectionRecord::Visible | SelectionRecord::Hot}};
        Commander::the()->push(new SelectionCommand("Select", [records](SelectionList &list) { list.setList(records); }));
    }

    /// Returns the view's error message, as shown in the status bar.
    const QString &toldBy(const MultiImageView &view)
    {
        m_told.clear();
        connect(&view, &MultiImageView::problemChanged, &view, [&] { m_told = view.problem(); });
        return m_told;
    }

    std::unique_ptr<DeskCatalog> m_catalog;
    QString m_told;
};

void OpenPhotoTest::opensWhatItCan()
{
    m_catalog->addPhoto("other.jpg");
    QFile broken(m_catalog->file("broken.jpg")), text(m_catalog->file("letter.txt"));
    QVERIFY(broken.open(QIODevice::WriteOnly) && text.open(QIODevice::WriteOnly));
    broken.write("no picture");
    broken.close();

    QVERIFY(QFile::resize(m_catalog->addPhoto("padded.jpg"), qint64(1) << 40));
    for (const char *const pipe : {"pipe.jpg", "pipe.work"})
        QCOMPARE(::mkfifo(QFile::encodeName(m_catalog->file(pipe)).constData(), 0600), 0);
    const Opened first = open({"photo.jpg", "broken.jpg", "letter.txt", "gone.jpg", "padded.jpg", "pipe.jpg", "pipe.work", "other.jpg"});
    QCOMPARE(first.versions.size(), 2);
    QCOMPARE(first.versions.first()->imageMaster()->filePathName(), m_catalog->file("photo.jpg"));
    QCOMPARE(first.versions.first()->dbId().db, DbManager::s_tmpDb);
    for (const char *name : {"broken.jpg: ", "letter.txt: ", "gone.jpg: ", "padded.jpg: ", "pipe.jpg: ", "pipe.work: "})
        QVERIFY2(first.refused.join(u'\n').contains(name), name);

    QVERIFY(BSqlQuery(DbManager::s_tmpDb, true).exec("UPDATE ContainerInfo SET viewed = '2001-01-01 12:00:00.000'"));
    const Opened again = open({"photo.jpg", "photo.jpg.xmp", "photo.jpg"}); // together with its sidecar
    QCOMPARE(again.versions, first.versions.first(1));
    QVERIFY(again.refused.isEmpty());
    BSqlQuery cache(DbManager::s_tmpDb, false);
    QVERIFY(cache.exec("SELECT count(*) FROM ContainerInfo WHERE viewed > '2002-01-01'") && cache.next());
    QCOMPARE(cache.number(0), 1); // prevents its removal from the cache
    QVERIFY(cache.exec("SELECT count(*) FROM Version") && cache.next());
    QCOMPARE(cache.number(0), 2); // each photo only once
    const auto shown = [] { return OpenedFiles::container()->item().childItemMap().size(); };
    QCOMPARE(shown(), 2);
    open({"other.jpg"}, true);
    QCOMPARE(shown(), 1);
    QVERIFY(SafeFile::write(m_catalog->file("old.work"), "Old list\nCtrl+1\n" + m_catalog->file("photo.jpg").toUtf8() + "\n\n" + m_catalog->file("gone.jpg").toUtf8()));
    const Opened listed = open({"old.work", "none.work"});
    QCOMPARE(listed.versions, first.versions.first(1));
    QCOMPARE(listed.refused, (QStringList{m_catalog->file("gone.jpg") + ": The file doesn't exist.", m_catalog->file("none.work") + ": The file can't be read."}));

    QVERIFY(SafeFile::write(m_catalog->file("other.jpg"), "no picture any more"));
    const Opened spoilt = open({"other.jpg"});
    QVERIFY(spoilt.versions.isEmpty());
    QCOMPARE(spoilt.refused, QStringList("other.jpg: It has changed and can no longer be read."));

    QVERIFY(QDir().mkpath(m_catalog->file("2012.05")) && QDir().mkpath(m_catalog->file("Trips")));
    const Opened folders = open({"2012.05", "Trips"});
    QCOMPARE(folders.folder, m_catalog->file("2012.05"));
    QCOMPARE(folders.refused.size(), 1);
    const Opened both = open({"2012.05", "photo.jpg"});
    QCOMPARE(both.versions.size() + both.refused.size(), 2);
    QVERIFY(both.folder.isEmpty());
    for (const auto &[name, isTaken] : {std::pair("2012.05", true), {"Trips", true}, {"photo.jpg", true}, {"letter.txt", false}}) {
        QMimeData dragged;
        dragged.setUrls({QUrl::fromLocalFile(m_catalog->file(name))});
        QCOMPARE(DroppedFiles::canOpen(&dragged), isTaken);
    }
    QMimeData ofThePage; // of a web page
    ofThePage.setUrls({QUrl("https://example.org/photo.jpg")});
    QVERIFY(!DroppedFiles::canOpen(&ofThePage));
}

void OpenPhotoTest::aPhotoThatIsRefusedLeavesTheOthersAlone()
{
    for (const char *const sql : {"CREATE UNIQUE INDEX Refusal ON MasterFile(filename) WHERE filename = 'bad.jpg'", "INSERT INTO MasterFile VALUES (1, 'bad.jpg', 0, '', '', 1, '')"})
        QVERIFY(BSqlQuery(DbManager::s_tmpDb, true).exec(sql));
    for (const char *const name : {"good.jpg", "bad.jpg", "better.jpg"})
        m_catalog->addPhoto(name);
    const Opened parts = open({"photo.jpg", "good.jpg", "bad.jpg", "better.jpg"});
    QCOMPARE(parts.versions.size(), 3);
    QCOMPARE(parts.refused, QStringList("bad.jpg: It can't be added to the catalog."));

    // The order of the photos is kept, whatever their number
    QStringList many, opened;
    for (int photo = 40; photo > 0; --photo) {
        many += QString::number(photo) + ".jpg";
        m_catalog->addPhoto(many.last());
    }
    for (const AssetPtr<VersionAsset> &version : open(many).versions)
        opened += QFileInfo(version->imageMaster()->filePathName()).fileName();
    QCOMPARE(opened, many);
}

void OpenPhotoTest::showsThePhotoAndItsEdits()
{
    const AssetPtr<VersionAsset> version = open({"photo.jpg"}).versions.value(0);
    QVERIFY(version);
    MultiImageView view;
    view.resize(454, 404); // a border of two pixels around the photo
    view.show();
    select(version);
    QTRY_VERIFY(Commander::the()->hotness());
    const auto colorAt = [&](int x, int y) { return view.grab().toImage().pixelColor(x + 2, y + 2); };
    // Fitted to the view: 450 x 300 in the middle
    QTRY_VERIFY(colorAt(225, 200).blue() > 150);
    QVERIFY(colorAt(2, 60).blue() > 150 && colorAt(447, 340).blue() > 150);
    QCOMPARE(colorAt(225, 40), QColor(Qt::black));

    const int before = colorAt(225, 200).green();
    const auto adjust = [](const auto &option, const auto &value) { Edits::layer("Adjust", [&](OptionList &options) { options.set(option, value); }); };
    adjust(Options::exposureval, -2);
    QTRY_VERIFY(colorAt(225, 200).green() < before - 40);
    adjust(Options::autorotate, 1);
    QTRY_COMPARE(colorAt(20, 200), QColor(Qt::black));
    // Edits that are faster than rendering: the last one is shown at the end.
    for (int i = 0; i < 40; ++i) {
        adjust(Options::exposureval, i * 0.3 - 2);
        QTest::qWait(i % 5 * 3);
    }
    while (Commander::the()->index() > 1) // except for the selection
        Commander::the()->undo();
    QTRY_COMPARE(colorAt(225, 200).green(), before);
    select(nullptr);
    QTRY_COMPARE(colorAt(225, 200), QColor(Qt::black));
}

void OpenPhotoTest::takesOverEditsOfAnotherComputer()
{
    const AssetPtr<VersionAsset> version = open({"photo.jpg"}).versions.value(0);
    QVERIFY(version);
    const AssetPtr<LoadedPhoto> shown = loaded(version);
    Settings edited = *version->settingsAsset()->settings();
    edited.mainLayer()->options->setDouble("exposureval", 0, 1.5);
    MasterSidecar sidecar{QByteArray()};
    sidecar.setCount(1);
    sidecar.setVersion(0, "photo.jpg", edited);
    QVERIFY(SidecarFiles::save(m_catalog->file("photo.jpg.xmp"), sidecar.serialize(), nullptr));
    QCOMPARE(open({"photo.jpg"}).versions, (QList<AssetPtr<VersionAsset>>{version}));
    QTRY_COMPARE(PhotoCatalog::exposure(*version->settingsAsset()->settings()), 1.5);
}

void OpenPhotoTest::saysThatAPartIsMissing()
{
    QFile photo(m_catalog->file("photo.jpg"));
    QVERIFY(photo.resize(photo.size() / 2));
    MultiImageView viewer;
    viewer.show();
    const QString &told = toldBy(viewer);
    select(open({"photo.jpg"}).versions.value(0));
    QTRY_COMPARE(told, "The file is damaged: a part of the picture is missing.");
    select(nullptr);
    QTRY_COMPARE(told, "");
}

void OpenPhotoTest::showsAFileThatIsBack()
{
    const AssetPtr<VersionAsset> version = open({"photo.jpg"}).versions.value(0);
    const AssetPtr<ImageMasterAsset> master = version->imageMaster();
    const auto isSeenToBeGone = [&] {
        master->fileExistsHint(false); // ignored while the master is checking the file
        return !master->fileExists();
    };
    MultiImageView viewer;
    viewer.show();
    const auto isSeen = [&] { return viewer.grab().toImage().pixelColor(viewer.rect().center()).blue() > 150; };
    const QString &told = toldBy(viewer);
    for (const bool isShown : {true, false}) { // while the photo is shown, or when the user selects it again
        QVERIFY(QFile::rename(m_catalog->file("photo.jpg"), m_catalog->file("away")));
        QTRY_VERIFY(isSeenToBeGone());
        select(version);
        QTRY_COMPARE(told, "The file isn't there. Connect its disk.");
        QTRY_VERIFY(isSeen());
        QTRY_VERIFY(!master->isQueued());
        if (!isShown)
            select(nullptr);
        QVERIFY(QFile::rename(m_catalog->file("away"), m_catalog->file("photo.jpg")));
        isShown ? master->fileExistsHint(true) : select(version);
        QTRY_VERIFY(isSeen() && told.isEmpty());
        select(nullptr);
    }
}

void OpenPhotoTest::saysThatThereIsNothingToSee()
{
    const AssetPtr<ImageMasterAsset> master = m_catalog->master("photo.jpg");
    const AssetPtr<VersionAsset> version = PhotoCatalog::addVersion(master);
    QVERIFY(QFile::remove(m_catalog->file("photo.jpg")));
    const auto isSeenToBeGone = [&] {
        master->fileExistsHint(false); // ignored while the master is checking the file
        return !master->fileExists();
    };
    QTRY_VERIFY(isSeenToBeGone());
    MultiImageView viewer;
    viewer.resize(900, 600);
    viewer.show();
    const QString &told = toldBy(viewer);
    select(version);
    QTRY_COMPARE(told, "The file isn't in its folder any more.");
    QTRY_COMPARE(TestSupport::paintedTexts(viewer), QStringList("No Image Available"));
    select(nullptr);
    QTRY_COMPARE(told, "");
}

GLINTMARK_TEST(OpenPhotoTest)
#include "OpenPhotoTest.moc"
