// Further XMP formats of single options. Those in use are in options/xmp/StandardTags.h.
#pragma once

#include <QString>

class BaseOptionList;
class OptionList;
class XmpPacket;

// If `path` is empty, the property is the one in the option's description. All functions return whether they had a
// value to write or to store. With `force`, writeXmpStringTag and writeXmpLongLatTag also write an empty one.
bool writeXmpStringTag(const BaseOptionList &list, XmpPacket &packet, const QString &name, const QString &path, bool force);
bool writeXmpUShortTag(const BaseOptionList &list, XmpPacket &packet, const QString &name, const QString &path = {});
/// Writes the value as BModulator::xmpString() formats it.
bool writeXmpUShortTagModulate(const BaseOptionList &list, XmpPacket &packet, const QString &name, const QString &path = {});
bool writeXmpIntArrayTag(const BaseOptionList &list, XmpPacket &packet, const QString &name, const QString &path = {});
bool writeXmpFloatArrayTag(const BaseOptionList &list, XmpPacket &packet, const QString &name, const QString &path = {});
bool writeXmpLongLatTag(const BaseOptionList &list, XmpPacket &packet, const QString &coordinateName, const QString &referenceName,
                        const QString &path, bool force);
/// Writes the creator's contact fields. Returns whether the last one was written.
bool writeXmpCreatorInfo(const OptionList &list, XmpPacket &packet);

/// Reads an option of any type except arrays.
bool readStdXMPTag(BaseOptionList &list, const XmpPacket &packet, const QString &name, const QString &path, int owner);
bool readXmpRationalTag(BaseOptionList &list, const XmpPacket &packet, const QString &name, const QString &path = {});
bool readXmpIntArrayTag(BaseOptionList &list, const XmpPacket &packet, const QString &name, const QString &path = {});
