// Single options as properties of the standard XMP namespaces, for the settings' metadata and that of a photo's file.
#pragma once

#include <QString>

class BaseOptionList;
class XmpPacket;

// A property's path is "prefix:name". Where it may be left out, the option's description is used. All answer whether they had a
// value to write or to store; a blank one is never written.
bool writeXmpTag(XmpPacket &packet, const QString &path, const QString &value);
bool readXmpTag(const XmpPacket &packet, const QString &path, QString &value);

bool writeStdXmpTag(const BaseOptionList &list, XmpPacket &packet, const QString &name, const QString &path = {});
/// As a field of a structure.
bool writeXmpStructTag(const BaseOptionList &list, XmpPacket &packet, const QString &name);
bool writeXmpAltLangTag(const BaseOptionList &list, XmpPacket &packet, const QString &name);
/// The items that the packet lacks join those that it has.
bool writeXmpUnorderedStringArray(const BaseOptionList &list, XmpPacket &packet, const QString &name);
bool writeXmpOrderedStringArray(const BaseOptionList &list, XmpPacket &packet, const QString &name);
bool writeXMPDateTag(const BaseOptionList &list, XmpPacket &packet, const QString &name);

bool readXmpStringTag(BaseOptionList &list, const XmpPacket &packet, const QString &name);
bool readXmpUShortTag(BaseOptionList &list, const XmpPacket &packet, const QString &name);
bool readXMPDateTag(BaseOptionList &list, const XmpPacket &packet, const QString &name);
