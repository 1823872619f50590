#pragma once

#include "color/profiles/ICCManager.h"
#include "settings/model/ProcessingSettings.h"

class PipeSettings;

/// Selects the colour profile for the source of a picture.
class CMRgbToLabFilter
{
public:
    /// Returns the profile that the user has chosen for the version, or else that of the camera or of a rendered file.
    /// Null if there is none.
    static QSharedPointer<ICCProfile> getInputProfile(const ProcessingSettings &, const PipeSettings &);
    /// Returns the profile that is embedded in a rendered file, or the default for such files.
    static QSharedPointer<ICCProfile> getEmbeddedProfile(const PipeSettings &);
    /// Returns the profile that gives pictures in ERIMM RGB one of the looks 0 to 8. 9 is Lab: `isLook` is false.
    static BString lookProfile(int look, bool &isLook);
};
