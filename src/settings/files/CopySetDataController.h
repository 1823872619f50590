#pragma once

#include "core/settings/LocaleMapper.h"
#include "core/values/BString.h"
#include "settings/files/CopySetData.h"

class QWidget;

/// The functions of the windows that copy sets need. The windows implement it.
class CopySetHost
{
public:
    virtual ~CopySetHost() = default;

    /// Null until it is set.
    static CopySetHost *instance() { return s_the; }
    static void set(CopySetHost *host) { s_the = host; }

    /// The window in which the shortcuts work: the main window.
    virtual QWidget *window() = 0;
    /// True if the key is in use. `holder` receives "Kind|name", or the name of an action.
    virtual bool hotkeyInUse(const QKeySequence &key, QString &holder) = 0;
    virtual void takeHotkeyFrom(const QString &holder, const QKeySequence &key) = 0;
    /// Copies the settings that `choose` returns for the edited version. Returns false if there is none. `choose` may
    /// be called on a worker.
    virtual bool copy(const std::function<Settings(const Settings &edited)> &choose) = 0;
    /// Returns a holder's name for messages.
    virtual QString shownName(const QString &holder) const { return holder.contains(u'|') ? holder.section(u'|', 1, 1) : holder; }

private:
    static inline CopySetHost *s_the = nullptr;
};

/// Owns the copy sets, their files and their shortcuts. The preferences edit copies, which replace the originals when
/// the user saves them.
class CopySetDataController : public QObject
{
    Q_OBJECT
public:
    CopySetDataController();
    ~CopySetDataController() override;

    static BString copySetHome();
    void load();
    /// Replaces the file. Returns false after a failure, which leaves the old file.
    bool save(const CopySetData *copySet);
    /// Replaces all copy sets, takes ownership of the new ones, and writes their files.
    void addList(const QList<CopySetData *> &copySets);

    int count() const { return int(m_copySets.size()); }
    CopySetData *getData(int index) const { return m_copySets.value(index); }

    /// Sets the copies that are being edited, in which keys are then looked up. Null when the editing ends.
    void setEditList(QList<CopySetData *> *copies) { m_edited = copies; }

    void registerActions();
    /// Returns false if the key is in use, or if there is no window.
    bool setCopySetHotkey(const QKeySequence &key, CopySetData *copySet, bool warn);
    void setHotkeyForCopySet(const QString &displayName, const QKeySequence &key);
    /// Sets the shortcut of a copy that is being edited.
    void setItemHotkey(CopySetData *copySet, const QKeySequence &key);
    /// Returns "CopySet|name", or an empty text if no copy set has the key.
    QString copySetNameForHotkey(const QKeySequence &key) const;
    bool hotkeyInUse(const QKeySequence &key, QString &holder) const;

private:
    CopySetData *read(const QString &path) const;

    QList<CopySetData *> m_copySets;
    QList<CopySetData *> *m_edited = nullptr;
    LocaleMapper m_names;
};
