/*
 * Ties the short prefixes used in the program's property names to the full XMP namespace URIs. The
 * two tables at the end of the namespace drive everything else: registerXMP() hands both to the
 * toolkit, while schemaUri() searches just the standard one. XmpPropertyPath builds on schemaUri()
 * to turn a textual path into the byte strings of a URI, a name and a field.
 */
#include "options/xmp/XmpNamespaces.h"

#include "core/values/Namespaces.h"
#include "core/xmp/XmpPacket.h"

#include <QStringList>

namespace XmpNamespaces {

const XmpNamespace masterSidecar = {"dmf", GLINTMARK_NAMESPACE_BASE "DigitalMasterFile/1.0/"};
const XmpNamespace cameraProperties = {"cprops", GLINTMARK_NAMESPACE_BASE "PrivateCameraProperties/1.0/"};
const XmpNamespace sidecarVersion = {"dmfversion", GLINTMARK_NAMESPACE_BASE "DigitalMasterFileVersion/1.0/"};
const XmpNamespace topLevel = {"zol", GLINTMARK_NAMESPACE_BASE "ZoltriToplevel/5.0/"};
const XmpNamespace importSettings = {"zolp", GLINTMARK_NAMESPACE_BASE "ZoltriPrivate/5.0/"};
const XmpNamespace settings = {"zset", GLINTMARK_NAMESPACE_BASE "ZoltriSettings/5.0/"};
const XmpNamespace options = {"zopt", GLINTMARK_NAMESPACE_BASE "ZoltriOpt/5.0/"};
const XmpNamespace layers = {"zlay", GLINTMARK_NAMESPACE_BASE "ZoltriLayers/5.0/"};
const XmpNamespace regions = {"zreg", GLINTMARK_NAMESPACE_BASE "ZoltriRegions/5.0/"};
const XmpNamespace history = {"zhis", GLINTMARK_NAMESPACE_BASE "ZoltriHistory/5.0/"};

const XmpNamespace dublinCore = {"dc", "http://purl.org/dc/elements/1.1/"};
const XmpNamespace photoshop = {"photoshop", "http://ns.adobe.com/photoshop/1.0/"};
const XmpNamespace lightroom = {"lr", "http://ns.adobe.com/lightroom/1.0/"};
const XmpNamespace iptcCore = {"Iptc4xmpCore", "http://iptc.org/std/Iptc4xmpCore/1.0/xmlns/"};

// Holds pointers to the constants above. A namespace that is missing here is not registered by
// registerXMP().
static const XmpNamespace *const own[] = {&masterSidecar, &cameraProperties, &sidecarVersion, &topLevel,
                                          &importSettings, &settings, &options, &layers, &regions, &history};
// Some entries are copies of the constants above, so those must stay defined before this table.
static const XmpNamespace standard[] = {
    iptcCore,
    {"xap", "http://ns.adobe.com/xap/1.0/"},
    photoshop,
    dublinCore,
    lightroom,
    {"xmpRights", "http://ns.adobe.com/xap/1.0/rights/"},
    {"exif", "http://ns.adobe.com/exif/1.0/"},
    {"aux", "http://ns.adobe.com/exif/1.0/aux/"},
    {"tiff", "http://ns.adobe.com/tiff/1.0/"},
};

}

void registerXMP()
{
    // Held until the function returns, so that both loops run within one turn.
    const XmpPacket::Turn turn;
    for (const XmpNamespace &standard : XmpNamespaces::standard)
        XmpPacket::registerNamespace(standard.uri, standard.prefix);
    for (const XmpNamespace *own : XmpNamespaces::own)
        XmpPacket::registerNamespace(own->uri, own->prefix);
}

QByteArray schemaUri(const QString &prefix)
{
    for (const XmpNamespace &standard : XmpNamespaces::standard) {
        if (prefix == QLatin1String(standard.prefix))
            return standard.uri;
    }
    // The program's own prefixes end here too: "zset" gives an empty array, just like an unknown
    // prefix.
    return QByteArray();
}

XmpPropertyPath::XmpPropertyPath(const QString &path)
{
    // Splitting an empty path still gives one empty part, so parts[0] exists for any input.
    const QStringList parts = path.split(u':');
    uri = schemaUri(parts[0]);
    // value() returns an empty string for a missing part. "dc:title" gives the name "title" and an
    // empty field; "dc" alone leaves both empty.
    name = parts.value(1).toUtf8();
    field = parts.value(2).toUtf8();
}
