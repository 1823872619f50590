#pragma once

#include <QtGlobal>

#include <memory>

/// The tone curves that make linear camera data look like a photograph. Each is created at its first use.
class CameraToneCurve
{
public:
    /// Returns a table of 65536 entries. Null if no curve has this number.
    static std::shared_ptr<const quint16[]> lut(int curve);
};
