#pragma once

#include "ui/desk/ThumbFilter.h"

#include <QWidget>

#include <vector>

class QCheckBox;
class QComboBox;
class QToolButton;

/// Chooses which photos the browser shows: by rating, colour label and flag.
class FilterWidget : public QWidget
{
    Q_OBJECT
public:
    explicit FilterWidget(QWidget *parent = nullptr);

    FilterSpec filter() const;
    /// Switches off all conditions, so that the browser shows all photos.
    void clear();
    void generateFilter() { emit customFilterChanged(filter()); }

signals:
    void customFilterChanged(FilterSpec filter);

private:
    /// A value that the user can choose, and the icons of its button.
    struct Value
    {
        QString name, offIcon, onIcon;
        QToolButton *button = nullptr;
        bool isChosen = false;
    };
    /// A condition: a check box that switches it on, the comparison, and the values.
    struct Row
    {
        QCheckBox *isOn = nullptr;
        QComboBox *comparison = nullptr;
        std::vector<Value> values;

        /// Returns a bit for each chosen value. The first value has the lowest bit.
        quint32 mask() const;
    };
    void fillRow(Row &row, int place, const QString &name, const char *objectNames, const QStringList &comparisons);
    void valueClicked(Row &row, size_t place);
    void updateIcons();

    Row m_rating, m_labels, m_flags;
    QCheckBox *m_includeSelected;
    QCheckBox *m_matchAll;
};
