/*
 * Keeps the settings in a shared record that is allocated when a record is passed in or a value is
 * first set. Until then, reads get static defaults.
 */
#include "EngineAdapt/SmartAdjustOptions.h"

SmartAdjustOptions::SmartAdjustOptions(HDREngine::SmartAdjust record) : m_data(new SmartAdjustOptionsData)
{
    m_data->record = std::move(record);
}

const HDREngine::SmartAdjust &SmartAdjustOptions::record() const
{
    static const HDREngine::SmartAdjust defaults;
    return m_data ? m_data->record : defaults;
}

SmartAdjustOptions &SmartAdjustOptions::set(int HDREngine::SmartAdjust::*field, int value)
{
    if (!m_data)
        m_data = new SmartAdjustOptionsData;
    m_data->record.*field = value;
    return *this;
}
