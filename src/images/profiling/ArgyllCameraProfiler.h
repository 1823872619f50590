#pragma once

#include "images/profiling/ProfileImageAsset.h"
#include "tasks/requestors/AssetRequestor.h"

#include <QObject>
#include <QProcess>

/// Creates colour profiles of cameras from their photos of a colour chart, with the programs of Argyll CMS: `scanin`
/// finds the chart's patches in the picture, and `colprof` creates the profile. Creates one profile at a time, without
/// blocking.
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
        QString recognition; ///< files in the reference folder
        QString reference;
    };
    /// In the order of eChartType.
    static const QList<ChartData> &charts();

    /// Throws BError if the programs or the folder of the reference files are missing.
    ArgyllCameraProfiler(const QString &binPath, const QString &refPath);
    ~ArgyllCameraProfiler() override;

    /// Returns the name for a profile that is made from the version's picture.
    static QString description(VersionAsset &version, const QString &camera, const ChartData &chart);
    /// Returns make and model, without repeating the make.
    static QString cameraName(const QString &make, const QString &model);

    bool isBusy() const { return !m_image.isNull(); }
    void createProfile(const AssetPtr<VersionAsset> &version, eChartType chart);
    /// Only saves the picture that would be measured.
    void saveProfileImage(const AssetPtr<VersionAsset> &version);
    void cancel();

    void assetComplete(const BaseAssetPtr &image, int status) override;

signals:
    /// Emitted with the path of the profile or the picture. If there is none, `problem` has the reason, which is empty
    /// after cancel().
    void finished(const QString &path, const QString &problem);

private:
    void begin(const AssetPtr<VersionAsset> &version);
    void end(const QString &path, const QString &problem);
    QString file(const QString &folder, const char *ending) const;
    void readChart();
    void makeProfile();
    /// Runs a program. Calls `then` if it succeeds and has created the file `result`. `then` is null for the last
    /// program.
    void start(const QString &program, const QStringList &arguments, const QString &result, void (ArgyllCameraProfiler::*then)());

    const QString m_programs;
    const QString m_references;
    AssetPtr<VersionAsset> m_version;
    AssetPtr<ProfileImageAsset> m_image; ///< null while nothing is running
    int m_chart = -1;                    ///< -1: only save the picture
    std::unique_ptr<QProcess> m_process;
};
