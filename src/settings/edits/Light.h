#pragma once

#include <QStringList>

class OptionList;

/// A white balance as the controls show it: pictures get warmer to the right.
///
/// Raw files store these values. Finished pictures, such as JPEGs, store the value on the other side of their neutral
/// light, and only with the type ClickedWhite, as the other types have no effect on them.
struct Light
{
    int kelvin = 5000;
    int tint = 0;
    bool operator==(const Light &) const = default;

    /// Returns the value on the other side of the neutral light of finished pictures.
    Light otherSide() const;
    /// The lowest temperature of the controls for finished pictures. Lower ones have no value on the other side.
    static int coldestForFinished() { return Light{1}.otherSide().otherSide().kelvin; }

    // The white balance of a photo as the controls show it
    /// For the cameras' presets, returns their own values, as the stored ones may come from another photo.
    static Light shown(const OptionList &stored, bool isRaw);
    static int shownType(const OptionList &stored, bool isRaw);
    static bool isOffered(int type, bool isRaw);
    /// Returns only the options for the white balance.
    static OptionList optionsOf(const OptionList &options);

    // Edits by the controls
    /// If the type is "As Shot", sets the values of the photo itself, as those in `options` may come from another
    /// photo. Returns false for other types.
    static bool takeShot(OptionList &options, const OptionList &photo);
    /// Adds the values that belong to an edit of the temperature, the tint or the type.
    static void complete(OptionList &edit, const OptionList &stored, bool isRaw);
    /// Makes this light neutral, after the user has clicked on it. CameraReader::calcTemp() returns it.
    void click(OptionList &edit) const;

    // Copying from one photo to others
    /// Changes an edit into what other photos get of it. Of a click on something neutral, that is the resulting light.
    static void share(OptionList &edit, bool isRaw);
    /// The same for the stored options of a photo: changes them into the white balance that the controls show.
    static void show(OptionList &options, bool isRaw);
    /// Changes an edit into what the photo stores of it.
    static void store(OptionList &edit, const OptionList &photo, bool isRaw);
    /// Returns the names of the photo's options on which the result of store() depends.
    static QStringList deciding(const OptionList &edit);
};
