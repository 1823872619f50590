// A disk may stop answering. One test of a program includes this.
#pragma once

#include <atomic>
#include <cstring>
#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

/// Part of the paths on that disk; null: all answer.
static std::atomic<const char *> s_hangingDisk{nullptr};

/// In place of the system's.
extern "C" __attribute__((visibility("default"))) int stat(const char *path, struct stat *found) noexcept
{
    for (const char *hanging; (hanging = s_hangingDisk) && strstr(path, hanging);)
        usleep(1000);
    return fstatat(AT_FDCWD, path, found, 0);
}
