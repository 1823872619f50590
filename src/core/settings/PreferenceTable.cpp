#include "core/settings/PreferenceTable.h"

#include "core/settings/SettingsStore.h"

using P = Preferences;

static const StoredPreference preferenceTable[] = {
    {"Preferences/browsetypes", &P::browserFileTypes},
    {"Preferences/CopySelectedList", &P::copySelectedList},
    {"Preferences/CopyMasterList", &P::copyMasterList},
    {"Preferences/filetype", &P::fileTypeFilter},

    {"Preferences/General/clicktoolsize", &P::clickToolSize},
    {"Preferences/General/allowHover", &P::allowHover},
    {"Preferences/General/hovertime", &P::hoverTime},
    {"Preferences/General/AllowBatchOverwrite", &P::allowBatchOverwrite},
    {"Preferences/General/DoAllowCatalogXMPCreation", &P::allowCatalogXmpCreation},
    {"Preferences/General/DoCheckForUpdatesOnStartup", &P::checkForUpdatesOnStartup},
    {"Preferences/General/defaultJPEGProfile", &P::defaultJpegProfile},
    {"Preferences/General/defaultTIFFProfile", &P::defaultTiffProfile},
    {"Preferences/Cache/makeImportPreviews", &P::makeImportPreviews},

    {"Preferences/Display/maxMultiviewImages", &P::maxMultiviewImages},
    {"Preferences/Display/shadowWarn", &P::shadowWarn},
    {"Preferences/Display/highlightWarn", &P::highlightWarn},
    {"Preferences/Display/useSystemProfile", &P::useSystemProfile},
    {"Preferences/Display/monitorProfile", &P::monitorProfile},
    {"Preferences/Display/softProofingProfile", &P::softProofingProfile},
    {"Preferences/Display/useSoftProofing", &P::useSoftProofing},
    {"Preferences/Display/lockZoom", &P::lockZoom},
    {"Preferences/Display/multiView", &P::multiView},
    {"Preferences/Display/magRound", &P::magRound},
    {"Preferences/Display/altRowColor", &P::altRowColor},
    {"Preferences/Display/smallUI", &P::smallUI},
    {"Preferences/Display/metadataViewerUpdatesOnMouseOver", &P::metadataViewerUpdatesOnMouseOver},
    {"Preferences/Display/imageBackground", &P::imageBackground},
    {"Preferences/Display/exifToolIptcDataSet", &P::exifToolIptcDataSet},
    {"Preferences/Display/dateFormat", &P::dateFormat},
    {"Preferences/Display/maintainZoomWhenSwitchingImages", &P::maintainZoomWhenSwitchingImages},
    {"Preferences/Display/doImageViewZoomAnimation", &P::doImageViewZoomAnimation},
    {"Preferences/Display/doOnlyShowHighQualityPreviews", &P::doOnlyShowHighQualityPreviews},
    {"Preferences/Display/alwaysDisplayFilename", &P::alwaysDisplayFilename},

    {"Preferences/Cropping/CropOpacity", &P::cropOpacity},
    {"Preferences/Cropping/cropGridOn", &P::cropGridOn},
    {"Preferences/Cropping/cropFrameOn", &P::cropFrameOn},
    {"Preferences/Cropping/cropShowSize", &P::cropShowSize},
    {"Preferences/Cropping/cropGridSize", &P::cropGridSize},

    {"Preferences/Devel/batchFlight", &P::batchFlight},
    {"Preferences/Devel/resourceUsage", &P::resourceUsage},
    {"Preferences/Devel/maxCPU", &P::maxCpu},
    {"Preferences/Devel/maxIO", &P::maxIo},
    {"Preferences/Devel/hrON", &P::highlightRecovery},
    {"Preferences/Devel/profilerMode", &P::profilerMode},
};

std::span<const StoredPreference> StoredPreference::all()
{
    return preferenceTable;
}

QVariant StoredPreference::valueIn(const Preferences &preferences) const
{
    if (member == Member(&P::monitorProfile) && preferences.useSystemProfile)
        return {};
    return std::visit(
        [&](auto at) {
            const auto &value = preferences.*at;
            using Value = std::decay_t<decltype(value)>;
            if constexpr (std::is_same_v<Value, BString>)
                return QVariant(QString(value));
            else if constexpr (std::is_same_v<Value, unsigned>)
                return QVariant(int(value)); // colours are stored as signed numbers
            else
                return QVariant(value);
        },
        member);
}

void StoredPreference::setIn(Preferences &preferences, const QVariant &stored) const
{
    std::visit(
        [&](auto at) {
            auto &value = preferences.*at;
            using Value = std::decay_t<decltype(value)>;
            if constexpr (std::is_same_v<Value, BString>)
                value = stored.toString();
            else if constexpr (std::is_same_v<Value, unsigned>)
                value = unsigned(stored.toLongLong());
            else
                value = stored.value<Value>();
        },
        member);
}

void readPreferences(const SettingsStore &store, Preferences &preferences)
{
    for (const StoredPreference &preference : preferenceTable) {
        if (const QVariant stored = store.value(QLatin1String(preference.key)); stored.isValid())
            preference.setIn(preferences, stored);
    }
}

bool isForDevelopers(const SettingsStore &store)
{
    constexpr int access = 417;
    return store.value(QStringLiteral("NoRivezivuWishes")).toInt() == access;
}

void storePreferences(SettingsStore &store, const Preferences &before, const Preferences &now)
{
    for (const StoredPreference &preference : preferenceTable) {
        if (const QVariant value = preference.valueIn(now); value.isValid() && value != preference.valueIn(before))
            store.setValue(QLatin1String(preference.key), value);
    }
}
