#pragma once

#include <QString>

class ImagePipeline;
class PluginData_0;

/// The steps that plug-ins add to the editing pipeline. The plug-in host, in a later room, implements this class, and
/// sets `installed` before the first call of Pipe::instance().
class PipePlugins
{
public:
    virtual ~PipePlugins() = default;
    /// Called while the pipeline is created, after the built-in filters were added.
    virtual void addFilters(ImagePipeline &pipeline) = 0;
    /// Creates a data object by its full name, "plug-in:data". Returns null if no plug-in has it. Thread-safe.
    virtual PluginData_0 *makeData(const QString &name) = 0;

    static inline PipePlugins *installed = nullptr;
};
