/*
 * Runs the fill light filter on the source of a command: Init derives the planes and curves that
 * Process needs to write the result.
 */
#pragma once

#include "HDREngine/CommandData/BaseCommand.h"
#include "HDREngine/filllight/FillLight.h"

namespace HDREngine {

template<class T>
struct AdjustFillLightClarityCommand : BaseCommand<T>
{
    ADJUSTPARA parameters;

    bool doImpl()
    {
        FillLight<T> filter;
        filter.Init(this->source, this->event);
        filter.Process(this->source, this->result, parameters, this->event);
        return true;
    }
};

}
