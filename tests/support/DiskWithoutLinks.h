// Many portable drives have no hard links. One test of a program includes this.
#pragma once

#include <cerrno>
#include <fcntl.h>
#include <unistd.h>

static bool s_diskHasLinks = true;

/// In place of the system's.
extern "C" __attribute__((visibility("default"))) int link(const char *from, const char *to) noexcept
{
    if (s_diskHasLinks)
        return linkat(AT_FDCWD, from, AT_FDCWD, to, 0);
    errno = EPERM;
    return -1;
}
