// More forms in which single options stand in XMP; see options/xmp/StandardTags.h. All in use go through that one.
#pragma once

#include <QString>

class BaseOptionList;
class OptionList;
class XmpPacket;

// Without a path, the property is the one that the option's description names. All answer whether they had a value to write or to
// store. With `force`, writeXmpStringTag and writeXmpLongLatTag don't mind an empty one.
bool writeXmpStringTag(const BaseOptionList &list, XmpPacket &packet, const QString &name, const QString &path, bool force);
bool writeXmpUShortTag(const BaseOptionList &list, XmpPacket &packet, const QString &name, const QString &path = {});
/// In the form that BModulator::xmpString() gives it.
bool writeXmpUShortTagModulate(const BaseOptionList &list, XmpPacket &packet, const QString &name, const QString &path = {});
bool writeXmpIntArrayTag(const BaseOptionList &list, XmpPacket &packet, const QString &name, const QString &path = {});
bool writeXmpFloatArrayTag(const BaseOptionList &list, XmpPacket &packet, const QString &name, const QString &path = {});
bool writeXmpLongLatTag(const BaseOptionList &list, XmpPacket &packet, const QString &coordinateName, const QString &referenceName,
                        const QString &path, bool force);
/// The creator's contact fields. Answers for the last one.
bool writeXmpCreatorInfo(const OptionList &list, XmpPacket &packet);

/// Of any type but arrays.
bool readStdXMPTag(BaseOptionList &list, const XmpPacket &packet, const QString &name, const QString &path, int owner);
bool readXmpRationalTag(BaseOptionList &list, const XmpPacket &packet, const QString &name, const QString &path = {});
bool readXmpIntArrayTag(BaseOptionList &list, const XmpPacket &packet, const QString &name, const QString &path = {});
