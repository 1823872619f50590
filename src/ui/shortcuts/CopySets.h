#pragma once

#include "settings/files/CopySetDataController.h"

#include <memory>

/// Connects the user's copy sets to a window. The shortcut of a copy set copies its settings from the edited photo.
class CopySets : public QObject, private CopySetHost
{
    Q_OBJECT

public:
    explicit CopySets(QWidget *window);
    ~CopySets() override;

    /// Null if there is no window.
    static CopySetDataController *controller();

private:
    QWidget *window() override { return m_window; }
    bool hotkeyInUse(const QKeySequence &key, QString &holder) override;
    void takeHotkeyFrom(const QString &holder, const QKeySequence &key) override;
    bool copy(const std::function<Settings(const Settings &edited)> &choose) override;
    QString shownName(const QString &holder) const override;

    QWidget *const m_window;
    CopySetDataController m_controller;
};
