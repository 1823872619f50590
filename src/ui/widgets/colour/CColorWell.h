#pragma once

#include <QAbstractButton>

/// A button that shows a colour. A click opens a colour chooser, unless the well is checkable or only shows the colour.
class CColorWell : public QAbstractButton
{
    Q_OBJECT
    Q_PROPERTY(QColor color READ color WRITE setColor NOTIFY colorChanged)
public:
    explicit CColorWell(QWidget *parent = nullptr);

    QColor color() const { return m_color; }
    void setDisplayOnly(bool on);
    QSize sizeHint() const override { return {20, 20}; }

public slots:
    void setColor(const QColor &color);

signals:
    void colorChanged(const QColor &color);

protected:
    void paintEvent(QPaintEvent *event) override;
    void changeEvent(QEvent *event) override;

private:
    void chooseColor();

    QColor m_color = Qt::blue;
    bool m_isDisplayOnly = false;

public:
    // --- Neither program uses what follows

    bool isDisplayOnly() const { return m_isDisplayOnly; }
};
