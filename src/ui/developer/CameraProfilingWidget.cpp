#include "ui/developer/CameraProfilingWidget.h"

#include "Commands/settings/Edits.h"
#include "core/settings/Globals.h"
#include "ui/desk/Desk.h"
#include "ui/widgets/fields/NumberSlider.h"

#include <QCheckBox>
#include <QFileInfo>
#include <QFileSystemModel>
#include <QGroupBox>
#include <QListView>
#include <QVBoxLayout>

CameraProfilingWidget::CameraProfilingWidget(QWidget *parent)
    : QWidget(parent)
    , m_inputProfile(new QCheckBox)
    , m_equalizer(new QCheckBox(tr("Enable Equalizer")))
    , m_exposure(new NumberSlider(tr("RAW Exp."), -300, 300, 0))
    , m_files(new QFileSystemModel(this))
    , m_profiles(new QListView)
{
    auto *const column = new QVBoxLayout(this);
    column->addWidget(m_equalizer);
    column->addWidget(m_exposure);
    column->addWidget(m_inputProfile);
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
    connect(&Desk::the().photo, &EditedPhoto::changed, this, &CameraProfilingWidget::updateUi);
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
    const EditedPhoto &photo = Desk::the().photo;
    setEnabled(photo.layer());
    const OptionList &options = photo.options();
    m_equalizer->setChecked(options.get(Options::enableRawExposure));
    m_exposure->setValue(qRound(options.get(Options::rawExposure) * 100));
    m_inputProfile->setChecked(options.get(Options::enableInputProfile));
    const QString profile = QFileInfo(options.get(Options::inputProfile)).fileName();
    m_inputProfile->setText(profile.isEmpty() ? tr("Input Profile") : tr("Input Profile: %1").arg(profile));
}
