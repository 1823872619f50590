#pragma once

#include "batch/GroupEngine.h"

#include <QGraphicsView>
#include <QHash>

class ThumbnailItem;

/// Shows the photos in their brackets, one bracket below the other, and lets the user remove photos.
class ThumbnailGroupView : public QGraphicsView
{
    Q_OBJECT
public:
    explicit ThumbnailGroupView(QWidget *parent = nullptr);

    const GroupEngine &brackets() const { return m_brackets; }
    /// See GroupEngine.
    bool setGroupBy(GroupEngine::GroupBy by, unsigned value);
    bool add(const GroupEngine::Photo &photo);
    void regroup();

public slots:
    /// Positions all photos and headings.
    void refresh();
    void selectAllThumbnails();

signals:
    void photoCountChanged(int count);

protected:
    void drawBackground(QPainter *painter, const QRectF &rect) override;
    void keyPressEvent(QKeyEvent *event) override;
    void paintEvent(QPaintEvent *event) override;
    void resizeEvent(QResizeEvent *event) override;

private:
    void removeSelectedThumbnails();
    /// Calls refresh() from the event loop, once for all photos that are added together.
    void refreshSoon();

    struct Heading
    {
        int top;
        qsizetype count;
    };

    GroupEngine m_brackets;
    QHash<const HDRThumbnailImage *, ThumbnailItem *> m_items;
    QList<Heading> m_headings;
    bool m_willRefresh = false;
};
