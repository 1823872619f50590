#pragma once

#include <QString>

class ImagePipeline;
class PluginData_0;

/// What the editing pipe takes from loaded plug-ins. The plug-in host, which lives above this room, implements it and installs itself
/// before the first Pipe::instance().
class PipePlugins
{
public:
    virtual ~PipePlugins() = default;
    /// While the pipe is built, behind the built-in filters.
    virtual void addFilters(ImagePipeline &pipeline) = 0;
    /// A new data object by its full name, "plug-in:data"; null if no plug-in has it. Any thread.
    virtual PluginData_0 *makeData(const QString &name) = 0;

    static inline PipePlugins *installed = nullptr;
};
