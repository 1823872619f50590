#pragma once

#include <QDataStream>
#include <QList>
#include <QMetaType>
#include <QString>
#include <QVariant>

/// A small matrix as the value of an option: curve points, gamma values, or the parts of a GPS coordinate. Copies share
/// their cells. As text, in settings rows, sidecars and presets, it is the number of rows, the number of columns and
/// then all cells row by row, separated by commas.
template<class T> class Array2D
{
public:
    Array2D() = default;
    /// Copies rows * columns cells from `source`. Without a source, all cells are 0.
    Array2D(int rows, int columns, const T *source = nullptr)
        : m_cells(qsizetype(rows) * columns), m_rows(quint16(rows)), m_columns(quint16(columns))
    {
        if (source)
            std::copy(source, source + m_cells.size(), m_cells.begin());
    }

    int rows() const { return m_rows; }
    int columns() const { return m_columns; }

    /// Returns -1 outside the array. Checks only the resulting index: columns past the end continue in the next row.
    T get(int column, int row) const
    {
        const qsizetype index = qsizetype(row) * m_columns + column;
        return index >= 0 && index < m_cells.size() ? m_cells[index] : T(-1);
    }
    void set(int column, int row, T value)
    {
        const qsizetype index = qsizetype(row) * m_columns + column;
        if (index >= 0 && index < m_cells.size())
            m_cells[index] = value;
    }

    QString toString() const;
    /// Sets `ok` to false if the dimensions can't be read, or if there are fewer values than cells.
    void setString(const QString &text, bool &ok);

    bool operator==(const Array2D &) const = default;

protected:
    void write(QDataStream &stream) const;
    void read(QDataStream &stream);

    QList<T> m_cells;
    quint16 m_rows = 0;
    quint16 m_columns = 0;
};

extern template class Array2D<quint16>;
extern template class Array2D<double>;

class int2Array : public Array2D<quint16>
{
public:
    using Array2D::Array2D;
    static inline int s_vtype = 0; ///< the type of a QVariant that contains such an array

    friend QDataStream &operator<<(QDataStream &stream, const int2Array &array) { array.write(stream); return stream; }
    friend QDataStream &operator>>(QDataStream &stream, int2Array &array) { array.read(stream); return stream; }
};

class float2Array : public Array2D<double>
{
public:
    using Array2D::Array2D;
    static inline int s_vtype = 0;

    /// Rounds the cells to single precision, in which option lists and streams store them.
    void narrow();

    friend QDataStream &operator<<(QDataStream &stream, const float2Array &array) { array.write(stream); return stream; }
    friend QDataStream &operator>>(QDataStream &stream, float2Array &array) { array.read(stream); return stream; }
};

/// Not a type of its own: another name by which streams may contain a float2Array.
struct double2Array
{
    static inline int s_vtype = 0;
};

Q_DECLARE_METATYPE(int2Array)
Q_DECLARE_METATYPE(float2Array)

/// Returns the text of a QVariant that contains one of the two arrays.
QString myVarToString(const QVariant &value);
/// Returns a text such as "2.3.0.0". `separator` is between the cells of a column, ", " between columns.
QString makeIntArrayString(const int2Array &array, const char *separator);

/// Registers the arrays with QVariant and variantToString().
void registerArrayTypes();
