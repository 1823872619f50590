#include "ui/preferences/ColorPreferencesWidget.h"

#include "color/profiles/ICCManager.h"
#include "ui/preferences/ProfileChooser.h"
#include "ui/widgets/buttons/CIconButton.h"

#include <QCheckBox>
#include <QFileInfo>
#include <QGridLayout>
#include <QLabel>
#include <QPushButton>

static const QString usualInput = QStringLiteral("srgb.icm");

ColorPreferencesWidget::ColorPreferencesWidget(QWidget *parent)
    : PreferencePane(parent)
{
    auto *const monitor = new QGridLayout(addGroup(tr("Monitor Profile")));
    m_systemDefault = new QCheckBox(tr("System Default"));
    m_systemDefault->setToolTip(tr("Use the system default monitor profile."));
    monitor->addWidget(m_systemDefault, 0, 0, 1, 3);
    addChoice(m_monitor, monitor, 1, tr("Currently selected monitor profile"));
    connect(m_monitor.select, &CIconButton::clicked, this, &ColorPreferencesWidget::selectProfile);
    const auto resetMonitor = [this] { show(m_monitor, ICCManager::getDefaultMonitorProfileName()); };
    connect(m_monitor.reset, &QPushButton::clicked, this, resetMonitor);
    connect(m_systemDefault, &QCheckBox::toggled, this, [=, this](bool isOn) {
        if (isOn)
            resetMonitor();
        updateUi();
    });

    auto *const files = new QGridLayout(addGroup(tr("File Handling")));
    files->addWidget(new QLabel(tr("Default JPEG Profile")), 0, 0, 1, 3);
    addChoice(m_jpeg, files, 1, tr("This profile is applied if a JPEG file has no embedded profile."));
    files->addWidget(new QLabel(tr("Default TIFF Profile")), 2, 0, 1, 3);
    addChoice(m_tiff, files, 3, tr("This profile is applied if a TIFF file has no embedded profile."));
    connect(m_jpeg.select, &CIconButton::clicked, this, [this] { selectInputProfile(m_jpeg, tr("Choose a default JPEG profile")); });
    connect(m_tiff.select, &CIconButton::clicked, this, [this] { selectInputProfile(m_tiff, tr("Choose a default TIFF profile")); });
    connect(m_jpeg.reset, &QPushButton::clicked, this, [this] { show(m_jpeg, usualInput); });
    connect(m_tiff.reset, &QPushButton::clicked, this, [this] { show(m_tiff, usualInput); });
    QLabel *const explanation = wrapped(tr("A default profile is applied when a TIFF or JPEG image does not contain an embedded color profile. Generally, when a "
                                           "file does not include an embedded color profile, it was edited in a color space close to sRGB. Note that this is not "
                                           "the Working Space to be used for JPEG or TIFF images."));
    files->addWidget(explanation, 4, 0, 1, 3);
}

void ColorPreferencesWidget::addChoice(Choice &choice, QGridLayout *grid, int row, const QString &tip)
{
    choice.label = new QLabel;
    choice.label->setFrameStyle(QFrame::Box | QFrame::Sunken);
    choice.label->setTextFormat(Qt::PlainText);
    choice.label->setMinimumWidth(200);
    choice.label->setToolTip(tip);
    choice.select = iconButton(QStringLiteral("folder"), tr("Select a profile"));
    choice.reset = new QPushButton(tr("Reset"));
    grid->addWidget(choice.label, row, 0);
    grid->addWidget(choice.select, row, 1);
    grid->addWidget(choice.reset, row, 2);
    grid->setColumnStretch(0, 1);
}

void ColorPreferencesWidget::show(Choice &choice, const QString &profile)
{
    choice.profile = profile;
    choice.label->setText(QFileInfo(profile).fileName());
}

void ColorPreferencesWidget::updateUi()
{
    for (QWidget *const control : {static_cast<QWidget *>(m_monitor.label), static_cast<QWidget *>(m_monitor.select), static_cast<QWidget *>(m_monitor.reset)})
        control->setEnabled(!m_systemDefault->isChecked());
}

void ColorPreferencesWidget::loadSettings()
{
    const auto preferences = Preferences::current();
    show(m_monitor, QFileInfo::exists(preferences->monitorProfile) ? preferences->monitorProfile : ICCManager::getDefaultMonitorProfileName());
    show(m_jpeg, preferences->defaultJpegProfile);
    show(m_tiff, preferences->defaultTiffProfile);
    m_systemDefault->setChecked(preferences->useSystemProfile);
    updateUi();
}

void ColorPreferencesWidget::saveSettings()
{
    Preferences::change([this](Preferences &preferences) {
        preferences.useSystemProfile = m_systemDefault->isChecked();
        preferences.monitorProfile = m_monitor.profile;
        preferences.defaultJpegProfile = m_jpeg.profile;
        preferences.defaultTiffProfile = m_tiff.profile;
    });
}

void ColorPreferencesWidget::selectProfile()
{
    const bool isFile = QFileInfo(m_monitor.profile).isAbsolute();
    const ProfileChooser chooser{tr("Choose a monitor profile"), isFile ? m_monitor.profile : ProfileChooser::shippedFolder(), tr("Monitor Profile (*.*)"), &ICCManager::validMonitorProfile,
                                 tr("Not a valid monitor profile.")};
    if (const QString path = chooser.choose(this); !path.isEmpty())
        show(m_monitor, path);
}

void ColorPreferencesWidget::selectInputProfile(Choice &choice, const QString &title)
{
    const QString shipped = ProfileChooser::shippedFolder();
    const ProfileChooser chooser{title, shipped, tr("Profile (*.*)"), &ICCManager::validInputProfile, tr("Not a valid input profile.")};
    const QString path = chooser.choose(this);
    // Stores only the file's name if the profile comes with the program, which may be installed elsewhere later
    if (!path.isEmpty())
        show(choice, QFileInfo(path).canonicalPath() == QFileInfo(shipped).canonicalFilePath() ? QFileInfo(path).fileName() : path);
}
