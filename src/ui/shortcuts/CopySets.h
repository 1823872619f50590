#pragma once

#include "settings/files/CopySetDataController.h"

#include <memory>

/// Has the user's copy sets work in a window: each copies its choice of settings from the photo being edited as soon as its key is pressed.
class CopySets : public QObject, private CopySetHost
{
    Q_OBJECT

public:
    explicit CopySets(QWidget *window);
    ~CopySets() override;

    /// Null without a window.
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
