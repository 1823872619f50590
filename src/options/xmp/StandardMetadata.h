// A version's metadata as other programs read and write it.
#pragma once

#include <QStringList>

class OptionList;
class XmpPacket;

void encodeStandardXMP(const OptionList &list, XmpPacket &packet);
/// First, where the packet is there already: of the edited options it loses what the list doesn't hold any more.
void clearStandardXMP(const OptionList &list, XmpPacket &packet, const QStringList &edited);
/// Without `overwrite` only options that the list lacks are filled, yet a position always comes from the packet; with `mergeLists`
/// its keywords and categories join those that the list holds. False if something in it can't be read.
bool importExternalMeta(OptionList &list, const XmpPacket &packet, bool overwrite, bool mergeLists);
