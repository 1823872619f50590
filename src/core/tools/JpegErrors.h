#pragma once

#include <csetjmp>
#include <cstddef>
#include <cstdio>

#include <jpeglib.h>

/// What every user of libjpeg gives it: set `manager.error_exit = my_error_exit` and save the context with setjmp before
/// the first call. A fatal error then comes back there, without a word from libjpeg.
struct JpegErrorManager
{
    jpeg_error_mgr manager;
    jmp_buf context;
};

[[noreturn]] void my_error_exit(jpeg_common_struct *jpeg);
