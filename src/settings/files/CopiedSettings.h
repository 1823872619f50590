#pragma once

#include "settings/model/Settings.h"

/// Settings on the clipboard: a text in the format of presets, and data of the photo from which they were copied.
namespace CopiedSettings {

/// Returns false if the settings have no layers.
bool put(const Settings &copied);
/// Null if the clipboard has no settings that this program can read.
std::unique_ptr<Settings> get();

}
