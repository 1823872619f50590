#pragma once

#include "core/values/DbID.h"
#include "tasks/assets/AssetPtr.h"

#include <QString>

#include <optional>

class MasterSidecar;
class Settings;
class SettingsAsset;

/// Brings a photo of the catalog up to date after another program has changed its file or its sidecar. Its versions keep their
/// ids and their history: what the sidecar says differently becomes a step that can be undone.
///
/// Waits for assets: for workers, with no lock held. Returns why the file can't be taken up as it is now, or an empty text.
QString refreshPhoto(const DbID &master);

/// Whether somebody has written the sidecar without having read the last one from here, as on another computer. Then all that was changed here since
/// counts as not written yet. Returns the last step from here that he had read; -1 if there is none.
std::optional<qint64> recallUnread(const DbID &master, const MasterSidecar &sidecar);
/// Whether the version has had all of these values at some time: then nothing of others' work is lost with them.
bool wereHere(const AssetPtr<SettingsAsset> &version, const Settings &settings);
/// Whether somebody went on from what the version is now: what differs is new, without any value that it had here before.
bool goesOn(const AssetPtr<SettingsAsset> &version, const Settings &settings);
