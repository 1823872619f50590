#pragma once

#include "ui/widgets/panels/CHudWidget.h"

#include <QPointer>

/// A floating panel that belongs to a button. It opens beside that, until the user drags it elsewhere; a button in its title brings it back.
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
    enum Placement { Below, BelowToo, Left, Right, Above }; ///< below, if the button stands in the upper half of the screen

    CFloatingTool(const QString &title, const QString &name, QWidget *parent, unsigned flags = 0);

    void setFloatingTarget(QWidget *target, int placement = Below);
    virtual QPoint getDefaultPosition() const;
    /// Where a panel of that size goes beside `target`, so that it stays on the screen.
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
