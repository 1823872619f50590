#include "ui/preferences/CLSettingsWidget.h"

#include "CLManager/CLSettings.h"
#include "core/settings/Globals.h"

#include <QButtonGroup>
#include <QCheckBox>
#include <QComboBox>
#include <QGroupBox>
#include <QLabel>
#include <QRadioButton>
#include <QSlider>
#include <QVBoxLayout>

/// Creates a row of controls, aligned to the left.
static QWidget *line(std::initializer_list<QWidget *> controls)
{
    auto *const widget = new QWidget;
    auto *const row = new QHBoxLayout(widget);
    row->setContentsMargins(0, 0, 0, 0);
    for (QWidget *const control : controls)
        row->addWidget(control);
    row->addStretch();
    return widget;
}

CLSettingsWidget::CLSettingsWidget(QWidget *parent)
    : PreferencePane(parent)
    , m_enableCheck(new QCheckBox(tr("Use OpenCL")))
    , m_platformCombo(new QComboBox)
    , m_devices(new QButtonGroup(this))
{
    auto *const column = new QVBoxLayout(addGroup(tr("Hardware Acceleration")));
    column->addWidget(wrapped(tr("Use OpenCL to access graphics card computing resources (GPU).  Often this boosts the application's processing speed.  If you "
                                 "have a compatible graphics card installed, it is displayed below.<br><br><b>Important:</b> You must install the latest driver "
                                 "for your graphics card from the manufacturer's website to use OpenCL.")));
    column->addWidget(m_enableCheck);
    m_enableCheck->setToolTip(tr("OpenCL is disabled because no supported GPUs were detected.  Verify that the proper drivers are installed."));
    column->addWidget(m_platformRow = line({new QLabel(tr("Platform")), m_platformCombo}));
    m_deviceGroupBox = new QGroupBox(tr("Graphics Cards"));
    m_deviceGroupBox->setMinimumHeight(40);
    new QVBoxLayout(m_deviceGroupBox);
    column->addWidget(m_deviceGroupBox);

    auto *const level = new QSlider(Qt::Horizontal);
    level->setRange(0, 3);
    level->setPageStep(1);
    level->setTickPosition(QSlider::TicksBelow);
    level->setTickInterval(1);
    level->setMaximumWidth(75);
    auto *const levelName = new QLabel;
    const auto showLevel = [=](int value) {
        const QString names[] = {tr("Minimum - for fast CPUs with low-end GPUs"), tr("Low - for systems with lower processing capabilities"),
                                 tr("Standard - for average systems"), tr("High - for high-performance systems")};
        levelName->setText(QStringLiteral("<b>%1</b>").arg(names[value]));
    };
    connect(level, &QSlider::valueChanged, levelName, showLevel);
    showLevel(level->value());
    column->addWidget(m_utilizationRow = line({new QLabel(tr("OpenCL Utilization:")), level, levelName}));
    column->addWidget(wrapped(QStringLiteral("<b>%1</b><br>%2").arg(
        tr("Speed test"),
        tr("You can find the best OpenCL Utilization setting for your system by running a speed test. To run the test, choose the setting you want, restart "
           "the application, and select a batch of 20-30 typical RAW images. In the Standard View, run one of the output options and make note of the "
           "processing time that displays above the Glintmark 2 toolbar when the processing is complete. Run the test with different OpenCL Utilization "
           "settings, including turning OpenCL off, and compare the results for the fastest time."))));
    add(new QLabel(QStringLiteral("<b>%1</b>").arg(tr("Restart the application to apply the changes."))));

    bind(m_enableCheck, CLSettings::enabled, false);
    bind(level, CLSettings::utilization, 2);
    for (QWidget *const widget : {static_cast<QWidget *>(m_enableCheck), m_platformRow, m_deviceGroupBox, m_utilizationRow})
        widget->setEnabled(false);
    m_platformCombo->setSizeAdjustPolicy(QComboBox::AdjustToContents);
    connect(m_platformCombo, &QComboBox::currentTextChanged, this, &CLSettingsWidget::setPlatform);
}

void CLSettingsWidget::showEvent(QShowEvent *event)
{
    PreferencePane::showEvent(event);
    if (std::exchange(m_wasShown, true))
        return;
    const auto names = std::make_shared<QMap<QString, QStringList>>();
    m_chores.run([names] { *names = CLSettings::deviceNames(); }, [=, this] { showDevices(*names); }, true);
}

void CLSettingsWidget::showDevices(const QMap<QString, QStringList> &namesByPlatform)
{
    m_knowsDevices = true;
    m_namesByPlatform = namesByPlatform;
    m_platformRow->setEnabled(!namesByPlatform.isEmpty());
    const QSignalBlocker blocker(m_platformCombo);
    m_platformCombo->addItems(namesByPlatform.keys());
    m_platformCombo->setCurrentIndex(std::max(m_platformCombo->findText(globals->settings.value(CLSettings::platform).toString()), 0));
    if (!namesByPlatform.isEmpty())
        setPlatform(m_platformCombo->currentText());
}

void CLSettingsWidget::setPlatform(const QString &vendor)
{
    const QStringList names = m_namesByPlatform.value(vendor);
    for (QWidget *const widget : {static_cast<QWidget *>(m_enableCheck), m_deviceGroupBox, m_utilizationRow})
        widget->setEnabled(!names.isEmpty());
    m_enableCheck->setChecked(!names.isEmpty() && globals->settings.value(CLSettings::enabled).toBool());
    m_enableCheck->setToolTip(names.isEmpty() ? tr("OpenCL is unavailable because no compatible graphics cards were detected.") : QString());

    qDeleteAll(m_devices->buttons());
    const QString stored = globals->settings.value(CLSettings::device).toString();
    for (const QString &name : names) {
        auto *const button = new QRadioButton(name);
        button->setChecked(name == (names.contains(stored) ? stored : names.first()));
        m_devices->addButton(button);
        m_deviceGroupBox->layout()->addWidget(button);
    }
}

void CLSettingsWidget::saveSettings()
{
    PreferencePane::saveSettings();
    if (!m_knowsDevices)
        return;
    const QAbstractButton *const device = m_devices->checkedButton();
    globals->settings.setValue(CLSettings::platform, m_platformCombo->currentText());
    globals->settings.setValue(CLSettings::device, device ? device->text() : QString());
}
