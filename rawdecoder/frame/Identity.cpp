#include "rawdecoder/frame/Identity.h"

namespace rawdecoder {

std::uint32_t splitGreens(std::uint32_t cfaPattern)
{
    if (cfaPattern <= 999)
        return cfaPattern;
    return cfaPattern | (((cfaPattern >> 2 & 0x22222222) | (cfaPattern << 2 & 0x88888888)) & cfaPattern << 1);
}

}
