#pragma once

#include "core/values/BString.h"

#include <QStringList>

#include <memory>

class CameraReader;

/// Finds the reader for a photo among the kinds that core/files/ImageFormats lists.
class CameraReaderFactory
{
public:
    /// By the file's extension and, where several makers share one, by what the file says; null when nobody reads it.
    static std::unique_ptr<CameraReader> createCameraReader(const BString &path);
    /// By the name that a catalog has stored. Give the reader its file with setFileName().
    static std::unique_ptr<CameraReader> createCameraReaderFromQualName(const BString &qualName);

    static bool supportedExtension(const BString &fileName);
    static void buildExtensionList(QStringList &extensions);
    /// For a file dialog: one filter for each kind of file, and at last one for all.
    static void buildFileFilterList(QStringList &filters);

    // --- Neither program uses what follows

    /// The filters of buildFileFilterList() joined by ";;", and the last one alone.
    static void buildFileTypeList(BString &filters, BString &summary);
};
