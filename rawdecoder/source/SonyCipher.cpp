#include "rawdecoder/source/SonyCipher.h"

namespace rawdecoder {

SonyCipher::SonyCipher(std::uint32_t key)
{
    for (int i = 0; i < 4; ++i)
        m_pad[i] = key = key * 48828125 + 1;
    m_pad[3] = m_pad[3] << 1 | (m_pad[0] ^ m_pad[2]) >> 31;
    for (int i = 4; i < 127; ++i)
        m_pad[i] = (m_pad[i - 4] ^ m_pad[i - 2]) << 1 | (m_pad[i - 3] ^ m_pad[i - 1]) >> 31;
}

void SonyCipher::sony_decrypt(std::uint8_t *bytes, std::size_t words)
{
    for (; words > 0; --words, bytes += 4) {
        ++m_position;
        const std::uint32_t pad = m_pad[m_position & 127] ^ m_pad[(m_position + 64) & 127];
        m_pad[(m_position - 1) & 127] = pad;
        for (int i = 0; i < 4; ++i)
            bytes[i] ^= std::uint8_t(pad >> (24 - 8 * i));
    }
}

}
