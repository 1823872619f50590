#pragma once

#include "settings/model/ProcessingSettings.h"

#include <functional>
#include <map>
#include <memory>
#include <mutex>

class PipeFilter;
class PipeSettings;

/// The parameters that filters have derived from one state of the settings. They exist as long as its plan.
class PlanParameters
{
public:
    using Made = std::shared_ptr<const void>;

    PlanParameters(const ProcessingSettings &settings, const PipeSettings &photo) : m_settings(&settings), m_photo(&photo) {}

    /// While this object exists, its thread creates the plan or runs a tile with it.
    class Scope
    {
    public:
        explicit Scope(PlanParameters *parameters);
        ~Scope();
        Scope(const Scope &) = delete;
        Scope &operator=(const Scope &) = delete;

    private:
        PlanParameters *const m_outer;
    };

    /// Returns the parameters of a filter for a layer. Calls `make` only once, or each time outside of a Scope.
    static Made get(const PipeFilter &filter, const ProcessingSettings &settings, const PipeSettings &photo, int layer,
                    const std::function<Made()> &make);

private:
    const ProcessingSettings *const m_settings;
    const PipeSettings *const m_photo;
    std::mutex m_lock;
    std::map<std::pair<const PipeFilter *, int>, Made> m_made; // by filter and layer
};
