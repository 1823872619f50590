#pragma once

#include <QCoreApplication>
#include <QString>

#include <span>

/// A file format that the program opens as photos.
struct ImageFormat
{
    /// A further condition, for extensions that two formats share.
    enum Condition { Any, PentaxOrSamsungMake, CanonRawTiff };

    const char *reader;     ///< the name of its reader in catalogs, which must never change
    const char *extension;  ///< in upper case; null for old names that are only found in catalogs
    const char *extension1; ///< a second extension, or null
    const char *maker;      ///< empty for formats without a certain maker, which are tried last
    const char *filter;     ///< for file dialogs, translated in the context "QObject"; may be null
    Condition condition = Any;

    /// True if the format has this extension, which is given with the dot and in upper case.
    bool hasExtension(const QString &suffix) const;
};

/// Returns the formats in the order in which they are tried.
std::span<const ImageFormat> imageFormats();

/// Returns the extension with the dot, in upper case. Empty if there is none.
QString upperExtension(const QString &fileName);

/// True if the file name has the extension of a photo that the program can open.
bool isImageFileName(const QString &fileName);

/// True for photos except JPEG and TIFF files, which hold their metadata themselves.
bool isRawFileName(const QString &fileName);
