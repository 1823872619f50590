#include "options/list/OptionList.h"

const char *const OptionList::metadataNames[] = {
    "Date", "DigitizedDateTime", "title", "Priority", "Category", "SupplementalCategory", "creator",
    "AuthorsPosition", "rights", "Credit", "description", "CaptionWriter", "City", "State", "Country",
    "CountryCode", "Headline", "Instructions", "TransmissionReference", "Source", "subject",
    "IntellectualGenre", "CiAdrCity", "CiAdrCtry", "CiAdrExtadr", "CiAdrPcode", "CiAdrRegion", "CiEmailWork",
    "CiTelWork", "CiUrlWork", "UsageTerms", "Location", "SubjectCode", "Scene", "keywordlist", "rating",
    "label", "tag", "lens", "GPSVersionID", "GPSLatitude", "GPSLongitude", "GPSAltitudeRef", "GPSAltitude",
    "GPSTimeStamp", "GPSSatellites", "GPSStatus", "GPSMeasureMode", "GPSDateStamp", "GPSMapDatum",
    "GPSAreaInformation", "GPSProcessingMethod", nullptr
};

// Fields that have the same name in a file's metadata and in a version's settings.
const char *const BaseOptionList::iptcnames[] = {
    "Priority", "Category", "AuthorsPosition", "rights", "Credit", "title", "creator", "CaptionWriter", "City",
    "State", "Country", "CountryCode", "Headline", "Instructions", "TransmissionReference", "Source", "subject",
    "IntellectualGenre", "CiAdrCity", "CiAdrCtry", "CiAdrExtadr", "CiAdrPcode", "CiAdrRegion", "CiEmailWork",
    "CiTelWork", "CiUrlWork", "UsageTerms", "Location", "SubjectCode", "Scene", nullptr
};

const char *const BaseOptionList::gpsnames[] = {
    "GPSMapDatum", "GPSSatellites", "GPSStatus", "GPSMeasureMode", "GPSProcessingMethod", "GPSAreaInformation",
    nullptr
};
