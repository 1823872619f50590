#pragma once

#include <QDataStream>
#include <QList>
#include <QMetaType>
#include <QString>
#include <QVariant>

/// A small matrix as an option's value: curve points, gamma values, the parts of a GPS coordinate. Copies share their
/// cells. The text form is the number of rows, the number of columns and then every cell row by row, all separated by
/// commas; settings rows, sidecars and presets hold it.
template<class T> class Array2D
{
public:
    Array2D() = default;
    /// Takes rows * columns cells from source; without a source they are 0.
    Array2D(int rows, int columns, const T *source = nullptr)
        : m_cells(qsizetype(rows) * columns), m_rows(quint16(rows)), m_columns(quint16(columns))
    {
        if (source)
            std::copy(source, source + m_cells.size(), m_cells.begin());
    }

    int rows() const { return m_rows; }
    int columns() const { return m_columns; }

    /// Only the resulting index is checked: a column past the end reads on in the next row. -1 outside the array.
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
    /// ok tells whether the text had readable dimensions and a field for each cell that they ask for.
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
    static inline int s_vtype = 0; ///< the type of a QVariant that holds one

    friend QDataStream &operator<<(QDataStream &stream, const int2Array &array) { array.write(stream); return stream; }
    friend QDataStream &operator>>(QDataStream &stream, int2Array &array) { array.read(stream); return stream; }
};

class float2Array : public Array2D<double>
{
public:
    using Array2D::Array2D;
    static inline int s_vtype = 0;

    /// Option lists and streams keep these cells in single precision.
    void narrow();

    friend QDataStream &operator<<(QDataStream &stream, const float2Array &array) { array.write(stream); return stream; }
    friend QDataStream &operator>>(QDataStream &stream, float2Array &array) { array.read(stream); return stream; }
};

/// No type of its own: a second name under which streams may hold a float2Array.
struct double2Array
{
    static inline int s_vtype = 0;
};

Q_DECLARE_METATYPE(int2Array)
Q_DECLARE_METATYPE(float2Array)

/// The text form of a QVariant that holds one of the two.
QString myVarToString(const QVariant &value);
/// "2.3.0.0": the columns one after another, with ", " between them.
QString makeIntArrayString(const int2Array &array, const char *separator);

/// Makes the arrays known to QVariant and to variantToString.
void registerArrayTypes();
