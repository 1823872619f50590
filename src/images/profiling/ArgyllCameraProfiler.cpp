#include "images/profiling/ArgyllCameraProfiler.h"

#include "Asset/version/VersionAsset.h"
#include "cameras/readers/CameraReader.h"
#include "core/settings/Globals.h"
#include "core/values/BError.h"
#include "settings/model/Settings.h"
#include "tasks/scheduler/Priorities.h"

#include <QDir>

const QList<ArgyllCameraProfiler::ChartData> &ArgyllCameraProfiler::charts()
{
    static const QList<ChartData> charts{
        {QStringLiteral("ColorChecker"), QStringLiteral("ColorChecker.cht"), QStringLiteral("ColorChecker.cie")},
        {QStringLiteral("ColorChecker SG"), QStringLiteral("ColorCheckerSG.cht"), QStringLiteral("ColorCheckerSG.cie")},
        {QStringLiteral("Mini ColorChecker"), QStringLiteral("MiniCC2.cht"), QStringLiteral("ColorChecker.cie")},
        {QStringLiteral("Rotated ColorCheckerSG"), QStringLiteral("Rotated_ColorCheckerSG.cht"), QStringLiteral("ColorCheckerSG.cie")},
        {QStringLiteral("Rotated Mini ColorChecker"), QStringLiteral("Rotated_MiniCC2.cht"), QStringLiteral("ColorChecker.cie")},
    };
    return charts;
}

ArgyllCameraProfiler::ArgyllCameraProfiler(const QString &binPath, const QString &refPath) : m_programs(binPath), m_references(refPath)
{
    const auto fail = [](const QString &message) { throw BError(message, BError::NoProfilingTools); };
    if (binPath.isEmpty() || !QFileInfo(binPath).isDir())
        fail(QStringLiteral("Invalid Argyll bin folder: %1").arg(binPath));
    for (const char *const program : {"scanin", "colprof"}) {
        const QFileInfo file(QDir(binPath).filePath(QLatin1String(program)));
        if (!file.isFile() || !file.isExecutable())
            fail(QStringLiteral("Argyll '%1' not found or not executable.").arg(QLatin1String(program)));
    }
    if (refPath.isEmpty() || !QFileInfo(refPath).isDir())
        fail(QStringLiteral("Invalid Argyll ref folder: %1").arg(refPath));
    setBasePriority(Priority::OtherViews);
}

ArgyllCameraProfiler::~ArgyllCameraProfiler()
{
    blockSignals(true);
    cancel();
}

QString ArgyllCameraProfiler::cameraName(const QString &make, const QString &model)
{
    const QString maker = make.simplified();
    return maker + u' ' + (maker.isEmpty() ? model : QString(model.simplified()).remove(maker, Qt::CaseInsensitive)).simplified();
}

QString ArgyllCameraProfiler::description(VersionAsset &version, const QString &camera, const ChartData &chart)
{
    QString exposure;
    const std::shared_ptr<const ProcessingSettings> settings = version.processingSettings();
    const SettingsLayer *const main = settings ? settings->mainLayer() : nullptr;
    if (main && main->options && main->options->contains(Options::enableRawExposure) && main->options->get(Options::enableRawExposure)
        && main->options->contains(Options::rawExposure)) {
        if (const double stops = main->options->get(Options::rawExposure); stops != 0)
            exposure = (stops > 0 ? QStringLiteral("+") : QString()) + QString::number(stops) + QLatin1String(", ");
    }
    return QStringLiteral("%1 Linear (%2, %3%4)").arg(camera, version.name(), exposure, chart.name);
}

void ArgyllCameraProfiler::createProfile(const AssetPtr<VersionAsset> &version, eChartType chart)
{
    if (isBusy())
        return;
    for (const QString &name : {charts()[chart].recognition, charts()[chart].reference}) {
        if (!QFileInfo::exists(QDir(m_references).filePath(name)))
            return emit finished({}, tr("The Argyll ref folder has no file \"%1\".").arg(name));
    }
    m_chart = chart;
    begin(version);
}

void ArgyllCameraProfiler::saveProfileImage(const AssetPtr<VersionAsset> &version)
{
    if (isBusy())
        return;
    m_chart = -1;
    begin(version);
}

void ArgyllCameraProfiler::begin(const AssetPtr<VersionAsset> &version)
{
    m_version = version;
    m_image = new ProfileImageAsset(version);
    requestAsset(m_image);
}

void ArgyllCameraProfiler::cancel()
{
    if (isBusy())
        end({}, {});
}

void ArgyllCameraProfiler::end(const QString &path, const QString &problem)
{
    if (m_process) {
        m_process->disconnect(this);
        m_process->kill();
        m_process.release()->deleteLater(); // one of its signals may have called this function
    }
    if (!problem.isEmpty())
        qWarning().noquote() << problem;
    removeAsset(m_image);
    m_image.clear();
    m_version.clear();
    emit finished(path, problem);
}

void ArgyllCameraProfiler::assetComplete(const BaseAssetPtr &image, int)
{
    if (!m_image || image != BaseAssetPtr(m_image) || m_process)
        return;
    if (!m_image->valid())
        end({}, tr("Error saving profile image."));
    else if (m_chart < 0)
        end(m_image->path(), {});
    else
        readChart();
}

/// Returns the path of a file of this measurement. All of them have the same base name.
QString ArgyllCameraProfiler::file(const QString &folder, const char *ending) const
{
    return QDir(folder).absoluteFilePath(QFileInfo(m_image->path()).completeBaseName() + QLatin1String(ending));
}

void ArgyllCameraProfiler::readChart()
{
    const QDir references(m_references);
    const QString patches = file(ProfileImageAsset::folder(), ".ti3");
    start(QStringLiteral("scanin"),
          {"-p", "-dipn", "-G", "1.0", "-O", patches, m_image->path(), references.absoluteFilePath(charts()[m_chart].recognition),
           references.absoluteFilePath(charts()[m_chart].reference)},
          patches, &ArgyllCameraProfiler::makeProfile);
}

void ArgyllCameraProfiler::makeProfile()
{
    const QString profile = file(globals->generatedProfilesFolder(), ".icc");
    QDir().mkpath(globals->generatedProfilesFolder());
    QStringList arguments{"-v"};
    if (const std::shared_ptr<const CameraReader> reader = m_version->cameraReader()) {
        const QString camera = cameraName(reader->make(), reader->model());
        arguments << "-A" << QString(reader->make()).simplified() << "-M" << camera << "-D" << description(*m_version, camera, charts()[m_chart]);
    }
    arguments << "-C" << "Made with Glintmark Pro" << "-U" << "1.3" << "-q" << "h" << "-a" << "m" << "-O" << profile
              << QFileInfo(m_image->path()).completeBaseName();
    start(QStringLiteral("colprof"), arguments, profile, nullptr);
}

void ArgyllCameraProfiler::start(const QString &program, const QStringList &arguments, const QString &result, void (ArgyllCameraProfiler::*then)())
{
    QFile::remove(result);
    if (m_process)
        m_process.release()->deleteLater();
    m_process = std::make_unique<QProcess>();
    m_process->setWorkingDirectory(ProfileImageAsset::folder());
    m_process->setProcessChannelMode(QProcess::MergedChannels);
    const QString path = QDir(m_programs).absoluteFilePath(program);
    qInfo() << path << arguments;
    connect(m_process.get(), &QProcess::errorOccurred, this, [=, this](QProcess::ProcessError error) {
        if (error == QProcess::FailedToStart)
            end({}, tr("%1 can't be started.").arg(path));
    });
    connect(m_process.get(), &QProcess::finished, this, [=, this](int code, QProcess::ExitStatus status) {
        const QString output = QString::fromLocal8Bit(m_process->readAll()).trimmed();
        qInfo().noquote() << QStringLiteral("--- %1 ----\n%2\n---------------").arg(program, output);
        if (status != QProcess::NormalExit || code != 0)
            end({}, (tr("Error running %1: %2").arg(program).arg(code) + u'\n' + output.section(u'\n', -1)).trimmed());
        else if (!QFileInfo::exists(result))
            end({}, tr("%1 didn't create a file.").arg(program));
        else if (then)
            (this->*then)();
        else
            end(result, {});
    });
    m_process->start(path, arguments, QIODevice::ReadOnly);
}
