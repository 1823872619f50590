#include "options/list/OptionList.h"

OptionTable *OptionList::s_table = nullptr;
OptionTable *OptionList::s_ZeroTable = nullptr;

OptionList::OptionList(bool empty) : TypedList(s_table)
{
    if (!empty)
        *this = *s_table->defaultList();
}

OptionList::OptionList(const QString &group) : OptionList(false)
{
    for (const OptionDefinition &option : s_table->definitions()) {
        if (option.group != group && option.groupKey != group)
            clear(option.id, option.owner);
    }
}

OptionList *OptionList::mergedWithDefault() const
{
    auto *merged = new OptionList(false);
    merged->update(this, false);
    return merged;
}

bool OptionList::similar(const OptionList *other) const
{
    for (int slot = 0; slot < table()->count(); ++slot) {
        if (contains(slot) != other->contains(slot))
            return false;
    }
    return true;
}

void OptionList::clearMetaData()
{
    for (const char *const *name = metadataNames; *name; ++name)
        clear(idFromName(QLatin1String(*name), 0), 0);
}
