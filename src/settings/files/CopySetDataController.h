#pragma once

#include "core/settings/LocaleMapper.h"
#include "core/values/BString.h"
#include "settings/files/CopySetData.h"

#include <functional>

class QWidget;

/// What copy sets ask of the windows, which fill it in.
struct CopySetHooks
{
    /// Where their shortcuts work: the main window.
    QWidget *window = nullptr;
    /// Whether anything has the key, and its name: "Kind|name", or that of an action.
    std::function<bool(const QKeySequence &key, QString &holder)> hotkeyInUse;
    std::function<void(const QString &holder)> takeHotkeyFrom;
    /// Of the version being edited, or null.
    std::function<std::shared_ptr<const Settings>()> editedSettings;
    std::function<void(const QString &text)> showMessage;

    static CopySetHooks &instance();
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
    /// Of an edited copy.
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
