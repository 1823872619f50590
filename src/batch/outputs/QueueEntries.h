#pragma once

#include "core/settings/BSettings.h"

#include <initializer_list>

/// Takes values to a group of a queue's file, or from it: whoever has them names each once, for both ways.
///
///     entries.number("quality", quality, 1, 100);
///
/// A value that is missing or out of range leaves the variable as it is.
class QueueEntries
{
public:
    enum Way { Read, Write };

    QueueEntries(BSettings &file, const QString &group, Way way) : m_file(file), m_way(way) { m_file.beginGroup(group); }
    ~QueueEntries() { m_file.endGroup(); }
    Q_DISABLE_COPY_MOVE(QueueEntries)

    bool isReading() const { return m_way == Read; }

    void flag(const char *key, bool &value);
    void number(const char *key, int &value, int least, int most);
    void number(const char *key, double &value, double least, double most);
    void text(const char *key, QString &value);
    /// Values that have no commas.
    void list(const char *key, QStringList &value);
    /// The value is the place of its name.
    void choice(const char *key, int &value, std::initializer_list<const char *> names);

private:
    BSettings &m_file;
    const Way m_way;
};
