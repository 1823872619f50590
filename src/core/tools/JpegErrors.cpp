/*
 * Leaves libjpeg after a fatal error by jumping to the caller's saved context.
 */
#include "core/tools/JpegErrors.h"

void my_error_exit(jpeg_common_struct *jpeg)
{
    // The cast requires that `manager` stays the first member of JpegErrorManager.
    std::longjmp(reinterpret_cast<JpegErrorManager *>(jpeg->err)->context, 1);
}
