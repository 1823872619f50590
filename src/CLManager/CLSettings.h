#pragma once

#include <QMap>
#include <QStringList>

/// The user's settings for OpenCL, in the settings store. They apply from the next start on.
namespace CLSettings {

inline const QString enabled = QStringLiteral("Preferences/OpenCL/Enabled");
inline const QString utilization = QStringLiteral("Preferences/OpenCL/CLUtilization");
inline const QString platform = QStringLiteral("Preferences/OpenCL/PreferredPlatform");
inline const QString device = QStringLiteral("Preferences/OpenCL/DeviceEnabled");

/// Returns the names of the available devices, by platform. Loads the drivers, which may take some time.
QMap<QString, QStringList> deviceNames();

}
