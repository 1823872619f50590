#include "color/profiles/WorkingProfiles.h"

static constexpr WorkingProfile profiles[] = {
    {"Adobe.icm", "Adobe RGB (1998)"}, {"srgb.icm", "sRGB"},
    {"ProPhotoRGB.icm", "Pro Photo RGB"}, {"LStar-RGB.icc", "L-Star RGB"},
    {"Apple.icm", "Apple RGB"}, {"CIE.icm", "CIERGB"},
    {"ColorMatch.icm", "ColorMatch RGB"}, {"NTSC.icm", "NTSC (1953)"},
    {"PAL.icm", "PAL/SECAM"}, {"SMPTE-C.icm", "SMPTE-C"},
    {"WideGamut.icm", "WideGamut RGB"}, {"bruce.icm", "Bruce RGB"},
    {"Ekta Space PS 5, K. Varnel.icc", "Ekta Space PS 5"}, {"rimm.icm", "RIMM"},
};

std::span<const WorkingProfile> workingProfiles()
{
    return profiles;
}
