#include "options/list/OptionNames.h"

#include "options/list/OptionList.h"
#include "options/list/PluginOptionGroups.h"

#include <QRegularExpression>

static OptionKey findOption(const OptionTable &table, const QString &group, const QString &name)
{
    OptionKey key;
    if (!group.isEmpty())
        key.owner = PluginOptionGroups::installed ? PluginOptionGroups::installed->groupId(group) : -1;
    if (key.owner >= 0)
        key.id = table.idFromName(name, key.owner);
    return key;
}

OptionKey OptionKey::fromName(const OptionTable &table, const QString &name)
{
    qsizetype dot = name.indexOf(u'.');
    OptionKey key = findOption(table, name.left(std::max<qsizetype>(dot, 0)), name.mid(dot + 1));
    while (key.id < 0 && (dot = name.indexOf(u'.', dot + 1)) >= 0) // the group's name may contain a dot: "Grain 2.0"
        key = findOption(table, name.left(dot), name.mid(dot + 1));
    return key;
}

bool isListOption(const QString &name)
{
    const OptionKey key = OptionKey::fromName(*OptionList::s_table, name);
    return key.id >= 0 && OptionList::s_table->definition(key.id, key.owner)->flags & OptionIsList;
}

static const QRegularExpression &escapePattern()
{
    static const QRegularExpression pattern(QStringLiteral("_x([0-9A-F]{4})_"));
    return pattern;
}

static QString escaped(const QString &name)
{
    QString text;
    for (qsizetype at = 0; at < name.size(); ++at) {
        const ushort code = name[at].unicode();
        const bool digit = code >= '0' && code <= '9';
        const bool letter = (code >= 'a' && code <= 'z') || (code >= 'A' && code <= 'Z');
        const bool plain = letter || ((digit || code == '-') && at > 0)
            || (code == '_' && !escapePattern().match(name, at, QRegularExpression::NormalMatch,
                                                      QRegularExpression::AnchorAtOffsetMatchOption).hasMatch());
        if (plain)
            text += name[at];
        else
            text += QStringLiteral("_x%1_").arg(QString::number(code, 16).toUpper(), 4, u'0');
    }
    return text;
}

static QString unescaped(QString text)
{
    QRegularExpressionMatch match;
    for (qsizetype from = 0; text.indexOf(escapePattern(), from, &match) >= 0; from = match.capturedStart() + 1)
        text.replace(match.capturedStart(), match.capturedLength(), QChar(match.captured(1).toUShort(nullptr, 16)));
    return text;
}

OptionKey OptionKey::fromXmpName(const OptionTable &table, const QString &name)
{
    const qsizetype dot = name.indexOf(u'.');
    return findOption(table, unescaped(name.left(std::max<qsizetype>(dot, 0))), unescaped(name.mid(dot + 1)));
}

QString xmpOptionName(const OptionDefinition &option)
{
    if (option.owner == 0 || option.name.isEmpty())
        return option.name;
    const PluginOptionGroups *groups = PluginOptionGroups::installed;
    const QString group = groups ? groups->groupName(option.owner) : QString();
    return group.isEmpty() ? escaped(option.name) : escaped(group) + u'.' + escaped(option.name);
}
