#pragma once

#include <cstdint>

namespace HDREngine {

/// A fast pseudo-random number generator. The same seed gives the same numbers on all systems.
class CRandom
{
public:
    explicit CRandom(std::uint32_t seed = 1) : m_state(seed) {}

    /// From 0 to 32767.
    int Get()
    {
        m_state = m_state * 214013 + 2531011;
        return int(m_state >> 16 & 0x7fff);
    }
    /// From 0 to `highest`, inclusive.
    int Get(int highest) { return int((highest + 1LL) * Get() >> 15); }
    double Get(double highest) { return Get() / 32767.0 * highest; }

private:
    std::uint32_t m_state;
};

}
