#pragma once

#include "core/settings/BSettings.h"

#include <initializer_list>

/// Reads values from a group of a queue's file, or writes them there. The same code serves for both:
///
///     entries.number("quality", quality, 1, 100);
///
/// If a value is missing or out of range, the variable stays unchanged.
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
    /// The values must not contain commas.
    void list(const char *key, QStringList &value);
    /// The value is the index of its name.
    void choice(const char *key, int &value, std::initializer_list<const char *> names);

private:
    BSettings &m_file;
    const Way m_way;
};
