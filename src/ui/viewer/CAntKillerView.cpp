#include "ui/viewer/CAntKillerView.h"

#include "Commands/Commander.h"
#include "core/settings/Globals.h"
#include "core/settings/Preferences.h"
#include "tasks/scheduler/Priorities.h"
#include "ui/desk/ZoomLevels.h"
#include "ui/viewer/Framing.h"
#include "ui/viewer/ImageItem.h"

#include <QApplication>
#include <QMouseEvent>
#include <QScreen>

static constexpr int s_smallest = 150, s_largest = 450, s_gap = 60;

static QString key(const char *name) { return QStringLiteral("Magnifier/") + QLatin1String(name); }

CAntKillerView::CAntKillerView(QWidget *panel)
    : QGraphicsView(panel)
    , m_panel(panel)
    , m_level(std::clamp(globals->settings.value(key("zoomIdx"), 0).toInt(), 0, ZoomLevels::highest))
    , m_companion(300, s_gap)
{
    setBasePriority(Priority::ShownPhoto);
    panel->setWindowFlags(Qt::ToolTip);
    panel->setAttribute(Qt::WA_TransparentForMouseEvents);
    panel->setAttribute(Qt::WA_ShowWithoutActivating);
    setFrameShape(NoFrame);
    setHorizontalScrollBarPolicy(Qt::ScrollBarAlwaysOff);
    setVerticalScrollBarPolicy(Qt::ScrollBarAlwaysOff);
    setAlignment(Qt::AlignLeft | Qt::AlignTop);
    setBackgroundBrush(QColor(0x20, 0x20, 0x20));
    setScene(&m_scene);
    const int side = std::clamp(globals->settings.value(key("size"), sizeHint()).toSize().width(), s_smallest, s_largest);
    panel->resize(side, side);
    connect(Commander::the(), &Commander::versionHover, this, &CAntKillerView::versionHover);
}

CAntKillerView::~CAntKillerView()
{
    delete m_image;
    setScene(nullptr);
}

// --- The photo

void CAntKillerView::versionHover(const DbID &version, const QPointF &point)
{
    m_hovered = version;
    m_point = point;
    if (isVisible())
        showPhoto();
}

void CAntKillerView::showPhoto()
{
    if (m_image && m_image->photo()->id == m_hovered) {
        center();
    } else if (m_hovered.isValid() && (!m_coming || m_coming->id != m_hovered)) {
        removeAsset(m_coming);
        m_coming = new LoadedPhoto(m_hovered);
        requestAsset(m_coming);
    }
}

void CAntKillerView::assetComplete(const BaseAssetPtr &asset, int error)
{
    if (!m_coming || asset != BaseAssetPtr(m_coming))
        return;
    const AssetPtr<LoadedPhoto> photo = std::exchange(m_coming, nullptr);
    if (!error) {
        delete std::exchange(m_image, new ImageItem(photo, false));
        m_scene.addItem(m_image);
        m_image->setActive(isVisible());
        connect(m_image, &ImageItem::geometryChanged, this, &CAntKillerView::center);
        center();
    }
    removeAsset(photo);
}

/// Shows the point under the pointer in the middle of the magnifier, even at the photo's edge.
void CAntKillerView::center()
{
    if (!m_image)
        return;
    const double ratio = devicePixelRatioF(), scale = ZoomLevels::factor(m_level) / ratio;
    QTransform place = Framing::turned(m_image->imageSize(), m_image->turns()) * QTransform::fromScale(scale, scale);
    const QPointF corner = QPointF(width() / 2.0, height() / 2.0) - place.map(m_point);
    place *= QTransform::fromTranslate(corner.x(), corner.y());
    m_image->setTransform(place);
    m_image->viewportChanged(size() * ratio, place * QTransform::fromScale(ratio, ratio));
}

// --- The panel

void CAntKillerView::movePanel(QPoint pointer, bool swings)
{
    const QScreen *const screen = QGuiApplication::screenAt(pointer) ? QGuiApplication::screenAt(pointer) : QGuiApplication::primaryScreen();
    const QSize size = m_panel->size();
    m_companion.setExtent(Preferences::current()->magRound ? size.width() : std::hypot(size.width(), size.height()));
    m_panel->move(m_companion.place(pointer, size, screen->availableGeometry(), swings));
}

/// Moves the panel with the pointer. Installed on the application while the magnifier is visible. Only handles events
/// of windows, which receive each mouse move first and only once.
bool CAntKillerView::eventFilter(QObject *watched, QEvent *event)
{
    if (event->type() == QEvent::MouseMove && watched->isWindowType())
        movePanel(static_cast<QMouseEvent *>(event)->globalPosition().toPoint(), true);
    return false;
}

void CAntKillerView::showEvent(QShowEvent *event)
{
    QGraphicsView::showEvent(event);
    qApp->installEventFilter(this);
    m_companion.reset();
    movePanel(QCursor::pos(), false);
    if (m_image)
        m_image->setActive(true);
    showPhoto();
}

void CAntKillerView::hideEvent(QHideEvent *event)
{
    qApp->removeEventFilter(this);
    savePrefs();
    if (m_image)
        m_image->setActive(false);
    QGraphicsView::hideEvent(event);
}

void CAntKillerView::resizeEvent(QResizeEvent *event)
{
    QGraphicsView::resizeEvent(event);
    m_scene.setSceneRect(QRectF(QPointF(), size()));
    center();
}

void CAntKillerView::changeSize(int by)
{
    const int side = std::clamp(width() + by, s_smallest, s_largest);
    m_panel->resize(side, side);
    m_companion.reset();
    movePanel(QCursor::pos(), false);
    savePrefs();
}

void CAntKillerView::changeZoom(int by)
{
    m_level = std::clamp(m_level + by, 0, ZoomLevels::highest);
    center();
    savePrefs();
}

void CAntKillerView::savePrefs() const
{
    globals->settings.setValue(key("zoomIdx"), m_level);
    globals->settings.setValue(key("size"), size());
}

void CAntKillerView::drawForeground(QPainter *painter, const QRectF &)
{
    painter->resetTransform();
    painter->setRenderHint(QPainter::Antialiasing);
    painter->setPen(QPen(QColor(0xA4, 0xA4, 0xA4), 3));
    if (Preferences::current()->magRound)
        painter->drawEllipse(rect());
    else
        painter->drawRoundedRect(rect(), 7, 7);
}
