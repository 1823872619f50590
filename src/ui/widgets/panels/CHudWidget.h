#pragma once

#include <QPropertyAnimation>
#include <QTimer>
#include <QWidget>

class IHudTitleBar;

/// A small panel that floats over the main window, and keeps its place under its name. The user drags it by any free spot.
///
///     auto *panel = new CHudWidget(tr("History"), "History", window, 0);
///     panel->setWidget(new HistoryList);
///     panel->restorePosition();
///     panel->show();
class CHudWidget : public QWidget
{
    Q_OBJECT
public:
    enum Flag : unsigned {
        HudNoTitleBar = 0x01,
        HudAlphaFades = 0x02, ///< pale while the pointer is elsewhere
        HudRound = 0x04,
        HudFreeSize = 0x08, ///< else it is as large as its content wants to be
        HudHideOnDeactivate = 0x20,
        HudNoCloseButton = 0x40
    };

    CHudWidget(const QString &title, const QString &name, QWidget *parent, unsigned flags = 0);

    virtual void setWidget(QWidget *widget);
    virtual QWidget *widget() const { return m_widget; }
    /// Where it was last, or else the middle of the screen.
    virtual void restorePosition();
    void setWindowTitle(const QString &title);

    unsigned flags() const { return m_flags; }
    void setFlags(unsigned flags);

    static QPoint centerOnScreen(const QSize &size);
    static bool isOnScreen(const QPoint &position);

public slots:
    /// Fades out, then closes.
    void beginClose();
    void beginShowNormal();
    void beginShowLight();
    /// How opaque it is while it is in use.
    void setAlpha(double opacity);
    void minimizeHud();
    void maximizeHud();

signals:
    /// It has gone from the screen, whoever wanted that: buttons that show it are up again.
    void closed();

protected:
    virtual IHudTitleBar *createTitleBar(const QString &title);
    virtual QRegion createMask(const QSize &size) const;
    /// The user has dragged it here.
    virtual void dragged();

    bool event(QEvent *event) override;
    void showEvent(QShowEvent *event) override;
    void hideEvent(QHideEvent *event) override;
    void closeEvent(QCloseEvent *event) override;
    void mousePressEvent(QMouseEvent *event) override;
    void mouseMoveEvent(QMouseEvent *event) override;
    void mouseReleaseEvent(QMouseEvent *event) override;
    void keyPressEvent(QKeyEvent *event) override;
    void enterEvent(QEnterEvent *event) override;
    void leaveEvent(QEvent *event) override;
    void paintEvent(QPaintEvent *event) override;
    void resizeEvent(QResizeEvent *event) override;

    const QString m_settingsKey;

private:
    void fadeTo(double opacity);
    void savePosition();

    unsigned m_flags;
    QWidget *m_widget = nullptr;
    IHudTitleBar *m_titleBar = nullptr;
    QString m_title;
    QPoint m_grip; ///< from the corner to the pointer
    bool m_isDragging = false;
    bool m_hasMoved = false;
    bool m_isClosing = false;
    bool m_fadesWhenIdle;
    bool m_isPinned = true;
    double m_opacity = 1;
    QPropertyAnimation m_fade;
    QTimer m_idle;

public:
    // --- Neither program uses what follows

    QString windowTitle() const;
    void setDoAlphaFades(bool on) { m_fadesWhenIdle = on; }
    /// Unpinned, it is only a title bar until the pointer comes.
    void togglePinState(bool isPinned) { m_isPinned = isPinned; }
};

/// One that opens at a button, and goes when the user turns to something else.
class CHudPopup : public CHudWidget
{
    Q_OBJECT
public:
    CHudPopup(const QString &title, const QString &name, QWidget *parent, unsigned flags = 0)
        : CHudWidget(title, name, parent, flags | HudNoTitleBar | HudHideOnDeactivate)
    {
    }
    virtual void setHideOnDeactivate(bool on) { setFlags(on ? flags() | HudHideOnDeactivate : flags() & ~HudHideOnDeactivate); }
};
