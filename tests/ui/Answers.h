// Answers questions and uses menus like a user. Both block the test until then.
#pragma once

#include "support/TestMain.h"

#include <QAbstractButton>
#include <QAction>
#include <QApplication>
#include <QContextMenuEvent>
#include <QDialog>
#include <QLineEdit>
#include <QMenu>
#include <QTimer>
#include <QWindow>

namespace Answers {

/// Answers the question that is open when the event loop runs next. Does nothing if there is none.
inline void next(const std::function<void(QWidget *)> &answer)
{
    QTimer::singleShot(0, qApp, [answer] {
        if (QWidget *const question = QApplication::activeModalWidget())
            answer(question);
    });
}

/// Answers the next question, whenever it appears. Keep the returned object until then.
[[nodiscard]] inline std::unique_ptr<QTimer> whenAsked(std::function<void(QWidget *)> answer)
{
    auto user = std::make_unique<QTimer>();
    user->callOnTimeout([user = user.get(), answer = std::move(answer)] {
        if (QWidget *const question = QApplication::activeModalWidget()) {
            user->stop();
            answer(question);
        }
    });
    user->start(5);
    return user;
}

/// Holds Ctrl, Shift or similar keys until the next call.
inline void hold(Qt::KeyboardModifiers keys)
{
    QWindow anywhere;
    QTest::keyEvent(keys ? QTest::Press : QTest::Release, &anywhere, Qt::Key_Shift, keys);
}

/// Presses the button with this text or tool tip.
inline bool press(const QWidget &window, const QString &text)
{
    for (QAbstractButton *const button : window.findChildren<QAbstractButton *>())
        if ((button->text().isEmpty() ? button->toolTip() : button->text()) == text && button->isVisibleTo(&window) && button->isEnabled())
            return button->click(), true;
    return false;
}

/// Enters a path in the next file dialog.
inline void path(const QString &path)
{
    next([path](QWidget *question) {
        question->findChild<QLineEdit *>("fileNameEdit")->setText(path);
        static_cast<QDialog *>(question)->accept();
    });
}

/// Opens the context menu and returns its entries, disabled ones in brackets. Triggers `entry`,
/// and enters `typed` in the dialog that it opens.
inline QString menu(QWidget *widget, QPoint place, const QString &entry = {}, const QString &typed = {})
{
    QStringList texts;
    bool isDone = false;
    QTimer::singleShot(0, qApp, [&] {
        QAction *chosen = nullptr;
        const auto read = [&](const auto &self, const QMenu &menu) -> void {
            for (QAction *const action : menu.actions()) {
                if (action->isSeparator() || !action->isVisible())
                    continue;
                const QString text = action->text().remove(u'&');
                texts += action->isEnabled() ? text : u'(' + text + u')';
                if (text == entry && action->isEnabled() && menu.isEnabled())
                    chosen = action;
                if (action->menu())
                    self(self, *action->menu());
            }
        };
        if (auto *const menu = qobject_cast<QMenu *>(QApplication::activePopupWidget())) {
            read(read, *menu);
            menu->close();
        }
        if (!typed.isEmpty())
            next([typed](QWidget *question) {
                question->findChild<QLineEdit *>()->setText(typed);
                static_cast<QDialog *>(question)->accept();
            });
        if (chosen)
            chosen->trigger();
        isDone = true;
    });
    QContextMenuEvent event(QContextMenuEvent::Mouse, place, widget->mapToGlobal(place));
    QApplication::sendEvent(widget, &event);
    TestSupport::waitFor([&] { return isDone; });
    return texts.join(QLatin1String(", "));
}

}
