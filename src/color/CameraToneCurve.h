#pragma once

#include <QtGlobal>

#include <memory>

/// The tone curves that make linear camera data look like a photograph. Each is made on first use.
class CameraToneCurve
{
public:
    /// A table of 65536 entries, or null for a number without a curve.
    static std::shared_ptr<const quint16[]> lut(int curve);
};
