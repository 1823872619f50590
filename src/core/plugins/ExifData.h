#pragma once

#include "PluginData_0.h"

/// The metadata in a photo's file, available to plug-ins as the data "ZoltriBuiltin:exiflist". Read its fields with the
/// id from PluginHub_0::exifIdForName() and owner 0.
class ExifData : public PluginData_0
{
public:
    /// Null until the data was computed.
    virtual const PluginOptionList_0 *exif() const = 0;
};
