#pragma once

#include <QObject>

class CHudWidget;

/// Installed on a button that can be checked, it has clicks show and hide a panel, and lets the panel light up while the pointer is over
/// the button.
class CHudEventFilter : public QObject
{
    Q_OBJECT
public:
    explicit CHudEventFilter(CHudWidget *panel);

    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    CHudWidget *const m_panel;
};
