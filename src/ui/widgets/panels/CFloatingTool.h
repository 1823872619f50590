#pragma once

#include "ui/widgets/panels/CHudWidget.h"

#include <QPointer>

/// A floating panel that belongs to a button. It opens beside the button until the user drags it elsewhere. A button in
/// its title bar moves it back.
///
///     auto *tool = new CFloatingTool(tr("Filter"), "Filter", window);
///     tool->setWidget(new FilterWidget);
///     tool->setFloatingTarget(button);
///     connect(button, &QToolButton::toggled, tool, &QWidget::setVisible);
///     connect(tool, &CHudWidget::closed, button, [button] { button->setChecked(false); });
class CFloatingTool : public CHudWidget
{
    Q_OBJECT
public:
    /// Below and BelowToo put the panel above the button if the button is in the lower half of the screen.
    enum Placement { Below, BelowToo, Left, Right, Above };

    CFloatingTool(const QString &title, const QString &name, QWidget *parent, unsigned flags = 0);

    void setFloatingTarget(QWidget *target, int placement = Below);
    virtual QPoint getDefaultPosition() const;
    /// Returns the position beside `target` for a panel of this size, moved so that the panel stays on the screen.
    static QPoint positionBeside(const QRect &target, const QSize &size, const QRect &screen, int placement);

public slots:
    void revertToDefaultPosition();

protected:
    IHudTitleBar *createTitleBar(const QString &title) override;
    void dragged() override;
    void showEvent(QShowEvent *event) override;
    void resizeEvent(QResizeEvent *event) override;

private:
    void setAtDefault(bool is);

    QPointer<QWidget> m_target;
    int m_placement = Below;
    bool m_isAtDefault;
};
