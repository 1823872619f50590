#pragma once

#include <QtGlobal>

#include <memory>

class BString;
class QByteArray;
struct _cms_curve_struct;

/// A tone curve as two tables of 65536 entries, which make a conversion one look-up. Built once, then shared and only
/// read. Both tables are null until an `init` has worked. Entry i stands for the value i / 65536.
class CGammaLut
{
public:
    using Table = std::unique_ptr<quint16[]>;

    /// The table of x^power, and its inverse.
    bool init(double power);
    /// The tone curves of an open lcms2 profile, which must agree; sRGB for a profile that has none.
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
