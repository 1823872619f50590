#include "options/list/BrowsePlace.h"

#include "options/list/OptionTable.h"

#include <QDebug>

namespace {
/// If `path` ends with ";", the option's name is appended.
struct BrowsePlace
{
    int id;
    const char *path;
    const char *type;
};
}

static constexpr BrowsePlace iptcPlaces[] = {
    {126, "Root of All Meta;EXIF;Date/Time", "DATETIME"},
    {130, "Root of All Meta;IPTC;Content;", "IPTC_CAT"},
    {131, "Root of All Meta;IPTC;Content;", "IPTC_SUPCAT"},
    {142, "Root of All Meta;IPTC;Content;", "STRING"},
    {134, "Root of All Meta;IPTC;Status;", "STRING"},
    {144, "Root of All Meta;IPTC;Status;", "STRING"},
    {145, "Root of All Meta;IPTC;Status;", "STRING"},
    {138, "Root of All Meta;IPTC;Image;", "STRING"},
    {139, "Root of All Meta;IPTC;Image;", "STRING"},
    {140, "Root of All Meta;IPTC;Image;", "STRING"},
    {228, "Root of All Meta;IPTC;Image;", "STRING"},
    {338, "Root of All Meta;IPTC;Image;", "STRING"},
    {340, "Root of All Meta;IPTC;Image;", "STRING"},
    {-1, "Root of All Meta;IPTC;Other;", "STRING"},
};

static constexpr BrowsePlace otherPlaces[] = {
    {2, "Root of All Meta;Tag", "TAG"},
    {170, "Root of All Meta;Keywords", "KW"},
    {171, "Root of All Meta;Rating", "RATING"},
    {226, "Root of All Meta;Color Label", "LABEL"},
    {207, "Root of All Meta;EXIF;Lens", "LENSINFO"},
};

void findBrowsePlace(OptionDefinition &option)
{
    const auto take = [&](const BrowsePlace &place) {
        option.browsePath = QString::fromLatin1(place.path);
        if (option.browsePath.endsWith(u';'))
            option.browsePath += option.name;
        option.browseType = QString::fromLatin1(place.type);
    };
    if (option.groupKey == QLatin1String("IPTC")) {
        for (const BrowsePlace &place : iptcPlaces) {
            if (place.id == option.id || place.id < 0)
                return take(place);
        }
    }
    for (const BrowsePlace &place : otherPlaces) {
        if (place.id == option.id)
            return take(place);
    }
    qDebug() << "No place in the metadata tree for" << option.id << option.owner << option.name << option.groupKey
             << option.flags;
    option.browsePath = QStringLiteral("Root of All Meta;");
}
