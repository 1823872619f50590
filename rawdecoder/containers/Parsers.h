// Parsers for the containers of raw files. Each one reads from a position of the scanned file, stores its findings in
// the scan's identity, and changes nothing if the bytes don't have the expected form.
#pragma once

#include "rawdecoder/containers/RawScan.h"

namespace rawdecoder {

/// Reads the TIFF header at `base` and the directories it refers to. Returns false if there is none.
bool parse_tiff(RawScan &scan, std::uint64_t base);
/// Reads the directory at the cursor, whose offsets count from `base`. Returns false if no other directory follows.
bool parse_tiff_ifd(RawScan &scan, std::uint64_t base);
/// Selects the picture, the thumbnail and the loader from the directories that were read.
void apply_tiff(RawScan &scan);
void parse_exif(RawScan &scan, std::uint64_t base);
/// `upperTag`: the upper 16 bits of all tags in this directory.
void parse_makernote(RawScan &scan, std::uint64_t base, unsigned upperTag);
void parse_thumb_note(RawScan &scan, std::uint64_t base, unsigned offsetTag, unsigned lengthTag);
/// Reads a date of 19 characters at the cursor as local time. `reversed`: the characters are stored backwards.
void get_timestamp(RawScan &scan, bool reversed);
/// Converts a local date and time to seconds since 1970. Returns 0 if it is invalid.
std::int64_t localTime(int year, int month, int day, int hour, int minute, int second);
/// Converts an EXIF aperture value to the f-number. Returns 0 for a lens without contacts, whose value is 0.
float apertureOf(double value);
/// Reads the linearisation curve from `count` values at the cursor.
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
/// Returns false if the data isn't a JPEG.
bool parse_jpeg(RawScan &scan, std::uint64_t position);
/// Reads shooting data from the JPEG that some cameras store beside the raw file.
void parse_external_jpeg(RawScan &scan);

}
