#pragma once

#include <QWidget>

class CIconButton;
class QHBoxLayout;
class QLabel;

/// The interface of a CHudWidget's title bar.
class IHudTitleBar : public QWidget
{
    Q_OBJECT
public:
    using QWidget::QWidget;
    virtual void setTitle(const QString &title) = 0;
    virtual QString title() const = 0;

signals:
    void closed();
};

/// A title bar with a centred title and buttons at the right.
class CHudTitleBar : public IHudTitleBar
{
    Q_OBJECT
public:
    CHudTitleBar(const QString &title, QWidget *parent, bool hasCloseButton = true);

    void setTitle(const QString &title) override;
    QString title() const override;
    /// Adds a button to the left of the existing ones.
    CIconButton *addButton(const QString &icon, const QString &toolTip);

protected:
    void paintEvent(QPaintEvent *event) override;

private:
    QHBoxLayout *m_row;
    QLabel *m_title;
};
