#pragma once

#include "base/DataContract.h"

#include <QSettings>

/// Stores the user's choices on a page between sessions, in a group of the program's settings.
class SettingArchive
{
public:
    explicit SettingArchive(const QString &group) : m_settings(QStringLiteral("Tamex"), QStringLiteral("Glintmark HDR"))
    {
        m_settings.beginGroup(group);
    }

    template<class Record>
    void save(const Record &record)
    {
        for (const auto &contract : Record::contracts)
            m_settings.setValue(QLatin1String(contract.key), contract.text(record));
    }
    /// Fields that aren't stored get their default values.
    template<class Record>
    Record load() const
    {
        Record record;
        for (const auto &contract : Record::contracts) {
            if (const QVariant value = m_settings.value(QLatin1String(contract.key)); value.isValid())
                contract.setText(record, value.toString());
        }
        return record;
    }

private:
    QSettings m_settings;
};
