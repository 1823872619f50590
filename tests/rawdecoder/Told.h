// Describes what the decoder finds in a raw file, in a readable line. Common values are left out.
#pragma once

#include "rawdecoder/frame/Identity.h"
#include "rawdecoder/frame/RawFrame.h"

#include <QString>

/// Describes the result of identification.
QString told(const rawdecoder::Identity &id);
/// Describes a frame without its samples.
QString told(const rawdecoder::RawFrame &frame);
/// Returns a checksum of the samples.
std::uint32_t checksum(const rawdecoder::RawFrame &frame);
