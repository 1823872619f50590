#pragma once

#include <QString>

/// One value of a version's settings as the catalog holds it, and in the history also what it was before. Its name is that
/// of an option; names that begin with "-" are for the layers, regions and settings themselves. An option that is a list
/// has a row for each element.
struct NewSettingsItem
{
    quint64 settingsID = 0;
    int layer = 0; ///< -1 for the settings as a whole
    QString name;
    QString value;
    QString oldValue;
    qint64 revision = 0; ///< the step of the history
    bool meta = false;
    QString metaName; ///< path in the metadata tree, for options that have one
    bool multi = false; ///< one element of a list

    // Only for bulk changes of keywords
    QString fullName;
    bool implied = false;
    bool action = false;
};
