#pragma once

#include <QTimeLine>
#include <QTimer>
#include <QWidget>

/// A text that lies over its parent for a while, and then fades. It is wrapped if it's longer than the parent is wide, and takes neither the
/// focus nor a click.
class CAlphaMessage : public QWidget
{
    Q_OBJECT

public:
    enum msgPosition { BottomCenter, BottomLeft, BottomRight, TopCenter, TopLeft, TopRight, Center };

    /// Without a parent the position is one on the primary screen.
    CAlphaMessage(QWidget *parent, const QFont &font, msgPosition position);

    /// Replaces the text that is shown now. Any thread.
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
