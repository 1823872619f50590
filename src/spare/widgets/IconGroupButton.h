#pragma once

#include <QButtonGroup>
#include <QWidget>

class CIconButton;
class QHBoxLayout;

/// Icon buttons side by side in one frame, of which one is chosen.
///
///     modes->addButton(circle, RegionCircle);
///     connect(modes, qOverload<int>(&IconGroupButton::buttonClicked), this, &RegionTools::setMode);
class IconGroupButton : public QWidget
{
    Q_OBJECT
public:
    explicit IconGroupButton(QWidget *parent = nullptr);

    /// They stand in the order of these calls. An id that is taken changes nothing.
    void addButton(CIconButton *button, int id);
    void setExclusive(bool on) { m_group.setExclusive(on); }
    bool exclusive() const { return m_group.exclusive(); }
    /// Null if there is none.
    CIconButton *checkedButton() const;
    CIconButton *button(int id) const;

signals:
    void buttonClicked(CIconButton *button);
    void buttonClicked(int id);

protected:
    void paintEvent(QPaintEvent *event) override;

private:
    QButtonGroup m_group;
    QHBoxLayout *m_row;
};
