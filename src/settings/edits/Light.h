#pragma once

#include <QStringList>

class OptionList;

/// A light as controls show it: to the right, pictures get warmer.
///
/// Raw files store it so. Finished pictures store the light that they lack, which lies on the other side of the neutral one, and
/// only as one that was clicked on: no other type means anything to them.
struct Light
{
    int kelvin = 5000;
    int tint = 0;
    bool operator==(const Light &) const = default;

    /// From one side of the neutral light of finished pictures to the other.
    Light otherSide() const;
    /// Where controls end for finished pictures: there is no bluer light that one could lack.
    static int coldestForFinished() { return Light{1}.otherSide().otherSide().kelvin; }

    // What controls show of a photo
    /// Presets of cameras have a light of their own, whatever came along from another photo.
    static Light shown(const OptionList &stored, bool isRaw);
    static int shownType(const OptionList &stored, bool isRaw);
    static bool isOffered(int type, bool isRaw);
    /// Only the options that say which light a list has.
    static OptionList optionsOf(const OptionList &options);

    // Edits, as controls ask for them
    /// "As Shot" is each photo's own light, whatever came along from another one. False for other types.
    static bool takeShot(OptionList &options, const OptionList &photo);
    /// Adds what goes along with a temperature, a tint or a type.
    static void complete(OptionList &edit, const OptionList &stored, bool isRaw);
    /// Makes a light neutral that the user has clicked on, as CameraReader::calcTemp() gives it.
    void click(OptionList &edit) const;

    // On the way from one photo to others
    /// What other photos get of an edit: of a click on something neutral, only the light that it has led to.
    static void share(OptionList &edit, bool isRaw);
    /// The same of a photo's stored options: its light as controls show it.
    static void show(OptionList &options, bool isRaw);
    /// What a photo stores of an edit.
    static void store(OptionList &edit, const OptionList &photo, bool isRaw);
    /// The photo's options on which store() depends.
    static QStringList deciding(const OptionList &edit);
};
