#pragma once

#include "options/list/OptionList.h"

class CameraReader;
class ExifList;
class Settings;

/// What a photo's file and the sidecars of other programs say, as a version's metadata. The sidecars come first, then the XMP packet in the
/// file, then EXIF and IPTC: each only fills what those before it have left open. `besideEdits`: also what others have written into a sidecar with
/// versions of this program, which count otherwise.
OptionList metadataOfFile(const QString &master, const CameraReader &reader, const ExifList &exif, bool besideEdits = false);

/// Gives settings a main layer of these options, in the place of the one that they have.
void replaceMainLayer(Settings &settings, const OptionList &options);
