#pragma once

#include "core/values/BString.h"

/// A short fingerprint of a whole file, for telling equal from changed. A missing file counts as empty. Stored in the
/// user's settings: never change its form.
BString HashMDF(const BString &path);

/// "B" and the MD5 digest of these bytes.
BString HashMem(const QByteArray &data);
