#pragma once

#include <QColor>
#include <QPixmap>
#include <QWidget>

#include <functional>

/// The picture that is shown while the program starts, with its version and current activity. Later also used as the
/// "About" window, which a click hides.
class BSplashScreen : public QWidget
{
    Q_OBJECT
public:
    explicit BSplashScreen(const QPixmap &pixmap, Qt::WindowFlags flags = {});

    /// Returns the picture for the size of the screen.
    static QPixmap pictureForScreen();

    void setPixmap(const QPixmap &pixmap);
    QPixmap pixmap() const { return m_pixmap; }
    void finish(QWidget *) { close(); }
    /// Shows the window, and calls `then` from the event loop as soon as it is visible. From then on, each message is
    /// drawn at once, although the program is still starting up.
    void appear(const std::function<void()> &then);

public slots:
    void message(const QString &text, int alignment, const QColor &colour);
    void message(const QString &text, int alignment = Qt::AlignLeft) { message(text, alignment, defaultColour); }
    void clear() { message({}); }
    void showAbout();

signals:
    void messageChanged(const QString &text);

protected:
    virtual void drawContents(QPainter *painter);
    /// Hides the window when a dialog asks the user something.
    bool event(QEvent *event) override;
    void paintEvent(QPaintEvent *event) override;
    void mousePressEvent(QMouseEvent *event) override;

private:
    void callThen();

    static constexpr QColor defaultColour{0x80, 0x80, 0x80};

    QPixmap m_pixmap;
    QString m_message;
    QColor m_colour = defaultColour;
    int m_alignment = 0;
    std::function<void()> m_then;
};
