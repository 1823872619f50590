// Simulates a disk without hard links, like many portable drives. Include it in only one test of a program.
#pragma once

#include <cerrno>
#include <fcntl.h>
#include <unistd.h>

static bool s_diskHasLinks = true;

/// Replaces the system's function.
extern "C" __attribute__((visibility("default"))) int link(const char *from, const char *to) noexcept
{
    if (s_diskHasLinks)
        return linkat(AT_FDCWD, from, AT_FDCWD, to, 0);
    errno = EPERM;
    return -1;
}
