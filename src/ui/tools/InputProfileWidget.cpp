#include "ui/tools/InputProfileWidget.h"

#include "Commands/settings/Edits.h"
#include "core/files/FileUtils.h"
#include "core/settings/Globals.h"
#include "options/list/OptionList.h"
#include "settings/model/SettingsLayer.h"
#include "ui/desk/Desk.h"
#include "ui/dialogs/CWarningDialog.h"
#include "ui/style/Icons.h"
#include "ui_InputProfile.h"

#include <QFileDialog>
#include <QFileSystemModel>

#include <lcms2.h>

InputProfileWidget::InputProfileWidget(QWidget *parent)
    : QWidget(parent)
    , m_form(new Ui::InputProfile)
    , m_profiles(new QFileSystemModel(this))
{
    m_form->setupUi(this);
    m_form->btnChoose->setIcon(drawnIcon(QStringLiteral("folder")));
    m_form->btnChoose->setIconSize({16, 16});

    const QString folder = globals->userProfilesFolder();
    checkAndCreate(folder);
    m_profiles->setNameFilters({QStringLiteral("*.icc"), QStringLiteral("*.icm")});
    m_profiles->setNameFilterDisables(false);
    m_profiles->setFilter(QDir::Files | QDir::NoDotAndDotDot);
    m_form->cbbProfiles->setModel(m_profiles);
    m_form->cbbProfiles->setRootModelIndex(m_profiles->setRootPath(folder));

    // Only use `activated`, as the list also changes its entry by itself when files are added or removed.
    connect(m_form->cbbProfiles, &QComboBox::activated, this, [this] { setProfile(m_form->cbbProfiles->currentText()); });
    connect(m_form->chkInputProfile, &QCheckBox::toggled, this, &InputProfileWidget::setEnabledProfile);
    connect(m_form->btnChoose, &QToolButton::clicked, this, &InputProfileWidget::chooseFile);
    for (const auto signal : {&QFileSystemModel::rowsInserted, &QFileSystemModel::rowsRemoved})
        connect(m_profiles, signal, this, &InputProfileWidget::updateUi, Qt::QueuedConnection);
    connect(m_profiles, &QFileSystemModel::directoryLoaded, this, &InputProfileWidget::updateUi, Qt::QueuedConnection);
    connect(&Desk::instance().photo, &EditedPhoto::changed, this, &InputProfileWidget::updateUi);
    updateUi();
}

InputProfileWidget::~InputProfileWidget() = default;

void InputProfileWidget::updateUi()
{
    const EditedPhoto &photo = Desk::instance().photo;
    const QSignalBlocker boxBlocker(m_form->chkInputProfile), listBlocker(m_form->cbbProfiles);
    const SettingsLayer *const layer = photo.layer();
    const QString name = layer ? photo.options().get(Options::inputProfile) : QString();
    m_form->cbbProfiles->setCurrentIndex(name.isEmpty() ? -1 : m_form->cbbProfiles->findText(name, Qt::MatchFixedString));
    m_form->chkInputProfile->setChecked(layer && photo.options().get(Options::enableInputProfile));
    const bool isOn = layer && layer->id == SettingsLayer::mainID;
    m_form->cbbProfiles->setEnabled(isOn);
    m_form->btnChoose->setEnabled(isOn);
    m_form->chkInputProfile->setEnabled(isOn && !name.isEmpty());
}

void InputProfileWidget::setEnabledProfile(bool isOn)
{
    Edits::layer(isOn ? tr("Enable Camera Profile") : tr("Disable Camera Profile"),
                 [isOn](OptionList &options) { options.set(Options::enableInputProfile, isOn); });
}

void InputProfileWidget::setProfile(const QString &name)
{
    m_chores.forget(); // a profile that is still being copied was chosen before
    Edits::layer(tr("Set Camera Profile: %1").arg(name), [&](OptionList &options) {
        options.set(Options::inputProfile, name);
        options.set(Options::enableInputProfile, !name.isEmpty());
    });
}

void InputProfileWidget::chooseFile()
{
    const QString key = QStringLiteral("/LastPrompt/lastIccProfileDialogDir");
    const QString start = globals->settings.value(key, globals->systemHome + QLatin1String("/Profiles/Cameras")).toString();
    const QString path = QFileDialog::getOpenFileName(window(), tr("Select a Profile"), start, tr("Color Profiles (*.icc *.icm)"));
    if (path.isEmpty() || !QFile::exists(path))
        return;
    globals->settings.setValue(key, QFileInfo(path).absoluteFilePath());
    importProfile(path);
}

void InputProfileWidget::importProfile(const QString &path)
{
    struct Result
    {
        QString name, title, problem;
    };
    const auto result = std::make_shared<Result>();
    const QString folder = globals->userProfilesFolder();
    m_chores.run([=] {
        *result = {};
        QFile file(path);
        if (!openWholeFile(file)) {
            *result = {{}, tr("Unable to open file."),
                       tr("Unable to read the selected file (%1). Please check the file permissions.").arg(QFileInfo(path).fileName())};
            return;
        }
        const QByteArray content = file.readAll();
        const cmsHPROFILE profile = cmsOpenProfileFromMem(content.constData(), cmsUInt32Number(content.size()));
        if (!profile) {
            *result = {{}, tr("Invalid ICC Profile."), tr("The selected profile is not a valid ICC profile.")};
            return;
        }
        cmsCloseProfile(profile);
        QString copy;
        if (zoltri::copyAndRename(path, folder + u'/' + QFileInfo(path).fileName(), copy))
            result->name = QFileInfo(copy).fileName();
        else
            *result = {{}, tr("Unable to copy profile."),
                       tr("The profile could not be copied to the User Profiles folder:\n\n %1\nPlease check the file permissions.").arg(folder)};
    }, [=, this, photo = BaseAssetPtr(Desk::instance().photo.version())] {
        if (!result->problem.isEmpty())
            CWarningDialog::inform(window(), result->title, result->problem);
        else if (photo == BaseAssetPtr(Desk::instance().photo.version())) // the user still edits the same photo
            setProfile(result->name);
    }, true);
}
