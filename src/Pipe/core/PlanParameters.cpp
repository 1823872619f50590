/*
 * Keeps values derived from the settings, by filter and layer, while a Scope makes a
 * PlanParameters object current on the thread.
 */
#include "Pipe/core/PlanParameters.h"

#include <utility>

static thread_local PlanParameters *t_parameters = nullptr;

// Scopes can nest: each restores the previous object, so they must end in reverse order on their
// own thread.
PlanParameters::Scope::Scope(PlanParameters *parameters) : m_outer(std::exchange(t_parameters, parameters)) {}
PlanParameters::Scope::~Scope() { t_parameters = m_outer; }

PlanParameters::Made PlanParameters::get(const PipeFilter &filter, const ProcessingSettings &settings, const PipeSettings &photo, int layer,
                                         const std::function<Made()> &make)
{
    PlanParameters *const kept = t_parameters;
    // Compares addresses, not contents; for other settings objects, the value is made afresh and
    // not kept.
    if (!kept || kept->m_settings != &settings || kept->m_photo != &photo)
        return make();
    const std::pair key(&filter, layer);
    {
        const std::lock_guard lock(kept->m_lock);
        if (const auto known = kept->m_made.find(key); known != kept->m_made.end())
            return known->second;
    }
    // Runs without the lock, so two threads may both make the value. The first one stored wins,
    // and both return it.
    Made made = make();
    const std::lock_guard lock(kept->m_lock);
    return kept->m_made.emplace(key, std::move(made)).first->second;
}
