#pragma once

#include <QString>

struct ComposedDataSet;
class ProgressDelegate;

/// Saves a merge as a Radiance file. The base layer follows the pixels, where other programs ignore it.
class HDRFileEngine
{
public:
    /// Replaces an existing file only when the new one is complete. The delegate may be null. Throws an HDRException if
    /// the file can't be written.
    void writeToFile(const QString &path, const ComposedDataSet &set, ProgressDelegate *delegate) const;
};
