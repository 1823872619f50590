#pragma once

#include <QFrame>

class QHBoxLayout;
class QLabel;
class QToolButton;

/// The row above a section of a side panel: triangle, title, a widget of the section, and pin.
class DWidgetHeader : public QFrame
{
    Q_OBJECT
public:
    explicit DWidgetHeader(QWidget *parent = nullptr);

    /// Like setPinned(), emits no signal.
    void setOpen(bool isOpen);
    void setPinned(bool isPinned);

    void setTitleText(const QString &text);
    /// Adds a widget to the left of the pin. Takes ownership, and deletes the previous one.
    void addExtraTitleWidget(QWidget *widget);
    QWidget *titleWidget() const { return m_titleWidget; }
    void hidePin(bool isHidden);

signals:
    void openStateChanged(bool isOpen);
    void pinnedStateChanged(bool isPinned);

protected:
    void mousePressEvent(QMouseEvent *event) override;

private:
    QHBoxLayout *m_row;
    QToolButton *m_disclose;
    QLabel *m_title;
    QToolButton *m_pin;
    QWidget *m_titleWidget = nullptr;

public:
    // --- Neither program uses what follows

    QString titleText() const;
    /// Hides or shows the triangle and the title. Without them, the user can't open or close the section.
    void setVisibilityForDisclose(bool isVisible);
};
