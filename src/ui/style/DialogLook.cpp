#include "ui/style/DialogLook.h"

#include "ui/style/GlintmarkStyle.h"

#include <QAbstractButton>
#include <QAbstractItemView>
#include <QDialog>
#include <QDialogButtonBox>
#include <QEvent>
#include <QFileDialog>
#include <QGroupBox>
#include <QHeaderView>
#include <QMessageBox>
#include <QScreen>
#include <QScrollBar>
#include <QTreeView>

#include <algorithm>

/// Widens the list of a combo box to its contents. By default it is only as wide as the box, which cuts off long names
/// such as those of lenses.
static void widen(QWidget &popup)
{
    const auto *const list = popup.findChild<QAbstractItemView *>();
    if (!list)
        return;
    const QRect screen = popup.screen()->availableGeometry();
    QRect place = popup.geometry();
    place.setWidth(std::clamp(list->sizeHintForColumn(0) + list->verticalScrollBar()->sizeHint().width() + 16, place.width(), std::max(place.width(), screen.width())));
    place.moveRight(std::min(place.right(), screen.right()));
    popup.setGeometry(place);
}

/// In Plasma, its own file dialogs and Qt's have icons for the desktop's colours.
static bool hasDesktopIcons(const QDialog *dialog)
{
    return dialog->inherits("KDEPlatformFileDialogBase")
        || (qobject_cast<const QFileDialog *>(dialog) && qEnvironmentVariable("XDG_CURRENT_DESKTOP").contains(QLatin1String("KDE")));
}

bool GlintmarkStyle::DialogLook::eventFilter(QObject *watched, QEvent *event)
{
    if (event->type() == QEvent::Polish) {
        auto *const dialog = qobject_cast<QDialog *>(watched);
        if (dialog && dialog->styleSheet().isEmpty() && !hasDesktopIcons(dialog)) {
            m_style.applyTo(dialog);
            // Replaces the platform's icon, which was set before the style.
            if (auto *const box = qobject_cast<QMessageBox *>(dialog); box && box->icon() != QMessageBox::NoIcon)
                box->setIcon(box->icon());
            for (const auto *box : dialog->findChildren<QDialogButtonBox *>()) {
                for (QAbstractButton *button : box->buttons())
                    button->setIcon(QIcon());
            }
        }
        // A list of suggestions is a top-level window, and doesn't inherit the look of its text field
        if (auto *const list = qobject_cast<QAbstractItemView *>(watched); list && list->isWindow() && list->styleSheet().isEmpty())
            m_style.applyTo(list);
    }
    // Dialogs get their size just before this event
    if (auto *const dialog = event->type() == QEvent::Show && !event->spontaneous() ? qobject_cast<QDialog *>(watched) : nullptr) {
        QSize size = dialog->size();
        if (qobject_cast<QFileDialog *>(dialog) && !dialog->property("hasRoom").toBool()) {
            dialog->setProperty("hasRoom", true);
            size = size.expandedTo({780, 520}); // it is too narrow for its columns
            if (const auto *const details = dialog->findChild<QTreeView *>())
                details->header()->setStretchLastSection(true); // the dates
        }
        // With large fonts, the buttons of some dialogs would be below the screen. Leaves room for the title bar. The
        // dialog opens on the screen of its parent, but doesn't know that yet
        size = size.boundedTo((dialog->parentWidget() ? dialog->parentWidget() : dialog)->screen()->availableSize() - QSize(0, 60));
        if (size != dialog->size()) // once it is resized, Qt no longer fits it to its contents
            dialog->resize(size);
    }
    // In GNOME, Return presses whatever can be checked. Qt's groups also take the key from their fields, so it would
    // never reach "OK".
    const auto *const group = event->type() == QEvent::KeyPress ? qobject_cast<QGroupBox *>(watched) : nullptr;
    if (group && !group->hasFocus()) {
        event->ignore();
        return true;
    }
    if (event->type() == QEvent::Show && watched->inherits("QComboBoxPrivateContainer"))
        widen(*static_cast<QWidget *>(watched));
    return false;
}
