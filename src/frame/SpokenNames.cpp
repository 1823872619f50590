#include "frame/SpokenNames.h"

#include <QAbstractButton>
#include <QAbstractSlider>
#include <QEvent>
#include <QTextDocumentFragment>

bool SpokenNames::eventFilter(QObject *watched, QEvent *event)
{
    if (event->type() != QEvent::Polish && event->type() != QEvent::ToolTipChange)
        return false;
    const auto *const button = qobject_cast<QAbstractButton *>(watched);
    if (!(button ? button->text().isEmpty() : qobject_cast<QAbstractSlider *>(watched) != nullptr))
        return false;
    auto *const widget = static_cast<QWidget *>(watched);
    // Until it is polished, it may still get a text or another name
    if (event->type() == QEvent::ToolTipChange && !widget->testAttribute(Qt::WA_WState_Polished))
        return false;
    constexpr const char *given = "spokenName";
    if (widget->accessibleName() == widget->property(given).toString()) {
        const QString name = QTextDocumentFragment::fromHtml(widget->toolTip()).toPlainText();
        widget->setProperty(given, name);
        widget->setAccessibleName(name);
    }
    return false;
}
