#pragma once

#include <QString>

/// Describes everything that a photo's reader reports, in one line. Omits common values.
/// `decodes`: includes the samples of raw files.
QString toldByReader(const QString &file, bool decodes = true);
