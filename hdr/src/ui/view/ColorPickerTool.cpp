/*
 * Looks up the preview's colour under the pointer and emits it on hovering and on pressing;
 * without an image, nothing is emitted. The identity tool builds on this with a small floating
 * window. Its hover handler first calls the inherited one, whose colorHovered signal fills the
 * window, and then moves the window beside the pointer.
 */
#include "ui/view/ColorPickerTool.h"

#include <QGraphicsSceneHoverEvent>
#include <QGridLayout>
#include <QGuiApplication>
#include <QLabel>
#include <QScreen>

ColorPickerTool::ColorPickerTool()
{
    setAcceptHoverEvents(true);
    setToolCursor(QStringLiteral(":/resources/images/PickColor.png"));
    connect(this, &PressedTool::pressed, this, [this](const QPointF &point) {
        if (const QColor color = colorAt(point); color.isValid())
            emit colorPressed(color);
    });
}

QColor ColorPickerTool::colorAt(const QPointF &point) const
{
    // Also keeps the division below from dividing by zero.
    if (m_image.isNull() || boundingRect().isEmpty())
        return {};
    // The preview may be smaller than the photo.
    const auto pixel = [](double place, double whole, int count) {
        // With a photo 2000 wide and a preview 500 wide, x = 1001 gives floor(250.25) = 250. The
        // right edge, x = 2000, would give 500, so it is clamped to 499, the last column.
        return std::clamp(int(std::floor(place * count / whole)), 0, count - 1);
    };
    return QColor(m_image.colorAt(pixel(point.x(), boundingRect().width(), m_image.size().width()),
                                  pixel(point.y(), boundingRect().height(), m_image.size().height())));
}

void ColorPickerTool::hoverMoveEvent(QGraphicsSceneHoverEvent *event)
{
    if (const QColor color = colorAt(event->pos()); color.isValid())
        emit colorHovered(color);
}

/// Shows the current and the original colour, as numbers and as squares. At the moment, both are the same.
class ColorIdentityWidget : public QWidget
{
public:
    // Without a parent it is a window of its own, which the tool's unique_ptr deletes.
    ColorIdentityWidget() : QWidget(nullptr, Qt::ToolTip | Qt::FramelessWindowHint)
    {
        auto *grid = new QGridLayout(this);
        grid->setContentsMargins(4, 4, 4, 4);
        grid->setVerticalSpacing(0);
        const QString titles[] = {QObject::tr("Current:"), QObject::tr("Original:")};
        for (int column = 0; column < 2; ++column) {
            grid->addWidget(new QLabel(titles[column]), 0, column);
            grid->addWidget(m_numbers[column] = new QLabel, 1, column);
            grid->addWidget(m_swatches[column] = new QLabel, 2, column);
            m_swatches[column]->setFixedSize(35, 35);
            m_swatches[column]->setAutoFillBackground(true);
        }
    }

    void setColor(const QColor &color)
    {
        for (int column = 0; column < 2; ++column) {
            m_numbers[column]->setText(QStringLiteral("R:%1\nG:%2\nB:%3").arg(color.red()).arg(color.green()).arg(color.blue()));
            // A palette made from one colour uses it for the window background too, which the
            // label fills automatically.
            m_swatches[column]->setPalette(QPalette(color));
        }
    }

    void setPosition(const QPoint &pointer)
    {
        // Null if the pointer lies on no screen; the primary screen serves then.
        const QScreen *screen = QGuiApplication::screenAt(pointer);
        const QRect room = (screen ? screen : QGuiApplication::primaryScreen())->availableGeometry();
        QPoint corner = pointer + QPoint(10, 10);
        // Each axis flips separately. With a right limit of 1919, a width of 100 and the pointer
        // at 1850, 1860 + 100 is too far, so the window goes to 1850 - 100 - 5 = 1745.
        if (corner.x() + width() > room.right())
            corner.setX(pointer.x() - width() - 5);
        if (corner.y() + height() > room.bottom())
            corner.setY(pointer.y() - height() - 5);
        move(corner);
    }

private:
    QLabel *m_numbers[2];
    QLabel *m_swatches[2];
};

ColorIdentityTool::ColorIdentityTool() : m_window(std::make_unique<ColorIdentityWidget>())
{
    connect(this, &ColorPickerTool::colorHovered, this, [this](const QColor &color) { m_window->setColor(color); });
}

// Defined here because unique_ptr needs the complete widget class to delete it.
ColorIdentityTool::~ColorIdentityTool() = default;

void ColorIdentityTool::onDetached()
{
    m_window->hide();
}

void ColorIdentityTool::hoverEnterEvent(QGraphicsSceneHoverEvent *event)
{
    // Sets colour and place before showing, so that the window doesn't appear with old ones.
    hoverMoveEvent(event);
    m_window->show();
}

void ColorIdentityTool::hoverMoveEvent(QGraphicsSceneHoverEvent *event)
{
    ColorPickerTool::hoverMoveEvent(event);
    m_window->setPosition(event->screenPos());
}

void ColorIdentityTool::hoverLeaveEvent(QGraphicsSceneHoverEvent *)
{
    m_window->hide();
}
