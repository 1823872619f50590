#pragma once

#include "core/values/DbID.h"
#include "tasks/assets/AssetPtr.h"

#include <QString>

class Settings;
class SettingsAsset;

/// Brings a photo of the catalog up to date after another program has changed its file or its sidecar. Its versions keep their
/// ids and their history: what the sidecar says differently becomes a step that can be undone.
///
/// Waits for assets: for workers, with no lock held. Returns why the file can't be taken up as it is now, or an empty text.
QString refreshPhoto(const DbID &master);

/// Whether the version has had all of these values at some time: then nothing of others' work is lost with them.
bool wereHere(const AssetPtr<SettingsAsset> &version, const Settings &settings);
/// Whether somebody went on from what the version is now: what differs is new, without any value that it had here before.
bool goesOn(const AssetPtr<SettingsAsset> &version, const Settings &settings);
