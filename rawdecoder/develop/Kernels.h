// What loops over pixels need to be fast on new processors and still run on old ones.
#pragma once

// Functions marked with this are compiled twice; the program picks at start. ThreadSanitizer crashes on them.
#if defined(__x86_64__) && !defined(__SANITIZE_THREAD__)
#define RAWDECODER_FAST __attribute__((target_clones("arch=x86-64-v3", "default")))
#else
#define RAWDECODER_FAST
#endif

namespace rawdecoder {

/// Rows of a picture that one thread takes at a time.
inline constexpr int rowsPerBand = 32;

/// Gives `low` for what is no number, so that the result can be an index.
template <class Number>
inline Number limited(Number value, Number low, Number high)
{
    return value > low ? (value < high ? value : high) : low;
}

inline int limited16(int value) { return limited(value, 0, 65535); }

}
