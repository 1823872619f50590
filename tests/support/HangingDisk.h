// Simulates a disk that doesn't respond. Include it in only one test of a program.
#pragma once

#include <atomic>
#include <cstring>
#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

/// Part of the paths on this disk. Null if all disks respond.
static std::atomic<const char *> s_hangingDisk{nullptr};

/// Replaces the system's function.
extern "C" __attribute__((visibility("default"))) int stat(const char *path, struct stat *found) noexcept
{
    for (const char *hanging; (hanging = s_hangingDisk) && strstr(path, hanging);)
        usleep(1000);
    return fstatat(AT_FDCWD, path, found, 0);
}
