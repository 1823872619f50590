/*
 * Feeds libjpeg from a strip buffer: when its input runs out, libjpeg calls fill(), which hands
 * over the data remaining at the current position.
 */
#include "spare/raw/BufferedJpegDecompressor.h"

#include <jerror.h>

void BufferedJpegDecompressor::init(jpeg_decompress_struct *jpeg, const TBufferedPointer<unsigned char> &data)
{
    m_data.dealloc();
    m_data = data;
    m_data.seek(0);
    m_atStart = true;
    const auto nothing = [](jpeg_decompress_struct *) {};
    // The buffer starts empty, so the first read already calls fill().
    m_source = {{nullptr, 0, nothing, fill, skip, jpeg_resync_to_restart, nothing}, this};
    jpeg->src = &m_source.manager;
}

boolean BufferedJpegDecompressor::fill(jpeg_decompress_struct *jpeg)
{
    static constexpr JOCTET end[] = {0xFF, JPEG_EOI};
    BufferedJpegDecompressor &self = *reinterpret_cast<Source *>(jpeg->src)->owner;
    if (self.m_data.remaining > 0) {
        jpeg->src->next_input_byte = self.m_data.current();
        jpeg->src->bytes_in_buffer = size_t(self.m_data.remaining);
        // Moves on at once, so that the next call offers the data that follows.
        self.m_data += self.m_data.remaining;
    } else {
        // Without any data there is no picture to end, so this is an error, and ERREXIT does not
        // return.
        if (self.m_atStart)
            ERREXIT(jpeg, JERR_INPUT_EMPTY);
        WARNMS(jpeg, JWRN_JPEG_EOF);
        jpeg->src->next_input_byte = end;
        jpeg->src->bytes_in_buffer = sizeof end;
    }
    self.m_atStart = false;
    return TRUE;
}

void BufferedJpegDecompressor::skip(jpeg_decompress_struct *jpeg, long count)
{
    if (count <= 0)
        return;
    jpeg_source_mgr *source = jpeg->src;
    // With 300 bytes left, a skip of 1000 takes these, refills and skips 700 more.
    while (size_t(count) > source->bytes_in_buffer) {
        count -= long(source->bytes_in_buffer);
        fill(jpeg);
    }
    source->next_input_byte += count;
    source->bytes_in_buffer -= size_t(count);
}
