// Single options as properties of the standard XMP namespaces. For settings and for the metadata of photos' files.
#pragma once

#include <QString>

class BaseOptionList;
class XmpPacket;

// `path`: "prefix:name" of the property; by default the option's description. All functions return true if they had a
// value to write or to store. Blank values are never written.
bool writeXmpTag(XmpPacket &packet, const QString &path, const QString &value);
bool readXmpTag(const XmpPacket &packet, const QString &path, QString &value);

bool writeStdXmpTag(const BaseOptionList &list, XmpPacket &packet, const QString &name, const QString &path = {});
/// Writes the option as a field of a structure.
bool writeXmpStructTag(const BaseOptionList &list, XmpPacket &packet, const QString &name);
bool writeXmpAltLangTag(const BaseOptionList &list, XmpPacket &packet, const QString &name);
/// Adds items that the packet lacks to the existing ones.
bool writeXmpUnorderedStringArray(const BaseOptionList &list, XmpPacket &packet, const QString &name);
bool writeXmpOrderedStringArray(const BaseOptionList &list, XmpPacket &packet, const QString &name);
bool writeXMPDateTag(const BaseOptionList &list, XmpPacket &packet, const QString &name);

bool readXmpStringTag(BaseOptionList &list, const XmpPacket &packet, const QString &name);
bool readXmpUShortTag(BaseOptionList &list, const XmpPacket &packet, const QString &name);
bool readXMPDateTag(BaseOptionList &list, const XmpPacket &packet, const QString &name);
