#pragma once

#include <QDebug>
#include <QStringList>
#include <QVariant>

#include <string>
#include <vector>

struct sqlite3_stmt;

/// Why a statement has failed: SQLite's text and primary error code. 19 usually means that the row already exists.
class SqlError
{
public:
    static constexpr int corrupt = 11;
    static constexpr int constraint = 19;
    static constexpr int noDatabase = 26;

    SqlError() = default;
    SqlError(const QString &text, int number) : m_text(text), m_number(number) {}

    QString text() const { return m_text; }
    int number() const { return m_number; }
    bool isValid() const { return m_number != 0; }

private:
    QString m_text;
    int m_number = 0;
};

inline QDebug operator<<(QDebug debug, const SqlError &error)
{
    return debug << "SQLite error" << error.number() << error.text();
}

/// The rows of a result, copied from SQLite, so that reading them needs no lock on the database.
class SqlRows
{
public:
    void clear();
    void append(sqlite3_stmt *statement, int columns);
    int count() const { return m_columns ? int(m_cells.size()) / m_columns : 0; }
    QVariant value(int row, int column) const;
    // Like value(), but faster for long results
    quint64 number(int row, int column) const;
    QString text(int row, int column) const;

private:
    struct Cell
    {
        union {
            qint64 integer;
            double real;
            qint64 offset; // of a text or blob in m_bytes
        };
        int size;
        int type;
    };

    const Cell *cell(int row, int column) const;

    int m_columns = 0;
    std::vector<Cell> m_cells;
    std::string m_bytes;
};

/// The result of a statement.
struct SqlResult
{
    void clear();

    SqlRows rows;
    QStringList columns;
    SqlError error;
    qint64 insertId = 0;
    int changedRows = 0;
    bool active = false;
};
