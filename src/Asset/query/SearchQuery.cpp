#include "Asset/query/SearchQuery.h"

#include "catalog/connections/DbManager.h"

Refinement createSearchQuery(const QString &text)
{
    const QStringList words = text.split(u' ', Qt::SkipEmptyParts);
    if (words.isEmpty())
        return {};
    QVariantList patterns;
    for (const QString &word : words)
        patterns += QString(u'%' + word + u'%');
    const auto matches = [&words](const QString &column) { return QStringList(words.size(), column + QLatin1String(" LIKE ?")).join(QLatin1String(" OR ")); };
    // Values repeat thousands of times: it steps from one to the next in their index, and compares each once
    const QString condition = QStringLiteral(
        "C.childID IN (WITH RECURSIVE Word(text) AS (SELECT min(value) FROM Browse UNION ALL SELECT (SELECT min(value) FROM Browse WHERE value > text) "
        "FROM Word WHERE text IS NOT NULL) SELECT B.childID FROM Word CROSS JOIN Browse B ON B.value = text AND B.remove = 0 WHERE %1 "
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
