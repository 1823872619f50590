#include "Asset/query/RefinementStrings.h"

static Refinement joined(const Refinement &a, const char *word, const Refinement &b)
{
    return {u'(' + a.text + QLatin1String(") ") + QLatin1String(word) + QLatin1String(" (") + b.text + u')', a.values + b.values};
}

static Refinement both(const Refinement &a, const Refinement &b) { return a.text.isEmpty() ? b : b.text.isEmpty() ? a : joined(a, "and", b); }

bool RefinementStrings::isEmpty() const
{
    return std::all_of(cbegin(), cend(), [](const Refinement &one) { return one.text.isEmpty(); });
}

RefinementStrings RefinementStrings::operator&(const RefinementStrings &other) const
{
    RefinementStrings result = *this;
    for (auto entry = other.cbegin(); entry != other.cend(); ++entry)
        result[entry.key()] = contains(entry.key()) ? both(value(entry.key()), *entry) : *entry;
    return result;
}

RefinementStrings RefinementStrings::operator|(const RefinementStrings &other) const
{
    RefinementStrings result;
    for (const RefinementStrings *side : {this, &other})
        for (const DbIndex catalog : side->keys())
            result.insert(catalog, {});
    for (auto entry = cbegin(); entry != cend(); ++entry) {
        const Refinement alternative = other.value(entry.key());
        if (!entry->text.isEmpty() && !alternative.text.isEmpty())
            result[entry.key()] = joined(*entry, "or", alternative);
    }
    return result;
}

RefinementStrings RefinementStrings::operator&(const Refinement &condition) const
{
    RefinementStrings result = *this;
    for (Refinement &entry : result)
        entry = both(entry, condition);
    return result;
}
