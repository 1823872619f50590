#include "app/StartArguments.h"

#include <QFileInfo>
#include <QLocale>

StartArguments::StartArguments(const QStringList &arguments)
{
    const QString flag = arguments.value(1);
    mode = flag == QLatin1String("-a") ? SingleRawMode : flag == QLatin1String("-b") ? BatchMode : MergeMode;

    // The language follows the last photo, with or without "-lang".
    qsizetype language = 2;
    for (qsizetype index = 1; index < arguments.size(); ++index) {
        const QFileInfo file(arguments[index]);
        const bool isPath = arguments[index].contains(QLatin1Char('.')) || arguments[index].contains(QLatin1Char('/'));
        if (file.exists() ? !file.isFile() : !isPath)
            continue;
        files += file.absoluteFilePath();
        language = index + 1;
    }
    if (arguments.value(language) == QLatin1String("-lang") && language + 1 < arguments.size())
        ++language;
    this->language = arguments.value(language, QLocale::system().name().left(2)).toLower();
}
