#pragma once

#include <algorithm>

/// The random number generator by Park and Miller. Returns the same numbers in every run.
class CRandomMinStd
{
public:
    explicit CRandomMinStd(long seed) { Seed(seed); }
    void Seed(long seed) { m_nSeed = std::clamp(seed, 1L, 2147483646L); }
    long GetSeed() const { return m_nSeed; }

    /// Returns a number from 1 to 2147483646.
    long Get() { return m_nSeed = m_nSeed * 16807 % 2147483647; }
    /// Returns a number between `lo` and `hi`, excluding both.
    double Get(double lo, double hi) { return lo + Get() / 2147483647.0 * (hi - lo); }

private:
    long m_nSeed;

public:
    // --- Neither program uses what follows

    /// Returns a number from 0 to n.
    long Get(long n) { return Get() % (std::clamp(n, 1L, 2147483646L) + 1); }
    long Get(long lo, long hi) { return lo + Get(hi - lo); }
    double Get(double x) { return Get() / 2147483647.0 * x; }
};
