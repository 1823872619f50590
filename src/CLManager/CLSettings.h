#pragma once

#include <QMap>
#include <QStringList>

/// What the user has chosen about OpenCL, in the settings store. It holds from the next start on.
namespace CLSettings {

inline const QString enabled = QStringLiteral("Preferences/OpenCL/Enabled");
inline const QString utilization = QStringLiteral("Preferences/OpenCL/CLUtilization");
inline const QString platform = QStringLiteral("Preferences/OpenCL/PreferredPlatform");
inline const QString device = QStringLiteral("Preferences/OpenCL/DeviceEnabled");

/// The names of the devices that can be chosen, by platform. Loads the drivers, which may take its time.
QMap<QString, QStringList> deviceNames();

}
