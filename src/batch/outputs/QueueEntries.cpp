#include "batch/outputs/QueueEntries.h"

void QueueEntries::flag(const char *key, bool &value)
{
    if (isReading())
        value = m_file.readBoolEntry(QLatin1String(key), value);
    else
        m_file.writeEntry(QLatin1String(key), value);
}

void QueueEntries::number(const char *key, int &value, int least, int most)
{
    if (!isReading()) {
        m_file.writeEntry(QLatin1String(key), value);
        return;
    }
    const int stored = m_file.readNumEntry(QLatin1String(key), value);
    if (stored >= least && stored <= most)
        value = stored;
}

void QueueEntries::number(const char *key, double &value, double least, double most)
{
    if (!isReading()) {
        m_file.writeEntry(QLatin1String(key), value);
        return;
    }
    const double stored = m_file.readDoubleEntry(QLatin1String(key), value);
    if (stored >= least && stored <= most)
        value = stored;
}

void QueueEntries::text(const char *key, QString &value)
{
    if (isReading())
        value = m_file.readEntry(QLatin1String(key), value);
    else
        m_file.writeEntry(QLatin1String(key), value);
}

void QueueEntries::list(const char *key, QStringList &value)
{
    bool isThere = false;
    if (!isReading())
        m_file.writeEntry(QLatin1String(key), value, u',');
    else if (const QStringList stored = m_file.readListEntry(QLatin1String(key), u',', &isThere); !stored.isEmpty())
        value = stored;
}

void QueueEntries::choice(const char *key, int &value, std::initializer_list<const char *> names)
{
    if (!isReading()) {
        m_file.writeEntry(QLatin1String(key), names.begin()[value]);
        return;
    }
    const QString stored = m_file.readEntry(QLatin1String(key));
    const auto found = std::ranges::find_if(names, [&stored](const char *name) { return stored == QLatin1String(name); });
    if (found != names.end())
        value = int(found - names.begin());
}
