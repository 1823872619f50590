#include "settings/model/PluginImageSettingsImpl.h"

#include "settings/model/Settings.h"

PluginImageSettingsImpl::PluginImageSettingsImpl(const Settings *settings) : m_settings(settings)
{
    for (const SettingsLayer *layer : settings->layersByPos())
        if (layer->options)
            m_options.insert_or_assign(layer->position, PluginOptionListImpl(static_cast<const BaseOptionList *>(&*layer->options)));
}

int PluginImageSettingsImpl::count() const { return int(m_settings->layersByID.size()); }

PluginOptionList_0 *PluginImageSettingsImpl::options(int layer) const
{
    const auto found = m_options.find(layer);
    return found == m_options.end() ? nullptr : &found->second;
}

int PluginImageSettingsImpl::currentLayer() const
{
    const SettingsLayer *const layer = m_settings->layerByID(m_settings->curLayer);
    return layer ? layer->position : -1;
}

PluginImageSettingsImpl *Settings::proxy() const
{
    static std::mutex making; // called at the same time for several tiles of a picture
    const std::lock_guard lock(making);
    if (!m_proxy)
        m_proxy = std::make_shared<PluginImageSettingsImpl>(this);
    return m_proxy.get();
}
