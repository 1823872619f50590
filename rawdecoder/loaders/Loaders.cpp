#include "rawdecoder/loaders/Loaders.h"

namespace rawdecoder {

LoaderFunction loaderFunction(Loader loader)
{
    switch (loader) {
    case Loader::PackedDng: return packed_dng_load_raw;
    case Loader::LosslessDng: return lossless_dng_load_raw;
    case Loader::LosslessJpeg: return lossless_jpeg_load_raw;
    case Loader::CanonSraw: return canon_sraw_load_raw;
    case Loader::Canon: return canon_load_raw;
    case Loader::Canon600: return canon_600_load_raw;
    case Loader::CanonRmf: return canon_rmf_load_raw;
    case Loader::Nikon: return nikon_load_raw;
    case Loader::Pentax: return pentax_load_raw;
    case Loader::Samsung: return samsung_load_raw;
    case Loader::Samsung2: return samsung2_load_raw;
    case Loader::Olympus: return olympus_load_raw;
    case Loader::SonyArw: return sony_arw_load_raw;
    case Loader::SonyArw2: return sony_arw2_load_raw;
    case Loader::Sony: return sony_load_raw;
    case Loader::Panasonic: return panasonic_load_raw;
    case Loader::PhaseOne: return phase_one_load_raw;
    case Loader::PhaseOneCompressed: return phase_one_load_raw_c;
    case Loader::Hasselblad: return hasselblad_load_raw;
    case Loader::LeafHdr: return leaf_hdr_load_raw;
    case Loader::Sinar4Shot: return sinar_4shot_load_raw;
    case Loader::ImaconFull: return imacon_full_load_raw;
    case Loader::Unpacked: return unpacked_load_raw;
    case Loader::Packed: return packed_load_raw;
    case Loader::EightBit: return eight_bit_load_raw;
    case Loader::Nokia: return nokia_load_raw;
    case Loader::Rollei: return rollei_load_raw;
    case Loader::KodakDc120: return kodak_dc120_load_raw;
    case Loader::KodakRadc: return kodak_radc_load_raw;
    case Loader::Kodak262: return kodak_262_load_raw;
    case Loader::Kodak65000: return kodak_65000_load_raw;
    case Loader::KodakRgb: return kodak_rgb_load_raw;
    case Loader::KodakYcbcr: return kodak_ycbcr_load_raw;
    case Loader::KodakYrgb: return kodak_yrgb_load_raw;
    case Loader::MinoltaRd175: return minolta_rd175_load_raw;
    case Loader::Quicktake100: return quicktake_100_load_raw;
    case Loader::SmalV6: return smal_v6_load_raw;
    case Loader::SmalV9: return smal_v9_load_raw;
    case Loader::None:
    case Loader::LossyDng:
    case Loader::KodakJpeg:
    case Loader::KodakThumb:
    case Loader::Redcine:
        break;
    }
    return nullptr;
}

}
