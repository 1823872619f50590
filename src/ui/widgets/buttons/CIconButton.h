#pragma once

#include <QAbstractButton>

/// A button that shows only its icon, a drawnIcon(), and is highlighted under the pointer. Its size is iconSize().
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
    /// Switch this off for buttons inside a widget that has a highlight of its own.
    void setHighlightOnHover(bool on);
};
