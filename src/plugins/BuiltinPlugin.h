#pragma once

#include "core/plugins/Plugin_0.h"

#include <memory>
#include <mutex>
#include <vector>

/// The program's own plug-in. It has data for the others: "histogram_" with a step's name, and "exiflist".
class BuiltinPlugin : public Plugin_0
{
public:
    static inline const QString pluginName = QStringLiteral("ZoltriBuiltin");

    QString name() override { return pluginName; }
    QString group() override { return pluginName; }
    bool init(PluginHub_0 *, int, int, const QString &) override { return true; }
    PluginDependency *createDependency(const QString &name) override;

private:
    std::mutex m_lock;
    std::vector<std::unique_ptr<PluginData_0>> m_data; // kept, as others may still read them
};
