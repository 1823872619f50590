#pragma once

#include "HDREngine/CommandData/BaseCommand.h"
#include "HDREngine/smartfix/SmartAdjust.h"

namespace HDREngine {

/// Smart photo fix: black and white point, tone curve and saturation through one table of colours, then sharpening. Fails
/// when a value is out of its range.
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
