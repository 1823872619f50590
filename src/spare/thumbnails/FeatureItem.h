#pragma once

#include <QGridLayout>

/// The place of a thumbnail's mark in a grid.
class FeatureItem : public QLayoutItem
{
public:
    /// Reads a line of this form. Returns false if it is invalid.
    ///     feature:row:column:row span:column span:alignment:minimum:maximum:preferred:factor:directions
    /// Sizes are "width,height". The factor is width / height, or 0. The item grows in the directions "h", "v", both or
    /// none.
    bool parseConfigLine(const QString &line);
    /// The layout takes ownership.
    void addToLayout(QGridLayout *layout);
    int feature() const { return m_feature; }

    QSize sizeHint() const override { return m_preferred; }
    QSize minimumSize() const override { return m_minimum; }
    QSize maximumSize() const override { return m_maximum; }
    Qt::Orientations expandingDirections() const override { return m_directions; }
    bool hasHeightForWidth() const override { return m_factor > 0; }
    int heightForWidth(int width) const override { return m_factor > 0 ? qRound(width / m_factor) : -1; }
    bool isEmpty() const override { return false; }
    void setGeometry(const QRect &cell) override;
    QRect geometry() const override { return m_place; }

private:
    int m_feature = 0, m_row = 0, m_column = 0, m_rowSpan = 1, m_columnSpan = 1;
    QSize m_minimum{0, 0}, m_maximum{QLAYOUTSIZE_MAX, QLAYOUTSIZE_MAX}, m_preferred{0, 0};
    double m_factor = 0;
    Qt::Orientations m_directions;
    QRect m_place;
};
