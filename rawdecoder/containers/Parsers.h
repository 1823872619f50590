// The parsers of the file forms that raw files come in. Each reads at a place of the scanned file, puts what it finds into
// the scan's identity, and leaves things as they are where the bytes aren't what it looks for.
#pragma once

#include "rawdecoder/containers/RawScan.h"

namespace rawdecoder {

/// A TIFF header at `base` and the directories it leads to. False where there is none.
bool parse_tiff(RawScan &scan, std::uint64_t base);
/// One directory at the cursor, whose offsets count from `base`. False: its chain ends here.
bool parse_tiff_ifd(RawScan &scan, std::uint64_t base);
/// Chooses picture, thumbnail and loader among the directories that were read.
void apply_tiff(RawScan &scan);
void parse_exif(RawScan &scan, std::uint64_t base);
/// `upperTag` comes into the upper 16 bits of every tag of the directory.
void parse_makernote(RawScan &scan, std::uint64_t base, unsigned upperTag);
void parse_thumb_note(RawScan &scan, std::uint64_t base, unsigned offsetTag, unsigned lengthTag);
/// A date of 19 characters at the cursor, taken as local time; some files store it backwards.
void get_timestamp(RawScan &scan, bool reversed);
/// Seconds since 1970 of a local date and time, or 0.
std::int64_t localTime(int year, int month, int day, int hour, int minute, int second);
/// The linearisation curve from `count` values at the cursor.
void linear_table(RawScan &scan, std::uint32_t count);

void parse_ciff(RawScan &scan, std::uint64_t start, std::uint64_t length);
void parse_fuji(RawScan &scan, std::uint64_t position);
void parse_riff(RawScan &scan);
void parse_cine(RawScan &scan);
void parse_redcine(RawScan &scan);
void parse_sinar_ia(RawScan &scan);
void parse_rollei(RawScan &scan);
void parse_mos(RawScan &scan, std::uint64_t position);
void parse_phase_one(RawScan &scan, std::uint64_t base);
void parse_kodak_ifd(RawScan &scan, std::uint64_t base);
void parse_smal(RawScan &scan);
void parse_minolta(RawScan &scan, std::uint64_t base);
/// False where the data is no JPEG.
bool parse_jpeg(RawScan &scan, std::uint64_t position);
/// Shooting data from the JPEG that some cameras store beside the raw file.
void parse_external_jpeg(RawScan &scan);

}
