#pragma once

#include "metadata/sets/NamedSets.h"

/// The user's metadata sets: fields that he sees together, in his order. The program's one stands in CIptcDataManager.
class CIptcDataSetController : public NamedSets
{
    Q_OBJECT
public:
    CIptcDataSetController() : NamedSets({"metaDataSets.xml", "CIptcDataSet", "iptcDataList", false}) {}

    /// The set of that name, or else the first one. Null if there is none at all.
    const NamedSet *findSet(const QString &name) const
    {
        const NamedSet *const set = find(name);
        return set || list().isEmpty() ? set : &list().first();
    }
    /// In the user's language, where it is one that came with the program. The name itself is what is stored.
    static QString shownName(const QString &name) { return name == QLatin1String("Default") ? tr("Default") : name == QLatin1String("Small") ? tr("Small") : name; }
    /// The set's fields, by the names that IptcDataDisplay knows.
    static QStringList fieldsOf(const NamedSet &set)
    {
        QStringList fields;
        for (const QString &path : set.entries)
            fields += path.section(u';', -1);
        return fields;
    }
};
