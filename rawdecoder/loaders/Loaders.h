#pragma once

#include "rawdecoder/loaders/LoadJob.h"

namespace rawdecoder {

// One function per coding. The comments in formats/ describe the codings.
void packed_dng_load_raw(LoadJob &job);
void lossless_dng_load_raw(LoadJob &job);
void lossless_jpeg_load_raw(LoadJob &job);
void canon_sraw_load_raw(LoadJob &job);
void canon_load_raw(LoadJob &job);
void canon_600_load_raw(LoadJob &job);
void canon_rmf_load_raw(LoadJob &job);
void nikon_load_raw(LoadJob &job);
void pentax_load_raw(LoadJob &job);
void samsung_load_raw(LoadJob &job);
void samsung2_load_raw(LoadJob &job);
void olympus_load_raw(LoadJob &job);
void sony_arw_load_raw(LoadJob &job);
void sony_arw2_load_raw(LoadJob &job);
void sony_load_raw(LoadJob &job);
void panasonic_load_raw(LoadJob &job);
void phase_one_load_raw(LoadJob &job);
void phase_one_load_raw_c(LoadJob &job);
void hasselblad_load_raw(LoadJob &job);
void leaf_hdr_load_raw(LoadJob &job);
void sinar_4shot_load_raw(LoadJob &job);
void imacon_full_load_raw(LoadJob &job);
void unpacked_load_raw(LoadJob &job);
void packed_load_raw(LoadJob &job);
void eight_bit_load_raw(LoadJob &job);
void nokia_load_raw(LoadJob &job);
void rollei_load_raw(LoadJob &job);
void kodak_dc120_load_raw(LoadJob &job);
void kodak_radc_load_raw(LoadJob &job);
void kodak_262_load_raw(LoadJob &job);
void kodak_65000_load_raw(LoadJob &job);
void kodak_rgb_load_raw(LoadJob &job);
void kodak_ycbcr_load_raw(LoadJob &job);
void kodak_yrgb_load_raw(LoadJob &job);
void minolta_rd175_load_raw(LoadJob &job);
void quicktake_100_load_raw(LoadJob &job);
void smal_v6_load_raw(LoadJob &job);
void smal_v9_load_raw(LoadJob &job);

/// Null for codings that aren't supported.
using LoaderFunction = void (*)(LoadJob &job);
LoaderFunction loaderFunction(Loader loader);

}
