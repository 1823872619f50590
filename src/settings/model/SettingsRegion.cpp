#include "settings/model/SettingsRegion.h"

bool SettingsRegion::sameCommonFields(const SettingsRegion &other) const
{
    return type == other.type && id == other.id && position == other.position && m_name == other.m_name
        && m_invertsAlpha == other.m_invertsAlpha && m_enabled == other.m_enabled && m_blendMode == other.m_blendMode;
}
