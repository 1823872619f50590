#pragma once

#include "EngineAdapt/SmartAdjustOptions.h"
#include "io/HDRImage.h"

class ProgressDelegate;

class ImageSmartAdjustEngine
{
public:
    HDRImage adjust(const HDRImage &image, const SmartAdjustOptions &options, ProgressDelegate *delegate) const;

    /// Looks at the whole picture: nothing for the GUI thread. The delegate is only asked for cancel.
    static SmartAdjustOptions getSuggestedOptions(const HDRImage &image, ProgressDelegate *delegate = nullptr);
};
