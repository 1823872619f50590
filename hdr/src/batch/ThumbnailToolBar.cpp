/*
 * Builds a row of two buttons and a count, and reports clicks as signals, so it doesn't depend on
 * the view that shows the photos. The add button leads through onImportFiles() to filesPicked(),
 * the other one directly to aboutToRefresh(). The bar doesn't count photos itself: it shows the
 * number last passed to onThumbnailItemCountChanged().
 */
#include "batch/ThumbnailToolBar.h"

#include "ui/AskForPhotos.h"

#include <QHBoxLayout>
#include <QLabel>
#include <QPushButton>

ThumbnailToolBar::ThumbnailToolBar(QWidget *parent) : QWidget(parent), m_count(new QLabel)
{
    setFixedHeight(35);
    auto *add = new QPushButton(QIcon(QStringLiteral(":/resources/images/Thumbnail-Add.png")), tr("Add Photos"));
    auto *refresh = new QPushButton(QIcon(QStringLiteral(":/resources/images/Thumbnail-Refresh.png")), tr("Refresh"));
    auto *row = new QHBoxLayout(this);
    row->setContentsMargins(6, 0, 9, 0);
    for (QPushButton *button : {add, refresh}) {
        button->setFlat(true);
        row->addWidget(button);
    }
    row->addStretch();
    row->addWidget(m_count);
    // Gives the label its text before the first photo is added.
    onThumbnailItemCountChanged(0);
    connect(add, &QPushButton::clicked, this, &ThumbnailToolBar::onImportFiles);
    connect(refresh, &QPushButton::clicked, this, &ThumbnailToolBar::aboutToRefresh);
}

void ThumbnailToolBar::onImportFiles()
{
    askForPhotos(this, [this](const QStringList &paths) { emit filesPicked(paths); });
}

void ThumbnailToolBar::onThumbnailItemCountChanged(int count)
{
    m_count->setText(tr("Number of photos: %0").arg(count));
}
