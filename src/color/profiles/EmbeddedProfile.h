#pragma once

#include <QByteArray>
#include <QString>

/// What a profile that came with a photo is called, and whether it can be used.
struct EmbeddedProfile
{
    QString name;
    bool isGray = false;

    /// Without a name when the bytes are no profile.
    static EmbeddedProfile inspect(const QByteArray &profile);
    /// Whether pictures can be converted from it to sRGB.
    static bool isUsable(const QByteArray &profile);
};
