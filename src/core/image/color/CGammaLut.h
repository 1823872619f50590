#pragma once

#include <QtGlobal>

#include <memory>

class BString;
class QByteArray;
struct _cms_curve_struct;

/// A tone curve as two look-up tables with 65536 entries. Entry i is for the value i / 65536. Initialise an object
/// once, then only read it, from any thread. Both tables are null until an init() succeeds.
class CGammaLut
{
public:
    using Table = std::unique_ptr<quint16[]>;

    /// Creates the table of x^power and its inverse.
    bool init(double power);
    /// Uses the tone curves of an open lcms2 profile, which must be equal. Uses sRGB if the profile has none.
    bool init(void *profile);
    bool init(const BString &profileName);
    bool init(const QByteArray &profileData);

    static Table create_sRGBLut();
    static Table create_sRGBInverseLut();
    static Table createLut(double power);
    static Table createLut(const _cms_curve_struct *red, const _cms_curve_struct *green, const _cms_curve_struct *blue);

    Table inverseLut; ///< encoded to linear
    Table lut;        ///< linear to encoded

private:
    bool keep(Table linear, Table encoded);
};
