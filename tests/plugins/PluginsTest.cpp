#include "Asset/PhotoCatalog.h"
#include "Asset/source/CameraReaderAsset.h"
#include "Commands/Commander.h"
#include "Commands/settings/Edits.h"
#include "Pipe/Pipe.h"
#include "Pipe/core/TileStack.h"
#include "Pipe/plugins/PluginDataAsset.h"
#include "Regions/CircularSettingsRegion.h"
#include "core/image/BImage.h"
#include "core/plugins/ExifData.h"
#include "core/plugins/HistogramData.h"
#include "images/view/LoadedPhoto.h"
#include "metadata/ExifList.h"
#include "options/Tables.h"
#include "options/list/OptionNames.h"
#include "support/UserGlobals.h"
#include "plugins/PluginHubImpl.h"
#include "plugins/PluginManager.h"
#include "plugins/TonerBundle.h"
#include "ui/desk/Desk.h"
#include "ui/layers/CRegionManager.h"
#include "ui/tools/SettingsWindow.h"

#include <QDoubleSpinBox>
#include <QMainWindow>
#include <QSignalSpy>

#include <algorithm>

/// A plug-in in the running program.
class PluginsTest : public QObject
{
    Q_OBJECT

public slots:
    void notePhoto(const PluginImageSettings &photo, const PluginImageSettings &, int layer)
    {
        bool found = false;
        ++m_heard;
        m_heardGain = photo.options(layer)->getDouble(hub().optionIdForName("gain", m_group), m_group, found);
        m_changeWithinSignal = hub().beginSettingsChange("Not now");
    }
    void noteData(const QString &name, const PluginData *data)
    {
        if (name == "ZoltriBuiltin:exiflist")
            m_hasExif = static_cast<const ExifData *>(data)->exif();
        if (name != "ZoltriBuiltin:histogram_Curves")
            return;
        const auto &histogram = *static_cast<const HistogramData *>(data);
        m_counted = histogram.totalSamples();
        m_channels.clear();
        m_binned.clear();
        const struct
        {
            const QVector<quint32> &bins;
            quint32 peak;
            int least, most;
        } channels[] = {{histogram.redBins(), histogram.maxRed(), histogram.minRedValue(), histogram.maxRedValue()},
                        {histogram.greenBins(), histogram.maxGreen(), histogram.minGreenValue(), histogram.maxGreenValue()},
                        {histogram.blueBins(), histogram.maxBlue(), histogram.minBlueValue(), histogram.maxBlueValue()},
                        {histogram.lumaBins(), histogram.maxLuma(), histogram.minLumaValue(), histogram.maxLumaValue()}};
        for (const auto &[bins, peak, least, most] : channels) {
            const auto isCounted = [](quint32 count) { return count > 0; };
            const auto first = std::ranges::find_if(bins, isCounted), last = std::find_if(bins.rbegin(), bins.rend(), isCounted).base() - 1;
            const QString text = "%1 to %2, up to %3 in a bin";
            m_channels += text.arg(least >> 8).arg(most >> 8).arg(peak);
            m_binned += text.arg(first - bins.begin()).arg(last - bins.begin()).arg(std::ranges::max(bins));
        }
    }
    void noteStale(const QString &name) { m_stale = name; }

private slots:
    void initTestCase()
    {
        // Plug-ins that can't be loaded don't affect the others. Neither does
        // a second one with the same name or identifier.
        auto user = std::make_unique<UserGlobals>();
        user->start();
        globals->userHome = m_folder.filePath("user");
        globals->systemHome = m_folder.filePath("program");
        const QString own = PluginManager::userFolder();
        QVERIFY(makeTonerBundle(own + "/B.gmplugin") && makeTonerBundle(globals->systemHome + "/plugins/A.gmplugin"));
        QVERIFY(makeTonerBundle(own + "/C.GMPLUGIN", {1, 0, 0}, "example.other"));
        QVERIFY(makeTonerBundle(own + "/A.gmplugin") && QFile::resize(own + "/A.gmplugin/lib/libtoner.so", 100));
        const QString foreign = own + "/D.gmplugin/lib/libtoner.so"; // the library of another plug-in
        QVERIFY(makeTonerBundle(own + "/D.gmplugin") && QFile::remove(foreign) && QFile::copy(QCoreApplication::applicationDirPath() + "/libuser.so", foreign));
        PluginHubImpl::install();
        PluginManager &manager = *PluginManager::instance();
        manager.init();
        QCOMPARE(manager.libraries.size(), 2);
        QCOMPARE(manager.libraries[0]->path, PluginLibrary::builtin);
        QVERIFY(manager.lib("Toner") == manager.libraries[1]);
        // Plug-ins of the user take precedence over those of the program.
        QCOMPARE(manager.lib("Toner")->path, own + "/B.gmplugin");
        user.reset();
        m_group = manager.groupId("Toning");
        buildOptionTables();

        m_catalog = std::make_unique<PhotoCatalog>();
        QImage picture(256, 160, QImage::Format_RGB32);
        picture.fill(QColor(60, 120, 180));
        for (int y = 0; y < picture.height(); ++y)
            for (int x = 192; x < picture.width(); ++x)
                picture.setPixelColor(x, y, QColor(90, 20, 240));
        for (int y = 64; y < 144; ++y) // so that the ranges of the channels differ
            for (int x = 0; x < 192; ++x)
                picture.setPixelColor(x, y, y < 80 ? QColor(58, 120, 180) : y < 96 ? QColor(60, 117, 180) : QColor(56, 120, 180));
        QVERIFY(picture.save(m_catalog->file("photo.jpg"), "JPG", 100));
        m_version = m_catalog->readPhoto("photo.jpg");
        Desk::instance();
        const AssetPtr<LoadedPhoto> photo(new LoadedPhoto(m_version->dbId()));
        PhotoCatalog::load(photo);
        Commander::the()->setHotness(photo);
        hub().followPhoto();
        connect(&hub(), SIGNAL(settingsChanged(PluginImageSettings,PluginImageSettings,int)), SLOT(notePhoto(PluginImageSettings,PluginImageSettings,int)));
        connect(&hub(), SIGNAL(pluginDataComplete(QString,const PluginData*)), SLOT(noteData(QString,const PluginData*)));
        connect(&hub(), SIGNAL(pluginDataInvalid(QString)), SLOT(noteStale(QString)));
    }
    void cleanupTestCase()
    {
        hub().forgetPhoto();
        m_version.clear();
        Desk::destroy();
        Commander::destroy();
        m_catalog.reset();
    }

    void addsAFilterAndATool()
    {
        QCOMPARE(hub().step("Toner"), hub().step("Curves") + 1);
        QCOMPARE(hub().step("Painter"), hub().step("Crop") + 1);
        const int before = brightness();
        QVERIFY(before > 0);

        QMainWindow window;
        SettingsWindow::init({});
        auto *const tools = new SettingsWindow(&window);
        tools->defaultSetup();
        QCOMPARE(tools->findChildren<QDoubleSpinBox *>("gain_edit").size(), 1);
        auto *const gain = tools->findChild<QDoubleSpinBox *>("gain_edit");
        QCOMPARE(gain->toolTip(), "By the toner");
        gain->setValue(0.5);
        QTRY_COMPARE(m_heardGain, 0.5);
        QVERIFY(!m_changeWithinSignal);
        QTRY_VERIFY(std::abs(brightness() - before / 2) <= 1);

        // The plug-in is notified of controls that the user moves, and may change more values in the same step
        QString heard;
        const int gainId = hub().optionIdForName("gain", m_group), paint = hub().optionIdForName("paint", m_group);
        const auto hearing = connect(&hub(), &PluginHubImpl::controlChanged, this,
                                     [&](const QString &option, int group, int layer, const PluginImageSettings &, const PluginOptionList &now, PluginOptionList &changes) {
                                         bool found = false;
                                         heard = QString("%1 of %2 in layer %3, was %4").arg(option, hub().groupName(group)).arg(layer).arg(now.getDouble(gainId, group, found));
                                         changes.setInt(paint, group, 4321);
                                     });
        Edits::beginStep();
        gain->setValue(0.6);
        QTRY_COMPARE(m_heardGain, 0.6);
        QCOMPARE(heard, "gain of Toning in layer 0, was 0.5");
        const auto painted = [&] {
            bool found = false;
            return Desk::instance().photo.options().getInt(paint, m_group, found);
        };
        QTRY_COMPARE(painted(), 4321);
        disconnect(hearing);
        Commander::the()->undo();
        QTRY_COMPARE(m_heardGain, 0.5);
        QTRY_COMPARE(painted(), -1);

        // An integer that is displayed in percent
        tools->findChild<QDoubleSpinBox *>("paint_edit")->setValue(20.01);
        QTRY_COMPARE(painted(), 13114);
        Commander::the()->undo();
        QTRY_COMPARE(painted(), -1);
    }

    void knowsTheProgramAndThePhoto()
    {
        QCoreApplication::setApplicationVersion("2.1.3.10");
        QCOMPARE(QString("%1.%2.%3").arg(hub().zoltriMajorVersion()).arg(hub().zoltriMinorVersion()).arg(hub().zoltriSubVersion()), "2.1.3");
        QVERIFY(hub().pluginStorageHome().startsWith(globals->userHome) && QDir(hub().pluginStorageHome()).exists());
        QCOMPARE(hub().filterNameForStep(hub().step("Painter")) + hub().filterNameForStep(-1) + hub().filterNameForStep(9999), "Painter");
        QCOMPARE(hub().exifIdForName("ISO"), ExifList::exifIdFromName("ISO"));
        QStringList options; // the defaults for new photos, and the neutral values
        for (const OptionTable *const table : {OptionList::s_table, OptionList::s_ZeroTable}) {
            bool found = false;
            const BaseOptionList &list = *table->defaultList();
            options += list.getString(hub().optionIdForName("paper", m_group), m_group, found) + (list.getBool(hub().optionIdForName("warm", m_group), m_group, found) ? " warm" : "");
        }
        QCOMPARE(options, (QStringList{"matte warm", ""}));
        QStringList kept; // for other plug-ins, and for a later version
        for (const char *const name : {"Other.gain", "Toning.gain", "Toning.grain", "grain"})
            if (OptionKey::fromName(*OptionList::s_table, name).isOfAbsentPlugin())
                kept += name;
        QCOMPARE(kept, (QStringList{"Other.gain", "Toning.grain"}));
        // Take precedence over the program's texts.
        const QString texts = PluginManager::instance()->lib("Toner")->path + "/locale/toner_de.qm";
        QVERIFY(QFile::remove(texts) && QFile::copy(globals->systemHome + "/locale/glintmark_fr.qm", texts));
        globals->setLanguage(Globals::langIDforName("de"), false);
        QCOMPARE(QCoreApplication::translate("ActionTable", "Exit"), "Quitter");
        globals->setLanguage(0, false);
        const QSignalSpy gone(&hub(), &PluginHubImpl::hotnessCleared), come(&hub(), &PluginHubImpl::hotnessChanged);
        hub().doHotnessChanged(nullptr);
        QVERIFY(!hub().beginSettingsChange("Of none"));
        m_heard = 0; // no notifications of a photo that is no longer shown
        for (const double exposure : {0.5, 0.0})
            PhotoCatalog::setExposure(m_version, exposure);
        QTest::qWait(20);
        QCOMPARE(m_heard, 0);
        hub().doHotnessChanged(m_version);
        QCOMPARE((QList{gone.size(), come.size()}), (QList<qsizetype>{1, 1}));
    }

    void changesThePhotoAsOneStep()
    {
        const int steps = Commander::the()->index(); // a plug-in that cancels its change creates no step
        QVERIFY(hub().beginSettingsChange("Nothing"));
        hub().endSettingChange();
        QTRY_VERIFY(!Commander::the()->isBusy());
        QCOMPARE(Commander::the()->index(), steps);
        PluginOptionList_0 *const change = hub().beginSettingsChange("Toned");
        QVERIFY(change && change->setDouble(hub().optionIdForName("gain", m_group), m_group, 0.25) && !change->setDouble(99, m_group, 1));
        m_heard = 0;
        hub().endSettingChange();
        QTRY_COMPARE(m_heardGain, 0.25);
        QCOMPARE(m_heard, 1);
        QCOMPARE(Commander::the()->undoText(), "Toned");
        Commander::the()->undo();
        QTRY_COMPARE(m_heardGain, 0.5);
    }

    void filtersALayerThroughItsMask()
    {
        const int paint = hub().optionIdForName("paint", m_group), before = brightness("Painter", {50, 50}), steps = Commander::the()->index();
        CRegionManager::instance().addLayer();
        QTRY_COMPARE(CRegionManager::instance().layerCount(), 2);
        auto circle = std::make_shared<CircularSettingsRegion>();
        circle->id = circle->position = 0;
        circle->center = {50, 50};
        circle->setRadii(10, 12);
        QVERIFY(CRegionManager::instance().postRegionChange(CRegionManager::instance().currentLayer(), circle, "Spot"));
        QTRY_COMPARE(Desk::instance().photo.layer()->regionsByID.size(), 1u);
        for (const int grey : {30000, 23456, 12345}) {
            QVERIFY(hub().beginSettingsChange("Painted")->setInt(paint, m_group, grey));
            hub().endSettingChange();
            QTRY_VERIFY(std::abs(brightness("Painter", {50, 50}) - grey) <= 1);
        }
        const QSignalSpy moved(&hub(), &PluginHubImpl::controlChanged);
        OptionList changes(true);
        hub().postControlChange("paint", m_group, m_version->settingsAsset(), &changes);
        QCOMPARE(moved.value(0).value(2), m_version->settingsAsset()->settings()->curLayer);
        QVERIFY(moved[0][2].toInt() > 0);
        QCOMPARE(brightness("Painter", {80, 50}), before);
        CRegionManager::instance().setLayerEnabled(CRegionManager::instance().currentLayer(), false);
        const int layer = CRegionManager::instance().currentLayer()->id;
        const auto isEnabled = [&] { return m_version->settingsAsset()->settings()->layerByID(layer)->enabled(); };
        QTRY_VERIFY(!isEnabled());
        QVERIFY(hub().beginSettingsChange("Painted")->setInt(paint, m_group, 12346));
        hub().endSettingChange();
        QTRY_COMPARE(Commander::the()->undoText(), "Painted");
        QTRY_VERIFY(!Commander::the()->isBusy());
        QVERIFY(!isEnabled()); // unchanged
        for (int step = 0; step < 2; ++step)
            Commander::the()->undo();
        QTRY_VERIFY(isEnabled());

        CRegionManager::instance().setCurrentLayer(CRegionManager::instance().getLayer(0));
        QTRY_COMPARE(Desk::instance().photo.layer()->id, SettingsLayer::mainID);
        QVERIFY(hub().beginSettingsChange("Painted")->setInt(paint, m_group, 2000));
        hub().endSettingChange();
        QTRY_COMPARE(brightness("Painter", {80, 50}), 2000);
        QVERIFY(std::abs(brightness("Painter", {50, 50}) - 12345) <= 1);
        Commander::the()->setIndex(steps);
        QTRY_COMPARE(brightness("Painter", {50, 50}), before);
    }

    void hasAHistogramUntilThePhotoChanges()
    {
        QVERIFY(!hub().startPluginData("ZoltriBuiltin:histogram_curves") && !hub().startPluginData("Toner"));
        QVERIFY(hub().startPluginData("ZoltriBuiltin:histogram_Curves"));
        QTRY_COMPARE(m_counted, 16 * 10);
        m_counted = 0; // a second request is answered from the cache
        QVERIFY(hub().startPluginData("ZoltriBuiltin:histogram_Curves"));
        QTRY_COMPARE(m_counted, 16 * 10);
        QCOMPARE(m_channels, m_binned);
        QSet<QString> ranges, peaks;
        for (const QString &channel : std::as_const(m_channels)) {
            ranges += channel.section(',', 0, 0);
            peaks += channel.section(',', 1);
        }
        // In this picture, red and green have the same peak.
        QVERIFY2(ranges.size() == 4 && peaks.size() == 3, qPrintable(m_channels.join(" | ")));
        QVERIFY(hub().startPluginData("ZoltriBuiltin:exiflist"));
        QTRY_VERIFY(m_hasExif);
        const AssetPtr<PluginDataAsset> all = PluginDataAsset::of(m_version.get());
        const AssetPtr<PluginDataWrapperAsset> data = all->wrapper("ZoltriBuiltin:histogram_Curves");
        QVERIFY(data->valid());
        PhotoCatalog::setExposure(m_version, 1);
        QTRY_COMPARE(m_stale, "ZoltriBuiltin:histogram_Curves");
        QVERIFY(!all->wrapper(data->data)->valid()); // a filter that still has the object gets new data
    }

private:
    static PluginHubImpl &hub() { return *PluginHubImpl::instance(); }
    /// Returns the brightness after one of the plug-in's steps.
    int brightness(const QString &step = "Toner", QPoint at = {50, 50}) const
    {
        const AssetPtr<TileStack> stack = m_version->tileStack(0);
        const AssetPtr<StackTile> tile = stack->tileAt(0, 0, hub().step(step));
        AutoUser user;
        return tile->waitBlock(user) ? -1 : reinterpret_cast<const quint16 *>(tile->image()->scanlines[at.y()])[at.x() + tile->image()->planeBytes / 2];
    }

    QTemporaryDir m_folder;
    std::unique_ptr<PhotoCatalog> m_catalog;
    AssetPtr<VersionAsset> m_version;
    int m_group = -1;
    int m_heard = 0;
    double m_heardGain = 0;
    bool m_changeWithinSignal = false;
    int m_counted = 0;
    QStringList m_channels, m_binned; ///< the description of the channels, and the contents of their bins
    bool m_hasExif = false;
    QString m_stale;
};

GLINTMARK_TEST(PluginsTest)
#include "PluginsTest.moc"
