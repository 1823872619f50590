#include "core/files/NameFromText.h"

QString nameFromText(const QString &text, QStringView forbidden)
{
    QString name = text.simplified();
    for (QChar &character : name) {
        if (forbidden.contains(character))
            character = u'_';
    }
    return name;
}
