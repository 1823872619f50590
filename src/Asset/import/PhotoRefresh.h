#pragma once

#include "core/values/DbID.h"

#include <QString>

class MasterSidecar;

/// Brings a photo of the catalog up to date after another program has changed its file or its sidecar. Its versions keep their
/// ids and their history: what the sidecar says differently becomes a step that can be undone.
///
/// Waits for assets: for workers, with no lock held. Returns why the file can't be taken up as it is now, or an empty text.
QString refreshPhoto(const DbID &master);

/// Whether the photo's versions are as they were last written here: others have only added to the sidecar.
bool isOwnContent(const MasterSidecar &sidecar, const QByteArray &written);
