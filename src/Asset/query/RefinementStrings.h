#pragma once

#include "core/values/DbID.h"

#include <QMap>
#include <QString>
#include <QVariant>

/// A condition on the entries of one catalog: SQL for a row C of table Container, with a value for each "?".
struct Refinement
{
    QString text; ///< empty: no condition
    QVariantList values;

    bool operator==(const Refinement &) const = default;
};

/// Conditions for a live query, by catalog.
class RefinementStrings : public QMap<DbIndex, Refinement>
{
public:
    using QMap::QMap;

    /// True if no catalog has a condition.
    bool isEmpty() const;
    /// Conditions of catalogs that only one side has are kept.
    RefinementStrings operator&(const RefinementStrings &other) const;
    RefinementStrings &operator&=(const RefinementStrings &other) { return *this = *this & other; }
    /// Adds the condition for each catalog in the map.
    RefinementStrings operator&(const Refinement &condition) const;
    RefinementStrings &operator&=(const Refinement &condition) { return *this = *this & condition; }

    // --- Neither program uses what follows

    /// Catalogs that only one side has get no condition.
    RefinementStrings operator|(const RefinementStrings &other) const;
    RefinementStrings &operator|=(const RefinementStrings &other) { return *this = *this | other; }
};
