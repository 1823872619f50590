#pragma once

#include <array>
#include <cstddef>
#include <cstdint>

namespace rawdecoder {

/// The scrambling that Sony puts over private directories and over the samples of its first raw files. Each call goes on
/// where the last one ended.
class SonyCipher
{
public:
    explicit SonyCipher(std::uint32_t key);

    /// Descrambles words of 4 bytes in place.
    void sony_decrypt(std::uint8_t *bytes, std::size_t words);

private:
    std::array<std::uint32_t, 128> m_pad = {};
    unsigned m_position = 127;
};

}
