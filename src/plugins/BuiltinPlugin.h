#pragma once

#include "core/plugins/Plugin_0.h"

#include <memory>
#include <mutex>
#include <vector>

/// The program's own plug-in. Provides data for other plug-ins: "histogram_" with the name of a step, and "exiflist".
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
    std::vector<std::unique_ptr<PluginData_0>> m_data; // never deleted, as others may still read it
};
