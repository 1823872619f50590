#pragma once

#include <QByteArray>
#include <QString>

/// The name of a profile that is embedded in a photo, and whether it can be used.
struct EmbeddedProfile
{
    QString name;
    bool isGray = false;

    /// The name is empty if the bytes aren't a profile.
    static EmbeddedProfile inspect(const QByteArray &profile);
    /// True if pictures can be converted from it to sRGB.
    static bool isUsable(const QByteArray &profile);
};
