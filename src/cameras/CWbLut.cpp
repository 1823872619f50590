#include "cameras/CWbLut.h"

#include "core/settings/Preferences.h"

#include <algorithm>

static thread_local const CWbLut::Steps *stepsHere = nullptr;

CWbLut::Steps::Steps(bool subtractsBlack, bool scales, bool appliesGains)
    : subtractsBlack(subtractsBlack)
    , scales(scales)
    , appliesGains(appliesGains)
{
    stepsHere = this;
}

CWbLut::Steps::~Steps() { stepsHere = nullptr; }

int CWbLut::bitsFor(int white)
{
    int bits = 8;
    while (bits < 16 && (1 << bits) < white)
        ++bits;
    return bits;
}

bool CWbLut::init(int bits, std::array<int, 4> black, int white, const std::array<float, 4> &gains)
{
    constexpr int resultBits = 14;
    constexpr float strongest = 1 << 14, brightest = 1 << 18; // larger gains and results are white anyway
    m_table.clear();
    m_entries = 0;
    if (bits < 8 || bits > 16)
        return false;
    // Some files store 12-bit values in wider samples, but contain the levels for 12 bits
    if (bits > 12 && white <= 4095) {
        white <<= bits - 12;
        for (int &level : black)
            level <<= bits - 12;
    }
    if (*std::max_element(black.begin(), black.end()) >= white)
        return false;

    const auto preferences = Preferences::current();
    const bool scales = stepsHere ? stepsHere->scales : preferences->inputScaling;
    const bool appliesGains = stepsHere ? stepsHere->appliesGains : preferences->applyGains;
    const bool subtractsBlack = stepsHere ? stepsHere->subtractsBlack : preferences->blackSubtraction;
    const int largest = (1 << bits) - 1;
    m_entries = 2 << bits;
    m_table.resize(4 * size_t(m_entries));
    for (int number = 0; number < 4; ++number) {
        const float scale = scales ? float(largest) / float(white - black[number]) : 1.0f;
        const float gain = appliesGains && gains[number] >= 0 ? std::min(gains[number], strongest) : 1.0f;
        const float factor = gain * scale;
        const float limit = float(largest) * gain;
        const int zero = subtractsBlack ? black[number] : 0;
        quint16 *const table = m_table.data() + size_t(number) * size_t(m_entries);
        for (int value = 0; value < m_entries; ++value) {
            const int balanced = int(std::min({float(std::max(value - zero, 0)) * factor, limit, brightest}));
            const int scaled = bits <= resultBits ? balanced << (resultBits - bits) : balanced >> (bits - resultBits);
            table[value] = quint16(std::min(scaled, 65535));
        }
    }
    return true;
}
