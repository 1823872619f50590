#include "Asset/import/NewVersions.h"

#include "Asset/import/FileMetadata.h"
#include "Asset/import/ImportSettings.h"
#include "cameras/readers/CameraReader.h"
#include "core/legacy/LegacyFiles.h"
#include "lens/LensDB.h"
#include "metadata/ExifList.h"
#include "options/texts/BModulator.h"
#include "settings/edits/Light.h"
#include "settings/edits/PhotoEdits.h"
#include "settings/files/DefaultSettings.h"
#include "settings/presets/PresetFile.h"
#include "settings/store/EditTimes.h"

#include <QFileInfo>

NewVersions::NewVersions(const ImportSettings &import) : m_keywords(trimKeywordList(import.keywordList)), m_presets(readPresets(import.presetList)) {}

/// Clears metadata that loadDefaults() has filled in from the factory defaults, as it would replace the photo's own.
static void clearUnsetMetaData(OptionList &options)
{
    const auto factory = OptionList::factoryDefaults();
    bool found = false;
    for (const char *const *name = OptionList::metadataNames; *name; ++name)
        if (const int id = options.idFromName(QLatin1String(*name), 0); options.getValue(id, 0, found) == factory.getValue(id, 0, found))
            options.clear(id, 0);
}

Settings NewVersions::defaultsFor(const CameraReader &reader)
{
    const QString kind = reader.isRAW() ? QStringLiteral("DefaultRaw") : QStringLiteral("DefaultRendered");
    const QString camera = reader.isRAW() ? kind + cameraFileText(reader.make(), reader.model()) : kind;
    std::lock_guard lock(m_lock);
    if (const auto known = m_defaults.find(camera); known != m_defaults.end())
        return known->second;
    for (const QString &name : {camera + QLatin1String(".xmp"), kind + QLatin1String(".xmp")}) {
        Settings defaults;
        if (defaultsExists(name) && loadDefaults(&defaults, name) == 0 && defaults.mainLayer() && defaults.mainLayer()->options) {
            clearUnsetMetaData(*defaults.mainLayer()->options);
            return m_defaults.emplace(camera, defaults).first->second;
        }
    }
    auto options = OptionList::factoryDefaults();
    options.clearMetaData();
    Settings defaults;
    replaceMainLayer(defaults, options);
    return m_defaults.emplace(camera, defaults).first->second;
}

static void addLegacySidecars(const QString &photo, OptionList &options)
{
    const QFileInfo file(photo);
    for (const QString &sidecar : {photo + QLatin1String(".zol"), file.path() + u'/' + file.completeBaseName() + QLatin1String(".zol")}) {
        OptionList found;
        if (QFileInfo::exists(sidecar) && zoltri::loadZolFile(sidecar, &found))
            options.mergeMetaData(&found);
    }
}

void NewVersions::appendKeywords(OptionList &options, const QString &keywords)
{
    if (keywords.isEmpty())
        return;
    QStringList all = (options.get(Options::keywordlist) + u',' + keywords).split(u',', Qt::SkipEmptyParts);
    all.removeDuplicates();
    options.set(Options::keywordlist, all.join(u','));
}

Settings NewVersions::firstVersion(const QString &photo, const CameraReader &reader, const ExifList &exif, QString *times)
{
    Settings settings = defaultsFor(reader);
    OptionList &options = *settings.mainLayer()->options;
    options.set(Options::hasSettings, false);
    OptionList held;
    held.set(Options::autorotate, BModulator().TIFFOrientationToAutoRotate(exif.get(ExifFields::orientation)));
    options.update(&held, false);
    PhotoEdits::adaptDefaults(options, PhotoFacts(held, reader));
    for (const auto &option : {Options::okelvin, Options::ckelvin, Options::lkelvin})
        options.set(option, reader.temperature);
    for (const auto &option : {Options::otint, Options::ctint, Options::ltint})
        options.set(option, reader.tint);
    OptionList light = Light::optionsOf(options); // the light that the defaults ask for
    PhotoEdits::adapt(light, PhotoFacts(options, reader));
    options.update(&light, false);

    const OptionList found = metadataOfFile(photo, reader, exif);
    const bool hasDefaultKeywords = options.contains(Options::keywordlist);
    options.mergeMetaData(&found);
    if (hasDefaultKeywords)
        appendKeywords(options, found.get(Options::keywordlist));
    // The photo's own values replace the defaults
    for (const auto &verdict : {Options::rating, Options::label, Options::tag})
        if (const std::optional<int> own = found.held(verdict))
            options.set(verdict, *own);
    if (lensDB)
        lensDB->getSettingsFromEXIF(exif, options, true);
    addLegacySidecars(photo, options);
    const Settings original = settings;
    for (const Settings &preset : m_presets)
        PhotoEdits::apply(preset, settings, reader);

    OptionList &finished = *settings.mainLayer()->options;
    for (const auto &verdict : {Options::rating, Options::label, Options::tag}) // catalogs always have rows for these
        if (!finished.contains(verdict))
            finished.set(verdict, 0);
    appendKeywords(finished, m_keywords);
    if (times && !(m_keywords.isEmpty() && m_presets.isEmpty())) {
        EditTimes edits; // only the import's values are newer than others' edits
        edits.update(EditTimes::valuesOf(original), {}, 0, true);
        edits.update(EditTimes::valuesOf(settings), {}, QDateTime::currentMSecsSinceEpoch(), true);
        *times = edits.text();
    }
    return settings;
}

QString NewVersions::sortDate(const Settings &settings)
{
    const SettingsLayer *main = settings.mainLayer();
    const QString taken = main && main->options ? main->options->get(Options::Date) : QString();
    return taken.isEmpty() ? QDateTime::currentDateTime().toString(QStringLiteral("yyyy-MM-dd HH:mm:ss.zzz")) : taken;
}
