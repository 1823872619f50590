#pragma once

/// Put this before a function that processes a row of pixels. The compiler then also builds it for wider vector
/// instructions, and the best version for the processor is selected when the program starts. Such functions are in
/// *Kernels.cpp files and call only inlined functions. On other processors than x86, and with ThreadSanitizer, which
/// doesn't support that selection, there is one version only.
#if defined(__SANITIZE_THREAD__) || !defined(__x86_64__)
#define GLINTMARK_ROW_CLONES
#else
#define GLINTMARK_ROW_CLONES __attribute__((target_clones("arch=x86-64-v4", "arch=x86-64-v3", "default")))
#endif
