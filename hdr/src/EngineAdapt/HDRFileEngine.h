#pragma once

#include <QString>

struct ComposedDataSet;
class ProgressDelegate;

/// Saves a merge as a Radiance file; its base layer follows the pixels, where other programs don't look.
class HDRFileEngine
{
public:
    /// The old file stays until the new one is whole. The delegate may be null. Throws an HDRException when it fails.
    void writeToFile(const QString &path, const ComposedDataSet &set, ProgressDelegate *delegate) const;
};
