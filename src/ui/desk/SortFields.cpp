#include "ui/desk/SortFields.h"

#include <QCoreApplication>

const QList<SortField> &SortFields::all()
{
    using enum SortField::Kind;
    static const struct
    {
        const char *name;
        SortField::Kind kind;
        const char *value;
    } fields[] = {
        {QT_TRANSLATE_NOOP("SortFields", "Name"), CatalogColumn, "V.name"},
        // Sorts photos of the same second by name.
        {QT_TRANSLATE_NOOP("SortFields", "Date"), CatalogColumn, "V.sortdate || ' ' || V.name"},
        {QT_TRANSLATE_NOOP("SortFields", "Rating"), CatalogColumn, "V.rating"},
        {QT_TRANSLATE_NOOP("SortFields", "Label"), CatalogColumn, "V.label"},
        {QT_TRANSLATE_NOOP("SortFields", "Flag"), CatalogColumn, "V.tag"},
        {QT_TRANSLATE_NOOP("SortFields", "Custom"), UserOrder, "C.userOrder"},
        {QT_TRANSLATE_NOOP("SortFields", "Focal Length"), ExifField, "Focal Length"},
        {QT_TRANSLATE_NOOP("SortFields", "Shutter Speed"), ExifField, "Shutter Speed"},
        {QT_TRANSLATE_NOOP("SortFields", "F-Number"), ExifField, "F-Number"},
        {QT_TRANSLATE_NOOP("SortFields", "ISO"), ExifField, "ISO"},
        {QT_TRANSLATE_NOOP("SortFields", "Flash"), ExifField, "Flash"},
        {QT_TRANSLATE_NOOP("SortFields", "Metering Mode"), ExifField, "Metering Mode"},
        {QT_TRANSLATE_NOOP("SortFields", "White Balance Mode"), ExifField, "Whitebalance Mode"},
    };
    static const QList<SortField> all = [] {
        QList<SortField> list;
        for (const auto &field : fields)
            list.append({QCoreApplication::translate("SortFields", field.name), field.kind, QLatin1String(field.value)});
        return list;
    }();
    return all;
}
