// What option lists can take in and let go of besides.
#pragma once

#include <QList>
#include <QVariant>

class BaseOptionList;
class OptionList;
struct NewSettingsItem;

/// The position goes; GPSProcessingMethod stays: it says how positions are found, not where.
void clearGPS(OptionList &list);
void clearIPTC(OptionList &list);

/// Takes a layer's rows with their new values or, to undo, their old ones. Names that begin with "-" aren't options.
void fromSettingsItems(BaseOptionList &list, const QList<NewSettingsItem> &rows, bool useValue);

/// "1/2,3/4" as an array of one column.
QVariant makeFloatArrayFromString(const QString &text, const char *separator);
/// Reads the rationals "n/d,n/d" of one built-in text option into the array of another.
bool convertStringToFloatArray(BaseOptionList &list, const QString &source, const QString &target);
