#include "Asset/query/SearchQuery.h"

#include "catalog/manager/DbManager.h"

/// Returns a word's spellings. SQLite ignores the case only from A to Z, and macOS writes "ö" as "o" and a mark.
static QStringList spellings(const QString &word)
{
    QStringList forms{word};
    if (std::ranges::any_of(word, [](QChar letter) { return letter.unicode() > 127; }))
        for (const QString &form : {word, word.toLower(), word.toUpper(), QString(word.left(1).toUpper() + word.mid(1).toLower())})
            forms << form.normalized(QString::NormalizationForm_C) << form.normalized(QString::NormalizationForm_D);
    forms.removeDuplicates();
    return forms;
}

Refinement createSearchQuery(const QString &text)
{
    QStringList words;
    for (const QString &word : text.simplified().split(u' ', Qt::SkipEmptyParts))
        words += spellings(word);
    if (words.isEmpty())
        return {};
    QVariantList patterns;
    for (QString &word : words) // the space escapes "_" and "%", as no word contains one
        patterns += QString(u'%' + word.replace(u'_', QLatin1String(" _")).replace(u'%', QLatin1String(" %")) + u'%');
    const auto matches = [&words](const QString &column) { return QStringList(words.size(), column + QLatin1String(" LIKE ? ESCAPE ' '")).join(QLatin1String(" OR ")); };
    // Values repeat thousands of times. So the query steps through each node's distinct values by their index
    const QString condition = QStringLiteral(
        "C.childID IN (WITH RECURSIVE Word(node, text) AS (SELECT M.id, (SELECT min(value) FROM Browse WHERE id = M.id AND remove = 0) FROM MetaData M "
        "UNION ALL SELECT node, (SELECT min(value) FROM Browse WHERE id = node AND remove = 0 AND value > text) FROM Word WHERE text IS NOT NULL) "
        "SELECT B.childID FROM Word CROSS JOIN Browse B ON B.id = node AND B.remove = 0 AND B.value = text WHERE %1 "
        "UNION SELECT V.id FROM Version V WHERE %2)");
    return {condition.arg(matches(QStringLiteral("text")), matches(QStringLiteral("V.name"))), patterns + patterns};
}

Refinement createMetadataQuery(const QList<MetadataValue> &values)
{
    QMap<QString, QVariantList> nodes;
    for (const auto &[node, value] : values)
        nodes[node] += value;
    QStringList conditions;
    QVariantList bound;
    for (const auto &[node, names] : nodes.asKeyValueRange()) {
        if (node.isEmpty()) { // whole groups: any value in them matches
            conditions += QStringLiteral("C.childID IN (SELECT childID FROM Browse WHERE id IN (SELECT id FROM MetaData WHERE path IN (%1)) AND remove = 0)")
                              .arg(QStringList(names.size(), QStringLiteral("?")).join(u','));
            for (const QVariant &group : names)
                bound += QString(QLatin1String("Root of All Meta;") + group.toString());
            continue;
        }
        conditions += QStringLiteral("C.childID IN (SELECT childID FROM Browse WHERE id = (SELECT id FROM MetaData WHERE path = ?) AND remove = 0 AND value IN (%1))")
                          .arg(QStringList(names.size(), QStringLiteral("?")).join(u','));
        bound += QString(QLatin1String("Root of All Meta") + node);
        bound += names;
    }
    return {conditions.join(QLatin1String(" AND ")), bound};
}

RefinementStrings inAllCatalogs(const Refinement &condition)
{
    RefinementStrings all;
    if (!condition.text.isEmpty())
        for (const DbIndex catalog : DbManager::instance()->mountedCatalogs())
            all.insert(catalog, condition);
    return all;
}
