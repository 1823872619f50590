#pragma once

#include "Pipe/core/ImagePipeline.h"

/// The pipe for editing and viewing: from raw data or an image file to the monitor. Plug-ins add their filters while it is
/// built: see PipePlugins. A plug-in that asks for it meanwhile gets the pipe as it stands.
class Pipe : public ImagePipeline
{
public:
    static Pipe *instance();

private:
    Pipe();
};

/// The pipe for output: takes the edited picture, scales, converts and sharpens it.
class PostPipe : public ImagePipeline
{
public:
    static PostPipe *instance();

private:
    PostPipe();
};

/// The pipe for stored thumbnails and previews.
class SimpleJpegPipe : public ImagePipeline
{
public:
    static SimpleJpegPipe *instance();

private:
    SimpleJpegPipe();
};
