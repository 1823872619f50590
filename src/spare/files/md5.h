/*
 * Offers MD5 as three calls on top of QCryptographicHash: md5_init() starts anew, md5_append()
 * adds data as often as needed, and md5_finish() writes the 16 bytes of the digest.
 */
#pragma once

#include <QCryptographicHash>

#include <cstring>

/// Calculates an MD5 digest of data that arrives in parts.
struct md5_state_s
{
    QCryptographicHash hash{QCryptographicHash::Md5};
};

inline void md5_init(md5_state_s *state) { state->hash.reset(); }

inline void md5_append(md5_state_s *state, const unsigned char *data, int count)
{
    if (count > 0)
        state->hash.addData(QByteArrayView(data, count));
}

inline void md5_finish(md5_state_s *state, unsigned char digest[16])
{
    std::memcpy(digest, state->hash.result().constData(), 16);
}
