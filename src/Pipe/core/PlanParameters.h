#pragma once

#include "settings/model/ProcessingSettings.h"

#include <functional>
#include <map>
#include <memory>
#include <mutex>

class PipeFilter;
class PipeSettings;

/// What filters have worked out from one state of the settings, for as long as its plan lasts.
class PlanParameters
{
public:
    using Made = std::shared_ptr<const void>;

    PlanParameters(const ProcessingSettings &settings, const PipeSettings &photo) : m_settings(&settings), m_photo(&photo) {}

    /// While it lives, this thread makes the plan, or runs a tile by it.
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

    /// A filter's parameters for a layer. They are made once, or outside of a scope each time.
    static Made get(const PipeFilter &filter, const ProcessingSettings &settings, const PipeSettings &photo, int layer,
                    const std::function<Made()> &make);

private:
    const ProcessingSettings *const m_settings;
    const PipeSettings *const m_photo;
    std::mutex m_lock;
    std::map<std::pair<const PipeFilter *, int>, Made> m_made; // by filter and layer
};
