#pragma once

#include <QFrame>

class QHBoxLayout;
class QLabel;
class QToolButton;

/// The row above a section of a side panel: triangle, title, what the section adds, pin.
class DWidgetHeader : public QFrame
{
    Q_OBJECT
public:
    explicit DWidgetHeader(QWidget *parent = nullptr);

    /// These emit nothing.
    void setOpen(bool isOpen);
    void setPinned(bool isPinned);

    void setTitleText(const QString &text);
    /// Stands before the pin. The header takes it over, and lets go of the one before.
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
    /// Without triangle and title the section can't be closed either.
    void setVisibilityForDisclose(bool isVisible);
};
