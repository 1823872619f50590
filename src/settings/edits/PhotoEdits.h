#pragma once

#include "settings/model/Settings.h"

#include <QSize>

class CameraReader;
class ExifList;
struct MasterTableItem;

/// The properties of a photo that edits depend on.
struct PhotoFacts
{
    /// For a file that has been read.
    PhotoFacts(const OptionList &options, const CameraReader &reader);
    /// For a photo in a catalog, by its row.
    PhotoFacts(const OptionList &options, const MasterTableItem &photo);

    OptionList options; ///< of the main layer
    bool isRaw;
    QSize picture;      ///< the size before any rotation by the user; empty if unknown
    QString camera;     ///< from cameraFileText(); empty with a row, as that doesn't contain it
};

/// Changes edits into what photos store of them. An edit contains values as the controls show them, whether it comes
/// from a slider, a key, a paste, a preset or a reset. A white balance is stored with its type, a lens with the
/// coefficients for the photo's focal length, and a rotation with a crop that fits into the rotated picture.
///
///     OptionList edit;
///     edit.set(Options::rotateangle, 5);
///     PhotoEdits::adapt(edit, photo);
namespace PhotoEdits {

void adapt(OptionList &edit, const PhotoFacts &photo);
/// Adapts all layers.
void adapt(Settings &edit, const PhotoFacts &photo);
/// Applies a preset to a photo, which keeps its own keywords. `photo`: its camera reader or its row, as for PhotoFacts.
template<class Photo> void apply(Settings preset, Settings &settings, const Photo &photo)
{
    if (const SettingsLayer *const main = settings.mainLayer(); main && main->options)
        adapt(preset, PhotoFacts(*main->options, photo));
    settings.update(&preset, true);
}

/// Adapts the rotation, mirroring and crop in the default settings with which a photo starts anew, as if they were a
/// preset. Of the photo's own settings, only quarter turns and mirroring are taken into account.
void adaptDefaults(OptionList &defaults, const PhotoFacts &photo);
/// Returns only the options for straightening and cropping.
OptionList cropOf(const OptionList &options);

// For many photos at once
/// Removes the options that photos may store differently, and returns them in groups: white balance, lens, crop and
/// colour ranges. Each group can be adapted without the others.
std::vector<OptionList> takePhotoDependent(OptionList &edit);
/// Returns the names of a photo's options on which the result for such a group depends.
QStringList deciding(const OptionList &dependent);
/// True if an edit may change the crop. The result then also depends on the picture's size.
bool movesCrop(const OptionList &edit);
/// True if local layers have a white balance of their own, which adaptLocalLight() changes for finished pictures.
bool hasLocalLight(const Settings &edit);
void adaptLocalLight(Settings &edit);

// Copying from one photo to others
/// Changes the stored white balance into the one that the controls show.
void showLight(Settings &stored, bool isRaw);
/// Removes the lens and the distortion from `reference` if the user has changed them in the photo. A comparison of the
/// photo with `reference` then shows them as changed.
void clearChosenLens(OptionList &reference, const OptionList &photo, const ExifList &exif);
/// Removes what belongs to the photo itself, such as its lens, unless the user has chosen that. Stores in `copied` what
/// pastes have to know about the photo. Call it after showLight().
void generalize(Settings &copied, const PhotoFacts &photo, const ExifList *exif);
/// Moves a pasted crop to the part of the picture that the source photo shows. Call it before adapt().
void placeCrop(OptionList &pasted, const CopiedPhoto &source, const PhotoFacts &photo);

}
