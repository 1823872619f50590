#pragma once

#include <QSet>
#include <QStyledItemDelegate>

/// Draws rows of the metadata browser: ratings as stars, labels and flags as icons, and locked values in red.
class BrowseDisplayDelegate : public QStyledItemDelegate
{
public:
    explicit BrowseDisplayDelegate(QObject *parent);

    QSet<QString> inPlayPaths; ///< paths of the locked values

protected:
    void initStyleOption(QStyleOptionViewItem *option, const QModelIndex &index) const override;

private:
    QList<QIcon> m_stars, m_labels, m_flags;
};
