#pragma once

#include "Pipe/core/ImagePipeline.h"

/// The pipeline for editing and viewing: from raw data or an image file to the monitor. Plug-ins add their filters
/// while it is created, see PipePlugins. If a plug-in calls instance() meanwhile, it gets the incomplete pipeline.
class Pipe : public ImagePipeline
{
public:
    static Pipe *instance();

private:
    Pipe();
};

/// The pipeline for output: takes the edited picture, then scales, converts and sharpens it.
class PostPipe : public ImagePipeline
{
public:
    static PostPipe *instance();

private:
    PostPipe();
};

/// The pipeline for stored thumbnails and previews.
class SimpleJpegPipe : public ImagePipeline
{
public:
    static SimpleJpegPipe *instance();

private:
    SimpleJpegPipe();
};
