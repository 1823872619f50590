#pragma once

#include "color/profiles/ICCManager.h"
#include "settings/model/ProcessingSettings.h"

class PipeSettings;

/// Chooses the profile of a picture's source.
class CMRgbToLabFilter
{
public:
    /// The user's choice for the version, that of the camera, or that of a rendered file. Null if none can be had.
    static QSharedPointer<ICCProfile> getInputProfile(const ProcessingSettings &, const PipeSettings &);
    /// The one that came with a rendered file, or the default for such files.
    static QSharedPointer<ICCProfile> getEmbeddedProfile(const PipeSettings &);
    /// The file that gives pictures in ERIMM RGB one of the looks 0 to 8. 9 is Lab, and no look.
    static BString lookProfile(int look, bool &isLook);
};
