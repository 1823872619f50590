#pragma once

#include <QButtonGroup>
#include <QWidget>

class CIconButton;
class QHBoxLayout;

/// A row of icon buttons in one frame, of which one is selected.
///
///     modes->addButton(circle, RegionCircle);
///     connect(modes, qOverload<int>(&IconGroupButton::buttonClicked), this, &RegionTools::setMode);
class IconGroupButton : public QWidget
{
    Q_OBJECT
public:
    explicit IconGroupButton(QWidget *parent = nullptr);

    /// Adds a button at the end of the row. Does nothing if the id is taken.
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
