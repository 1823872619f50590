#pragma once

#include "options/list/OptionList.h"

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
