// All that a raw file says of its photo, in a line that a reader can judge. What is as usual is left out.
#pragma once

#include "rawdecoder/frame/Identity.h"
#include "rawdecoder/frame/RawFrame.h"

#include <QString>

/// What identification found.
QString told(const rawdecoder::Identity &id);
/// What stands beside the samples of a frame.
QString told(const rawdecoder::RawFrame &frame);
/// Tells any two frames of samples apart.
std::uint32_t checksum(const rawdecoder::RawFrame &frame);
