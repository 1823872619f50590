// The place where a photo was taken. EXIF stores three rationals and a separate reference. XMP and the settings of
// versions store texts such as "42,20.5N".
#pragma once

#include <QString>

class OptionList;
class XmpPacket;

/// Empty if the position is unknown.
QString makeXMPLongLatString(const QString &rationals, const QString &reference);
bool makeEXIFLongLatStrings(const QString &xmpText, QString &rationals, QString &reference);

void writeGPSToXMP(const OptionList &list, XmpPacket &packet);
/// Values in the packet replace those in the list.
void readGPSFromXMP(OptionList &list, const XmpPacket &packet);
