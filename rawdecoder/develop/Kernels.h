// Helpers for loops over pixels that run fast on new processors and still work on old ones.
#pragma once

// Compiles a function for new and for old processors; the program selects one at start. ThreadSanitizer would crash.
#if defined(__x86_64__) && !defined(__SANITIZE_THREAD__)
#define RAWDECODER_FAST __attribute__((target_clones("arch=x86-64-v3", "default")))
#else
#define RAWDECODER_FAST
#endif

namespace rawdecoder {

/// Rows of a picture that a thread processes at a time.
inline constexpr int rowsPerBand = 32;

/// Clamps a value. Returns `low` for NaN, so that the result can be used as an index.
template <class Number>
inline Number limited(Number value, Number low, Number high)
{
    return value > low ? (value < high ? value : high) : low;
}

inline int limited16(int value) { return limited(value, 0, 65535); }

}
