#pragma once

#include "core/values/DbID.h"

#include <QMap>
#include <QString>
#include <QVariant>

/// A condition on the entries of one catalog: SQL over a row of table Container, which it calls C, with a value for each "?".
struct Refinement
{
    QString text; ///< an empty one restricts nothing
    QVariantList values;

    bool operator==(const Refinement &) const = default;
};

/// Conditions for a live query, by catalog.
class RefinementStrings : public QMap<DbIndex, Refinement>
{
public:
    using QMap::QMap;

    /// No entry restricts anything.
    bool isEmpty() const;
    /// What only one side has stays as it is.
    RefinementStrings operator&(const RefinementStrings &other) const;
    RefinementStrings &operator&=(const RefinementStrings &other) { return *this = *this & other; }
    /// For each catalog that has an entry.
    RefinementStrings operator&(const Refinement &condition) const;
    RefinementStrings &operator&=(const Refinement &condition) { return *this = *this & condition; }

    // --- Neither program uses what follows

    /// What only one side has is no longer restricted.
    RefinementStrings operator|(const RefinementStrings &other) const;
    RefinementStrings &operator|=(const RefinementStrings &other) { return *this = *this | other; }
};
