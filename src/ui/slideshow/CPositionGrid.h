#pragma once

#include <QWidget>

class QButtonGroup;

/// Nine buttons, placed like the caption on the slide. Positions are those of CSlideshowSettings.
class CPositionGrid : public QWidget
{
    Q_OBJECT
public:
    explicit CPositionGrid(QWidget *parent = nullptr);

    /// Initially 16, which has no button.
    int position() const { return m_position; }

public slots:
    /// Ignores positions that have no button.
    void setPosition(int position);

signals:
    void positionChanged(int position);

protected:
    void paintEvent(QPaintEvent *event) override;

private:
    QButtonGroup *const m_buttons;
    int m_position;
};
