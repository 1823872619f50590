#pragma once

#include "core/values/BString.h"

#include <QStringList>

#include <functional>
#include <memory>

/// The user's preferences, with the values that apply if nothing is stored. current() is thread-safe: the object that
/// it returns never changes. change() publishes a new object, stores what has changed (see PreferenceTable.h), and has
/// PreferenceNotices emit its signal.
///
///     if (Preferences::current()->multiView) ...
///     Preferences::change([&](Preferences &p) { p.multiView = on; });
struct Preferences
{
    // What the browser shows and copies
    QStringList browserFileTypes;
    QStringList copySelectedList;
    QStringList copyMasterList;
    int fileTypeFilter = 0;

    // General
    int language = 0;
    int clickToolSize = 0;
    bool allowHover = false;
    int hoverTime = 500;
    bool allowBatchOverwrite = false;
    bool allowCatalogXmpCreation = true;
    bool checkForUpdatesOnStartup = false;
    BString defaultJpegProfile = "srgb.icm";
    BString defaultTiffProfile = "srgb.icm";
    bool makeImportPreviews = true;

    // Display
    int maxMultiviewImages = 6;
    int shadowWarn = 1;
    int highlightWarn = 254;
    bool useSystemProfile = true;
    BString monitorProfile;
    BString softProofingProfile;
    bool useSoftProofing = false;
    bool lockZoom = true;
    bool multiView = false;
    bool magRound = true;
    bool altRowColor = false;
    bool smallUI = false;
    bool metadataViewerUpdatesOnMouseOver = false;
    unsigned imageBackground = 0xFF000000;
    BString exifToolIptcDataSet = "Small";
    BString dateFormat = "yyyy-MM-dd h:mm:ss a";
    bool maintainZoomWhenSwitchingImages = false;
    bool doImageViewZoomAnimation = true;
    bool doOnlyShowHighQualityPreviews = false;
    bool alwaysDisplayFilename = false;

    // Cropping; the three modes are 0 always, 1 never, 2 while dragging
    float cropOpacity = 50;
    int cropGridOn = 0;
    int cropFrameOn = 0;
    int cropShowSize = 0;
    int cropGridSize = 3;

    // Developers
    int batchFlight = 0;
    int resourceUsage = 0;
    int maxCpu = 0; ///< number of worker threads; 0 if not set
    int maxIo = 0;
    bool highlightRecovery = false;
    bool profilerMode = false;
    bool blackSubtraction = true;
    bool inputScaling = true;
    bool applyGains = true;

    static std::shared_ptr<const Preferences> current();
    static void change(const std::function<void(Preferences &)> &edit);
    /// For the start-up, on the GUI thread. Stores nothing and emits no signal.
    static void load(const std::function<void(Preferences &)> &edit);
};
