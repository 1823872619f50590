#pragma once

#include "core/values/BError.h"
#include "settings/model/Settings.h"

/// Reads a layer's options for a filter, by their ids.
class LayerOptions
{
public:
    /// Throws BError for a layer without options.
    explicit LayerOptions(const SettingsLayer *layer) : m_list(checked(layer)) {}
    explicit LayerOptions(const ProcessingSettings &settings) : LayerOptions(settings.mainLayer()) {}

    /// With the option's default for a layer that doesn't hold it.
    int integer(int id) const { return m_list.getInt(id, 0, m_found); }
    double number(int id) const { return m_list.getDouble(id, 0, m_found); }
    bool flag(int id) const { return m_list.getBool(id, 0, m_found); }
    BString text(int id) const { return m_list.getString(id, 0, m_found); }
    template<class Array> Array array(int id) const { return m_list.getVariant(id, 0, m_found).template value<Array>(); }

    /// 0 for a layer that doesn't hold it, and for what is no number.
    int ownInteger(int id) const
    {
        const int value = integer(id);
        return m_found ? value : 0;
    }
    double ownNumber(int id) const
    {
        const double value = number(id);
        return m_found && !qIsNaN(value) ? value : 0;
    }
    bool holds(int id) const { return m_list.contains(id, 0); }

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
    mutable bool m_found = false;
};
