#pragma once

#include <QCoreApplication>
#include <QString>

#include <span>

/// A kind of file that the program opens as a photograph.
struct ImageFormat
{
    /// What must hold besides the extension, where two kinds share one.
    enum Condition { Any, PentaxOrSamsungMake, CanonRawTiff };

    const char *reader;     ///< the name of its reader in catalogs: it never changes
    const char *extension;  ///< in upper case; null for old names that are only found in catalogs
    const char *extension1; ///< another one, or null
    const char *maker;      ///< empty for formats of no one maker; those are tried last
    const char *filter;     ///< for file dialogs, in the context "QObject"; null for none
    Condition condition = Any;

    /// With the dot and in upper case.
    bool hasExtension(const QString &suffix) const;
};

/// In the order in which they are tried.
std::span<const ImageFormat> imageFormats();

/// From the last dot on, in upper case; empty without one.
QString upperExtension(const QString &fileName);

/// Whether the program opens files of this name as photographs, by their extension.
bool isImageFileName(const QString &fileName);

/// Whether these are raw files: neither JPEG nor TIFF files, which hold their metadata themselves.
bool isRawFileName(const QString &fileName);
