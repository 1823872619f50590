#pragma once

#include "images/profiling/ProfileImageAsset.h"
#include "tasks/requestors/AssetRequestor.h"

#include <QObject>
#include <QProcess>

/// Makes colour profiles of cameras from their shots of a colour chart, with the programs of Argyll CMS: `scanin` finds the chart's
/// patches in the picture, `colprof` makes the profile. One at a time; nobody waits for it.
///
///     connect(profiler, &ArgyllCameraProfiler::finished, ...);
///     profiler->createProfile(version, ArgyllCameraProfiler::ColorChecker);
class ArgyllCameraProfiler : public QObject, public AssetRequestor
{
    Q_OBJECT

public:
    enum eChartType { ColorChecker, ColorCheckerSG, MiniColorChecker, RotatedColorCheckerSG, RotatedMiniColorChecker };
    struct ChartData
    {
        QString name;
        QString recognition; ///< files of the reference folder
        QString reference;
    };
    /// In the order of the types.
    static const QList<ChartData> &charts();

    /// Throws a BError unless the programs and the reference files' folder are there.
    ArgyllCameraProfiler(const QString &binPath, const QString &refPath);
    ~ArgyllCameraProfiler() override;

    /// What a profile of the version's picture is called.
    static QString description(VersionAsset &version, const QString &camera, const ChartData &chart);
    /// Make and model, the make only once.
    static QString cameraName(const QString &make, const QString &model);

    bool isBusy() const { return !m_image.isNull(); }
    void createProfile(const AssetPtr<VersionAsset> &version, eChartType chart);
    /// Only the picture that would be measured.
    void saveProfileImage(const AssetPtr<VersionAsset> &version);
    void cancel();

    void assetComplete(const BaseAssetPtr &image, int status) override;

signals:
    /// With the profile's path, or the picture's; or else with the reason why there is none, which is empty after cancel().
    void finished(const QString &path, const QString &problem);

private:
    void begin(const AssetPtr<VersionAsset> &version);
    void end(const QString &path, const QString &problem);
    QString file(const QString &folder, const char *ending) const;
    void readChart();
    void makeProfile();
    /// Goes on with `then` if the program ends well and has made the file.
    void start(const QString &program, const QStringList &arguments, const QString &result, void (ArgyllCameraProfiler::*then)());

    const QString m_programs;
    const QString m_references;
    AssetPtr<VersionAsset> m_version;
    AssetPtr<ProfileImageAsset> m_image; ///< null while nothing is going on
    int m_chart = -1;                    ///< -1: the picture is all
    std::unique_ptr<QProcess> m_process;
};
