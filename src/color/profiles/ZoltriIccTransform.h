#pragma once

#include "color/ZuravConversion.h"
#include "color/profiles/ICCTransform.h"

/// Converts between two RGB profiles with a matrix and tone curves, by a matrix and tables. Faster than lcms2.
class ZoltriIccTransform : public ICCTransform
{
public:
    /// Null if the profiles or the pixel format need lcms2.
    static QSharedPointer<ICCTransform> create(const Profiles &profiles, int flags);

    bool Apply(BImage *image, const volatile bool &abort, int, int, bool, int stripe) override;
    bool ApplyToQImage(QImage *image, const volatile bool &abort, int, int, bool, int) override;
    bool ApplyToQImage(const BImage *source, QImage *target, const volatile bool &abort, int, int, bool, int) override;
    int getType() const override { return MatrixAndTables; }

private:
    ZoltriIccTransform(const Profiles &profiles, bool pixels32);

    const bool m_pixels32;
    Matrix3 m_matrix;
    CZuravConversion::Curves m_decode;
    CZuravConversion::Curves m_encode;
};
