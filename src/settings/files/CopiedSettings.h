#pragma once

#include "settings/model/Settings.h"

/// Settings on the clipboard: a text, as presets hold it, and beside it what others have to know of the photo.
namespace CopiedSettings {

/// False without layers.
bool put(const Settings &copied);
/// Null if there are none that this program can read.
std::unique_ptr<Settings> get();

}
