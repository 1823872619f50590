#pragma once

#include <QList>
#include <QString>

/// A key by which the browser orders photos.
struct SortField
{
    enum Kind {
        UserOrder = 0,     ///< as the user has arranged the container
        CatalogColumn = 1, ///< of a version's row
        ExifField = 2      ///< a node of the metadata tree, below "Root of All Meta;EXIF;"
    };

    QString name; ///< as the user reads it
    Kind kind;
    QString value; ///< an SQL expression over a version's row V and its entry C, or the field's name
};

/// All of them. Settings and the browser's filter name a key by its place in this list.
class SortFields
{
public:
    enum Place { Name, Date, Rating, Label, Flag, Custom };
    static const QList<SortField> &all();
    /// Whether the user changes it with a key or a click while he goes through his photos.
    static bool isMark(int place) { return place == Rating || place == Label || place == Flag; }
};
