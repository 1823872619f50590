#pragma once

#include <QAbstractButton>

/// A button that is nothing but its icon, and lights up under the pointer. Give it a drawnIcon(); iconSize() is its size.
class CIconButton : public QAbstractButton
{
    Q_OBJECT
public:
    explicit CIconButton(QWidget *parent = nullptr);

    QSize sizeHint() const override { return iconSize(); }

protected:
    void paintEvent(QPaintEvent *event) override;

private:
    bool m_lightsUp = true;

public:
    // --- Neither program uses what follows

    bool highlightOnHover() const { return m_lightsUp; }
    /// Off for buttons in something that lights up itself.
    void setHighlightOnHover(bool on);
};
