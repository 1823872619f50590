/*
 * Clears groups of options, applies settings rows to an option list, and turns texts with
 * fractions into arrays of floats. The two array conversions differ in how they treat a field
 * without a usable denominator.
 */
#include "spare/options/ListTools.h"

#include "options/list/OptionList.h"
#include "options/values/ValueText.h"
#include "settings/model/NewSettingsItem.h"

// Goes through the definitions in the table instead of the list's content, and considers only
// built-in options, whose owner is 0.
static void clearGroup(OptionList &list, const char *group, const char *except)
{
    for (int slot = 0; slot < list.table()->count(); ++slot) {
        const OptionDefinition &option = *list.table()->definition(slot);
        if (option.owner == 0 && option.groupKey == QLatin1String(group) && option.name != QLatin1String(except))
            list.clear(option.id, 0);
    }
}

void clearGPS(OptionList &list) { clearGroup(list, "GPS", "GPSProcessingMethod"); }

void clearIPTC(OptionList &list) { clearGroup(list, "IPTC", ""); }

void fromSettingsItems(BaseOptionList &list, const QList<NewSettingsItem> &rows, bool useValue)
{
    for (const NewSettingsItem &row : rows)
        if (!row.name.startsWith(u'-'))
            list.addOptionRow(row.name, useValue ? row.value : row.oldValue);
}

QVariant makeFloatArrayFromString(const QString &text, const char *separator)
{
    const QStringList fields = text.split(QLatin1String(separator));
    float2Array array(int(fields.size()), 1);
    for (int row = 0; row < fields.size(); ++row) {
        // A missing or unreadable denominator gives 0, too, and the row then keeps the value it
        // was constructed with. "1/2" gives 0.5.
        const int denominator = fields[row].section(u'/', 1, 1).toInt();
        if (denominator)
            array.set(0, row, double(float(fields[row].section(u'/', 0, 0).toInt()) / float(denominator)));
    }
    return QVariant::fromValue(array);
}

bool convertStringToFloatArray(BaseOptionList &list, const QString &source, const QString &target)
{
    if (!list.contains(source, 0))
        return false;
    const QStringList fields = list.getString(source).split(u',');
    float2Array array(int(fields.size()), 1);
    for (int row = 0; row < fields.size(); ++row) {
        const QStringList parts = fields[row].split(u'/');
        const double divisor = parts.size() == 2 ? numberFromText(parts[1]) : 0;
        // Fields that aren't a fraction with a nonzero divisor become 1.0, so "1/2,3/0,5" gives
        // 0.5, 1.0 and 1.0. An empty text is one empty field and gives a single 1.0.
        array.set(0, row, divisor != 0 ? numberFromText(parts[0]) / divisor : 1.0);
    }
    return list.setVariant(list.idFromName(target, 0), 0, QVariant::fromValue(array), false);
}
