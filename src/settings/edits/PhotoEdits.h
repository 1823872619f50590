#pragma once

#include "settings/model/Settings.h"

#include <QSize>

class CameraReader;
class ExifList;
struct MasterTableItem;

/// What an edit has to know of a photo.
struct PhotoFacts
{
    /// Of a file that has been read.
    PhotoFacts(const OptionList &options, const CameraReader &reader);
    /// By its row in the catalog.
    PhotoFacts(const OptionList &options, const MasterTableItem &photo);

    OptionList options; ///< of its main layer
    bool isRaw;
    QSize picture;      ///< before the user turns it; empty if nobody knows
    QString camera;     ///< as cameraFileText() makes it; catalogs don't keep it in the photo's row
};

/// An edit means the same wherever it comes from: a slider, a key, a paste, a preset or a reset asks for values as controls show them,
/// and what a photo stores of them is said here. A light goes along with its type, a lens with the coefficients for the photo's focal
/// length, and an angle with a crop that it leaves room for.
///
///     OptionList edit;
///     edit.set(Options::rotateangle, 5);
///     PhotoEdits::adapt(edit, photo);
namespace PhotoEdits {

void adapt(OptionList &edit, const PhotoFacts &photo);
/// In all layers.
void adapt(Settings &edit, const PhotoFacts &photo);
/// Gives a preset to a photo, which keeps its own keywords. What is known of that comes from its file or its row, as in PhotoFacts.
template<class Photo> void apply(Settings preset, Settings &settings, const Photo &photo)
{
    if (const SettingsLayer *const main = settings.mainLayer(); main && main->options)
        adapt(preset, PhotoFacts(*main->options, photo));
    settings.update(&preset, true);
}

/// Turns, mirrors and crops a photo as the defaults ask for that it begins anew with, as if they were a preset. Of the photo as it was, only
/// quarter turns and mirror count.
void adaptDefaults(OptionList &defaults, const PhotoFacts &photo);
/// Only the options that say how a photo is straightened and cropped.
OptionList cropOf(const OptionList &options);

// The same for many photos at once
/// Takes out the options that not every photo stores alike: light, lens, crop and ranges of colours. Each of these groups can be adapted without
/// the others.
std::vector<OptionList> takeRuled(OptionList &edit);
/// The options of a photo on which the result depends for such a group.
QStringList deciding(const OptionList &ruled);
/// Whether an edit may change the crop. Then the result also depends on the picture's size.
bool movesCrop(const OptionList &edit);
/// Whether local layers have a light of their own, and what finished pictures store of it.
bool hasLocalLight(const Settings &edit);
void adaptLocalLight(Settings &edit);

// From one photo to others
/// Makes of stored settings what controls show.
void showLight(Settings &stored, bool isRaw);
/// Takes the lens that the user has chosen for a photo out of what the photo is compared with, and a distortion of his own.
void clearChosenLens(OptionList &reference, const OptionList &photo, const ExifList &exif);
/// After showLight(): takes out what belongs to the photo, as its lens, unless that was chosen by hand. Notes for pastes what else they have to
/// know of it.
void makeCommon(Settings &copied, const PhotoFacts &photo, const ExifList *exif);
/// Moves a pasted crop to where the photo shows the same part of the picture. Before adapt().
void placeCrop(OptionList &pasted, const CopiedPhoto &source, const PhotoFacts &photo);

}
