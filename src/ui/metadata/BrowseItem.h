#pragma once

#include <QCoreApplication>

#include <memory>
#include <vector>

/// A row of the metadata browser: a group, a field or a value, and how many photos have it.
struct BrowseItem
{
    Q_DECLARE_TR_FUNCTIONS(BrowseItem)

public:
    BrowseItem(const QString &name, BrowseItem *parent, const QString &type);

    const QString &key() const { return name; }
    bool is(const char *typeName) const { return type.compare(QLatin1String(typeName), Qt::CaseInsensitive) == 0; }
    /// Whether it is a field, or a group of IPTC fields, whose stored name is a code.
    bool isField() const;
    /// As the tree shows it: "Unrated (12)".
    QString displayName() const;
    QString valueText() const;
    /// " (12)"; nothing for a group.
    QString countText() const;
    /// With its field, where it stands alone: "Date: May 14 2011".
    QString FullDisplayName() const;

    const QString name; ///< as it is stored
    const QString path; ///< with those above it: ";EXIF;Lens;50 mm"
    const QString type; ///< of the node below which it stands
    BrowseItem *parent;
    int row = 0;
    int count = 0;
    bool hasChildren = false;
    std::vector<std::unique_ptr<BrowseItem>> children;

private:
    QStringList datePartsUp() const;
};
