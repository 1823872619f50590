#include "ui/preferences/DevelPrefs.h"

#include <QCheckBox>
#include <QFormLayout>

DevelPrefs::DevelPrefs(QWidget *parent)
    : PreferencePane(parent)
{
    auto *const raw = new QFormLayout(addGroup(tr("Raw Processing")));
    bind(row(raw, {}, new QCheckBox(tr("Black Subtraction")), tr("Subtract Black level from raw data.")), &Preferences::blackSubtraction);
    bind(row(raw, {}, new QCheckBox(tr("Input Scalling")), tr("Scale Raw Data to full range post black op.")), &Preferences::inputScaling);
    bind(row(raw, {}, new QCheckBox(tr("Apply Gains")), tr("Apply WB Gains to raw data.")), &Preferences::applyGains);

    auto *const others = new QFormLayout(addGroup(tr("Controls")));
    bind(row(others, {}, new QCheckBox(tr("Enable Profiler Mode (Requires Restart)"))), &Preferences::profilerMode);
    bind(row(others, {}, new QCheckBox(tr("Use Mouse Wheel Up to Zoom In")), tr("Mouse Wheel Up Zooms in on images and Mouse Wheel Down zooms out.")),
         QStringLiteral("Preferences/wheelUpZoomsIn"), true);
    bind(row(others, {}, new QCheckBox(tr("Show advanced Color Correction controls")), tr("You must restart for changes to take effect.")),
         QStringLiteral("Preferences/SelectiveColorWidget/showAdvancedControls"), false);
}
