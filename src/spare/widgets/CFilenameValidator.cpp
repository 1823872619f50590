/*
 * Judges and repairs a typed file name, using a fixed set of characters and the folder's entries
 * as they are at that moment.
 */
#include "spare/widgets/CFilenameValidator.h"

#include <QDir>

static const QLatin1String s_forbidden("<>:\"/\\|?*");

CFilenameValidator::CFilenameValidator(QObject *parent, const QString &folder, const QString &extension)
    : QValidator(parent)
    , m_folder(folder)
    , m_extension(extension)
{
}

bool CFilenameValidator::isTaken(const QStringList &entries, const QString &text) const
{
    return entries.contains(text + u'.' + m_extension, Qt::CaseInsensitive);
}

QValidator::State CFilenameValidator::validate(QString &text, int &) const
{
    if (text.isEmpty())
        return Intermediate;
    if (text.startsWith(u'.'))
        return Invalid;
    // Intermediate instead of Invalid lets the user type on through a taken name, such as "cat" on
    // the way to "catalog".
    if (isTaken(QDir(m_folder).entryList(), text))
        return Intermediate;
    const bool isForbidden = std::ranges::any_of(text, [](QChar letter) { return s_forbidden.contains(letter); });
    return isForbidden ? Invalid : Acceptable;
}

void CFilenameValidator::fixup(QString &text) const
{
    if (text.isEmpty())
        return;
    for (QChar &letter : text)
        if (s_forbidden.contains(letter))
            letter = u'_';
    const QStringList entries = QDir(m_folder).entryList();
    const QString wanted = text;
    // Numbers are added to the wanted name, not to the last try: "cat" becomes "cat 2", then "cat
    // 3".
    for (int number = 2; isTaken(entries, text); ++number)
        text = wanted + u' ' + QString::number(number);
}
