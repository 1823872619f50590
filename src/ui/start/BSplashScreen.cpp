#include "ui/start/BSplashScreen.h"

#include <QCoreApplication>
#include <QEvent>
#include <QGuiApplication>
#include <QPainter>
#include <QScreen>
#include <QTimer>

namespace {

/// The picture for a range of screen sizes, and where its texts are.
struct SplashPicture
{
    int aboveHeight; ///< of the desktop, in pixels
    const char *file;
    QPoint texts;
};
constexpr SplashPicture splashPictures[] = {
    {2559, ":/images/SplashScreenLarge2560.png", {122, 738}},
    {1079, ":/images/SplashScreenLarge1080.png", {92, 508}},
    {0, ":/images/SplashScreen.png", {62, 338}},
};
constexpr QSize versionSize{500, 15};
constexpr QSize messageSize{500, 30};
constexpr int fromVersionToMessage = 37;

const SplashPicture &pictureForDesktop()
{
    const int height = QGuiApplication::primaryScreen()->virtualSize().height();
    for (const SplashPicture &picture : splashPictures) {
        if (height > picture.aboveHeight)
            return picture;
    }
    return splashPictures[2];
}

}

QPixmap BSplashScreen::pictureForScreen()
{
    QPixmap picture(QLatin1String(pictureForDesktop().file));
    if (picture.isNull()) {
        picture = QPixmap(400, 200);
        picture.fill(Qt::white);
    }
    return picture;
}

BSplashScreen::BSplashScreen(const QPixmap &pixmap, Qt::WindowFlags flags) : QWidget(nullptr, flags | Qt::SplashScreen)
{
    setPixmap(pixmap);
}

void BSplashScreen::setPixmap(const QPixmap &pixmap)
{
    m_pixmap = pixmap;
    setFixedSize(pixmap.size());
    const QPoint centre = QGuiApplication::primaryScreen()->geometry().center();
    move(centre - QPoint((width() - 1) / 2, (height() - 1) / 2));
    repaint();
}

void BSplashScreen::appear(const std::function<void()> &then)
{
    m_then = then;
    show();
    QTimer::singleShot(500, this, &BSplashScreen::callThen); // in case the window manager delays the window
}

void BSplashScreen::callThen()
{
    if (const auto then = std::exchange(m_then, {}))
        then();
}

bool BSplashScreen::event(QEvent *event)
{
    if (event->type() == QEvent::WindowBlocked)
        hide();
    return QWidget::event(event);
}

void BSplashScreen::paintEvent(QPaintEvent *)
{
    QPainter painter(this);
    painter.drawPixmap(0, 0, m_pixmap);
    drawContents(&painter);
    if (m_then)
        QTimer::singleShot(0, this, &BSplashScreen::callThen); // after this has been drawn on the screen
}

void BSplashScreen::drawContents(QPainter *painter)
{
    const QPoint place = pictureForDesktop().texts;
    painter->setPen(m_colour);
    QFont font(QStringLiteral("Arial"));
    font.setPixelSize(12); // 9 points at 96 dpi, for which the pictures are made
    painter->setFont(font);
    const QString version = tr("Version: %1 x64").arg(QCoreApplication::applicationVersion());
    painter->drawText(QRect(place, versionSize), m_alignment, version);
    painter->drawText(QRect(place + QPoint(0, fromVersionToMessage), messageSize), m_alignment, m_message);
}

void BSplashScreen::message(const QString &text, int alignment, const QColor &colour)
{
    m_message = text;
    m_alignment = alignment;
    m_colour = colour;
    emit messageChanged(text);
    repaint();
}

void BSplashScreen::showAbout()
{
    clear();
    setWindowFlags(Qt::Popup);
    show();
}

void BSplashScreen::mousePressEvent(QMouseEvent *)
{
    hide();
}
