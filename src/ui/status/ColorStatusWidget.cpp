#include "ui/status/ColorStatusWidget.h"

#include "ui/desk/Desk.h"
#include "ui/status/CRGBStatusWidget.h"
#include "ui/style/Icons.h"
#include "ui/widgets/buttons/ButtonMenu.h"
#include "ui/widgets/colour/SoftProofingMenu.h"

#include <QHBoxLayout>
#include <QToolButton>

ColorStatusWidget::ColorStatusWidget(QWidget *parent)
    : QWidget(parent)
    , m_row(new QHBoxLayout(this))
    , m_rgb(new CRGBStatusWidget(this))
{
    m_row->setContentsMargins(0, 0, 10, 0);
    m_row->setSpacing(8);
    m_row->addWidget(m_rgb);
    QToolButton *const softProof = addSwitch("btnSoftProof", ActionTable::ToggleSoftProofing, tr("Soft Proofing"), drawnIcon(QStringLiteral("softproof")));
    setButtonMenu(softProof, new SoftProofingMenu(tr("Soft Proofing"), softProof));
    addSwitch("btnMultiView", ActionTable::ToggleMultiView, tr("Toggle Multi-Image View"), drawnIcon(QStringLiteral("thumbs")));
    QToolButton *const lock = addSwitch("btnLock", ActionTable::LockZoom, tr("Lock Position and Zoom"), {});
    const auto showLock = [lock](bool on) { lock->setIcon(drawnIcon(on ? QStringLiteral("lock") : QStringLiteral("unlock"))); };
    connect(lock, &QToolButton::toggled, lock, showLock);
    showLock(lock->isChecked());
    addSwitch("btnWarning", ActionTable::ToggleClippingWarning, tr("Toggle Clipping Warning"), drawnIcon(QStringLiteral("warning")));
}

QToolButton *ColorStatusWidget::addSwitch(const char *name, int id, const QString &toolTip, const QIcon &icon)
{
    auto *const button = new QToolButton(this);
    button->setObjectName(QLatin1String(name));
    button->setToolTip(toolTip);
    button->setIcon(icon);
    button->setIconSize(QSize(14, 14));
    button->setCheckable(true);
    button->setAutoRaise(true);
    button->setFocusPolicy(Qt::NoFocus);
    m_row->addWidget(button);
    if (QAction *const action = Desk::instance().actions[id]) {
        connect(button, &QToolButton::clicked, action, &QAction::trigger);
        const auto follow = [button, action] {
            button->setChecked(action->isChecked());
            button->setEnabled(action->isEnabled());
            button->setVisible(action->isVisible());
        };
        connect(action, &QAction::changed, button, follow);
        follow();
    } else {
        button->hide();
    }
    return button;
}
