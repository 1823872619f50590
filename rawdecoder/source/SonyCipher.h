#pragma once

#include <array>
#include <cstddef>
#include <cstdint>

namespace rawdecoder {

/// Decrypts Sony's private directories and the samples of its first raw files. Calls continue the key stream.
class SonyCipher
{
public:
    explicit SonyCipher(std::uint32_t key);

    /// Decrypts words of 4 bytes in place.
    void sony_decrypt(std::uint8_t *bytes, std::size_t words);

private:
    std::array<std::uint32_t, 128> m_pad = {};
    unsigned m_position = 127;
};

}
