#pragma once

#include <QByteArray>
#include <QString>

/// The namespaces of stored packets: the program's own ones, and the standard ones of metadata.
struct XmpNamespace
{
    const char *prefix;
    const char *uri;
};

namespace XmpNamespaces {

extern const XmpNamespace masterSidecar;    ///< root of a master's sidecar
extern const XmpNamespace cameraProperties; ///< metadata of a file that no standard property holds, in catalogs
extern const XmpNamespace sidecarVersion;   ///< one version in a master's sidecar
extern const XmpNamespace topLevel;         ///< root of settings that travel alone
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

/// Makes the namespaces known to the toolkit. Whoever builds or reads a packet calls it first.
void registerXMP();

/// The URI of a standard prefix as option descriptions use it ("xap", "dc", ...); empty for others. The toolkit may know
/// the namespace by another prefix.
QByteArray schemaUri(const QString &prefix);

/// "dc:title" taken apart; of a structure's field, "prefix:structure:field".
struct XmpPropertyPath
{
    explicit XmpPropertyPath(const QString &path);

    QByteArray uri;
    QByteArray name;
    QByteArray field;
};
