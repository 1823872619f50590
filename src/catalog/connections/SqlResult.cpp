/*
 * Copies rows out of SQLite into flat storage and converts cells when they are read. append() adds
 * a Cell per column to a single vector, row after row, and puts the bytes of texts and blobs into
 * one shared string. The readers find a cell by row and column.
 */
#include "catalog/connections/SqlResult.h"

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
    m_cells.resize(m_cells.size() + size_t(columns));
    // Taken after resize(), which may move the cells. With 3 columns and 6 old cells, the new row
    // starts at index 6.
    Cell *const row = m_cells.data() + m_cells.size() - columns;
    for (int column = 0; column < columns; ++column) {
        Cell &cell = row[column];
        cell.type = sqlite3_column_type(statement, column);
        if (cell.type == SQLITE_INTEGER) {
            cell.integer = sqlite3_column_int64(statement, column);
        } else if (cell.type == SQLITE_FLOAT) {
            cell.real = sqlite3_column_double(statement, column);
        } else if (cell.type != SQLITE_NULL) {
            const void *bytes = cell.type == SQLITE_TEXT ? sqlite3_column_text(statement, column)
                                                         : sqlite3_column_blob(statement, column);
            // Asked after the call above, which may convert a text to UTF-8 and so change its
            // size.
            cell.size = sqlite3_column_bytes(statement, column);
            cell.offset = qint64(m_bytes.size());
            // SQLite returns a null pointer for an empty blob.
            if (cell.size)
                m_bytes.append(static_cast<const char *>(bytes), size_t(cell.size));
        }
    }
}

const SqlRows::Cell *SqlRows::cell(int row, int column) const
{
    const size_t index = size_t(row) * size_t(m_columns) + size_t(column);
    // Without the upper limit for the column, column 3 of 3 would yield the next row's first cell.
    return row >= 0 && column >= 0 && column < m_columns && index < m_cells.size() ? &m_cells[index] : nullptr;
}

QVariant SqlRows::value(int row, int column) const
{
    const Cell *const found = cell(row, column);
    if (!found)
        return QVariant();
    switch (found->type) {
    case SQLITE_INTEGER:
        return found->integer;
    case SQLITE_FLOAT:
        return found->real;
    case SQLITE_TEXT:
        return text(row, column);
    case SQLITE_BLOB:
        return QByteArray(m_bytes.data() + found->offset, found->size);
    default:
        // NULL becomes a null text, while a missing cell gives an invalid QVariant.
        return QVariant(QMetaType::fromType<QString>());
    }
}

quint64 SqlRows::number(int row, int column) const
{
    const Cell *const found = cell(row, column);
    // QVariant converts other types: the text "12" gives 12, NULL or a missing cell 0.
    return found && found->type == SQLITE_INTEGER ? quint64(found->integer) : value(row, column).toULongLong();
}

QString SqlRows::text(int row, int column) const
{
    const Cell *const found = cell(row, column);
    // This can't recurse endlessly, as value() calls text() only for SQLITE_TEXT.
    return found && found->type == SQLITE_TEXT ? QString::fromUtf8(m_bytes.data() + found->offset, found->size)
                                               : value(row, column).toString();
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
