#pragma once

#include "settings/model/NewSettingsItem.h"

#include <QHash>
#include <QMap>
#include <QMultiMap>

#include <compare>

class Settings;

/// When each value of a version was last changed. So two states of it are joined value by value, wherever they come from: the later change wins.
///
/// An entry is what is decided as one: an option, or several that only mean something together; an element of a list; a region; what a layer says of
/// itself. Beside its time stands a digest of the value that it had then. So it shows if somebody has changed the value without noting that, as other
/// programs do. What is as in a new photo, or has gone, has an empty digest.
///
/// Two computers may give their new layers or regions one number. So these are told apart by their births, the times when they were made, as versions
/// are. Of a removed one, birth and look stay noted, so that an undo brings back the same one. A value that an undo brings back is as old as it was
/// before. The edit that was taken back stays noted, so that others who have heard of it drop just that one.
///
/// As a text: "mjq8x1c2:0.exposureval=Zk3v,0.rating= mjq9a07f:0.-layer-1=c4ca@mjq9a07g". Behind "@" stands a birth.
class EditTimes
{
public:
    using Values = QMap<QString, QString>; ///< digests by entry, without those that are empty
    using Times = QHash<QString, qint64>;  ///< by entry, in milliseconds since 1970; negative where an edit was taken back then

    EditTimes() = default;
    explicit EditTimes(const QString &text);
    explicit EditTimes(const Times &times); ///< of values that nobody has looked at
    QString text(bool forOthers = false) const; ///< `forOthers`: without what only an undo here needs
    bool isEmpty() const { return m_edits.isEmpty(); }
    Times times() const;

    /// Options that are decided as one, by name: companions(), and what these were fitted to. A crop has to lie in the picture as it was turned and
    /// mirrored, and grey stays grey only between the ends that the curve had.
    static const QList<QStringList> &wholes();
    static QString entryOf(const NewSettingsItem &row);
    static Values valuesOf(const Settings &settings);
    /// Of a region's text, what stays the same when it gets another number or position; any other value as it is.
    static QString lookOf(const QString &value);
    /// This time for all that the rows change.
    static Times timesOf(const QList<NewSettingsItem> &rows, qint64 time);

    /// Notes all values that differ from the noted ones as changed: at the time that is `known`, or else at `otherwise`. `knewAll`: who changed them
    /// knew all noted edits, so these are older, whatever the clocks say.
    void update(const Values &present, const Times &known, qint64 otherwise, bool knewAll);

    /// A damaged catalog may lack rows without any error. If noted values are missing, though nobody has removed them, forgets when these and all that
    /// differ were changed, so that the sidecar brings them back. False if none is missing.
    bool forgetLost(const Values &present, const Times &changed);

    struct Joined
    {
        QMultiMap<int, NewSettingsItem> changes; ///< that were taken over
        /// The new numbers of our own layers and regions, by the old ones: "3" is a layer, "3.-region-1" a region in what is layer 3 now.
        QMap<QString, QString> numbers;
    };
    /// Takes over into the settings, whose times these are, what was changed later in `others`.
    Joined join(Settings &settings, Settings others, EditTimes theirs);

    using Births = QMap<int, qint64>; ///< by number; 0 if nobody knows
    using Numbers = QMap<int, int>;   ///< new ones by the old ones
    /// Numbers for the layers, regions or versions of two computers. Those with one birth are the same thing; where nobody knows births, those
    /// with one number. Of two things with one number the later one takes the next free one. Both computers come to the same result.
    static std::pair<Numbers, Numbers> commonNumbers(Births here, Births there);
    /// Of a version that was made beside others.
    static EditTimes ofNewVersion(const Settings &settings, qint64 birth);
    qint64 birth() const;

private:
    struct Edit
    {
        qint64 time = 0;
        QString digest;
        qint64 birth = 0; ///< only of a layer or a region; 0 if nobody knows
        std::strong_ordering operator<=>(const Edit &other) const = default; ///< so all computers choose the same of two values that were changed at one time
    };
    Edit edit(const QString &entry) const;
    Edit lastIn(int layer) const;
    QStringList earlier(const QString &entry) const;
    void noteEarlier(const QString &entry, const Edit &last);
    bool takeBack(const QString &entry, const QString &value);
    Edit heard(const QString &entry, const Edit &theirs) const;
    qint64 birthOf(const QString &kind, const QString &look, qint64 made);
    Births birthsOf(const QString &kind) const;
    Births birthsBeside(const EditTimes &theirs, const QString &kind) const;
    void renumber(const QString &kind, const Numbers &numbers);
    void findGone(const QString &kind, const EditTimes &theirs);
    QMap<QString, QString> keepApart(Settings &settings, Settings &others, EditTimes &theirs);
    void takeLater(QMultiMap<int, NewSettingsItem> &changes, const EditTimes &theirs) const;
    void learn(const EditTimes &theirs, const Values &present);

    QMap<QString, Edit> m_edits;
};
