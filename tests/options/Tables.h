#pragma once

#include "options/list/OptionList.h"
#include "options/values/ValueText.h"

#include <QTranslator>

/// The program builds its tables once; so does a test program, whichever of its classes comes first.
inline void buildOptionTables()
{
    if (!OptionList::s_table)
        OptionList::buildFactoryDefaults();
}

/// For tests in another language or with plug-ins. No list of the old tables may be used afterwards.
inline void rebuildOptionTables()
{
    delete OptionList::s_table;
    delete OptionList::s_ZeroTable;
    OptionList::buildFactoryDefaults();
}

/// All that a list holds, as "name=value".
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

/// Any language in which nothing is called as in English.
class OtherLanguage : public QTranslator
{
public:
    QString translate(const char *, const char *text, const char *, int) const override
    {
        return QString("%1 (translated)").arg(text);
    }
    bool isEmpty() const override { return false; }
};
