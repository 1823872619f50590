#include "DbManager/SqlResult.h"

#include <sqlite3.h>

void SqlRows::clear()
{
    m_columns = 0;
    m_cells.clear();
    m_bytes.clear();
}

void SqlRows::append(sqlite3_stmt *statement, int columns)
{
    m_columns = columns;
    for (int column = 0; column < columns; ++column) {
        Cell cell{};
        cell.type = sqlite3_column_type(statement, column);
        if (cell.type == SQLITE_INTEGER) {
            cell.integer = sqlite3_column_int64(statement, column);
        } else if (cell.type == SQLITE_FLOAT) {
            cell.real = sqlite3_column_double(statement, column);
        } else if (cell.type != SQLITE_NULL) {
            const void *bytes = cell.type == SQLITE_TEXT ? sqlite3_column_text(statement, column)
                                                         : sqlite3_column_blob(statement, column);
            cell.size = sqlite3_column_bytes(statement, column);
            cell.offset = qint64(m_bytes.size());
            if (cell.size)
                m_bytes.append(static_cast<const char *>(bytes), size_t(cell.size));
        }
        m_cells.push_back(cell);
    }
}

QVariant SqlRows::value(int row, int column) const
{
    if (row < 0 || row >= count() || column < 0 || column >= m_columns)
        return QVariant();
    const Cell &cell = m_cells[size_t(row) * size_t(m_columns) + size_t(column)];
    switch (cell.type) {
    case SQLITE_INTEGER:
        return cell.integer;
    case SQLITE_FLOAT:
        return cell.real;
    case SQLITE_TEXT:
        return QString::fromUtf8(m_bytes.data() + cell.offset, cell.size);
    case SQLITE_BLOB:
        return QByteArray(m_bytes.data() + cell.offset, cell.size);
    default:
        return QVariant(QMetaType::fromType<QString>());
    }
}

void SqlResult::clear()
{
    rows.clear();
    columns.clear();
    error = SqlError();
    insertId = 0;
    changedRows = 0;
    active = false;
}
