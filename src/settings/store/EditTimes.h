#pragma once

#include "settings/model/NewSettingsItem.h"

#include <QMap>
#include <QMultiMap>

#include <compare>
#include <optional>

class Settings;

/// Stores when each value of a version was last changed, so that two states of the version can be merged value by
/// value: the later change wins.
///
/// Each time is stored with a digest of the value. If the value has another digest now, it was changed by a program
/// that doesn't support these times. The digest is empty if the value is that of a new photo, or was removed.
///
/// Two computers may give the same number to different new layers or regions, so these are identified by their births:
/// the times when they were created. An undo that restores a removed layer or region also restores its birth. A value
/// that an undo restores gets back its earlier time. The time of the undone edit stays noted, so that other computers
/// drop that edit, but no other one.
///
/// New edits, which update() has still to merge, are also stored in an EditTimes, but without digests. A negative time
/// there means that an undo has reverted the edit before.
class EditTimes
{
public:
    /// Used instead of a layer's number for the version itself, which is the parent of its layers.
    static constexpr int version = -1;
    /// The unit of merging: a layer, a region, an option, or an element of a list. Options that only have a meaning
    /// together share one entry.
    struct Entry
    {
        int layer = 0;
        int region = -1;
        QString option = {}; ///< empty for the layer or region itself; "keywordlist/DIGEST" for an element of a list
        std::strong_ordering operator<=>(const Entry &other) const = default;
        int parent() const { return region < 0 ? version : layer; }
        int number() const { return region < 0 ? layer : region; }
        QString name() const; ///< as in the stored form
    };
    using Values = QMap<Entry, QString>; ///< digests, without empty ones

    EditTimes() = default;
    explicit EditTimes(const QString &text);
    EditTimes(const QList<NewSettingsItem> &rows, qint64 time) { add(rows, time); }
    /// Notes that these rows were changed at this time.
    void add(const QList<NewSettingsItem> &rows, qint64 time);
    QString text(bool forOthers = false) const; ///< `forOthers`: without notes that only an undo on this computer needs
    bool isEmpty() const { return m_edits.isEmpty(); }

    static Entry entryOf(const NewSettingsItem &row);
    static Values valuesOf(const Settings &settings);
    /// Returns a region's text without its number and position, and any other value as it is.
    static QString withoutIdAndPosition(const QString &value);

    /// Notes a new time for each value that differs from the noted one: the time in `edits`, or else `otherwise`.
    /// `knewAll`: these changes were made on top of all noted edits, so they get later times, even if a clock was
    /// wrong.
    void update(const Values &present, const EditTimes &edits, qint64 otherwise, bool knewAll);

    /// A damaged catalog may lack rows without any error. If noted values are missing, though no edit has removed them,
    /// resets the times of all values that differ from the noted ones, so that the sidecar restores them. Returns false
    /// if none is missing.
    bool forgetLost(const Values &present, const EditTimes &edits);

    struct Joined
    {
        QMultiMap<int, NewSettingsItem> changes; ///< the rows that were taken over
        /// The new numbers of this computer's layers and regions, by old number: "3" is a layer, "3.-region-1" a region
        /// in the layer that has number 3 now.
        QMap<QString, QString> numbers;
    };
    /// Changes `settings`, to which these times belong, to the values in `others` that were changed later. `theirs`:
    /// the times of `others`.
    Joined join(Settings &settings, Settings others, EditTimes theirs);

    using Births = QMap<int, qint64>; ///< by number; 0 if unknown
    using Numbers = QMap<int, int>;   ///< new numbers by old ones
    /// Returns common numbers for the layers, regions or versions of two computers. Those with the same birth are the
    /// same object; if births are unknown, those with the same number. If two objects have the same number, the later
    /// one gets a new number. Both computers get the same result.
    static std::pair<Numbers, Numbers> commonNumbers(Births here, Births there);
    /// Returns the times of a new version that was created beside others.
    static EditTimes ofNewVersion(const Settings &settings, qint64 birth);
    qint64 birth() const; ///< of the version; 0 if unknown

private:
    struct Edit
    {
        qint64 time = 0; ///< in milliseconds since 1970
        QString digest = {};
        qint64 birth = 0; ///< only of a layer or a region; 0 if unknown
        /// Also compares the values, so that all computers prefer the same one of two simultaneous changes.
        std::strong_ordering operator<=>(const Edit &other) const = default;
    };
    using Notes = QMap<qint64, Edit>;
    struct Edits
    {
        std::optional<Edit> last; ///< null if the layer or region was removed
        Notes earlier;            ///< by time: values that an undo may restore
        Notes takenBack;          ///< by time: undone edits, without digests
        /// Removed regions of this layer, or layers of the version, by birth. With the time, and a digest of all their
        /// values.
        Notes removed;
        void add(const Edit &edit);
        bool takeBack(const QString &value);
    };

    Edit edit(const Entry &entry) const;
    Edit lastIn(int layer) const;
    Values values() const;
    qint64 latest() const;
    Edit unlessUndone(const Entry &entry, const Edit &theirs) const;
    qint64 birthOf(int parent, const QString &digest, qint64 made);
    Births birthsOf(int parent) const;
    Births birthsBeside(const EditTimes &theirs, int parent) const;
    void renumber(int parent, const Numbers &numbers);
    void findRemoved(int parent, const EditTimes &theirs);
    QMap<QString, QString> unifyNumbers(Settings &settings, Settings &others, EditTimes &theirs);
    void keepLaterChanges(QMultiMap<int, NewSettingsItem> &changes, const EditTimes &theirs) const;
    void learn(const EditTimes &theirs, const Values &present);

    QMap<Entry, Edits> m_edits;
};
