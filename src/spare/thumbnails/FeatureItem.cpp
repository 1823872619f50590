/*
 * Reads a grid item's place and size limits from a line of text, then serves them to the layout.
 * Parse before calling addToLayout(), which passes on the parsed cell, spans and alignment.
 */
#include "spare/thumbnails/FeatureItem.h"

#include <QStyle>

#include <algorithm>

bool FeatureItem::parseConfigLine(const QString &line)
{
    const QStringList fields = line.trimmed().split(u':');
    if (fields.size() != 11)
        return false;
    // Collects the result of every number() call, so that one check below covers them all.
    bool isRight = true;
    const auto number = [&](const QString &text) {
        bool isNumber = false;
        const int value = text.toInt(&isNumber);
        isRight &= isNumber && value >= 0;
        return value;
    };
    // "40" has an empty height and "40,30,5" has the height "30,5"; neither is a number, so both
    // make the line invalid.
    const auto size = [&](const QString &text) { return QSize(number(text.section(u',', 0, 0)), number(text.section(u',', 1))); };
    int numbers[6];
    std::transform(fields.begin(), fields.begin() + 6, numbers, number);
    const QSize minimum = size(fields[6]), maximum = size(fields[7]), preferred = size(fields[8]);
    bool isFactor = false;
    const double factor = fields[9].toDouble(&isFactor);
    if (!isRight || !isFactor || numbers[3] < 1 || numbers[4] < 1)
        return false;
    // Nothing is assigned before all checks have passed, so an invalid line leaves the item
    // unchanged.
    m_feature = numbers[0];
    m_row = numbers[1];
    m_column = numbers[2];
    m_rowSpan = numbers[3];
    m_columnSpan = numbers[4];
    setAlignment(Qt::Alignment(numbers[5]));
    m_minimum = minimum;
    m_maximum = maximum;
    m_preferred = preferred;
    m_factor = factor;
    m_directions.setFlag(Qt::Horizontal, fields[10].contains(u'h'));
    m_directions.setFlag(Qt::Vertical, fields[10].contains(u'v'));
    return true;
}

void FeatureItem::addToLayout(QGridLayout *layout)
{
    layout->addItem(this, m_row, m_column, m_rowSpan, m_columnSpan, alignment());
}

void FeatureItem::setGeometry(const QRect &cell)
{
    QSize size = cell.size().boundedTo(m_maximum);
    // Without an alignment, the item fills the cell up to its maximum. In a cell of 100 x 80 with
    // maximum 60 x 60, preferred 40 x 30 and only a horizontal alignment, it gets 40 x 60.
    if (alignment() & Qt::AlignHorizontal_Mask)
        size.setWidth(std::min(size.width(), m_preferred.width()));
    if (alignment() & Qt::AlignVertical_Mask)
        size.setHeight(std::min(size.height(), m_preferred.height()));
    m_place = QStyle::alignedRect(Qt::LeftToRight, alignment(), size, cell);
}
