#pragma once

#include <QString>

/// All that a photo's reader tells about it, in a line; what is as usual is left out. With `decodes` the samples of a raw file, too.
QString toldByReader(const QString &file, bool decodes = true);
