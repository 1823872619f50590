#pragma once

#include "PluginData_0.h"

/// The metadata of a photo's file: the program's data "ZoltriBuiltin:exiflist". Fields go by PluginHub_0::exifIdForName() and owner 0.
class ExifData : public PluginData_0
{
public:
    /// Null until it has run.
    virtual const PluginOptionList_0 *exif() const = 0;
};
