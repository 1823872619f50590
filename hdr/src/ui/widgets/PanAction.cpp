#include "ui/widgets/PanAction.h"

#include "EngineAdapt/ImageConversion.h"
#include "ui/view/HDRImageScene.h"
#include "ui/view/HDRImageViewer.h"

#include <QMouseEvent>
#include <QPainter>
#include <QScreen>
#include <QScrollBar>

namespace {

constexpr QSize largestThumbnail(276, 276);
constexpr int popupMargin = 2;

int atRatio(const QScrollBar &bar, double ratio)
{
    return bar.minimum() + int((bar.maximum() - bar.minimum()) * ratio);
}

}

PanThumbnailView::PanThumbnailView()
{
    setWindowFlags(Qt::Popup | Qt::FramelessWindowHint);
}

void PanThumbnailView::popUp(const HDRImageViewer &viewer, const QPoint &globalPointer)
{
    const auto *scene = qobject_cast<const HDRImageScene *>(viewer.scene());
    if (!scene || !scene->previewItem())
        return;
    m_thumbnail = fitImage(scene->previewItem()->preview().toQImage(), largestThumbnail);
    const QRectF picture = scene->imageRect();
    const QRectF visible = viewer.mapToScene(viewer.viewport()->rect()).boundingRect() & picture;
    const double scale = m_thumbnail.width() / picture.width();
    m_wasMoved = false;
    m_frame = QRectF(visible.topLeft() * scale, visible.size() * scale).toAlignedRect() & m_thumbnail.rect();
    setFixedSize(m_thumbnail.size() + 2 * QSize(popupMargin, popupMargin));

    QPoint corner = globalPointer - m_frame.center() - QPoint(popupMargin, popupMargin);
    const QRect room = viewer.screen()->availableGeometry();
    corner.setX(std::clamp(corner.x(), room.left(), std::max(room.left(), room.right() - width())));
    corner.setY(std::clamp(corner.y(), room.top(), std::max(room.top(), room.bottom() - height())));
    move(corner);
    show();
}

void PanThumbnailView::paintEvent(QPaintEvent *)
{
    QPainter painter(this);
    painter.fillRect(rect(), QColor(0x2F, 0x2F, 0x2F));
    painter.translate(popupMargin, popupMargin);
    painter.drawImage(QPoint(), m_thumbnail);
    // The dark edge makes the frame visible on every tone.
    for (const QPen &pen : {QPen(QColor(0, 0, 0, 128), 3), QPen(Qt::white, 1)}) {
        painter.setPen(pen);
        painter.drawRect(m_frame.adjusted(0, 0, -1, -1));
    }
}

void PanThumbnailView::mouseMoveEvent(QMouseEvent *event)
{
    QRect frame = m_frame;
    frame.moveCenter(event->position().toPoint() - QPoint(popupMargin, popupMargin));
    m_frame.moveTo(std::clamp(frame.left(), 0, m_thumbnail.width() - frame.width()),
                   std::clamp(frame.top(), 0, m_thumbnail.height() - frame.height()));
    m_wasMoved = true;
    update();
}

void PanThumbnailView::mouseReleaseEvent(QMouseEvent *)
{
    const QSize room = m_thumbnail.size() - m_frame.size();
    hide();
    if (!m_wasMoved)
        return; // the frame isn't exact enough to set the position
    emit panAtChanged(room.width() > 0 ? double(m_frame.left()) / room.width() : 0,
                      room.height() > 0 ? double(m_frame.top()) / room.height() : 0);
}

/// Opens the small image when the button is pressed, so that the user can press, drag and release in one go.
class PanToolButton : public QToolButton
{
public:
    explicit PanToolButton(PanAction &action) : m_action(action) { setDefaultAction(&action); }

protected:
    void mousePressEvent(QMouseEvent *event) override
    {
        if (!m_action.m_popsUp)
            QToolButton::mousePressEvent(event);
        else if (event->button() == Qt::LeftButton)
            m_action.popUp(event->globalPosition().toPoint());
    }

private:
    PanAction &m_action;
};

PanAction::PanAction(QObject *parent)
    : QAction(parent), m_button(new PanToolButton(*this)), m_popup(std::make_unique<PanThumbnailView>())
{
    connect(m_popup.get(), &PanThumbnailView::panAtChanged, this, [this](double x, double y) {
        if (!m_viewer)
            return;
        m_viewer->horizontalScrollBar()->setValue(atRatio(*m_viewer->horizontalScrollBar(), x));
        m_viewer->verticalScrollBar()->setValue(atRatio(*m_viewer->verticalScrollBar(), y));
    });
}

PanAction::~PanAction()
{
    delete m_button;
}

void PanAction::setViewer(HDRImageViewer *viewer)
{
    m_viewer = viewer;
}

void PanAction::setShowProxyViewEnable(bool shows)
{
    m_popsUp = shows;
    setCheckable(!shows);
    setEnabled(!shows);
}

void PanAction::popUp(const QPoint &globalPointer)
{
    if (m_viewer)
        m_popup->popUp(*m_viewer, globalPointer);
}

void PanAction::onSetEnabled(bool enabled)
{
    if (m_popsUp)
        setEnabled(enabled);
}

void PanAction::onSetChecked(bool drags)
{
    if (m_viewer)
        m_viewer->setDragPolicy(drags);
    setChecked(drags);
}

void PanAction::onSetDragPolicy(bool drags)
{
    if (m_viewer)
        m_viewer->setDragPolicy(drags);
    setChecked(false);
}
