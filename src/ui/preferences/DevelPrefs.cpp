#include "ui/preferences/DevelPrefs.h"

#include "core/application/UserPrompt.h"
#include "ui/widgets/buttons/CIconButton.h"

#include <QCheckBox>
#include <QFileInfo>
#include <QFormLayout>
#include <QLineEdit>

DevelPrefs::DevelPrefs(QWidget *parent)
    : PreferencePane(parent)
{
    auto *const argyll = new QFormLayout(addGroup(tr("Argyll CMS")));
    addFolder(argyll, tr("bin Folder"), tr("Location of the Argyll CMS 'bin' folder."), tr("Select the Argyll CMS 'bin' folder."),
              tr("Select the Argyll CMS 'bin' Folder"), QStringLiteral("ArgyllCms/binPath"));
    addFolder(argyll, tr("ref Folder"), tr("Location of the Argyll CMS 'ref' folder."), tr("Select the Argyll CMS 'ref' folder."),
              tr("Select the Argyll CMS 'ref' Folder"), QStringLiteral("ArgyllCms/refPath"));

    auto *const raw = new QFormLayout(addGroup(tr("Raw Processing")));
    bind(row(raw, {}, new QCheckBox(tr("Black Subtraction")), tr("Subtract Black level from raw data.")), &Preferences::blackSubtraction);
    bind(row(raw, {}, new QCheckBox(tr("Input Scaling")), tr("Scale Raw Data to full range post black op.")), &Preferences::inputScaling);
    bind(row(raw, {}, new QCheckBox(tr("Apply Gains")), tr("Apply WB Gains to raw data.")), &Preferences::applyGains);

    auto *const others = new QFormLayout(addGroup(tr("Controls")));
    bind(row(others, {}, new QCheckBox(tr("Enable Profiler Mode (Requires Restart)"))), &Preferences::profilerMode);
    bind(row(others, {}, new QCheckBox(tr("Use Mouse Wheel Up to Zoom In")), tr("Mouse Wheel Up Zooms in on images and Mouse Wheel Down zooms out.")),
         QStringLiteral("Preferences/wheelUpZoomsIn"), true);
    bind(row(others, {}, new QCheckBox(tr("Show advanced Color Correction controls")), tr("You must restart for changes to take effect.")),
         QStringLiteral("Preferences/SelectiveColorWidget/showAdvancedControls"), false);
}

void DevelPrefs::addFolder(QFormLayout *form, const QString &label, const QString &tip, const QString &buttonTip, const QString &question, const QString &key)
{
    auto *const line = new QWidget;
    auto *const folder = new QLineEdit;
    folder->setReadOnly(true);
    CIconButton *const choose = iconButton(QStringLiteral("folder"), buttonTip);
    connect(choose, &CIconButton::clicked, folder, [=] {
        if (const QString chosen = UserPrompt::instance().chooseFolder(question, folder->text()); QFileInfo(chosen).isDir())
            folder->setText(chosen);
    });
    auto *const parts = new QHBoxLayout(line);
    parts->setContentsMargins(0, 0, 0, 0);
    parts->addWidget(folder, 1);
    parts->addWidget(choose);
    addRow(form, label, line, tip);
    bind(folder, key, QString());
}
