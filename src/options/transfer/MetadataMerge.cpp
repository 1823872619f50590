// Copying metadata from one settings list to another.
#include "options/list/OptionList.h"

// Without GPSProcessingMethod, which is about how the position was determined, not about the place.
static constexpr const char *positionNames[] = {
    "GPSVersionID", "GPSLatitude", "GPSLongitude", "GPSAltitudeRef", "GPSAltitude", "GPSTimeStamp", "GPSSatellites",
    "GPSStatus", "GPSMeasureMode", "GPSDateStamp", "GPSAreaInformation", "GPSMapDatum",
};

static constexpr const char *otherImageNames[] = {
    "Date", "DigitizedDateTime", "warpfocal", "warpa", "warpb", "warpc", "profilelens", "profilemake", "profilemodel",
    "lens", "tint", "kelvin", "autorotate",
};

static constexpr const char *marks[] = {"label", "rating", "tag"};

// Fills gaps only: an option that this list already contains keeps its value, even if the other
// list has a different one. metadataNames ends with a null pointer, which stops the loop.
void OptionList::mergeMetaData(const OptionList *other)
{
    for (const char *const *name = metadataNames; *name; ++name) {
        const int id = idFromName(QLatin1String(*name), 0);
        if (!contains(id, 0) && other->contains(id, 0))
            copyOption(other, id, 0);
    }
}

// Unlike mergeMetaData(), this overwrites values that are already here.
void OptionList::copyImageSpecificData(const OptionList *other)
{
    // An option that the source lacks is skipped, so this list keeps its own value for it instead
    // of losing it.
    const auto copy = [&](const char *name) {
        const int id = idFromName(QLatin1String(name), 0);
        if (other->contains(id, 0))
            copyOption(other, id, 0);
    };
    for (const char *name : positionNames)
        copy(name);
    for (const char *name : otherImageNames)
        copy(name);
    for (const char *name : marks) {
        if (other->getInt(QLatin1String(name)) == 0)
            copy(name);
    }
}
