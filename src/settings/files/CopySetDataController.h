#pragma once

#include "core/settings/LocaleMapper.h"
#include "core/values/BString.h"
#include "settings/files/CopySetData.h"

class QWidget;

/// What copy sets ask of the windows, which implement it.
class CopySetHost
{
public:
    virtual ~CopySetHost() = default;

    /// Null until it is set.
    static CopySetHost *instance() { return s_the; }
    static void set(CopySetHost *host) { s_the = host; }

    /// Where their shortcuts work: the main window.
    virtual QWidget *window() = 0;
    /// Whether anything has the key, and its name: "Kind|name", or that of an action.
    virtual bool hotkeyInUse(const QKeySequence &key, QString &holder) = 0;
    virtual void takeHotkeyFrom(const QString &holder, const QKeySequence &key) = 0;
    /// Copies what `choose` takes of the edited version's settings, on any thread. False if there is none.
    virtual bool copy(const std::function<Settings(const Settings &edited)> &choose) = 0;
    /// A holder of a key as people read it.
    virtual QString shownName(const QString &holder) const { return holder.contains(u'|') ? holder.section(u'|', 1, 1) : holder; }

private:
    static inline CopySetHost *s_the = nullptr;
};

/// Owns the copy sets, their files and their shortcuts. The preferences edit copies of them, which replace them when saved.
class CopySetDataController : public QObject
{
    Q_OBJECT
public:
    CopySetDataController();
    ~CopySetDataController() override;

    static BString copySetHome();
    void load();
    /// Replaces the file, or leaves it as it was.
    bool save(const CopySetData *copySet);
    /// Takes these over in place of its own ones, and writes them.
    void addList(const QList<CopySetData *> &copySets);

    int count() const { return int(m_copySets.size()); }
    CopySetData *getData(int index) const { return m_copySets.value(index); }

    /// While they are edited, keys are looked up among the edited copies. Null when that is over.
    void setEditList(QList<CopySetData *> *copies) { m_edited = copies; }

    void registerActions();
    /// False if the key is taken, or without a window.
    bool setCopySetHotkey(const QKeySequence &key, CopySetData *copySet, bool warn);
    void setHotkeyForCopySet(const QString &displayName, const QKeySequence &key);
    /// Sets the shortcut of an edited copy.
    void setItemHotkey(CopySetData *copySet, const QKeySequence &key);
    /// "CopySet|name", or an empty text.
    QString copySetNameForHotkey(const QKeySequence &key) const;
    bool hotkeyInUse(const QKeySequence &key, QString &holder) const;

private:
    CopySetData *read(const QString &path) const;

    QList<CopySetData *> m_copySets;
    QList<CopySetData *> *m_edited = nullptr;
    LocaleMapper m_names;
};
