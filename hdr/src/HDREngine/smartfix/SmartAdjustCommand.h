#pragma once

#include "HDREngine/CommandData/BaseCommand.h"
#include "HDREngine/smartfix/SmartAdjust.h"

namespace HDREngine {

/// Applies smart photo fix: black point, white point, tone curve and saturation with one colour table, and then
/// sharpening. Fails if a value is out of range.
template<class T>
struct SmartAdjustCommand : BaseCommand<T>
{
    SmartAdjust record;

    bool doImpl();

private:
    bool hasValidValues() const;
    void smartAdjustFilter(const BaseData<T> &result) const;
    void sharpening(const BaseData<const T> &toned) const;
};

}
