#pragma once

#include "catalog/jobs/CatalogChores.h"
#include "ui/developer/RawStatistics.h"

#include <QAbstractTableModel>

class QCheckBox;
class QLabel;
class QPushButton;

/// Statistics as a table; cells without samples are blank.
class DSModel : public QAbstractTableModel
{
    Q_OBJECT

public:
    using QAbstractTableModel::QAbstractTableModel;

    void show(const RawStatistics &statistics);

    int rowCount(const QModelIndex & = {}) const override { return RawStatistics::sets; }
    int columnCount(const QModelIndex & = {}) const override { return RawStatistics::measures; }
    QVariant data(const QModelIndex &index, int role) const override;
    QVariant headerData(int section, Qt::Orientation orientation, int role) const override;

private:
    RawStatistics m_statistics;
};

/// Measures the raw samples of the photo being edited, or of all selected ones.
class DevelStats : public QWidget
{
    Q_OBJECT

public:
    explicit DevelStats(QWidget *parent);

private:
    struct Measured
    {
        QList<DbID> photos;
        RawStatistics last;
        QMap<int, int> greens; ///< the median of the green samples by ISO
    };
    void calculate(bool isSeries);
    void measure(const std::shared_ptr<Measured> &measured, bool isSeries);

    DSModel *const m_model;
    QCheckBox *m_onlyCentre;
    QLabel *m_series;
    QLabel *m_iso;
    QPushButton *m_calculate;
    QPushButton *m_calculateSeries;
    CatalogChores m_chores;
};
