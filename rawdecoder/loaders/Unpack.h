#pragma once

#include "rawdecoder/frame/Identity.h"
#include "rawdecoder/frame/RawFrame.h"
#include "rawdecoder/source/Result.h"

#include <functional>
#include <string>

namespace rawdecoder {

struct UnpackOptions
{
    /// Asked now and then, from several threads; true ends the work: Aborted is thrown.
    std::function<bool()> stopped = {};
    /// 0: one for each core.
    int threads = 0;
};

/// The pixels of a raw file as the sensor gave them: decoded, linear, black measured, dead cells repaired.
///
/// Throws RawError: OpenFailed, Unsupported (no raw file, or a coding that isn't read), BadData (not one row of pixels),
/// Aborted; and std::bad_alloc. A file that is damaged or ends early gives the rows that are there, and
/// RawFrame::dataErrors says so. Any number of files may be unpacked at once.
RawFrame unpack(const std::string &path, const UnpackOptions &options = {});
RawFrame unpack(Bytes memory, const UnpackOptions &options = {});

/// For those who have identified the file already.
RawFrame unpack(const ByteSource &source, Identity identity, Work &work, int threads = 0);

/// Throws what unpack() would throw at once, without reading pixels: Unsupported, or BadData for a file cut to its headers.
void checkReadable(const ByteSource &source, const Identity &identity);

/// What unpack() is going to give, without the samples: size, pattern, colours, and the levels that the headers state. Black
/// may still be measured, and with it the balance of cameras that store how white paper looked. Throws BadData.
RawFrame plannedFrame(Identity identity);

}
