#pragma once

#include <QByteArray>
#include <QString>

/// The XMP namespaces that are used: the program's own ones, and the standard ones for metadata.
struct XmpNamespace
{
    const char *prefix;
    const char *uri;
};

namespace XmpNamespaces {

extern const XmpNamespace masterSidecar;    ///< the root of a master's sidecar
extern const XmpNamespace cameraProperties; ///< a file's metadata without a standard property, in catalogs
extern const XmpNamespace sidecarVersion;   ///< a version in a master's sidecar
extern const XmpNamespace topLevel;         ///< the root of settings outside of sidecars
extern const XmpNamespace importSettings;
extern const XmpNamespace settings;
extern const XmpNamespace options;          ///< the option values of a layer
extern const XmpNamespace layers;
extern const XmpNamespace regions;
extern const XmpNamespace history;

extern const XmpNamespace dublinCore;
extern const XmpNamespace photoshop;
extern const XmpNamespace lightroom;
extern const XmpNamespace iptcCore;

}

/// Registers the namespaces with the XMP toolkit. Call it before you create or read a packet.
void registerXMP();

/// Returns the URI of a standard prefix in option descriptions, such as "xap" or "dc". Empty for others. The toolkit
/// may use another prefix for the namespace.
QByteArray schemaUri(const QString &prefix);

/// Splits the name of a property, such as "dc:title". For a field of a structure, that is "prefix:structure:field".
struct XmpPropertyPath
{
    explicit XmpPropertyPath(const QString &path);

    QByteArray uri;
    QByteArray name;
    QByteArray field;
};
