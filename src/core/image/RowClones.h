#pragma once

/// Stands before a function that runs along a row of pixels: the compiler builds it for wider vectors as well, and
/// the processor's best is picked when the program starts. Such functions live in *Kernels.cpp files, call nothing
/// that isn't inlined, and have no counterpart under ThreadSanitizer, which cannot run the picking.
#if defined(__SANITIZE_THREAD__)
#define GLINTMARK_ROW_CLONES
#else
#define GLINTMARK_ROW_CLONES __attribute__((target_clones("arch=x86-64-v4", "arch=x86-64-v3", "default")))
#endif
