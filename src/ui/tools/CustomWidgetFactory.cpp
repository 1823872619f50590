#include "ui/tools/CustomWidgetFactory.h"

#include "ui/curves/CurvesWidget.h"
#include "ui/curves/HistogramWidget.h"
#include "ui/style/Icons.h"
#include "ui/tools/InputProfileWidget.h"
#include "ui/tools/SettingsWidget.h"

#include <QHash>
#include <QToolButton>

template<class Widget> static QWidget *make(QWidget *parent) { return new Widget(parent); }

static QWidget *makeClickWhite(QWidget *parent)
{
    auto *const button = new QToolButton(parent);
    button->setAutoRaise(true);
    button->setIcon(drawnIcon(QStringLiteral("clickwhite")));
    button->setIconSize({22, 22});
    return button;
}

/// Every class that forms may name beside Qt's own.
static const QHash<QString, QWidget *(*)(QWidget *)> &ownClasses()
{
    static const QHash<QString, QWidget *(*)(QWidget *)> classes{
        {"HistogramWidget", make<HistogramWidget>},
        {"SettingsWidget", make<SettingsWidget>},
        {"CurvesWidget", make<CurvesWidget>},
        {"ButtonWidget", makeClickWhite},
        {"logCurvesWidget", make<logCurvesWidget>},
        {"InputProfileWidget", make<InputProfileWidget>},
    };
    return classes;
}

QWidget *CustomWidgetFactory::createWidget(const QString &className, QWidget *parent, const QString &name)
{
    const auto maker = ownClasses().value(className);
    if (!maker)
        return QUiLoader::createWidget(className, parent, name);
    QWidget *const widget = maker(parent);
    widget->setObjectName(name);
    return widget;
}
