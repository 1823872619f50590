#include "settings/files/DefaultSettings.h"

#include "catalog/connections/BSqlQuery.h"
#include "catalog/tables/MasterTable.h"
#include "core/files/FileUtils.h"
#include "core/files/SafeFile.h"
#include "core/settings/Globals.h"
#include "core/xmp/XmpPacket.h"
#include "options/xmp/XmpNamespaces.h"
#include "settings/model/ChosenSettings.h"
#include "tasks/assets/Asset.h"

#include <QRegularExpression>

static QString defaultsPath(const BString &name) { return globals->defaultsFolder + name; }

QString cameraFileText(const QString &make, const QString &model)
{
    static const QRegularExpression others(QStringLiteral("[^\\p{L}\\p{M}\\p{N}_]+"));
    const auto word = [](const QString &text) { return text.simplified().replace(others, QStringLiteral("_")); };
    return make.isEmpty() && model.isEmpty() ? QString() : word(make) + u'_' + word(model);
}

BString defaultsName(const BaseAssetPtr &reader, bool perCamera)
{
    auto *const source = dynamic_cast<FileCamera *>(reader.get());
    const std::optional<FileCamera::Kind> camera = source ? source->camera() : std::nullopt;
    if (!camera) {
        qDebug("defaultsName() Couldn't get camera reader");
        return {};
    }
    if (!camera->isRaw)
        return "DefaultRendered.xmp";
    return BString(QLatin1String("DefaultRaw") + (perCamera ? camera->makeAndModel : QString()) + QLatin1String(".xmp"));
}

namespace {

/// The file names to try, in this order. The last one is returned even if the file doesn't exist. %1 is the camera.
struct DefaultsChoice
{
    QStringList raw;
    QStringList rendered;
};

}

static BString chooseDefaults(const QStringList &names, const QString &camera)
{
    for (QString name : names) {
        if (name.contains(QLatin1String("%1")) && camera.isEmpty())
            continue;
        name.replace(QLatin1String("%1"), camera);
        if (name == names.last() || defaultsExists(name))
            return name;
    }
    return {};
}

static bool findCameras(const QList<quint64> &versions, DbIndex db, QMap<DbID, FileCamera::Kind> &cameras)
{
    QStringList numbers;
    for (const quint64 version : versions)
        numbers << QString::number(version);
    BSqlQuery query(db, false);
    const auto run = [&](const QString &sql) {
        if (query.exec(sql.arg(numbers.join(u','))))
            return true;
        qDebug().noquote() << query.lastQuery() << '\n' << query.lastError().text();
        return false;
    };

    // The model is below the make in the metadata tree, so the path of its row contains the make.
    QHash<quint64, std::pair<QString, QString>> names;
    if (!run(QStringLiteral("SELECT B.childID, B.value, M.path = 'Root of All Meta;EXIF;Camera Make' FROM MetaData M JOIN Browse B ON "
                            "B.id = M.id WHERE (M.path = 'Root of All Meta;EXIF;Camera Make' OR M.path LIKE 'Root of All "
                            "Meta;EXIF;Camera Make;%') AND B.remove = 0 AND B.childID IN (%1)")))
        return false;
    while (query.next()) {
        auto &[make, model] = names[query.value(0).toULongLong()];
        (query.value(2).toBool() ? make : model) = query.value(1).toString();
    }

    if (!run(QStringLiteral("SELECT Version.id, camera FROM Master JOIN Version ON Version.masterID = Master.id WHERE Version.id IN (%1)")))
        return false;
    while (query.next()) {
        const quint64 version = query.value(0).toULongLong();
        MasterTableItem photo;
        photo.camera = query.value(1).toString();
        const auto &[make, model] = names[version];
        cameras[{db, version}] = {!photo.isRendered(), cameraFileText(make, model)};
    }
    return true;
}

bool findCameras(const QList<DbID> &versions, QMap<DbID, FileCamera::Kind> &cameras)
{
    constexpr qsizetype batch = 10000; // SQLite limits the length of a statement
    QMap<DbIndex, QList<quint64>> catalogs;
    for (const DbID &version : versions)
        catalogs[version.db].append(version.id);
    for (const auto &[db, ids] : catalogs.asKeyValueRange()) {
        for (qsizetype start = 0; start < ids.size(); start += batch) {
            if (!findCameras(ids.mid(start, batch), db, cameras))
                return false;
        }
    }
    return !versions.isEmpty();
}

static bool findDefaults(const QList<DbID> &versions, const DefaultsChoice &choice, QMap<DbID, BString> &names)
{
    QMap<DbID, FileCamera::Kind> cameras;
    if (!findCameras(versions, cameras))
        return false;
    for (const auto &[version, camera] : cameras.asKeyValueRange())
        names[version] = chooseDefaults(camera.isRaw ? choice.raw : choice.rendered, camera.makeAndModel);
    return true;
}

bool defaultsNames(const QList<DbID> &versions, QMap<DbID, BString> &names)
{
    return findDefaults(versions, {{"DefaultRaw%1.xmp", "DefaultRaw.xmp"}, {"DefaultRendered.xmp"}}, names);
}

bool ResetAllSettingsNames(const QList<DbID> &versions, QMap<DbID, BString> &names)
{
    return findDefaults(versions,
                        {{"ResetAllSettingsRaw%1.xmp", "ResetAllSettingsRaw.xmp", "ResetAllSettings.xmp", "DefaultRaw.xmp"},
                         {"ResetAllSettingsRendered.xmp", "ResetAllSettings.xmp", "DefaultRendered.xmp"}}, names);
}

bool defaultsExists(const BString &name)
{
    return !name.isEmpty() && QFile::exists(defaultsPath(name));
}

int saveDefaults(const Settings *settings, const BString &name)
{
    QString packet, problem;
    if (!settings) {
        qDebug("NULL settings passed into saveDefaults");
        return -1;
    }
    if (!settings->writeToString(packet)) {
        qDebug("saveDefaults couldn't write the settings to a string");
        return -1;
    }
    checkAndCreate(globals->defaultsFolder);
    if (name.isEmpty() || !SafeFile::writeSettings(defaultsPath(name), packet.toUtf8(), &problem)) {
        qDebug() << "Error saving defaults: " << name << problem;
        return -1;
    }
    return 0;
}

int loadDefaults(Settings *settings, const BString &name)
try {
    if (!settings) {
        qDebug("No settings passed into loadDefaults");
        return -1;
    }
    QFile file(defaultsPath(name));
    if (!file.open(QIODevice::ReadOnly)) {
        qDebug() << "File does not exist or could not be opened: " << name;
        return -1;
    }
    const QByteArray content = file.readAll();
    if (content.isEmpty()) {
        qDebug() << "Error reading default: " << name;
        return -1;
    }
    const XmpPacket::Turn turn;
    registerXMP();
    const XmpPacket packet(content);
    const bool read = !packet.has(XmpNamespaces::topLevel.uri, "settings")
        || settings->importXMP(packet, "zol:settings/", XmpNamespaces::topLevel.uri);
    removeRedeyes(*settings);
    settings->mergeWithDefaults();
    return read ? 0 : 1;
} catch (const XmpError &error) {
    qDebug() << "XMP Error: " << error.id() << "," << error.what() << name;
    return error.id() ? error.id() : -1;
}

Settings factorySettings()
{
    auto factory = Settings::withMainLayer();
    factory.mergeWithDefaults();
    factory.mainLayer()->options->clearMetaData();
    return factory;
}

Settings referenceSettings(const BaseAssetPtr &reader)
{
    const BString ofCamera = defaultsName(reader, true), file = defaultsExists(ofCamera) ? ofCamera : defaultsName(reader, false);
    auto settings = Settings::withMainLayer();
    return defaultsExists(file) && loadDefaults(&settings, file) == 0 && settings.mainLayer() ? settings : factorySettings();
}
