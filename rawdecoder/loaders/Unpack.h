#pragma once

#include "rawdecoder/frame/Identity.h"
#include "rawdecoder/frame/RawFrame.h"
#include "rawdecoder/source/Result.h"

#include <functional>
#include <string>

namespace rawdecoder {

struct UnpackOptions
{
    /// Called from time to time, on several threads. Return true to cancel: unpack() then throws Aborted.
    std::function<bool()> stopped = {};
    /// Number of threads. 0: one per core.
    int threads = 0;
};

/// Returns the pixels of a raw file as measured by the sensor: decoded, linear, with the black level measured and dead
/// cells repaired.
///
/// Throws RawError: OpenFailed, Unsupported (not a raw file, or an unsupported coding), BadData (no complete row of
/// pixels), Aborted. Also throws std::bad_alloc. For a file that is damaged or ends early, returns the rows that could
/// be read, and sets RawFrame::dataErrors. Thread-safe.
RawFrame unpack(const std::string &path, const UnpackOptions &options = {});
RawFrame unpack(Bytes memory, const UnpackOptions &options = {});

/// For callers that have already identified the file.
RawFrame unpack(const ByteSource &source, Identity identity, Work &work, int threads = 0);

/// Throws errors of unpack() that are known without reading pixels: Unsupported, or
/// BadData for a file that was reduced to its headers.
void checkReadable(const ByteSource &source, const Identity &identity);

/// Returns the frame that unpack() would return, without samples: size, pattern, colours, and the levels
/// stated in the headers. unpack() may still measure the black level, and with it the balance of cameras
/// that store levels of white paper. Throws BadData.
RawFrame plannedFrame(Identity identity);

}
