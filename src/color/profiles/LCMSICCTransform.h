#pragma once

#include "color/profiles/ICCTransform.h"

struct _cmsPipeline_struct;

/// Converts through any sequence of profiles, with lcms2.
class LCMSICCTransform : public ICCTransform
{
public:
    /// Null, with a log message, if the profiles can't be combined, or if the flags contain no pixel format.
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
    /// For profiles that convert to ERIMM RGB: their table, and that of a look profile. m_transform is null then.
    _cmsPipeline_struct *const m_look;
};
