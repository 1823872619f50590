#pragma once

#include <QList>
#include <QString>

/// A field by which the browser can sort photos.
struct SortField
{
    enum Kind {
        UserOrder = 0,     ///< the order in which the user has arranged the container
        CatalogColumn = 1, ///< a column of the version's row
        ExifField = 2      ///< a node of the metadata tree, below "Root of All Meta;EXIF;"
    };

    QString name; ///< as the user sees it
    Kind kind;
    QString value; ///< an SQL expression over a version's row V and its entry C, or the field's name
};

/// The list of all fields. The settings and ThumbOrder refer to a field by its index.
class SortFields
{
public:
    enum Place { Name, Date, Rating, Label, Flag, Custom };
    static const QList<SortField> &all();
    /// True for ratings, labels and flags, which the user changes by keys or clicks while looking through photos.
    static bool isMark(int place) { return place == Rating || place == Label || place == Flag; }
};
