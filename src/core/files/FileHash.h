#pragma once

#include "core/values/BString.h"

/// Returns a short hash of a file's content, to detect changes. A missing file counts as empty. The hashes are stored
/// in the user's settings, so never change their format.
BString HashMDF(const BString &path);

/// Returns "B" followed by the MD5 digest of the data.
BString HashMem(const QByteArray &data);
