#include "app/StoredPreferences.h"

#include "ICCManager/ICCManager.h"
#include "core/settings/Preferences.h"
#include "tasks/scheduler/ResourceManager.h"

#include <QSettings>

/// Whoever stores it under "NoRivezivuWishes" gets the developers' settings to work.
static constexpr int developerAccess = 417;

void readStoredPreferences(QSettings &store, Preferences &preferences)
{
    Preferences &p = preferences;
    QString group;
    const auto read = [&](const char *key, auto &member) {
        using Value = std::decay_t<decltype(member)>;
        const QVariant value = store.value(group + QLatin1String(key));
        if (!value.isValid())
            return;
        if constexpr (std::is_same_v<Value, BString>)
            member = value.toString();
        else if constexpr (std::is_same_v<Value, unsigned>)
            member = unsigned(value.toLongLong()); // colours are stored as signed numbers
        else
            member = value.value<Value>();
    };

    group = QStringLiteral("Preferences/");
    read("browsetypes", p.browserFileTypes);
    read("CopySelectedList", p.copySelectedList);
    read("CopyMasterList", p.copyMasterList);
    read("filetype", p.fileTypeFilter);

    p.batchFlight = ResourceManager::defaultBatchItems();
    group = QStringLiteral("Preferences/Devel/");
    read("batchFlight", p.batchFlight);
    p.batchFlight = std::min(p.batchFlight, ResourceManager::maxBatchItems());
    read("resourceUsage", p.resourceUsage);
    read("maxIO", p.maxIo);
    read("maxCPU", p.maxCpu);
    if (store.value(QStringLiteral("NoRivezivuWishes")).toInt() == developerAccess)
        read("profilerMode", p.profilerMode);
    p.highlightRecovery = true;

    group = QStringLiteral("Preferences/General/");
    read("clicktoolsize", p.clickToolSize);
    p.clickToolSize = std::min(p.clickToolSize, 2);
    read("allowHover", p.allowHover);
    read("hovertime", p.hoverTime);
    read("AllowBatchOverwrite", p.allowBatchOverwrite);
    read("DoAllowCatalogXMPCreation", p.allowCatalogXmpCreation);
    read("DoCheckForUpdatesOnStartup", p.checkForUpdatesOnStartup);
    read("defaultJPEGProfile", p.defaultJpegProfile);
    read("defaultTIFFProfile", p.defaultTiffProfile);

    group = QStringLiteral("Preferences/Display/");
    read("maxMultiviewImages", p.maxMultiviewImages);
    read("shadowWarn", p.shadowWarn);
    read("highlightWarn", p.highlightWarn);
    read("useSystemProfile", p.useSystemProfile);
    if (p.useSystemProfile)
        p.monitorProfile = ICCManager::getDefaultMonitorProfileName();
    else
        read("monitorProfile", p.monitorProfile);
    read("lockZoom", p.lockZoom);
    read("multiView", p.multiView);
    read("magRound", p.magRound);
    read("altRowColor", p.altRowColor);
    read("smallUI", p.smallUI);
    read("metadataViewerUpdatesOnMouseOver", p.metadataViewerUpdatesOnMouseOver);
    read("imageBackground", p.imageBackground);
    read("exifToolIptcDataSet", p.exifToolIptcDataSet);
    read("dateFormat", p.dateFormat);
    read("maintainZoomWhenSwitchingImages", p.maintainZoomWhenSwitchingImages);
    read("doImageViewZoomAnimation", p.doImageViewZoomAnimation);
    read("doOnlyShowHighQualityPreviews", p.doOnlyShowHighQualityPreviews);
    read("alwaysDisplayFilename", p.alwaysDisplayFilename);
    read("softProofingProfile", p.softProofingProfile);
    read("useSoftProofing", p.useSoftProofing);

    group = QStringLiteral("Preferences/Cache/");
    read("makeImportPreviews", p.makeImportPreviews);

    group = QStringLiteral("Preferences/Cropping/");
    read("CropOpacity", p.cropOpacity);
    read("cropGridOn", p.cropGridOn);
    read("cropShowSize", p.cropShowSize);
    read("cropFrameOn", p.cropFrameOn);
    read("cropGridSize", p.cropGridSize);
}
