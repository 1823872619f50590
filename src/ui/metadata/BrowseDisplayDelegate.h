#pragma once

#include <QSet>
#include <QStyledItemDelegate>

/// Draws rows of the metadata browser: ratings as stars, labels and flags as icons, and what is locked as a filter in red.
class BrowseDisplayDelegate : public QStyledItemDelegate
{
public:
    explicit BrowseDisplayDelegate(QObject *parent);

    QSet<QString> inPlayPaths; ///< of the values that are locked

protected:
    void initStyleOption(QStyleOptionViewItem *option, const QModelIndex &index) const override;

private:
    QList<QIcon> m_stars, m_labels, m_flags;
};
