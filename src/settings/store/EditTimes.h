#pragma once

#include "settings/model/NewSettingsItem.h"

#include <QDateTime>
#include <QHash>
#include <QMap>
#include <QMultiMap>

#include <compare>

class Settings;

/// When each value of a version was last changed. So two states of it are joined value by value, wherever they come from: the later change wins.
///
/// An entry is what is decided as one: an option, or several that only mean something together; an element of a list; a region; what a layer says of
/// itself. Beside its time stands a digest of the value that it had then. So it shows if somebody has changed the value without noting that, as other
/// programs and older versions of this one do. What is as in a new photo, or has gone, has an empty digest.
///
/// As a text: "mjq8x1c2:0.exposureval=Zk3v,0.rating= mjq9a07f:1.-layerID=c4ca".
class EditTimes
{
public:
    using Values = QMap<QString, QString>; ///< digests by entry, without those that are empty
    using Times = QHash<QString, qint64>;  ///< by entry, in milliseconds since 1970

    EditTimes() = default;
    explicit EditTimes(const QString &text);
    QString text() const;
    bool isEmpty() const { return m_edits.isEmpty(); }
    Times times() const;

    static QString entryOf(const NewSettingsItem &row);
    static Values valuesOf(const Settings &settings);
    /// For changes of which nobody has looked yet what they make of the values: only times() knows what to do with it.
    static QString textOf(const QList<NewSettingsItem> &rows, qint64 time);

    /// Notes what isn't as it was noted: changed at the time that is known, or else at `otherwise`. Whoever knew all that is noted has changed it
    /// later, whatever his clock says.
    void update(const Values &present, const Times &known, qint64 otherwise, bool knewAll);
    /// Without what was changed later.
    EditTimes until(const QDateTime &date) const;
    /// Takes over when these values were changed, as far as they have come from there.
    void learn(const EditTimes &theirs, const Values &present);
    /// Leaves only the changes that bring a later value from there. A layer comes or goes as a whole.
    void takeLater(QMultiMap<int, NewSettingsItem> &changes, const EditTimes &theirs) const;

    // Two computers may give new layers the same number
    /// When it was made; 0 if nobody knows.
    qint64 birthOf(int layer) const;
    void renumber(const QMap<int, int> &numbers);

private:
    struct Edit
    {
        qint64 time = 0;
        QString digest;
        std::strong_ordering operator<=>(const Edit &other) const = default; ///< of two values that were changed at once, all take the same one
    };
    Edit edit(const QString &entry) const;
    Edit lastIn(int layer) const;

    QMap<QString, Edit> m_edits;
};
