// Where a photo was taken: three rationals with a reference of their own in EXIF, "42,20.5N" in XMP and in a version's settings.
#pragma once

#include <QString>

class OptionList;
class XmpPacket;

/// Empty if the position isn't known.
QString makeXMPLongLatString(const QString &rationals, const QString &reference);
bool makeEXIFLongLatStrings(const QString &xmpText, QString &rationals, QString &reference);

void writeGPSToXMP(const OptionList &list, XmpPacket &packet);
/// What the packet says takes the place of what the list holds.
void readGPSFromXMP(OptionList &list, const XmpPacket &packet);
