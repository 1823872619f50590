#include "ui/developer/CameraProfilingWidget.h"

#include "Commands/settings/Edits.h"
#include "core/application/UserPrompt.h"
#include "core/settings/Globals.h"
#include "core/values/BError.h"
#include "images/profiling/ArgyllCameraProfiler.h"
#include "ui/desk/Desk.h"
#include "ui/widgets/fields/NumberSlider.h"

#include <QCheckBox>
#include <QComboBox>
#include <QFileInfo>
#include <QFileSystemModel>
#include <QGroupBox>
#include <QLabel>
#include <QListView>
#include <QPushButton>
#include <QVBoxLayout>

CameraProfilingWidget::CameraProfilingWidget(QWidget *parent)
    : QWidget(parent)
    , m_inputProfile(new QCheckBox)
    , m_equalizer(new QCheckBox(tr("Enable Equalizer")))
    , m_exposure(new NumberSlider(tr("RAW Exp."), -300, 300, 0, 2))
    , m_files(new QFileSystemModel(this))
    , m_profiles(new QListView)
{
    auto *const column = new QVBoxLayout(this);
    column->addWidget(m_equalizer);
    column->addWidget(m_exposure);
    column->addWidget(m_inputProfile);
    column->addWidget(makeMeasuring());
    auto *const generated = new QGroupBox(tr("Generated Profiles"));
    (new QVBoxLayout(generated))->addWidget(m_profiles);
    column->addWidget(generated, 1);

    m_files->setFilter(QDir::Files);
    m_files->setNameFilters({QStringLiteral("*.icc"), QStringLiteral("*.icm")});
    m_files->setNameFilterDisables(false);
    m_profiles->setModel(m_files);
    m_profiles->setRootIndex(m_files->setRootPath(globals->generatedProfilesFolder()));

    connect(m_equalizer, &QCheckBox::clicked, this, [](bool isOn) {
        Edits::layer(isOn ? tr("Enable Equalizer") : tr("Disable Equalizer"), [=](OptionList &options) { options.set(Options::enableRawExposure, isOn); });
    });
    connect(m_exposure, &NumberSlider::valueChanged, this, [](int hundredths) {
        Edits::layer(tr("RAW Exposure"), [=](OptionList &options) { options.set(Options::rawExposure, hundredths / 100.0); });
    });
    connect(m_inputProfile, &QCheckBox::clicked, this, [](bool isOn) {
        Edits::layer(isOn ? tr("Enable Input Profile") : tr("Disable Input Profile"), [=](OptionList &options) { options.set(Options::enableInputProfile, isOn); });
    });
    connect(m_profiles, &QListView::clicked, this, &CameraProfilingWidget::chooseProfile);
    connect(&Desk::instance().photo, &EditedPhoto::changed, this, &CameraProfilingWidget::updateUi);
    updateUi();
}

CameraProfilingWidget::~CameraProfilingWidget() = default;

QWidget *CameraProfilingWidget::makeMeasuring()
{
    auto *const group = new QGroupBox(tr("Color Chart"));
    m_chart = new QComboBox;
    for (const ArgyllCameraProfiler::ChartData &chart : ArgyllCameraProfiler::charts())
        m_chart->addItem(chart.name);
    m_chart->setToolTip(tr("The color chart in the photo"));
    m_createProfile = new QPushButton(tr("Create Profile"));
    m_saveImage = new QPushButton(tr("Save Profile Image"));
    m_cancel = new QPushButton(tr("Cancel"));
    m_result = new QLabel;
    m_result->setWordWrap(true);
    m_result->setTextInteractionFlags(Qt::TextSelectableByMouse);
    auto *const buttons = new QHBoxLayout;
    for (QPushButton *const button : {m_createProfile, m_saveImage, m_cancel})
        buttons->addWidget(button);
    auto *const column = new QVBoxLayout(group);
    column->addWidget(m_chart);
    column->addLayout(buttons);
    column->addWidget(m_result);
    connect(m_createProfile, &QPushButton::clicked, this, [this] { measure(true); });
    connect(m_saveImage, &QPushButton::clicked, this, [this] { measure(false); });
    connect(m_cancel, &QPushButton::clicked, this, [this] { m_profiler->cancel(); });
    return group;
}

void CameraProfilingWidget::measure(bool wantsProfile)
{
    try {
        const auto folder = [](const char *key) { return globals->settings.value(QLatin1String("ArgyllCms/") + QLatin1String(key)).toString(); };
        m_profiler = std::make_unique<ArgyllCameraProfiler>(folder("binPath"), folder("refPath"));
    } catch (const BError &error) {
        return UserPrompt::instance().warn(tr("Camera Profiling"), QString::fromUtf8(error.what()));
    }
    connect(m_profiler.get(), &ArgyllCameraProfiler::finished, this, &CameraProfilingWidget::showResult);
    m_result->setText(tr("Measuring..."));
    const AssetPtr<VersionAsset> version = Desk::instance().photo.version();
    if (wantsProfile)
        m_profiler->createProfile(version, ArgyllCameraProfiler::eChartType(m_chart->currentIndex()));
    else
        m_profiler->saveProfileImage(version);
    updateUi();
}

void CameraProfilingWidget::showResult(const QString &path, const QString &problem)
{
    m_result->setText(path.isEmpty() ? problem : tr("Saved to: %1").arg(path));
    updateUi();
}

void CameraProfilingWidget::chooseProfile(const QModelIndex &index)
{
    const QString path = m_files->filePath(index);
    Edits::layer(tr("Input Profile"), [=](OptionList &options) {
        options.set(Options::inputProfile, path);
        options.set(Options::enableInputProfile, true);
    });
}

void CameraProfilingWidget::updateUi()
{
    const EditedPhoto &photo = Desk::instance().photo;
    const bool isBusy = m_profiler && m_profiler->isBusy();
    setEnabled(photo.layer() || isBusy);
    m_createProfile->setEnabled(photo.isRaw() && !isBusy);
    m_saveImage->setEnabled(photo.isRaw() && !isBusy);
    m_cancel->setEnabled(isBusy);
    const OptionList &options = photo.options();
    m_equalizer->setChecked(options.get(Options::enableRawExposure));
    m_exposure->setValue(qRound(options.get(Options::rawExposure) * 100));
    m_inputProfile->setChecked(options.get(Options::enableInputProfile));
    const QString profile = QFileInfo(options.get(Options::inputProfile)).fileName();
    m_inputProfile->setText(profile.isEmpty() ? tr("Input Profile") : tr("Input Profile: %1").arg(profile));
}
