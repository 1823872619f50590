#include "Asset/PhotoCatalog.h"
#include "Asset/source/CameraReaderAsset.h"
#include "Commands/Commander.h"
#include "Pipe/Pipe.h"
#include "Pipe/core/TileStack.h"
#include "Pipe/plugins/PluginDataAsset.h"
#include "Regions/CircularSettingsRegion.h"
#include "core/image/BImage.h"
#include "core/plugins/HistogramData.h"
#include "images/view/LoadedPhoto.h"
#include "options/Tables.h"
#include "plugins/PluginHubImpl.h"
#include "plugins/PluginManager.h"
#include "plugins/TonerBundle.h"
#include "ui/desk/Desk.h"
#include "ui/layers/CRegionManager.h"
#include "ui/tools/SettingsWindow.h"

#include <QDoubleSpinBox>
#include <QMainWindow>

/// A plug-in in the running program.
class PluginsTest : public QObject
{
    Q_OBJECT

public slots:
    void notePhoto(const PluginImageSettings &photo, const PluginImageSettings &, int layer)
    {
        bool found = false;
        m_heardGain = photo.options(layer)->getDouble(hub().optionIdForName("gain", m_group), m_group, found);
        m_changeWithinSignal = hub().beginSettingsChange("Not now");
    }
    void noteData(const QString &name, const PluginData *data)
    {
        if (name == "ZoltriBuiltin:histogram_Curves")
            m_counted = static_cast<const HistogramData *>(data)->totalSamples();
    }
    void noteStale(const QString &name) { m_stale = name; }

private slots:
    void initTestCase()
    {
        // One that can't be loaded leaves the others alone, and a second copy is refused.
        QVERIFY(makeTonerBundle(m_folder.filePath("B.gmplugin")) && makeTonerBundle(m_folder.filePath("C.GMPLUGIN")));
        QVERIFY(makeTonerBundle(m_folder.filePath("A.gmplugin")) && QFile::resize(m_folder.filePath("A.gmplugin/lib/libtoner.so"), 100));
        PluginHubImpl::install();
        PluginManager &manager = *PluginManager::instance();
        manager.loadPluginsInFolder(m_folder.path());
        QCOMPARE(manager.libraries.size(), 2);
        QCOMPARE(manager.libraries[0]->path, PluginLibrary::builtin);
        QVERIFY(manager.lib("Toner") == manager.libraries[1] && manager.lib("Toner")->path.endsWith("B.gmplugin"));
        m_group = manager.groupId("Toning");
        buildOptionTables();

        m_catalog = std::make_unique<PhotoCatalog>();
        m_catalog->addPhoto("photo.jpg", {256, 160});
        const AssetPtr<ImageMasterAsset> master = m_catalog->master("photo.jpg");
        PhotoCatalog::load(master->cameraReaderAsset());
        master->updateProperties();
        m_version = PhotoCatalog::addVersion(master);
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
        const int before = brightness();
        QVERIFY(before > 0);

        QMainWindow window;
        SettingsWindow::init({});
        auto *const tools = new SettingsWindow(&window);
        tools->defaultSetup();
        auto *const gain = tools->findChild<QDoubleSpinBox *>("gain_edit");
        QVERIFY(gain);
        gain->setValue(0.5);
        QTRY_COMPARE(m_heardGain, 0.5);
        QVERIFY(!m_changeWithinSignal);
        QTRY_VERIFY(std::abs(brightness() - before / 2) <= 1);
    }

    void changesThePhotoAsOneStep()
    {
        PluginOptionList_0 *const change = hub().beginSettingsChange("Toned");
        QVERIFY(change && change->setDouble(hub().optionIdForName("gain", m_group), m_group, 0.25) && !change->setDouble(99, m_group, 1));
        hub().endSettingChange();
        QTRY_COMPARE(m_heardGain, 0.25);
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
        QCOMPARE(brightness("Painter", {80, 50}), before);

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
        const AssetPtr<PluginDataAsset> all = PluginDataAsset::of(m_version.get());
        const AssetPtr<PluginDataWrapperAsset> data = all->wrapper("ZoltriBuiltin:histogram_Curves");
        QVERIFY(data->valid());
        PhotoCatalog::setExposure(m_version, 1);
        QTRY_COMPARE(m_stale, "ZoltriBuiltin:histogram_Curves");
        QVERIFY(!all->wrapper(data->data)->valid()); // a filter that has kept the object gets it anew
    }

private:
    static PluginHubImpl &hub() { return *PluginHubImpl::instance(); }
    /// Behind one of the plug-in's steps.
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
    double m_heardGain = 0;
    bool m_changeWithinSignal = false;
    int m_counted = 0;
    QString m_stale;
};

GLINTMARK_TEST(PluginsTest)
#include "PluginsTest.moc"
