#pragma once

#include <span>

struct WorkingProfile
{
    const char *file;
    const char *displayName;
};

/// The working spaces for output, in the order in which settings number them.
std::span<const WorkingProfile> workingProfiles();
