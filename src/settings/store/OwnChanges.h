#pragma once

#include "core/values/DbID.h"
#include "settings/model/NewSettingsItem.h"

#include <QHash>
#include <QMultiMap>
#include <QSet>

#include <mutex>
#include <optional>

/// What was changed in a catalog's photos, and isn't in their sidecars yet: it stays when changes made elsewhere come in through these.
///
/// Whoever changes settings notes it here once the change can be read. Any thread may call; photos are named by their settings.
class OwnChanges
{
public:
    using Values = QHash<QString, quint64>; ///< options, and values that they have had here, each with the time of the last change

    /// Whose values count as changed here, if the sidecar has different ones.
    enum Sidecars {
        Written, ///< all that was changed since the sidecar was last written
        ReadOnly ///< only where the sidecar still has a value that the photo had here before: nobody writes this catalog's changes there
    };

    static OwnChanges &instance();

    void add(const QList<DbID> &photos, const QList<NewSettingsItem> &rows);
    /// Also notes what the photo's history has since the sidecar was last written.
    void readHistory(const DbID &photo);
    /// The same once, if the photo has changes of earlier runs that aren't in its sidecar yet.
    void recall(const DbID &photo);

    // Each sidecar says up to which step it has the edits of each catalog: "1f0c93ab:512 77de01aa:33"

    /// If a sidecar with these steps lacks the last ones from here, but has others' news, its writer hadn't read the last sidecar from here, as on two
    /// computers whose folders a sync program keeps alike. Then notes what was changed here since, and returns the last step that he had read, or -1.
    std::optional<qint64> recallUnread(const DbID &photo, const QString &steps);
    /// The catalog has taken over a sidecar with these steps.
    bool noteSteps(const DbID &photo, const QString &steps) const;
    /// For a new sidecar with all up to `step`, in place of one with `present`.
    static QString nextSteps(const DbID &photo, qint64 step, const QString &present);

    /// All values in the photo's history, wherever they came from.
    static Values everHad(const DbID &photo);
    /// For a new catalog: another one may have had its index.
    void forgetAll(DbIndex catalog);
    /// Whether any change was noted.
    bool knows(const DbID &photo) const;
    bool hasNewLayer(const DbID &photo, int layer) const;

    /// To be asked before the settings are read that go to the sidecar.
    quint64 now() const;
    /// What was noted until then is in the sidecar.
    void written(const DbID &photo, quint64 until);
    /// Only these options differ from the sidecar: what earlier runs have changed of the others is there.
    void compared(const DbID &photo, const QMultiMap<int, NewSettingsItem> &differences);
    /// These changes have come from the sidecar.
    void takenOver(const DbID &photo, const QList<NewSettingsItem> &rows);

    /// Leaves only changes made elsewhere, without old values that another program has merely put back.
    void takeFrom(QMultiMap<int, NewSettingsItem> &changes, const DbID &photo, Sidecars sidecars, const Values &old = {}) const;

private:
    void readHistory(const DbID &photo, qint64 written);

    mutable std::mutex m_lock;
    quint64 m_now = 0;
    QHash<DbID, Values> m_changes;
    std::mutex m_recallLock; ///< to be taken before the other one
    QHash<DbIndex, QSet<DbID>> m_earlier; ///< photos that are to be recalled, for each catalog that was asked for one
};
