/*
 * Converts small matrices to and from text and binary streams, and makes them known to QVariant.
 * Both forms start with the number of rows and columns, followed by the cells row by row. The
 * number of cells has to equal rows times columns, and both readers keep to that when input is
 * broken. registerArrayTypes() has to run before variantToString() can convert the arrays.
 */
#include "options/values/Array2D.h"

#include "options/values/ValueText.h"

#include <type_traits>

static constexpr int largestDimension = 65535;

template<class T> QString Array2D<T>::toString() const
{
    QString text = QString::number(m_rows) + u',' + QString::number(m_columns);
    for (const T cell : m_cells) {
        text += u',';
        if constexpr (std::is_floating_point_v<T>)
            text += QString::number(cell, 'g', 6);
        else
            text += QString::number(cell);
    }
    return text;
}

// "1,3,48,8,30" gives one row with the three cells 48, 8 and 30. Surplus fields are ignored.
template<class T> void Array2D<T>::setString(const QString &text, bool &ok)
{
    ok = !text.isEmpty();
    if (!ok)
        return;

    const QList<QStringView> fields = QStringView(text).split(u',');
    // A missing, unreadable or too large dimension counts as 0 and clears `ok`, which no later
    // field can set again.
    const auto dimension = [&](qsizetype field) -> quint16 {
        bool readable = false;
        const int value = field < fields.size() ? fields[field].toInt(&readable) : 0;
        readable = readable && value >= 0 && value <= largestDimension;
        ok = ok && readable;
        return readable ? quint16(value) : quint16(0);
    };
    m_cells.clear();
    m_rows = dimension(0);
    m_columns = dimension(1);

    // 65535 * 65535 doesn't fit into 32 bits.
    const qint64 cells = qint64(m_rows) * m_columns;
    if (!ok || cells > fields.size() - 2) {
        // Dimensions without values could make this allocate gigabytes.
        ok = false;
        // There are no cells now, so the dimensions may stay only if their product is 0 anyway, as
        // for "3,x".
        if (cells > 0)
            m_rows = m_columns = 0;
        return;
    }
    m_cells.reserve(cells);
    for (qint64 cell = 0; cell < cells; ++cell) {
        // An unreadable cell becomes 0 and leaves `ok` true.
        if constexpr (std::is_floating_point_v<T>)
            m_cells.append(T(numberFromText(fields[cell + 2])));
        else
            m_cells.append(T(fields[cell + 2].toInt()));
    }
}

template<class T> void Array2D<T>::write(QDataStream &stream) const
{
    stream << m_rows << m_columns;
    for (const T cell : m_cells) {
        if constexpr (std::is_floating_point_v<T>)
            stream << float(cell);
        else
            stream << cell;
    }
}

template<class T> void Array2D<T>::read(QDataStream &stream)
{
    quint16 rows = 0, columns = 0;
    stream >> rows >> columns;
    if (rows == 0 || columns == 0)
        return;
    // Grows with the data that arrives instead of reserving space for the announced size. The
    // members change only after the last cell, so a stream that ends early leaves the array as it
    // was.
    QList<T> cells;
    for (qint64 left = qint64(rows) * columns; left > 0; --left) {
        std::conditional_t<std::is_floating_point_v<T>, float, T> cell{};
        stream >> cell;
        if (stream.status() != QDataStream::Ok)
            return;
        cells.append(T(cell));
    }
    m_cells = cells;
    m_rows = rows;
    m_columns = columns;
}

// The header declares these two as extern templates, so their members must be instantiated here.
template class Array2D<quint16>;
template class Array2D<double>;

void float2Array::narrow()
{
    for (double &cell : m_cells)
        cell = double(float(cell));
}

QString myVarToString(const QVariant &value)
{
    if (value.userType() == qMetaTypeId<int2Array>())
        return value.value<int2Array>().toString();
    if (value.userType() == qMetaTypeId<float2Array>())
        return value.value<float2Array>().toString();
    qDebug("Unknown variant in strieng func");
    return QString();
}

// Goes down the columns, unlike toString(). With "." as separator, the rows 1,2 and 3,4 give "1.3,
// 2.4".
QString makeIntArrayString(const int2Array &array, const char *separator)
{
    QStringList columns;
    for (int column = 0; column < array.columns(); ++column) {
        QStringList cells;
        for (int row = 0; row < array.rows(); ++row)
            cells.append(QString::number(array.get(column, row)));
        columns.append(cells.join(QLatin1String(separator)));
    }
    return columns.join(QLatin1String(", "));
}

void registerArrayTypes()
{
    int2Array::s_vtype = qRegisterMetaType<int2Array>("int2Array");
    float2Array::s_vtype = qRegisterMetaType<float2Array>("float2Array");
    // A second name for the same type, so it needs no text function of its own.
    double2Array::s_vtype = qRegisterMetaType<float2Array>("double2Array");
    registerVariantToStringFunction(int2Array::s_vtype, myVarToString);
    registerVariantToStringFunction(float2Array::s_vtype, myVarToString);
}
