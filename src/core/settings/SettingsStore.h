#pragma once

#include <QSettings>
#include <QThreadPool>

/// The program's settings store. Unlike that of a plain QSettings its file is replaced only by a whole one: on a full disk the
/// old one stays.
class SettingsStore : public QSettings
{
public:
    SettingsStore();
    ~SettingsStore() override;

protected:
    /// Changes go to the disk when the event loop comes to it. That may take a while, so another thread writes them.
    bool event(QEvent *event) override;

private:
    QThreadPool m_writer;
};
