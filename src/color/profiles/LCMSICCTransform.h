#pragma once

#include "color/profiles/ICCTransform.h"

struct _cmsPipeline_struct;

/// Converts through any chain of profiles, by lcms2.
class LCMSICCTransform : public ICCTransform
{
public:
    /// Null, with a line in the log, if there is no way through the profiles, or the flags name no kind of pixels.
    static QSharedPointer<ICCTransform> create(const Profiles &profiles, int flags);
    ~LCMSICCTransform() override;

    bool Apply(BImage *image, const volatile bool &abort, int, int, bool, int stripe) override;
    bool ApplyToQImage(QImage *image, const volatile bool &abort, int, int, bool, int) override;
    bool ApplyToQImage(const BImage *source, QImage *target, const volatile bool &abort, int, int, bool, int) override;
    int getType() const override { return Lcms; }

private:
    LCMSICCTransform(const Profiles &profiles, int flags, void *transform, _cmsPipeline_struct *look);

    const int m_flags;
    void *const m_transform;
    /// For profiles that lead to ERIMM RGB: their table, and that of a look profile. Then there is no transform.
    _cmsPipeline_struct *const m_look;
};
