#pragma once

#include <QWidget>

class QButtonGroup;

/// Nine buttons, each where the caption will stand on the slide. Positions are those of CSlideshowSettings.
class CPositionGrid : public QWidget
{
    Q_OBJECT
public:
    explicit CPositionGrid(QWidget *parent = nullptr);

    /// 16, which has no button, until one is set.
    int position() const { return m_position; }

public slots:
    /// One that has no button changes nothing.
    void setPosition(int position);

signals:
    void positionChanged(int position);

protected:
    void paintEvent(QPaintEvent *event) override;

private:
    QButtonGroup *const m_buttons;
    int m_position;
};
