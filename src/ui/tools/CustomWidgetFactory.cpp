#include "ui/tools/CustomWidgetFactory.h"

#include "ui/curves/CurvesWidget.h"
#include "ui/curves/HistogramWidget.h"
#include "ui/metaedit/CMetadataWidget.h"
#include "ui/metaedit/keywords/CKeywordSetsWidget.h"
#include "ui/metaedit/keywords/KeywordSettingsWidget.h"
#include "ui/presets/CPresetsWidget.h"
#include "ui/style/Icons.h"
#include "ui/tools/InputProfileWidget.h"
#include "ui/tools/SettingsWidget.h"
#include "ui/widgets/colour/CColorWell.h"
#include "ui/widgets/colour/CSelectiveColorWidget.h"
#include "ui/widgets/fields/TextComboBox.h"

#include <QHash>
#include <QToolButton>

template<class Widget> static QWidget *makeWidget(QWidget *parent) { return new Widget(parent); }

static QWidget *makeClickWhite(QWidget *parent)
{
    auto *const button = new QToolButton(parent);
    button->setAutoRaise(true);
    button->setIcon(drawnIcon(QStringLiteral("clickwhite")));
    button->setIconSize({22, 22});
    return button;
}

static QWidget *makeSelectiveColor(QWidget *parent)
{
    auto *const colors = new CSelectiveColorWidget(parent);
    if (auto *const area = qobject_cast<SettingsWidget *>(parent))
        QObject::connect(colors, &CSelectiveColorWidget::dataChanged, area, &SettingsWidget::setOption);
    return colors;
}

/// The classes that forms can use in addition to Qt's own, and the replacements for some of Qt's.
static const QHash<QString, QWidget *(*)(QWidget *)> &ownClasses()
{
    static const QHash<QString, QWidget *(*)(QWidget *)> classes{
        {"QComboBox", makeWidget<TextComboBox>},
        {"HistogramWidget", makeWidget<HistogramWidget>},
        {"SettingsWidget", makeWidget<SettingsWidget>},
        {"CurvesWidget", makeWidget<CurvesWidget>},
        {"ButtonWidget", makeClickWhite},
        {"logCurvesWidget", makeWidget<logCurvesWidget>},
        {"CSelectiveColorWidget", makeSelectiveColor},
        {"ColorButton", makeWidget<CColorWell>},
        {"CPresetsWidget", makeWidget<CPresetsWidget>},
        {"CMetadataWidget", makeWidget<CMetadataWidget>},
        {"InputProfileWidget", makeWidget<InputProfileWidget>},
        {"KeywordSettingsWidget", makeWidget<KeywordSettingsWidget>},
        {"CKeywordSetsWidget", makeWidget<CKeywordSetsWidget>},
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
