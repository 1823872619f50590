#include "Asset/PhotoCatalog.h"
#include "Asset/container/SnooperHub.h"
#include "Asset/import/PhotoRefresh.h"
#include "Asset/sidecar/MasterSidecar.h"
#include "Asset/sidecar/SidecarFiles.h"
#include "Asset/source/CameraReaderAsset.h"
#include "Asset/version/VersionRows.h"
#include "Commands/Commander.h"
#include "Commands/Steps.h"
#include "Commands/presets/PresetCommands.h"
#include "Commands/settings/BulkSettingsChangedCmd.h"
#include "Commands/settings/CHistoryCommand.h"
#include "Commands/settings/ReloadMetadataCommand.h"
#include "Commands/settings/SettingsChangedCmd.h"
#include "Commands/settings/SharedEditCommand.h"
#include "Commands/settings/ToolEdits.h"
#include "Commands/settings/ToolPhoto.h"
#include "catalog/RefusedRows.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/connections/DbConnection.h"
#include "catalog/jobs/PreviewManager.h"
#include "catalog/manager/DbManager.h"
#include "core/application/GuiThread.h"
#include "core/files/SafeFile.h"
#include "core/tiff/TiffWriter.h"
#include "core/xmp/XmpPacket.h"
#include "lens/LensDB.h"
#include "options/xmp/StandardMetadata.h"
#include "options/xmp/XmpNamespaces.h"
#include "settings/files/DefaultSettings.h"
#include "settings/store/SettingsTables.h"
#include "support/JpegExif.h"
#include "support/Shown.h"
#include "tasks/requestors/AssetHub.h"
#include "tasks/requestors/AssetNotification.h"
#include "tasks/requestors/SettingsRequestor.h"

#include <QSignalSpy>

#include <thread>

using TestSupport::lines;

/// Edits of many photos at once, which change the rows directly.
class BulkSettingsTest : public QObject
{
    Q_OBJECT

private slots:
    void initTestCase() { keepFilesInMemory(); }
    void init()
    {
        m_catalog = std::make_unique<PhotoCatalog>();
        SettingsRequestor::instance()->setPause(1000000);
        for (const char *name : {"a.jpg", "b.jpg", "c.jpg"}) {
            m_catalog->addPhoto(name);
            m_photos << PhotoCatalog::addVersion(m_catalog->master(name));
        }
    }
    void cleanup()
    {
        m_photos.clear();
        Commander::destroy();
        m_catalog.reset();
    }
    void eachStepBringsJustWhatItSays();
    void everythingThatShowsAValueFollows();
    void keywordsThatAPhotoHadStay();
    void layersReplaceThoseThatWere();
    void branchesOfTheHistoryGiveWay();
    void aStepThatFailsNeverWas();
    void starsOfLoadedPhotosWaitForTheDisk();
    void damageIsFoundWithoutTheWindows();
    void aStepIsDoneOrCancelled();
    void photosTurnFromWhereTheyAre();
    void aResetKeepsWhatBelongsToThePicture();
    void photosGetTheirDefaultsOrTheirFirstLook();
    void thePhotosHistoryIsWalked();
    void lensesAreCorrectedForEachPhoto();
    void rawPhotosKnowMoreLights();
    void pastedSettingsAreNoMetadata();
    void whatOtherProgramsWriteComesIn();
    void whatTheyHadReadBeforeStaysAway();

private:
    static Commander &stack() { return *Commander::the(); }
    static void wait() { QTRY_VERIFY(!stack().isBusy()); }
    void change(const QList<int> &photos, const Settings &settings, const QString &clear = {})
    {
        QList<DbID> ids;
        for (const int photo : photos)
            ids << m_photos[photo]->dbId();
        stack().push(new BulkSettingsChangedCmd(ids, &settings, "Change", clear));
        wait();
    }
    void set(const QList<int> &photos, const char *option, const QString &value, const QString &clear = {})
    {
        Settings settings(true);
        settings.mainLayer()->options->setOption(option, value);
        change(photos, settings, clear);
    }
    static QString rows(const QString &sql, DbIndex catalog = PhotoCatalog::catalog)
    {
        BSqlQuery query(catalog, false);
        if (!query.exec(sql))
            return query.lastError().text();
        QStringList texts;
        while (query.next())
            texts << query.text(0);
        return texts.join(u' ');
    }
    QString value(int photo, const QString &option) const
    {
        return rows(QStringLiteral("SELECT value FROM NewSettings WHERE settingsID = %1 AND name = '%2' AND layer = 0").arg(m_photos[photo]->item().settingID.id).arg(option));
    }
    QString shown(int photo, const char *option) const { return m_photos[photo]->settingsAsset()->settings()->mainLayer()->options->getString(option); }

    QString layers(int photo) const
    {
        QMultiMap<int, NewSettingsItem> stored;
        SettingsTables::instance().newSettings.getItems(stored, m_photos[photo]->item().settingID);
        Settings settings(false);
        settings.fromSettingsItems(stored, {}, true, true);
        QStringList names;
        for (const SettingsLayer *layer : settings.layersByPos())
            names << (layer->id == SettingsLayer::mainID ? QStringLiteral("main") : QString(layer->name));
        return names.join(u' ');
    }
    /// Describes a photo: exposure, rating, rotation, city, layers, and the white balance of the shot and of the edit.
    QString look(int photo) const
    {
        const std::shared_ptr<const Settings> now = m_photos[photo]->settingsAsset()->settings();
        const OptionList &options = *now->mainLayer()->options;
        return QString("%1 %2 %3 %4 %5 %6 %7").arg(options.get(Options::exposureval)).arg(options.get(Options::rating)).arg(options.get(Options::autorotate))
            .arg(options.getString("City")).arg(now->layersByID.size()).arg(options.get(Options::okelvin)).arg(options.get(Options::kelvin));
    }

    std::unique_ptr<PhotoCatalog> m_catalog;
    QList<AssetPtr<VersionAsset>> m_photos;
};

void BulkSettingsTest::eachStepBringsJustWhatItSays()
{
    const auto ids = [this](const QList<int> &photos) {
        QList<DbID> ids;
        for (const int photo : photos)
            ids << m_photos[photo]->dbId();
        return ids;
    };
    const auto changeOf = [](const QList<std::pair<const char *, const char *>> &values) {
        Settings change(true);
        for (const auto &[option, value] : values)
            change.mainLayer()->options->setOption(option, value);
        return change;
    };
    const auto step = [this](BUndoCommand *command) { return made(*m_catalog, command); };
    for (const AssetPtr<VersionAsset> &photo : std::as_const(m_photos)) {
        PhotoCatalog::load(photo->imageMaster()->cameraReaderAsset());
        QVERIFY(photo->imageMaster()->updateProperties());
        PhotoCatalog::load(photo->imageMaster()->exifAsset());
    }
    m_photos[2]->settingsAsset()->invalidate();

    const Settings first = changeOf({{"exposureval", "1.5"}, {"rating", "3"}, {"City", "Paris"}, {"keywordlist", "sea,Places;Beach"}});
    QCOMPARE(step(new BulkSettingsChangedCmd(ids({0, 1}), &first, "Edit")), lines(R"(
        Edit
        - a filed:
        - b filed:
        + a filed: IPTC;Image;City Paris, Keywords sea, Keywords;Places Beach, Rating 3
        + a step 1, Edit: City=Paris exposureval=1.5, was 0 keywordlist=Places;Beach keywordlist=sea rating=3, was 0
        + a: marks 3/0/0 City=Paris, exposureval=1.5, keywordlist=Places;Beach, keywordlist=sea, rating=3
        + b filed: IPTC;Image;City Paris, Keywords sea, Keywords;Places Beach, Rating 3
        + b step 1, Edit: City=Paris exposureval=1.5, was 0 keywordlist=Places;Beach keywordlist=sea rating=3, was 0
        + b: marks 3/0/0 City=Paris, exposureval=1.5, keywordlist=Places;Beach, keywordlist=sea, rating=3
        + ~/photos/a.jpg.xmp
        + ~/photos/b.jpg.xmp
        undone + ~/photos/a.jpg.xmp
        undone + ~/photos/b.jpg.xmp
    )"));
    const Settings second = changeOf({{"City", "Rome"}, {"keywordlist", "-sea,sun"}, {"label", "2"}});
    QCOMPARE(step(new BulkSettingsChangedCmd(ids({1, 2}), &second, "Another", "\"rating\",\"exposureval\"")), lines(R"(
        Another
        - b filed: IPTC;Image;City Paris, Keywords sea, Keywords;Places Beach, Rating 3
        - b: marks 3/0/0 City=Paris, exposureval=1.5, keywordlist=Places;Beach, keywordlist=sea, rating=3
        - c filed:
        + b filed: Color Label 2, IPTC;Image;City Rome, Keywords sun, Keywords;Places Beach
        + b step 2, Another: City=Rome, was Paris exposureval=0, was 1.5 keywordlist=-sea keywordlist=sun label=2, was 0 rating=0, was 3
        + b: marks 0/2/0 City=Rome, keywordlist=Places;Beach, keywordlist=sun, label=2
        + c filed: Color Label 2, IPTC;Image;City Rome, Keywords sun
        + c step 1, Another: City=Rome keywordlist=sun label=2, was 0
        + c: marks 0/2/0 City=Rome, keywordlist=sun, label=2
        + ~/photos/c.jpg.xmp
        undone + ~/photos/c.jpg.xmp
    )"));
    SettingsLayer sky(OptionList(true), 1, 1);
    sky.name = "Sky";
    sky.options->set(Options::exposureval, -1.0);
    sky.addRegion(SettingsRegion::create("Circular"));
    Settings layer(false);
    layer.addLayer(sky);
    QCOMPARE(step(new SettingsChangedCmd(ids({0, 2}), layer, "Add Layer")), lines(R"(
        Add Layer
        + a layer 1: -name=Sky, -region--1-Circular=regionVersion=1;type=Circular;regionid=-1;regionpos=0;name=SettingsRegion;enabled=True;blendMode=0;center=0,0;rad1=75;rad2=200;, exposureval=-1
        + a step 2, Add Layer: layer 1 -name=Sky layer 1 -region--1-Circular=regionVersion=1;type=Circular;regionid=-1;regionpos=0;name=SettingsRegion;enabled=True;blendMode=0;center=0,0;rad1=75;rad2=200; layer 1 exposureval=-1
        + c layer 1: -name=Sky, -region--1-Circular=regionVersion=1;type=Circular;regionid=-1;regionpos=0;name=SettingsRegion;enabled=True;blendMode=0;center=0,0;rad1=75;rad2=200;, exposureval=-1
        + c step 2, Add Layer: layer 1 -name=Sky layer 1 -region--1-Circular=regionVersion=1;type=Circular;regionid=-1;regionpos=0;name=SettingsRegion;enabled=True;blendMode=0;center=0,0;rad1=75;rad2=200; layer 1 exposureval=-1
    )"));
    QCOMPARE(step(new SettingsChangedCmd(ids({0, 2}), changeOf({{"blackPoint", "20"}}), "Black Point")), lines(R"(
        Black Point
        - a: marks 3/0/0 City=Paris, exposureval=1.5, keywordlist=Places;Beach, keywordlist=sea, rating=3
        - c: marks 0/2/0 City=Rome, keywordlist=sun, label=2
        + a step 3, Black Point: blackPoint=20, was 0
        + a: marks 3/0/0 City=Paris, blackPoint=20, exposureval=1.5, keywordlist=Places;Beach, keywordlist=sea, rating=3
        + c step 3, Black Point: blackPoint=20, was 0
        + c: marks 0/2/0 City=Rome, blackPoint=20, keywordlist=sun, label=2
    )"));
    QCOMPARE(step(new IncrementalChangeCommand(ids({1, 2, 0}), "autorotate", 3, "Rotate")), lines(R"(
        Rotate
        - a: marks 3/0/0 City=Paris, blackPoint=20, exposureval=1.5, keywordlist=Places;Beach, keywordlist=sea, rating=3
        - c: marks 0/2/0 City=Rome, blackPoint=20, keywordlist=sun, label=2
        + a step 4, Rotate: autorotate=3, was 0
        + a: marks 3/0/0 City=Paris, autorotate=3, blackPoint=20, exposureval=1.5, keywordlist=Places;Beach, keywordlist=sea, rating=3
        + c step 4, Rotate: autorotate=3, was 0
        + c: marks 0/2/0 City=Rome, autorotate=3, blackPoint=20, keywordlist=sun, label=2
    )"));
    QCOMPARE(step(new CHistoryCommand(m_photos[0]->dbId(), 1, "Revert History")), lines(R"(
        Revert History
        - a layer 1: -name=Sky, -region--1-Circular=regionVersion=1;type=Circular;regionid=-1;regionpos=0;name=SettingsRegion;enabled=True;blendMode=0;center=0,0;rad1=75;rad2=200;, exposureval=-1
        - a step 2, Add Layer: layer 1 -name=Sky layer 1 -region--1-Circular=regionVersion=1;type=Circular;regionid=-1;regionpos=0;name=SettingsRegion;enabled=True;blendMode=0;center=0,0;rad1=75;rad2=200; layer 1 exposureval=-1
        - a step 3, Black Point: blackPoint=20, was 0
        - a step 4, Rotate: autorotate=3, was 0
        - a: marks 3/0/0 City=Paris, autorotate=3, blackPoint=20, exposureval=1.5, keywordlist=Places;Beach, keywordlist=sea, rating=3
        + a: marks 3/0/0 City=Paris, exposureval=1.5, keywordlist=Places;Beach, keywordlist=sea, rating=3
    )"));
    QCOMPARE(step(new SharedEditCommand("Paste", ids({1, 0}), changeOf({{"exposureval", "-0.5"}, {"cont", "30"}}))), lines(R"(
        Paste
        - a: marks 3/0/0 City=Paris, exposureval=1.5, keywordlist=Places;Beach, keywordlist=sea, rating=3
        - b: marks 0/2/0 City=Rome, keywordlist=Places;Beach, keywordlist=sun, label=2
        + a step 2, Paste: cont=30, was 0 exposureval=-0.5, was 1.5
        + a: marks 3/0/0 City=Paris, cont=30, exposureval=-0.5, keywordlist=Places;Beach, keywordlist=sea, rating=3
        + b step 3, Paste: cont=30, was 0 exposureval=-0.5, was 0
        + b: marks 0/2/0 City=Rome, cont=30, exposureval=-0.5, keywordlist=Places;Beach, keywordlist=sun, label=2
    )"));
    QCOMPARE(step(new ReSetAllSettingsCommand(ids({2, 0}))), lines(R"(
        Reset all settings
        - a: marks 3/0/0 City=Paris, cont=30, exposureval=-0.5, keywordlist=Places;Beach, keywordlist=sea, rating=3
        - c layer 1: -name=Sky, -region--1-Circular=regionVersion=1;type=Circular;regionid=-1;regionpos=0;name=SettingsRegion;enabled=True;blendMode=0;center=0,0;rad1=75;rad2=200;, exposureval=-1
        - c: marks 0/2/0 City=Rome, autorotate=3, blackPoint=20, keywordlist=sun, label=2
        + a step 3, Reset all adjustments: cont=0, was 30 exposureval=0, was -0.5
        + a: marks 3/0/0 City=Paris, keywordlist=Places;Beach, keywordlist=sea, rating=3
        + c step 5, Reset all adjustments: blackPoint=0, was 20 layer 1 -enabled=, was true layer 1 -layerPos=, was 1 layer 1 -name=, was Sky layer 1 -region--1-Circular=, was regionVersion=1;type=Circular;regionid=-1;regionpos=0;name=SettingsRegion;enabled=True;blendMode=0;center=0,0;rad1=75;rad2=200; layer 1 exposureval=, was -1
        + c: marks 0/2/0 City=Rome, autorotate=3, keywordlist=sun, label=2
    )"));
    QCOMPARE(step(new SetToDefaultsCommand(ids({1}))), lines(R"(
        Apply default settings
        - b: marks 0/2/0 City=Rome, cont=30, exposureval=-0.5, keywordlist=Places;Beach, keywordlist=sun, label=2
        + b step 4, Apply default: Factory Defaults: cont=0, was 30 exposureval=0, was -0.5
        + b: marks 0/2/0 City=Rome, keywordlist=Places;Beach, keywordlist=sun, label=2
    )"));
    QCOMPARE(step(new ApplyInitialSettingsCommand(ids({1, 2}))), lines(R"(
        Apply initial settings
    )"));
    QCOMPARE(step(new ReloadMetadataCommand(ids({0, 2}))), lines(R"(
        Reload Metadata
    )"));
    QCOMPARE(step(new SharedEditCommand("Paste Light", ids({1, 0}), changeOf({{"whitetype", "7"}, {"kelvin", "6500"}, {"tint", "10"}}))), lines(R"(
        Paste Light
        - a: marks 3/0/0 City=Paris, keywordlist=Places;Beach, keywordlist=sea, rating=3
        - b: marks 0/2/0 City=Rome, keywordlist=Places;Beach, keywordlist=sun, label=2
        + a step 4, Paste Light: kelvin=4063, was 5000 tint=8, was 0 whiteauto=1, was 0 whitetype=6, was 8
        + a: marks 3/0/0 City=Paris, kelvin=4063, keywordlist=Places;Beach, keywordlist=sea, rating=3, tint=8, whiteauto=1, whitetype=6
        + b step 5, Paste Light: kelvin=4063, was 5000 tint=8, was 0 whiteauto=1, was 0 whitetype=6, was 8
        + b: marks 0/2/0 City=Rome, kelvin=4063, keywordlist=Places;Beach, keywordlist=sun, label=2, tint=8, whiteauto=1, whitetype=6
    )")); // the only white balance that a JPEG has
}

void BulkSettingsTest::everythingThatShowsAValueFollows()
{
    const QString ratings = "SELECT rating FROM Version WHERE name != '' ORDER BY id", 
                  filed = "SELECT Browse.value FROM Browse JOIN MetaData USING (id) WHERE path LIKE '%;Rating' ORDER BY childID";
    struct : SettingsSnooper
    {
        void snoopedSettingsChanged(const QList<DbID> &versions, Settings *change) override
        {
            for (const DbID &version : versions)
                news += QString("%1: %2").arg(version.id).arg(change->mainLayer()->options->get(Options::rating));
        }
        QStringList news;
    } view;
    set({0, 1}, "rating", "3");
    QCOMPARE(view.news, QStringList({QString("%1: 3").arg(m_photos[0]->dbId().id), QString("%1: 3").arg(m_photos[1]->dbId().id)}));
    QCOMPARE(rows(ratings), "3 3 0");
    QCOMPARE(rows(filed), "3 3");
    QCOMPARE(m_photos[0]->settingsAsset()->settings()->mainLayer()->options->getInt("rating"), 3);
    set({1, 2}, "rating", "5");
    stack().undo();
    wait();
    QCOMPARE(rows(ratings), "3 3 0");
    stack().undo();
    wait();
    QCOMPARE(rows(ratings), "0 0 0");
    QCOMPARE(m_photos[0]->settingsAsset()->settings()->mainLayer()->options->getInt("rating"), 0);

    const QString sorted = "SELECT sortdate FROM Version WHERE name != '' ORDER BY id", imported = rows(sorted);
    set({0}, "Date", "2011-06-21T14:05:00");
    QVERIFY(rows(sorted) != imported);
    stack().undo();
    wait();
    QCOMPARE(rows(sorted), imported); // the import dates, by which photos without a capture date are sorted

    set({0}, "City", "Paris");
    stack().undo();
    wait();
    set({0}, "City", "Rome");
    QCOMPARE(value(0, "City"), "Rome");
    QCOMPARE(shown(0, "City"), "Rome");
    const QString groups = "SELECT path || ';' || Browse.value FROM Browse JOIN MetaData USING (id) WHERE path LIKE '%;IPTC%' ORDER BY 1";
    QCOMPARE(rows(groups), "Root of All Meta;IPTC;Image Root of All Meta;IPTC;Image;City Root of All Meta;IPTC;Image;City;Rome");
    set({0, 1}, "State", "Lazio", "\"City\"");
    QCOMPARE(shown(0, "City") + shown(0, "State"), "Lazio");
    stack().undo();
    wait();
    QCOMPARE(shown(0, "City") + shown(0, "State"), "Rome");
    set({0}, "State", "Lazio");
    fileVersion(*m_photos[0]); // with the file's metadata
    QVERIFY(!fileVersion(*m_photos[0])); // nothing is added twice

    const ImportPreviewTable &previews = CatalogTables::instance().importPreviewTable;
    QCOMPARE(previews.count(), 0);
    set({0, 1}, "exposureval", "1");
    QCOMPARE(previews.count(), 2);
    QVERIFY(previews.removeAllOf(previews.grab(2)));
    stack().undo();
    wait();
    QCOMPARE(previews.count(), 2);
    // Thumbnails are rotated when they are drawn, so rotation needs no new preview.
    for (const auto &[option, shows] : {std::pair("bMirrorOn", true), {"bInvertOn", true}, {"autorotate", false}, {"rating", false}}) {
        QVERIFY(previews.removeAllOf(previews.grab(2)));
        set({0, 1}, option, "1");
        QCOMPARE(previews.count(), shows ? 2 : 0);
    }
    PreviewManager::instance()->init();
    for (const char *const exposure : {"2", "3"}) { // previews are made immediately
        set({0, 1}, "exposureval", exposure);
        QTRY_COMPARE(previews.count(), 0);
    }
}

void BulkSettingsTest::keywordsThatAPhotoHadStay()
{
    const auto keywords = [this](int photo) {
        return rows(QStringLiteral("SELECT value FROM NewSettingsMulti WHERE settingsID = %1 ORDER BY value").arg(m_photos[photo]->item().settingID.id)) + " | "
            + rows(QStringLiteral("SELECT Browse.value || CASE WHEN implied THEN '?' ELSE '' END FROM Browse JOIN MetaData USING (id) WHERE path LIKE "
                                  "'%;Keywords%' AND childID = %1 ORDER BY Browse.value").arg(m_photos[photo]->dbId().id));
    };
    set({0}, "keywordlist", "Travel;Italy,Sea");
    QCOMPARE(keywords(0), "Sea Travel;Italy | Italy Sea Travel?");
    set({0, 1}, "keywordlist", "Travel;Italy,-Sea,100%2");
    QCOMPARE(keywords(0), "100%2 Travel;Italy | 100%2 Italy Travel?");
    QCOMPARE(keywords(1), keywords(0));
    stack().undo();
    wait();
    QCOMPARE(keywords(0), "Sea Travel;Italy | Italy Sea Travel?");
    QCOMPARE(keywords(1), " | ");
    QCOMPARE(shown(1, "keywordlist"), "");

    // A value that others set meanwhile is newer than the city that was imported with the photo
    BSqlQuery(PhotoCatalog::catalog, true).exec("INSERT INTO NewSettings (settingsID, layer, name, value) VALUES (?, 0, 'City', 'Rome')",
                                                {m_photos[2]->item().settingID.id});
    const qint64 begun = QDateTime::currentMSecsSinceEpoch();
    set({2}, "City", "Oslo");
    QVERIFY(m_photos[2]->imageMaster()->updateSidecar());
    stack().undo();
    wait();
    QCOMPARE(shown(2, "City"), "Rome");
    QCOMPARE(PhotoCatalog::load(m_photos[2]->settingsAsset()), 0);
    const QString upToCity = m_photos[2]->settingsAsset()->times().text().section("0.City=", 0, 0);
    QVERIFY(upToCity.section(' ', -1).section(':', 0, 0).toLongLong(nullptr, 36) < begun);
}

void BulkSettingsTest::layersReplaceThoseThatWere()
{
    const auto layer = [](const char *name, int id = 1) {
        SettingsLayer made(OptionList(true), id, 1);
        made.name = name;
        made.options->setDouble("exposureval", 0, 1);
        made.addRegion(SettingsRegion::create("Circular"));
        Settings settings(false);
        settings.addLayer(made);
        return settings;
    };
    change({0, 1}, layer("Sky"));
    QCOMPARE(layers(0), "main Sky");
    change({1, 2}, layer("Face"));
    QCOMPARE(layers(1), "main Face");
    stack().undo();
    wait();
    QCOMPARE(layers(1) + ", " + layers(2), "main Sky, main");
    stack().undo();
    wait();
    QCOMPARE(layers(0), "main");
    change({2}, layer("Sky", 2));
    change({2}, layer("Face"));
    QCOMPARE(layers(2), "main Face");
    change({2}, layer("Heal", SettingsLayer::healID)); // placed below all other layers
    QCOMPARE(layers(2), "main Heal Face");
    change({2}, layer("Sky")); // also if other layers are added later
    QCOMPARE(layers(2), "main Heal Sky");

    // Undo restores exactly what the layer contained, even if it had no name
    const auto held = [this] {
        return rows(QStringLiteral("SELECT name || '=' || value FROM NewSettings WHERE settingsID = %1 AND layer > 0 ORDER BY layer, name").arg(m_photos[0]->item().settingID.id));
    };
    change({0}, layer(""));
    const QString unnamed = held();
    QVERIFY2(unnamed.contains("-name= "), qPrintable(unnamed));
    for (const int id : {1, 2}) {
        Settings other = layer("Sky", id);
        other.layerByID(id)->options = OptionList(true);
        other.layerByID(id)->options->set(Options::layerOpacity, 0.5);
        change({0}, other);
        QCOMPARE(layers(0), "main Sky");
        QCOMPARE(held().contains("exposureval"), false);
        stack().undo();
        wait();
        QCOMPARE(held(), unnamed);
    }
}

void BulkSettingsTest::branchesOfTheHistoryGiveWay()
{
    const auto history = [this] {
        QStringList steps;
        const AssetPtr<SettingsAsset> settings = m_photos[0]->settingsAsset();
        PhotoCatalog::load(settings);
        for (const HistoryRecordPtr &step : settings->history())
            steps << step->redo()->mainLayer()->options->getString("City");
        return steps.join(u' ') + QString::number(settings->historyIndex());
    };
    set({0}, "City", "Paris");
    set({0, 1}, "City", "Rome");
    QCOMPARE(history(), "Paris Rome1");
    m_photos[0]->settingsAsset()->undo(); // like the history panel
    set({0, 1}, "City", "Oslo");
    QCOMPARE(history(), "Paris Oslo1");
    set({0, 1}, "City", "Bern");
    stack().undo();
    stack().undo();
    wait();
    QCOMPARE(history(), "Paris Rome0");
    QCOMPARE(value(1, "City"), "Rome");
    stack().redo();
    wait();
    QCOMPARE(history(), "Paris Oslo Bern1");
}

void BulkSettingsTest::aStepThatFailsNeverWas()
{
    const auto rename = [](const QString &from, const QString &to) {
        BSqlQuery query(PhotoCatalog::catalog, true);
        QVERIFY(query.exec(QStringLiteral("ALTER TABLE metaDb.%1 RENAME TO %2").arg(from, to)));
    };
    set({0}, "rating", "2");
    rename("Browse", "Elsewhere");
    QSignalSpy said(&stack(), &Commander::messageSent);
    set({0, 1}, "rating", "4");
    QVERIFY(!said.isEmpty() && said.last()[0].toString().endsWith(" Failed"));
    QCOMPARE(stack().count(), 1);
    QCOMPARE(value(0, "rating"), "2");

    // If one of two catalogs fails, the other one continues
    VersionTableItem browsed;
    browsed.name = "d";
    QMultiMap<int, NewSettingsItem> none;
    QVERIFY(addVersionRows(browsed, none, DbManager::s_tmpDb));
    Settings rated(true);
    rated.mainLayer()->options->set(Options::rating, 5);
    m_catalog->user().messages.clear();
    stack().push(new BulkSettingsChangedCmd({m_photos[0]->dbId(), browsed.id}, &rated, "Rate"));
    wait();
    QCOMPARE(value(0, "rating") + rows("SELECT rating FROM Version WHERE name = 'd'", DbManager::s_tmpDb), "25");
    QCOMPARE(m_catalog->user().messages, QStringList("Rate: One of the catalogs can't be written to. Its photos are unchanged."));
    stack().undo();
    wait();
    QCOMPARE(rows("SELECT rating FROM Version WHERE name = 'd'", DbManager::s_tmpDb), "0");
    rename("Elsewhere", "Browse");
    set({0, 1}, "rating", "4");
    QCOMPARE(value(0, "rating") + value(1, "rating"), "44");

    // Edits that can't be stored yet aren't lost
    for (const int photo : {0, 1}) {
        QCOMPARE(PhotoCatalog::load(m_photos[photo]->settingsAsset()), 0);
        PhotoCatalog::setExposure(m_photos[photo], 1.5);
    }
    const QString first = QString::number(m_photos[0]->item().settingID.id);
    QVERIFY(refuseRows({PhotoCatalog::catalog, true}, "NewSettings", "name = 'exposureval' AND settingsID = " + first, "settingsDb"));
    set({0, 1}, "City", "Oslo");
    QVERIFY(acceptRows({PhotoCatalog::catalog, true}));
    QCOMPARE(SettingsRequestor::instance()->flush(), 0);
    for (const int photo : {0, 1})
        QCOMPARE(value(photo, "City") + ' ' + value(photo, "exposureval"), "Oslo 1.5");
}

void BulkSettingsTest::starsOfLoadedPhotosWaitForTheDisk()
{
    const QString folder = DbManager::instance()->spec(PhotoCatalog::catalog).folder, ratings = "SELECT rating FROM Version WHERE name != '' ORDER BY id",
                  filed = "SELECT Browse.value FROM Browse JOIN MetaData USING (id) WHERE path LIKE '%;Rating' AND Browse.remove = 0 AND childID = "
        + QString::number(m_photos[0]->dbId().id);
    set({0}, "rating", "2");
    PhotoCatalog::load(m_photos[0]->settingsAsset());
    QVERIFY(PhotoCatalog::setAway(true));
    m_photos[1]->children().forget<SettingsAsset>();
    set({0, 1}, "rating", "5"); // one of them can't be read
    QCOMPARE(stack().count(), 1);
    AssetHub::instance()->runAll();
    const QString told = m_catalog->user().messages.join('\n');
    set({0}, "rating", "4");
    set({0}, "exposureval", "1");
    const OptionList options = *m_photos[0]->settingsAsset()->settings()->mainLayer()->options;
    QCOMPARE(options.get(Options::rating), 4);
    QCOMPARE(options.get(Options::exposureval), 1.0);

    // Photos of other catalogs don't wait
    VersionTableItem browsed;
    QMultiMap<int, NewSettingsItem> none;
    QVERIFY(addVersionRows(browsed, none, DbManager::s_tmpDb));
    Settings rated(true);
    rated.mainLayer()->options->set(Options::rating, 3);
    const QList<DbID> both{m_photos[0]->dbId(), browsed.id};
    stack().push(new BulkSettingsChangedCmd(both, &rated, "Rate"));
    stack().push(new IncrementalChangeCommand(both, "rating", 1, "Better"));
    wait();
    QCOMPARE(rows("SELECT rating FROM Version WHERE id = " + QString::number(browsed.id.id), DbManager::s_tmpDb), "4");
    QCOMPARE(m_catalog->user().messages.last(), "Better: One of the catalogs can't be written to. Its photos are unchanged.");
    stack().undo();
    stack().undo();
    wait();
    QVERIFY(PhotoCatalog::setAway(false));
    QVERIFY2(told.startsWith("Catalog Unavailable: The disk with " + folder), qPrintable(told));
    QCOMPARE(SettingsRequestor::instance()->flush(), 0);
    QCOMPARE(rows(ratings) + ' ' + rows(filed), "4 0 0 4");
    for (int i = 0; i < 2; ++i)
        stack().undo();
    wait();
    QCOMPARE(SettingsRequestor::instance()->flush(), 0);
    QCOMPARE(rows(ratings) + ' ' + rows(filed), "2 0 0 2");
}

/// If a thread finds the damage while it writes a step, it must not run the notifications that wait for the GUI thread.
void BulkSettingsTest::damageIsFoundWithoutTheWindows()
{
    QFile file(DbManager::instance()->spec(PhotoCatalog::catalog).folder + "/settings");
    constexpr qint64 changeCounter = 24, firstPage = 4096;
    QVERIFY(file.open(QIODevice::ReadWrite) && file.seek(changeCounter) && file.write("anew") && file.seek(firstPage));
    file.write(QByteArray(file.size() - firstPage, 'x'));
    file.close();
    Settings stars(true);
    stars.mainLayer()->options->set(Options::rating, 4);
    BulkSettingsChangedCmd step({m_photos[0]->dbId()}, &stars, "Stars");
    bool isHeard = false;
    AssetHub::instance()->send(new OnGuiThread([&] { isHeard = isGuiThread(); }));
    std::thread([&] { step.write(true); }).join();
    QVERIFY(DbManager::isDamaged(PhotoCatalog::catalog));
    AssetHub::instance()->runAll();
    QVERIFY(isHeard);
}

void BulkSettingsTest::aStepIsDoneOrCancelled()
{
    QList<DbID> ids;
    for (const AssetPtr<VersionAsset> &photo : std::as_const(m_photos))
        ids << photo->dbId();
    VersionTableItem browsed; // of another catalog
    browsed.name = "d";
    QMultiMap<int, NewSettingsItem> none;
    browsed.masterID = {DbManager::s_tmpDb, 7};
    QVERIFY(addVersionRows(browsed, none, DbManager::s_tmpDb));
    ids << browsed.id;

    // Only browsed photos need sidecars
    Preferences::change([](Preferences &preferences) { preferences.allowCatalogXmpCreation = false; });
    const QScopeGuard asBefore([] { Preferences::change([](Preferences &preferences) { preferences.allowCatalogXmpCreation = true; }); });
    Settings best(true);
    best.mainLayer()->options->set(Options::rating, 5);
    BulkSettingsChangedCmd rate(ids, &best, "Rate");
    QVERIFY(rate.write(true) && rate.progress == 100);
    QCOMPARE(CatalogTables::instance().bXmpExportTable.count(), 1);
    QString ratings = "5 5 5 5";
    for (int walk = 0; walk < 40; ++walk) {
        const QString rating = QString::number(1 + walk % 5);
        Settings settings(true);
        settings.mainLayer()->options->setOption("rating", rating);
        BulkSettingsChangedCmd step(ids, &settings, "Rate");
        std::thread user([&step, walk] {
            std::this_thread::sleep_for(std::chrono::microseconds(250 * walk));
            step.isCancelled = true;
        });
        if (step.write(true))
            ratings = QStringList(4, rating).join(' ');
        user.join();
        const QString rated = "SELECT rating FROM Version WHERE name != '' ORDER BY id";
        QCOMPARE(rows(rated) + ' ' + rows(rated, ids.last().db), ratings);
    }

    // The same for a step that changes each photo differently
    ids.removeLast();
    const auto turns = [this] { return QString("%1%2%3").arg(value(0, "autorotate").toInt()).arg(value(1, "autorotate").toInt()).arg(value(2, "autorotate").toInt()); };
    for (const int photo : {0, 1, 2})
        for (const int quarters : {2, (photo + 3) % 4})
            set({photo}, "autorotate", QString::number(quarters));
    for (int walk = 0, turned = 3; walk < 40; ++walk) {
        QCOMPARE(turns(), QString("%1%2%3").arg(turned % 4).arg((turned + 1) % 4).arg((turned + 2) % 4));
        IncrementalChangeCommand step(ids, "autorotate", 1, "Rotate");
        std::thread user([&step, walk] {
            std::this_thread::sleep_for(std::chrono::microseconds(250 * walk));
            step.isCancelled = true;
        });
        turned += step.write(true);
        user.join();
    }
}

void BulkSettingsTest::photosTurnFromWhereTheyAre()
{
    const auto turns = [this] { return value(0, "autorotate") + value(1, "autorotate") + value(2, "autorotate"); };
    set({1}, "autorotate", "3");
    set({2}, "autorotate", "-5");
    set({0}, "autorotate", "1");
    QList<DbID> ids;
    for (const AssetPtr<VersionAsset> &photo : std::as_const(m_photos))
        ids << photo->dbId();
    const QString before = turns();
    stack().push(new IncrementalChangeCommand(ids, "autorotate", 1, "Rotate"));
    wait();
    QCOMPARE(turns(), "200");
    stack().undo();
    wait();
    QCOMPARE(turns(), before);
    stack().push(new IncrementalChangeCommand(ids, "autorotate", -2, "Rotate"));
    wait();
    QCOMPARE(turns(), "311");
}

void BulkSettingsTest::aResetKeepsWhatBelongsToThePicture()
{
    Settings change(true);
    change.mainLayer()->options->set(Options::exposureval, 1.5);
    change.mainLayer()->options->set(Options::rating, 4);
    change.mainLayer()->options->set(Options::autorotate, 3);
    change.mainLayer()->options->set(Options::okelvin, 5694);
    change.mainLayer()->options->set(Options::kelvin, 7000);
    change.mainLayer()->options->set(Options::otint, 12);
    change.mainLayer()->options->set(Options::tint, 30);
    change.mainLayer()->options->setOption("City", "Paris");
    SettingsLayer local(OptionList(true), 1, 1);
    local.addRegion(SettingsRegion::create("Circular"));
    change.addLayer(local);
    this->change({0}, change);
    QCOMPARE(look(0), "1.5 4 3 Paris 2 5694 7000");
    stack().push(new ReSetAllSettingsCommand({m_photos[0]->dbId()}));
    wait();
    QTRY_COMPARE(look(0), "0 4 3 Paris 1 5694 5694");
    QCOMPARE(value(0, "tint") + ' ' + value(0, "otint") + ' ' + value(0, "ltint"), "12 12 12");
    stack().undo();
    wait();
    QTRY_COMPARE(look(0), "1.5 4 3 Paris 2 5694 7000");
}

void BulkSettingsTest::photosGetTheirDefaultsOrTheirFirstLook()
{
    Settings made(true);
    made.mainLayer()->options->set(Options::exposureval, 0.75);
    made.mainLayer()->options->set(Options::rating, 2);
    made.mainLayer()->options->set(Options::warpb, 0.125);
    for (const int photo : {0, 1}) {
        const AssetPtr<ImageMasterAsset> master = m_photos[photo]->imageMaster();
        PhotoCatalog::load(master->cameraReaderAsset());
        QVERIFY(master->updateProperties());
        m_photos[photo] = AssetManager::instance()->getAsset(master->addVersion("imported", made, {}));
        QCOMPARE(PhotoCatalog::load(m_photos[photo]), 0);
        QCOMPARE(PhotoCatalog::load(m_photos[photo]->settingsAsset()), 0);
        made.mainLayer()->options->set(Options::exposureval, -0.25);
    }
    made.mainLayer()->options->set(Options::exposureval, 0.5);
    made.mainLayer()->options->set(Options::rotateangle, 5); // requires a crop
    globals->defaultsFolder = globals->userHome + u'/';
    QCOMPARE(saveDefaults(&made, "DefaultRendered.xmp"), 0);
    Settings edit(true);
    edit.mainLayer()->options->set(Options::exposureval, 2.0);
    edit.mainLayer()->options->set(Options::rating, 4);
    edit.mainLayer()->options->setOption("City", "Paris");
    edit.mainLayer()->options->set(Options::warpb, 0.5);
    SettingsLayer local(OptionList(true), 1, 1);
    local.addRegion(SettingsRegion::create("Circular"));
    edit.addLayer(local);
    change({0, 1, 2}, edit);
    const auto looks = [this] { return look(0) + ", " + look(1) + ", " + look(2); };
    const QString edited = looks();
    const QList<DbID> ids{m_photos[0]->dbId(), m_photos[1]->dbId()};
    ToolPhoto one(ids[0]);
    // The value that resetting a single control restores.
    QCOMPARE(ToolEdits::afterReset(one).get(Options::exposureval), 0.5);
    stack().push(new SetToDefaultsCommand(ids));
    wait();
    QCOMPARE(looks(), "0.5 4 0 Paris 1 5000 5000, 0.5 4 0 Paris 1 5000 5000, 2 4 0 Paris 2 5000 5000");
    QCOMPARE(value(0, "rotateangle") + ' ' + value(0, "cropon"), "5 1");
    stack().undo();
    wait();
    QTRY_COMPARE(looks(), edited);
    stack().push(new ApplyInitialSettingsCommand(ids));
    wait();
    QCOMPARE(value(0, "warpb"), "0.125");
    QCOMPARE(value(0, "rotateangle") + ' ' + value(0, "cropon"), "0 0");
    QCOMPARE(looks(), "0.75 4 0 Paris 1 5000 5000, -0.25 4 0 Paris 1 5000 5000, 2 4 0 Paris 2 5000 5000");
    stack().undo();
    wait();
    QTRY_COMPARE(looks(), edited);

    QVERIFY(SafeFile::write(globals->defaultsFolder + "DefaultRendered.xmp", "<damaged"));
    m_catalog->user().messages.clear();
    stack().push(new SetToDefaultsCommand(ids));
    wait();
    QCOMPARE(looks(), edited);
    QTRY_COMPARE(m_catalog->user().messages, QStringList("Apply default settings: These settings can't be read. The photos they are meant for are unchanged: DefaultRendered.xmp"));
}

void BulkSettingsTest::thePhotosHistoryIsWalked()
{
    for (const char *city : {"Paris", "Rome", "Oslo", "Bern", "Wien"})
        set({0}, "City", city);
    const QString steps = rows("SELECT count(*) FROM History");
    stack().push(new CHistoryCommand(m_photos[0]->dbId(), 3, "Revert History"));
    wait();
    QCOMPARE(shown(0, "City"), "Oslo");
    stack().undo();
    wait();
    QCOMPARE(shown(0, "City"), "Wien");
    stack().redo();
    wait();
    QVERIFY(PhotoCatalog::writeSettings(m_photos[0]));
    QCOMPARE(rows("SELECT count(*) FROM History"), steps);
    QCOMPARE(rows(QStringLiteral("SELECT count(*) FROM Settings S JOIN Revision R ON R.revision <= S.currentHistory WHERE S.id = %1").arg(m_photos[0]->item().settingID.id)), "3");
    QCOMPARE(value(0, "City"), "Oslo");
}

void BulkSettingsTest::lensesAreCorrectedForEachPhoto()
{
    const QString profiles = m_catalog->user().file("lenses/");
    QVERIFY(QDir().mkpath(profiles));
    SafeFile::write(profiles + "profile.txt", "file: all.txt\n");
    SafeFile::write(profiles + "all.txt", "begin camera\nmenu_make: Acme\nmenu_model: One\ngroup: acme\nend\n"
                                          "begin lens\nmenu_lens: Zoom\ngroup: acme\ncal_abc: 20 0.5 0 0\ncal_abc: 50 0.25 0 0\nend\n");
    LensDB lenses;
    QVERIFY(lenses.LoadLensProfiles(profiles));
    lensDB = &lenses;
    const QScopeGuard none([] { lensDB = nullptr; });
    const auto bends = [this] { return QStringList{value(0, "warpa"), value(1, "warpa"), value(2, "warpa")}.join(' '); };
    const QString before = bends();
    set({0}, "warpfocal", "20");
    set({1}, "warpfocal", "50");
    Settings pasted(true);
    OptionList &options = *pasted.mainLayer()->options;
    options.set(Options::profilemake, "Acme");
    options.set(Options::profilemodel, "One");
    options.set(Options::profilelens, "Zoom");
    options.set(Options::exposureval, 1.0);
    stack().push(new SharedEditCommand("Paste", {m_photos[0]->dbId(), m_photos[1]->dbId(), m_photos[2]->dbId()}, pasted));
    wait();
    QCOMPARE(bends(), "0.5 0.25 "); // the focal length of the third photo is unknown
    QCOMPARE(value(2, "exposureval"), "1");
    stack().push(new ReSetAllSettingsCommand({m_photos[0]->dbId(), m_photos[1]->dbId()}));
    wait();
    QCOMPARE(bends() + value(0, "profilelens"), "0 0 Lens"); // the lens of the shot, for which there is no profile
    for (int step = 0; step < 2; ++step) {
        stack().undo();
        wait();
    }
    QCOMPARE(m_photos[0]->settingsAsset()->settings()->mainLayer()->options->get(Options::warpa), 0.0);
    QCOMPARE(value(1, "warpfocal"), "50");

    QFile copy(m_catalog->addPhoto("d.jpg")); // a photo that isn't in the catalog yet
    TiffWriter shot;
    shot.setText(271, "Acme");
    shot.setText(272, "One");
    QVERIFY(copy.open(QIODevice::ReadOnly) && SafeFile::write(copy.fileName(), withExif(copy.readAll(), shot.toBlock())));
    m_photos << PhotoCatalog::addVersion(m_catalog->master("d.jpg"));
    stack().push(new RecognizeLensCommand("Recognize Lens", {m_photos[3]->dbId()}));
    wait();
    QCOMPARE(value(3, "profilelens"), "Zoom");
}

void BulkSettingsTest::rawPhotosKnowMoreLights()
{
    if (TestSupport::samplesFolder().isEmpty())
        QSKIP("no samples");
    m_catalog->addSample("nikon-d1.nef");
    m_photos << PhotoCatalog::addVersion(m_catalog->master("nikon-d1.nef"));
    for (const int photo : {0, 3}) {
        PhotoCatalog::load(m_photos[photo]->imageMaster()->cameraReaderAsset());
        QVERIFY(m_photos[photo]->imageMaster()->updateProperties());
    }
    // The raw photo has the same number as a finished picture in another catalog
    VersionTableItem browsed;
    browsed.name = "d";
    browsed.masterID = {DbManager::s_tmpDb, 7};
    QMultiMap<int, NewSettingsItem> none;
    const DbID same{DbManager::s_tmpDb, m_photos[3]->dbId().id};
    QVERIFY(addVersionRows(browsed, none, same.db));
    QVERIFY(BSqlQuery(same.db, true).exec("UPDATE Version SET id = ? WHERE id = ?", {same.id, browsed.id.id}));
    QVERIFY(BSqlQuery(same.db, true).exec("INSERT INTO Master (id, camera, remove) VALUES (7, 'GenericJpeg', 0)"));
    Settings light(true);
    light.mainLayer()->options->set(Options::whitetype, 7);
    light.mainLayer()->options->set(Options::kelvin, 6500);
    stack().push(new SharedEditCommand("Paste", {m_photos[3]->dbId(), m_photos[0]->dbId(), same}, light));
    wait();
    QCOMPARE(value(3, "whitetype") + ' ' + value(0, "whitetype") + ' ' + rows("SELECT value FROM NewSettings WHERE name = 'whitetype'", same.db), "7 6 6");

    // The file name of the user's defaults contains the camera's name
    const auto file = [this](int photo) { return QString(defaultsName(BaseAssetPtr(m_photos[photo]->imageMaster()->cameraReaderAsset()), true)); };
    QCOMPARE(file(3) + ' ' + file(0), "DefaultRawNIKON_CORPORATION_NIKON_D1.xmp DefaultRendered.xmp");
}

void BulkSettingsTest::pastedSettingsAreNoMetadata()
{
    set({0}, "exposureval", "1.5");
    set({0}, "City", "Paris");
    set({0}, "autorotate", "1");
    SettingsLayer sky(OptionList(true), 1, 1);
    sky.name = "Sky";
    sky.options->set(Options::exposureval, -1.0);
    sky.addRegion(SettingsRegion::create("Circular"));
    Settings local(false);
    local.addLayer(sky);
    change({0}, local);
    set({1, 2}, "City", "Rome");
    const auto choose = [this](const QList<int> &photos) {
        SelectionList &selection = stack().selection();
        SelectionList::Records records;
        for (const int photo : photos) {
            const DbID id = m_photos[photo]->dbId();
            records += {{id.db, id.id}, {}, id, SelectionRecord::Visible | (records.isEmpty() ? SelectionRecord::Hot : 0u)};
        }
        selection.beginChange();
        selection.setList(records);
        selection.endChange();
    };
    const auto select = [&](const QList<int> &photos) {
        choose(photos);
        QTRY_COMPARE(stack().hotness(), m_photos[photos.first()]);
    };
    select({0});
    stack().copySettings();
    select({1, 2});
    QSignalSpy said(&stack(), &Commander::messageSent);
    const auto messages = [&said] {
        QStringList texts;
        for (const QList<QVariant> &message : std::as_const(said))
            texts += message[0].toString();
        said.clear();
        return texts.join(", ");
    };
    stack().pasteSettings();
    wait();
    QCOMPARE(messages(), "Paste Image Settings: 2 photos");
    for (const int photo : {1, 2}) {
        QCOMPARE(value(photo, "exposureval") + ' ' + value(photo, "City"), "1.5 Rome");
        QCOMPARE(m_photos[photo]->settingsAsset()->settings()->mainLayer()->options->get(Options::autorotate), 0);
        QCOMPARE(layers(photo), "main Sky");
        QCOMPARE(m_photos[photo]->settingsAsset()->settings()->layersByPos().back()->options->get(Options::exposureval), -1.0);
    }
    stack().undo();
    wait();
    stack().pasteSettings(true); // only into the photo that is shown
    wait();
    QCOMPARE(layers(1) + ", " + layers(2), "main Sky, main");

    messages();
    Settings dark(true);
    dark.mainLayer()->options->set(Options::exposureval, -1.0);
    stack().push(new ApplyPresetCmd({m_photos[1]->dbId()}, dark, "Dark"));
    wait();
    QCOMPARE(messages(), "Applied Preset: Dark");
    stack().undo();
    wait();
    stack().redo();
    wait();
    QCOMPARE(messages(), "Undo: Apply Preset: Dark, Apply Preset: Dark");

    // Right after a click, while the previous photo is still shown
    set({2}, "exposureval", "-2");
    choose({2});
    stack().copySettings();
    choose({0});
    stack().pasteSettings();
    stack().undo();
    stack().redo();
    wait();
    QCOMPARE(value(0, "exposureval"), "-2");
    QCOMPARE(PhotoCatalog::exposure(*stack().copySettingsFromClipboard()), -2.0);
}

void BulkSettingsTest::whatOtherProgramsWriteComesIn()
{
    set({0, 1}, "City", "Paris");
    set({0, 1}, "Headline", "Old");
    set({0, 1}, "keywordlist", "here,both");
    set({0, 1}, "rating", "3");
    OptionList written(true);
    written.setOption("City", "Rome");
    written.setOption("keywordlist", "both,there");
    registerXMP();
    XmpPacket packet;
    encodeStandardXMP(written, packet);
    packet.set(schemaUri("xap"), "Rating", "0"); // as written by cameras
    QVERIFY(SidecarFiles::save(m_catalog->file("a.xmp"), packet.serialize(), nullptr));
    XmpPacket rated;
    rated.set(schemaUri("xap"), "Rating", "5");
    QVERIFY(SidecarFiles::save(m_catalog->file("b.xmp"), rated.serialize(), nullptr));

    const auto state = [this](int photo) {
        QStringList keywords = shown(photo, "keywordlist").split(u',');
        keywords.sort();
        return value(photo, "City") + ' ' + value(photo, "Headline") + ' ' + value(photo, "rating") + ' ' + keywords.join(u',');
    };
    stack().push(new ReloadMetadataCommand({m_photos[0]->dbId(), m_photos[1]->dbId()}));
    wait();
    QCOMPARE(state(0), "Rome Old 3 both,there");
    QCOMPARE(state(1), "Paris Old 5 both,here");
    stack().undo();
    wait();
    QCOMPARE(state(0), "Paris Old 3 both,here");
    // The first photo doesn't exist.
    stack().push(new ReloadMetadataCommand({DbID{PhotoCatalog::catalog, 99999}, m_photos[0]->dbId()}));
    wait();
    QCOMPARE(state(0), "Rome Old 3 both,there");
}

/// Other programs save a sidecar that they had read before the step.
void BulkSettingsTest::whatTheyHadReadBeforeStaysAway()
{
    const AssetPtr<ImageMasterAsset> master = m_photos[0]->imageMaster();
    QVERIFY(master->updateSidecar());
    MasterSidecar theirs = *MasterSidecar::of(m_catalog->file("a.jpg"));
    Settings rated = theirs.version(0)->settings;
    rated.mainLayer()->options->set(Options::rating, 4);
    theirs.setVersion(0, "a.jpg", rated);
    PhotoCatalog::setExposure(m_photos[0], 1);
    set({0, 1}, "City", "Rome");
    const QString path = m_catalog->file("a.jpg.xmp");
    const QDateTime written = QFileInfo(path).lastModified();
    QVERIFY(SidecarFiles::save(path, theirs.serialize(), nullptr));
    QFile sidecar(path);
    QVERIFY(sidecar.open(QIODevice::ReadWrite) && sidecar.setFileTime(written.addSecs(60), QFile::FileModificationTime));
    sidecar.close();
    QCOMPARE(refreshPhoto(master->dbId()), "");
    QTRY_COMPARE(look(0).section(' ', 0, 3), "1 4 0 Rome");
}

GLINTMARK_TEST(BulkSettingsTest)
#include "BulkSettingsTest.moc"
