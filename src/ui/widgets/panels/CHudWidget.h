#pragma once

#include <QPropertyAnimation>
#include <QTimer>
#include <QWidget>

class IHudTitleBar;

/// A small panel that floats over the main window. It stores its position under its name. The user can drag it by any
/// free spot.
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
        HudAlphaFades = 0x02, ///< translucent after some seconds without the pointer
        HudRound = 0x04,
        HudFreeSize = 0x08, ///< without this flag, the content determines the size
        HudHideOnDeactivate = 0x20,
        HudNoCloseButton = 0x40
    };

    CHudWidget(const QString &title, const QString &name, QWidget *parent, unsigned flags = 0);

    virtual void setWidget(QWidget *widget);
    virtual QWidget *widget() const { return m_widget; }
    /// Moves the panel to its stored position, or to the centre of the screen if there is none.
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
    /// Sets the opacity of the panel while it is in use.
    void setAlpha(double opacity);
    void minimizeHud();
    void maximizeHud();

signals:
    /// Emitted whenever the panel has been hidden, for any reason. Buttons that show it can be unchecked then.
    void closed();

protected:
    virtual IHudTitleBar *createTitleBar(const QString &title);
    virtual QRegion createMask(const QSize &size) const;
    /// Called after the user has dragged the panel.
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
    QPoint m_grip; ///< from the panel's top left corner to the pointer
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
    /// An unpinned panel shows only its title bar until the pointer enters it.
    void togglePinState(bool isPinned) { m_isPinned = isPinned; }
};

/// A panel that opens at a button, and is hidden when the user activates another window.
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
