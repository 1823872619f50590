#pragma once

#include "ui/desk/ThumbFilter.h"

#include <QWidget>

#include <vector>

class QCheckBox;
class QComboBox;
class QToolButton;

/// Which photos the browser shows: by rating, colour label and flag.
class FilterWidget : public QWidget
{
    Q_OBJECT
public:
    explicit FilterWidget(QWidget *parent = nullptr);

    FilterSpec filter() const;
    /// Lets all photos through.
    void clear();
    void generateFilter() { emit customFilterChanged(filter()); }

signals:
    void customFilterChanged(FilterSpec filter);

private:
    /// A value that can be chosen, and its button's drawings.
    struct Value
    {
        QString name, offIcon, onIcon;
        QToolButton *button = nullptr;
        bool isChosen = false;
    };
    /// A condition: a box that switches it on, how to compare, and the values.
    struct Row
    {
        QCheckBox *isOn = nullptr;
        QComboBox *comparison = nullptr;
        std::vector<Value> values;

        /// A bit for each accepted value, from the lowest.
        quint32 mask() const;
    };
    void fillRow(Row &row, int place, const QString &name, const char *objectNames, const QStringList &comparisons);
    void valueClicked(Row &row, size_t place);
    void updateIcons();

    Row m_rating, m_labels, m_flags;
    QCheckBox *m_includeSelected;
    QCheckBox *m_matchAll;
};
