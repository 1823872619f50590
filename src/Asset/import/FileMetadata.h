#pragma once

#include "options/list/OptionList.h"

class CameraReader;
class ExifList;
class Settings;

/// Returns the metadata for a new version, from the photo's file and the sidecars of other programs. The sidecars come
/// first, then the XMP packet in the file, then EXIF and IPTC: each only adds values that the previous ones don't have.
/// `besideEdits`: also reads what other programs have written into a sidecar with versions of this program.
OptionList metadataOfFile(const QString &master, const CameraReader &reader, const ExifList &exif, bool besideEdits = false);

/// Replaces the main layer of the settings by one with these options.
void replaceMainLayer(Settings &settings, const OptionList &options);
