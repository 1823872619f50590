#include "color/profiles/SoftProofingDataController.h"

#include "core/props/XMLPropertyScribe.h"
#include "core/settings/Globals.h"
#include "core/settings/Preferences.h"

#include <QDir>
#include <QFileInfo>

static QString proofListFile() { return globals->userHome + QLatin1String("/softProofProfiles.xml"); }
static QString shippedProfile(const QString &name) { return globals->systemHome + QLatin1String("/Profiles/") + name; }

static QStringList readProofList()
{
    if (!QFileInfo::exists(proofListFile()))
        return {shippedProfile(QStringLiteral("srgb.icm")), shippedProfile(QStringLiteral("Adobe.icm"))};
    QList<QObject *> entries;
    CXMLPropertyScribe scribe;
    if (!scribe.loadDocument(proofListFile()) || !scribe.importXML(entries, []() -> QObject * { return new SoftProofingData; }))
        qDebug("SoftProofingDataController::load - Error loading softProofing");
    QStringList paths;
    for (const QObject *const entry : std::as_const(entries))
        paths << static_cast<const SoftProofingData *>(entry)->profileFullPath;
    qDeleteAll(entries);
    return paths;
}

QStringList SoftProofingDataController::profileList()
{
    QStringList profiles;
    for (const QString &path : readProofList()) {
        // If a profile no longer exists at its path, it may still be among those that come with the program
        const QFileInfo file(QDir::cleanPath(path)), shipped(shippedProfile(file.fileName()));
        if (file.isFile() || shipped.isFile())
            profiles << QDir::cleanPath((file.isFile() ? file : shipped).absoluteFilePath());
    }
    return profiles;
}

bool SoftProofingDataController::containsProfile(const QString &path) { return profileList().contains(QDir::cleanPath(path)); }

bool SoftProofingDataController::save(const QStringList &profiles)
{
    QList<QObject *> entries;
    for (const QString &path : profiles) {
        auto *const entry = new SoftProofingData;
        entry->profileFullPath = QDir::cleanPath(path);
        entries << entry;
    }
    CXMLPropertyScribe scribe;
    const bool isSaved = scribe.exportXML(entries) && scribe.saveDocument(proofListFile());
    qDeleteAll(entries);
    if (!isSaved)
        qDebug("SoftProofingDataController::save - Error saving softProofing");
    if (!containsProfile(Preferences::current()->softProofingProfile))
        Preferences::change([](Preferences &preferences) {
            preferences.softProofingProfile = {};
            preferences.useSoftProofing = false;
        });
    return isSaved;
}
