#pragma once

#include <QCoreApplication>

#include <memory>
#include <vector>

/// A row of the metadata browser: a group, a field or a value, and the number of photos that have it.
struct BrowseItem
{
    Q_DECLARE_TR_FUNCTIONS(BrowseItem)

public:
    BrowseItem(const QString &name, BrowseItem *parent, const QString &type);

    const QString &key() const { return name; }
    bool is(const char *typeName) const { return type.compare(QLatin1String(typeName), Qt::CaseInsensitive) == 0; }
    /// True for fields, and for groups of IPTC fields, whose stored names are codes.
    bool isField() const;
    /// The text in the tree, such as "Unrated (12)".
    QString displayName() const;
    QString valueText() const;
    /// Such as " (12)". Empty for groups.
    QString countText() const;
    /// The value with its field, such as "Date: May 14 2011", for use outside the tree.
    QString FullDisplayName() const;

    const QString name; ///< as stored
    const QString path; ///< the names from the root to this item, such as ";EXIF;Lens;50 mm"
    const QString type; ///< the type of the parent node
    BrowseItem *parent;
    int row = 0;
    int count = 0;
    bool hasChildren = false;
    std::vector<std::unique_ptr<BrowseItem>> children;

private:
    QStringList datePartsUp() const;
};
