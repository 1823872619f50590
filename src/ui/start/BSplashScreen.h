#pragma once

#include <QColor>
#include <QPixmap>
#include <QWidget>

#include <functional>

/// The picture that the program shows while it starts, with its version and what it is doing. Later it comes back as the
/// "About" window, which a click hides.
class BSplashScreen : public QWidget
{
    Q_OBJECT
public:
    explicit BSplashScreen(const QPixmap &pixmap, Qt::WindowFlags flags = {});

    /// The picture that suits the screen.
    static QPixmap pictureForScreen();

    void setPixmap(const QPixmap &pixmap);
    QPixmap pixmap() const { return m_pixmap; }
    void finish(QWidget *) { close(); }
    /// Shows the window. `then` is called from the event loop, as soon as it is seen: from then on each message shows at once,
    /// though the program starts up meanwhile.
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
    /// Makes way for questions to the user.
    bool event(QEvent *event) override;
    void paintEvent(QPaintEvent *event) override;
    void mousePressEvent(QMouseEvent *event) override;

private:
    void goOn();

    static constexpr QColor defaultColour{0x80, 0x80, 0x80};

    QPixmap m_pixmap;
    QString m_message;
    QColor m_colour = defaultColour;
    int m_alignment = 0;
    std::function<void()> m_then;
};
