#pragma once

#include "settings/model/NewSettingsItem.h"

#include <QMap>
#include <QMultiMap>

#include <compare>
#include <optional>

class Settings;

/// Notes when each value of a version was last changed, so that two states of the version can be joined value by value: the later change wins.
///
/// Beside each time stands a digest of the value. If the value has another digest by now, a program that doesn't know these times has changed it. The
/// digest is empty if the value is as in a new photo, or was removed.
///
/// Two computers may give the same number to different new layers or regions, so these are told apart by their births: the times when they were made. An
/// undo that brings back a removed layer or region brings back its birth, too. A value that an undo brings back is as old as it was before; the time of
/// the edit that was taken back stays noted, so that other computers drop that edit, and no other.
///
/// Edits that update() has still to note are EditTimes, too, without digests. A negative time says that an undo took back the edit before.
class EditTimes
{
public:
    static constexpr int version = -1; ///< in place of a layer's number. The version has layers, as layers have regions
    /// What is decided as one: a layer, a region, an option, or an element of a list. Options that only mean something together are one entry.
    struct Entry
    {
        int layer = 0;
        int region = -1;
        QString option = {}; ///< empty for the layer or region itself; "keywordlist/DIGEST" for an element of a list
        std::strong_ordering operator<=>(const Entry &other) const = default;
        int parent() const { return region < 0 ? version : layer; }
        int number() const { return region < 0 ? layer : region; }
        QString name() const; ///< in the stored form
    };
    using Values = QMap<Entry, QString>; ///< digests, without those that are empty

    EditTimes() = default;
    explicit EditTimes(const QString &text);
    EditTimes(const QList<NewSettingsItem> &rows, qint64 time) { add(rows, time); }
    /// Adds an edit of all that the rows change.
    void add(const QList<NewSettingsItem> &rows, qint64 time);
    QString text(bool forOthers = false) const; ///< `forOthers`: without what only an undo here needs
    bool isEmpty() const { return m_edits.isEmpty(); }

    static Entry entryOf(const NewSettingsItem &row);
    static Values valuesOf(const Settings &settings);
    /// Returns a region's text without its number and position, and any other value as it is.
    static QString lookOf(const QString &value);

    /// Notes all values that differ from the noted ones as changed: at the time that `edits` has, or else at `otherwise`. `knewAll`: who changed them
    /// knew all noted edits, so these are older, whatever the clocks say.
    void update(const Values &present, const EditTimes &edits, qint64 otherwise, bool knewAll);

    /// A damaged catalog may lack rows without any error. If noted values are missing, though no edit has removed them, forgets when these and all that
    /// differ were changed, so that the sidecar brings them back. Returns false if none is missing.
    bool forgetLost(const Values &present, const EditTimes &edits);

    struct Joined
    {
        QMultiMap<int, NewSettingsItem> changes; ///< that were taken over
        /// The new numbers of our own layers and regions, by the old ones: "3" is a layer, "3.-region-1" a region in what is layer 3 now.
        QMap<QString, QString> numbers;
    };
    /// Takes over into the settings, whose times these are, what was changed later in `others`.
    Joined join(Settings &settings, Settings others, EditTimes theirs);

    using Births = QMap<int, qint64>; ///< by number; 0 if unknown
    using Numbers = QMap<int, int>;   ///< new ones by the old ones
    /// Returns numbers for the layers, regions or versions of two computers. Those with one birth are the same thing; where births are unknown, those
    /// with one number. Of two things with one number the later one takes the next free one. Both computers come to the same result.
    static std::pair<Numbers, Numbers> commonNumbers(Births here, Births there);
    /// Returns the times of a version that was made beside others.
    static EditTimes ofNewVersion(const Settings &settings, qint64 birth);
    qint64 birth() const; ///< of the version; 0 if unknown

private:
    struct Edit
    {
        qint64 time = 0; ///< in milliseconds since 1970
        QString digest = {};
        qint64 birth = 0; ///< only of a layer or a region; 0 if unknown
        std::strong_ordering operator<=>(const Edit &other) const = default; ///< so all computers choose the same of two values that were changed at one time
    };
    using Notes = QMap<qint64, Edit>;
    struct Edits
    {
        std::optional<Edit> last; ///< null once the layer was removed
        Notes earlier;            ///< by time: where an undo can lead back to
        Notes takenBack;          ///< by time, without digests
        Notes removed;            ///< regions of a layer, or layers of the version, by birth: when, and the digest of all that they had
        void add(const Edit &edit);
        bool takeBack(const QString &value);
    };

    Edit edit(const Entry &entry) const;
    Edit lastIn(int layer) const;
    Values values() const;
    qint64 latest() const;
    Edit heard(const Entry &entry, const Edit &theirs) const;
    qint64 birthOf(int parent, const QString &look, qint64 made);
    Births birthsOf(int parent) const;
    Births birthsBeside(const EditTimes &theirs, int parent) const;
    void renumber(int parent, const Numbers &numbers);
    void findRemoved(int parent, const EditTimes &theirs);
    QMap<QString, QString> keepApart(Settings &settings, Settings &others, EditTimes &theirs);
    void takeLater(QMultiMap<int, NewSettingsItem> &changes, const EditTimes &theirs) const;
    void learn(const EditTimes &theirs, const Values &present);

    QMap<Entry, Edits> m_edits;
};
