#pragma once

#include <span>

struct WorkingProfile
{
    const char *file;
    const char *displayName;
};

/// The working spaces for output, in the order of their numbers in settings.
std::span<const WorkingProfile> workingProfiles();
