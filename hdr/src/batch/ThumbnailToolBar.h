#pragma once

#include <QWidget>

class QLabel;

/// The bar above the photos of batch mode. Adds photos, and shows their number.
class ThumbnailToolBar : public QWidget
{
    Q_OBJECT
public:
    explicit ThumbnailToolBar(QWidget *parent = nullptr);

public slots:
    /// Asks the user for photos.
    void onImportFiles();
    void onThumbnailItemCountChanged(int count);

signals:
    void filesPicked(const QStringList &paths);
    void aboutToRefresh();

private:
    QLabel *const m_count;
};
