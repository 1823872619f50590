#pragma once

#include "metadata/sets/NamedSets.h"

/// The user's metadata sets: fields that are shown together, in the user's order. CIptcDataManager has the object.
class CIptcDataSetController : public NamedSets
{
    Q_OBJECT
public:
    CIptcDataSetController() : NamedSets({"metaDataSets.xml", "CIptcDataSet", "iptcDataList", false}) {}

    /// Returns the set with this name, or else the first one. Null if there are no sets.
    const NamedSet *findSet(const QString &name) const
    {
        const NamedSet *const set = find(name);
        return set || list().isEmpty() ? set : &list().first();
    }
    /// Translates the names of sets that came with the program. The original name is stored.
    static QString shownName(const QString &name) { return name == QLatin1String("Default") ? tr("Default") : name == QLatin1String("Small") ? tr("Small") : name; }
    /// Returns the set's fields by the names that IptcDataDisplay uses.
    static QStringList fieldsOf(const NamedSet &set)
    {
        QStringList fields;
        for (const QString &path : set.entries)
            fields += path.section(u';', -1);
        return fields;
    }
};
