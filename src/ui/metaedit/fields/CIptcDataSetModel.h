#pragma once

#include "ui/metaedit/sets/NamedSetModel.h"

/// The model of the metadata sets and their fields.
class CIptcDataSetModel : public NamedSetModel
{
    Q_OBJECT
public:
    CIptcDataSetModel(NamedSets &sets, QObject *parent);

    QVariant data(const QModelIndex &index, int role) const override;
    QVariant headerData(int section, Qt::Orientation orientation, int role) const override;

protected:
    QString stepText(Step step, qsizetype count) const override;
    QString entryName(const QString &path) const override;
};
