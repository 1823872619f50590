#pragma once

#include "core/values/BError.h"
#include "settings/model/Settings.h"

/// Reads the options of a layer for a filter.
class LayerOptions
{
public:
    /// Throws BError if the layer has no options.
    LayerOptions(const ProcessingSettings &settings, const SettingsLayer *layer) : m_list(checked(layer)), m_settings(settings), m_layer(*layer) {}
    /// Reads the options of the main layer.
    explicit LayerOptions(const ProcessingSettings &settings) : LayerOptions(settings, settings.mainLayer()) {}

    bool ofMainLayer() const { return m_layer.id == SettingsLayer::mainID; }

    /// Returns the option's default if the layer doesn't contain it.
    template<class T> T get(const Option<T> &option) const { return m_list.get(option); }
    /// Returns 0 if the layer doesn't contain the option, or if its value is NaN.
    template<class T> T own(const Option<T> &option) const
    {
        const T value = m_list.held(option).value_or(T());
        return value == value ? value : T();
    }
    /// Returns the main layer's value if the layer doesn't contain the option.
    template<class T> T inherited(const Option<T> &option) const
    {
        return (holds(option) ? m_list : checked(m_settings.mainLayer())).get(option);
    }
    template<class T> bool holds(const Option<T> &option) const { return m_list.contains(option); }

private:
    static const OptionList &checked(const SettingsLayer *layer)
    {
        if (!layer)
            throw BError(QStringLiteral("Layer is NULL"), BError::NoLayer);
        if (!layer->options)
            throw BError(QStringLiteral("Option list is NULL"), BError::NoOptions);
        return *layer->options;
    }

    const OptionList &m_list;
    const ProcessingSettings &m_settings;
    const SettingsLayer &m_layer;
};
