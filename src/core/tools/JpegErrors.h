#pragma once

#include <csetjmp>
#include <cstddef>
#include <cstdio>

#include <jpeglib.h>

/// The error handler for all users of libjpeg. Set `manager.error_exit = my_error_exit`, and save the context with
/// setjmp() before the first call. After a fatal error, the program continues there. libjpeg prints no message.
struct JpegErrorManager
{
    jpeg_error_mgr manager;
    jmp_buf context;
};

[[noreturn]] void my_error_exit(jpeg_common_struct *jpeg);
