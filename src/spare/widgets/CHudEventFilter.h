#pragma once

#include <QObject>

class CHudWidget;

/// An event filter for a checkable button. Clicks show and hide a panel, which lights up while the pointer is over the
/// button.
class CHudEventFilter : public QObject
{
    Q_OBJECT
public:
    explicit CHudEventFilter(CHudWidget *panel);

    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    CHudWidget *const m_panel;
};
