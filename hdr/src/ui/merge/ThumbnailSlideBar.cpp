#include "ui/merge/ThumbnailSlideBar.h"

#include "ui/Style.h"
#include "ui/merge/SourcePhotos.h"

#include <QHBoxLayout>
#include <QKeyEvent>
#include <QListView>
#include <QPainter>
#include <QPushButton>
#include <QStyledItemDelegate>

namespace {

constexpr int cell = 98;

class ThumbnailPainter : public QStyledItemDelegate
{
public:
    using QStyledItemDelegate::QStyledItemDelegate;

    QSize sizeHint(const QStyleOptionViewItem &, const QModelIndex &) const override { return {cell, cell}; }
    void paint(QPainter *painter, const QStyleOptionViewItem &option, const QModelIndex &index) const override
    {
        painter->fillRect(option.rect, QColor(94, 94, 94));
        painter->fillRect(option.rect.adjusted(0, 0, -1, 0), option.state & QStyle::State_Selected ? QColor(192, 192, 192) : QColor(110, 110, 110));
        const auto picture = index.data(Qt::DecorationRole).value<QImage>();
        QRect place(QPoint(), picture.size());
        place.moveCenter(option.rect.center());
        painter->drawImage(place, picture);
        // Shadows at the upper and lower edge
        QLinearGradient shade(option.rect.topLeft(), option.rect.bottomLeft());
        const QColor dark(76, 76, 76, 196), none(114, 114, 114, 0);
        shade.setStops({{0, dark}, {0.1, none}, {0.9, none}, {1, dark}});
        painter->fillRect(option.rect, shade);
    }
};

class ThumbnailView : public QListView
{
public:
    explicit ThumbnailView(QPushButton *import) : m_import(import) {}

protected:
    void mouseReleaseEvent(QMouseEvent *event) override
    {
        QListView::mouseReleaseEvent(event);
        if (event->button() == Qt::LeftButton && model()->rowCount() == 0 && viewport()->rect().contains(event->position().toPoint()))
            m_import->click();
    }
    void paintEvent(QPaintEvent *event) override
    {
        QListView::paintEvent(event);
        if (model()->rowCount() > 0)
            return;
        QPainter painter(viewport());
        painter.setPen(QColor(200, 200, 200));
        painter.drawText(viewport()->rect(), Qt::AlignCenter, ThumbnailSlideBar::tr("Click \"Add Photos\" to include files."));
    }

private:
    QPushButton *const m_import;
};

QPushButton *smallButton(const QString &name, const QString &tip)
{
    auto *button = new QPushButton;
    button->setObjectName(name);
    button->setToolTip(tip);
    button->setFixedSize(26, 26);
    button->setFocusPolicy(Qt::NoFocus);
    return button;
}

}

ThumbnailSlideBar::ThumbnailSlideBar(SourcePhotos &photos, QWidget *parent)
    : QWidget(parent)
    , m_import(smallButton(QStringLiteral("importThumbnailPushButton"), tr("Add Photos")))
    , m_remove(smallButton(QStringLiteral("removeThumbnailPushButton"), tr("Remove Photos")))
    , m_view(new ThumbnailView(m_import))
{
    Style::applyStyleSheet(this, QStringLiteral(":/resources/style/slidethumbnailview.css"));
    setFixedHeight(cell + 2);
    m_view->setModel(&photos);
    m_view->setItemDelegate(new ThumbnailPainter(m_view));
    m_view->setFlow(QListView::LeftToRight);
    m_view->setHorizontalScrollMode(QListView::ScrollPerPixel);
    m_view->setVerticalScrollBarPolicy(Qt::ScrollBarAlwaysOff);
    m_view->setFrameShape(QFrame::NoFrame);
    m_view->setEditTriggers(QListView::NoEditTriggers);
    m_view->setSelectionMode(QListView::ExtendedSelection);

    auto *buttons = new QVBoxLayout;
    buttons->setContentsMargins(5, 0, 5, 0);
    buttons->setSpacing(0);
    buttons->addWidget(m_import);
    buttons->addWidget(m_remove);
    buttons->addStretch();
    auto *row = new QHBoxLayout(this);
    row->setContentsMargins(0, 0, 0, 0);
    row->setSpacing(0);
    row->addLayout(buttons);
    row->addWidget(m_view, 1);

    const auto offerRemoval = [this, &photos] { setRemoveEnabled(photos.count() > 0); };
    offerRemoval();
    connect(&photos, &SourcePhotos::rowsInserted, this, offerRemoval);
    connect(&photos, &SourcePhotos::rowsRemoved, this, offerRemoval);
    connect(&photos, &SourcePhotos::modelReset, this, offerRemoval);
    connect(m_import, &QPushButton::clicked, this, &ThumbnailSlideBar::importClicked);
    connect(m_remove, &QPushButton::clicked, this, &ThumbnailSlideBar::removeClicked);
    connect(m_view->selectionModel(), &QItemSelectionModel::currentChanged, this, &ThumbnailSlideBar::activeChanged);
    connect(m_view->selectionModel(), &QItemSelectionModel::selectionChanged, this, &ThumbnailSlideBar::selectionChanged);
}

int ThumbnailSlideBar::active() const
{
    return m_view->currentIndex().row();
}

void ThumbnailSlideBar::activate(int index)
{
    const QModelIndex target = m_view->model()->index(index, 0);
    const bool wasActive = target == m_view->currentIndex();
    m_view->selectionModel()->select(target, QItemSelectionModel::ClearAndSelect);
    m_view->selectionModel()->setCurrentIndex(target, QItemSelectionModel::NoUpdate);
    if (wasActive)
        emit activeChanged();
}

QList<int> ThumbnailSlideBar::selected() const
{
    QList<int> rows;
    for (const QModelIndex &index : m_view->selectionModel()->selectedIndexes())
        rows << index.row();
    std::sort(rows.begin(), rows.end());
    return rows;
}

void ThumbnailSlideBar::setSelectPolicy(SelectPolicy policy)
{
    m_view->setSelectionMode(policy == MultiSelect ? QListView::MultiSelection : QListView::ExtendedSelection);
    if (policy == MultiSelect) {
        m_activeBefore = active();
        m_view->selectAll();
    } else {
        activate(m_activeBefore);
    }
}

void ThumbnailSlideBar::setImportEnabled(bool enabled)
{
    m_import->setEnabled(enabled);
}

void ThumbnailSlideBar::setRemoveEnabled(bool enabled)
{
    m_remove->setEnabled(enabled);
}

void ThumbnailSlideBar::keyReleaseEvent(QKeyEvent *event)
{
    if (event->key() == Qt::Key_Delete && m_remove->isEnabled())
        emit removeClicked();
    else
        QWidget::keyReleaseEvent(event);
}
