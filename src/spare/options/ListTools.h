// Further conversions from and to option lists.
#pragma once

#include <QList>
#include <QVariant>

class BaseOptionList;
class OptionList;
struct NewSettingsItem;

/// Clears the position, but not GPSProcessingMethod, which says how positions are determined.
void clearGPS(OptionList &list);
void clearIPTC(OptionList &list);

/// Sets options to the new values in a layer's rows, or to the old ones for an undo. Ignores names with a "-" in front.
void fromSettingsItems(BaseOptionList &list, const QList<NewSettingsItem> &rows, bool useValue);

/// Converts a text such as "1/2,3/4" to an array of one column.
QVariant makeFloatArrayFromString(const QString &text, const char *separator);
/// Converts the rationals "n/d,n/d" in a built-in text option to an array in another option.
bool convertStringToFloatArray(BaseOptionList &list, const QString &source, const QString &target);
