#pragma once

#include <QTimeLine>
#include <QTimer>
#include <QWidget>

/// Shows a text above its parent for some seconds, then fades out. Wraps the text to the parent's width. Takes neither
/// the focus nor clicks.
class CAlphaMessage : public QWidget
{
    Q_OBJECT

public:
    enum msgPosition { BottomCenter, BottomLeft, BottomRight, TopCenter, TopLeft, TopRight, Center };

    /// Without a parent, `position` refers to the primary screen.
    CAlphaMessage(QWidget *parent, const QFont &font, msgPosition position);

    /// Replaces the text that is shown now. Thread-safe.
    void showMessage(const QString &text, double seconds = 1.0);

protected:
    void paintEvent(QPaintEvent *event) override;
    void resizeEvent(QResizeEvent *event) override;

private:
    void doShowMessage(const QString &text, double seconds);
    QSize area() const;
    QSize messageSize() const;
    void positionInParent();

    const QFont m_font;
    const msgPosition m_position;
    QString m_text;
    QTimer m_hold;
    QTimeLine m_fade;
};
