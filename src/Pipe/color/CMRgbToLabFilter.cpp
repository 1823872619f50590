#include "Pipe/color/CMRgbToLabFilter.h"

#include "cameras/readers/CameraReader.h"
#include "Pipe/core/PipeSettings.h"
#include "Pipe/core/LayerOptions.h"
#include "core/settings/Globals.h"

#include <QDebug>
#include <QDir>

QSharedPointer<ICCProfile> CMRgbToLabFilter::getInputProfile(const ProcessingSettings &settings, const PipeSettings &pipe)
{
    const LayerOptions options(settings);
    const ICCManager &profiles = *ICCManager::instance();
    const QString chosen = options.holds(Options::inputProfile) ? options.get(Options::inputProfile) : BString();
    if (options.holds(Options::enableInputProfile) && options.get(Options::enableInputProfile) && !chosen.isEmpty()) {
        const QDir folder(globals ? globals->userProfilesFolder() : QString());
        if (const auto profile = profiles.getProfile(folder.absoluteFilePath(chosen)); profile && profile->isRgb())
            return profile;
    }
    if (pipe.fileType != PipeSettings::CameraRaw)
        return getEmbeddedProfile(pipe);
    const CameraReader *const reader = pipe.cameraReader.get();
    const QByteArray data = reader ? reader->profileData() : QByteArray();
    return reader ? profiles.getProfile(reader->getCameraProfileNew(0), &data) : nullptr;
}

QSharedPointer<ICCProfile> CMRgbToLabFilter::getEmbeddedProfile(const PipeSettings &pipe)
{
    const CameraReader *const reader = pipe.cameraReader.get();
    const ICCManager &profiles = *ICCManager::instance();
    const QByteArray data = reader ? reader->profileData() : QByteArray();
    const BString embedded = reader ? reader->profileName() : BString(), usual = reader ? reader->defaultProfile() : BString();
    if (!embedded.isEmpty()) {
        if (const auto profile = profiles.getProfile(embedded, &data))
            return profile;
        qWarning(data.isEmpty() ? "Problem loading profile \"%s\"" : "Problem loading embedded profile \"%s\"", qUtf8Printable(embedded));
    }
    if (!usual.isEmpty()) {
        if (const auto profile = profiles.getProfile(usual))
            return profile;
        qWarning().noquote() << QStringLiteral("Problem loading default profile \"%1\"").arg(usual);
    }
    return profiles.getProfile("srgb.icm");
}

BString CMRgbToLabFilter::lookProfile(int look, bool &isLook)
{
    constexpr int usual = 4, lab = 9;
    static constexpr const char *files[] = {
        "DCSPortraitLook.icm", "DCSProductLook.icm", "DCSWeddingLook.icm", "DCSEventLook.icm", "DCSProductLookRed.icm",
        "DCSProductGrayscale.icm", "DCSPortraitLookRed.icm", "DCSPortraitGrayscale.icm", "DCSHiContrast.icm", ICCManager::labProfile,
    };
    isLook = look != lab;
    return files[look >= 0 && look <= lab ? look : usual];
}
