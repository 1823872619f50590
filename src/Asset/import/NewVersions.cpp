#include "Asset/import/NewVersions.h"

#include "Asset/import/ImportSettings.h"
#include "Asset/sidecar/FileMetadata.h"
#include "CameraReader/CameraReader.h"
#include "core/legacy/LegacyFiles.h"
#include "core/settings/Globals.h"
#include "metadata/ExifList.h"
#include "options/texts/BModulator.h"
#include "settings/files/DefaultSettings.h"

#include <QFileInfo>

NewVersions::NewVersions(const ImportSettings &import) : m_keywords(trimKeywordList(import.keywordList))
{
    for (const QString &name : import.presetList) {
        Settings preset(false);
        if (zoltri::loadSettings(globals->userHome + u'/' + name + QLatin1String(".xmp"), &preset))
            m_presets += preset;
    }
}

/// What loading has filled in from the factory would stand in the way of the photo's own metadata.
static void clearUnsetMetaData(OptionList &options)
{
    const OptionList factory(false);
    bool found = false;
    for (const char *const *name = OptionList::metadataNames; *name; ++name)
        if (const int id = options.idFromName(QLatin1String(*name), 0); options.getValue(id, 0, found) == factory.getValue(id, 0, found))
            options.clear(id, 0);
}

Settings NewVersions::defaultsFor(const CameraReader &reader)
{
    const QString camera = reader.isRAW() ? cameraFileText(reader.make(), reader.model()) : QString();
    std::lock_guard lock(m_lock);
    if (const auto known = m_defaults.find(camera); known != m_defaults.end())
        return known->second;
    const QString kind = reader.isRAW() ? QStringLiteral("DefaultRaw") : QStringLiteral("DefaultRendered");
    for (const QString &name : {kind + camera + QLatin1String(".xmp"), kind + QLatin1String(".xmp")}) {
        Settings defaults(false);
        if (defaultsExists(name) && loadDefaults(&defaults, name) == 0 && defaults.mainLayer() && defaults.mainLayer()->options) {
            qDebug() << "defaults:" << name;
            clearUnsetMetaData(*defaults.mainLayer()->options);
            return m_defaults.emplace(camera, defaults).first->second;
        }
    }
    qDebug("defaults: program defaults");
    OptionList options(false);
    options.clearMetaData();
    Settings defaults(false);
    replaceMainLayer(defaults, options);
    return m_defaults.emplace(camera, defaults).first->second;
}

static void addLegacySidecars(const QString &photo, OptionList &options)
{
    const QFileInfo file(photo);
    for (const QString &sidecar : {photo + QLatin1String(".zol"), file.path() + u'/' + file.completeBaseName() + QLatin1String(".zol")}) {
        OptionList found(true);
        if (QFileInfo::exists(sidecar) && zoltri::loadZolFile(sidecar, &found))
            options.mergeMetaData(&found);
    }
}

static constexpr QLatin1String keywordOption("keywordlist");

static void appendKeywords(OptionList &options, const QString &keywords)
{
    if (keywords.isEmpty())
        return;
    QStringList all = QString(options.getString(keywordOption) + u',' + keywords).split(u',', Qt::SkipEmptyParts);
    all.removeDuplicates();
    options.setString(keywordOption, 0, all.join(u','));
}

Settings NewVersions::firstVersion(const QString &photo, const CameraReader &reader, const ExifList &exif)
{
    Settings settings = defaultsFor(reader);
    OptionList &options = *settings.mainLayer()->options;
    const auto setInt = [&options](const char *name, int value) { options.setInt(QLatin1String(name), 0, value); };
    options.setBool(QStringLiteral("hasSettings"), 0, false);
    setInt("autorotate", BModulator().TIFFOrientationToAutoRotate(exif.getInt(QStringLiteral("TIFFTAG_ORIENTATION"))));
    for (const char *name : {"kelvin", "okelvin", "ckelvin", "lkelvin"})
        setInt(name, reader.temperature);
    for (const char *name : {"tint", "otint", "ctint", "ltint"})
        setInt(name, reader.tint);

    const OptionList found = metadataOfFile(photo, reader, exif);
    const bool hasDefaultKeywords = options.contains(keywordOption, 0);
    options.mergeMetaData(&found);
    if (hasDefaultKeywords)
        appendKeywords(options, found.getString(keywordOption));
    for (const char *name : {"rating", "label", "tag"}) // a verdict on this photo beats the one for all
        if (found.contains(QLatin1String(name), 0))
            setInt(name, found.getInt(QLatin1String(name)));
    if (s_recogniseLens)
        s_recogniseLens(exif, options);
    addLegacySidecars(photo, options);
    for (const Settings &preset : std::as_const(m_presets))
        settings.update(&preset, false);

    OptionList &finished = *settings.mainLayer()->options;
    for (const char *name : {"rating", "label", "tag"}) // these rows are always there
        if (!finished.contains(QLatin1String(name), 0))
            finished.setInt(QLatin1String(name), 0, 0);
    appendKeywords(finished, m_keywords);
    return settings;
}

QString NewVersions::sortDate(const Settings &settings)
{
    const SettingsLayer *main = settings.mainLayer();
    const QString taken = main && main->options ? main->options->getString(QStringLiteral("Date")) : BString();
    return taken.isEmpty() ? QDateTime::currentDateTime().toString(QStringLiteral("yyyy-MM-dd HH:mm:ss.zzz")) : taken;
}
