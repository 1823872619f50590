// Conversion of a version's metadata to and from standard XMP properties, which other programs use.
#pragma once

#include <QStringList>

class OptionList;
class XmpPacket;

void encodeStandardXMP(const OptionList &list, XmpPacket &packet);
/// Removes edited options that the list no longer has from an existing packet. Call it before encodeStandardXMP().
void clearStandardXMP(const OptionList &list, XmpPacket &packet, const QStringList &edited);
/// Without `overwrite`, reads only options that the list lacks; positions are always read. With `mergeLists`, adds the
/// packet's keywords and categories to those in the list. Returns false if a property can't be read.
bool importExternalMeta(OptionList &list, const XmpPacket &packet, bool overwrite, bool mergeLists);
