#pragma once

#include "options/list/OptionList.h"
#include "options/values/ValueText.h"

#include <QTranslator>

/// Builds the tables once per process, like the program, whichever test class comes first.
inline void buildOptionTables()
{
    if (!OptionList::s_table)
        OptionList::buildFactoryDefaults();
}

/// For tests in another language or with plug-ins. Lists that use the old tables must not be used afterwards.
inline void rebuildOptionTables()
{
    delete OptionList::s_table;
    delete OptionList::s_ZeroTable;
    OptionList::buildFactoryDefaults();
}

/// Returns the contents of a list as "name=value".
inline QStringList heldBy(const BaseOptionList &list)
{
    QStringList held;
    for (int slot = 0; slot < list.table()->count(); ++slot) {
        const OptionDefinition &option = *list.table()->definition(slot);
        bool isHeld = false;
        if (const QVariant value = list.getValue(option.id, option.owner, isHeld); isHeld)
            held += option.name + '=' + (value.userType() == QMetaType::Double ? QString::number(value.toDouble(), 'g', 5) : variantToString(value));
    }
    return held;
}

/// A language in which all texts differ from English.
class OtherLanguage : public QTranslator
{
public:
    QString translate(const char *, const char *text, const char *, int) const override
    {
        return QString("%1 (translated)").arg(text);
    }
    bool isEmpty() const override { return false; }
};
