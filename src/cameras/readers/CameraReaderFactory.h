#pragma once

#include "core/values/BString.h"

#include <QStringList>

#include <memory>

class CameraReader;

/// Creates the reader for a photo. The file types are listed in core/files/ImageFormats.
class CameraReaderFactory
{
public:
    /// Selects the reader by extension, and if several makers share one, by content. Null for unsupported files.
    static std::unique_ptr<CameraReader> createCameraReader(const BString &path);
    /// Creates a reader by the name that a catalog has stored. Then set its file with setFileName().
    static std::unique_ptr<CameraReader> createCameraReaderFromQualName(const BString &qualName);

    static bool supportedExtension(const BString &fileName);
    static void buildExtensionList(QStringList &extensions);
    /// Sets `filters` for a file dialog: one for each type of file, and a last one for all types.
    static void buildFileFilterList(QStringList &filters);

    // --- Neither program uses what follows

    /// Sets `filters` to those of buildFileFilterList(), joined by ";;", and `summary` to the last one.
    static void buildFileTypeList(BString &filters, BString &summary);
};
