#include "ui/tools/SettingsForm.h"

#include "Commands/settings/ToolEdits.h"
#include "frame/WheelScrolls.h"
#include "options/list/OptionList.h"
#include "plugins/PluginHubImpl.h"
#include "ui/desk/Desk.h"
#include "ui/layers/CRegionManager.h"
#include "ui/layers/CRegionManagerView.h"
#include "ui/style/GlintmarkStyle.h"
#include "ui/style/Icons.h"
#include "ui/tools/CustomWidgetFactory.h"
#include "ui/tools/LensChoice.h"
#include "ui/tools/SettingsReceiver.h"
#include "ui/widgets/fields/FieldKeys.h"

#include <QCheckBox>
#include <QComboBox>
#include <QDir>
#include <QDoubleSpinBox>
#include <QFile>
#include <QFileInfo>
#include <QGridLayout>
#include <QAction>
#include <QLabel>
#include <QMetaEnum>
#include <QMetaMethod>
#include <QSlider>
#include <QToolButton>

SettingsForm *SettingsForm::load(const SettingsFile &file, SettingsReceiver *receiver)
{
    QFile form(file.path);
    CustomWidgetFactory factory;
    factory.setWorkingDirectory(QFileInfo(file.path).dir());
    QWidget *const content = form.open(QIODevice::ReadOnly) ? factory.load(&form) : nullptr;
    if (!content) {
        qWarning().noquote() << "The tool" << file.name << "is left out:" << (form.isOpen() ? factory.errorString() : form.errorString());
        return nullptr;
    }
    return new SettingsForm(file, content, receiver);
}

SettingsForm::SettingsForm(const SettingsFile &file, QWidget *content, SettingsReceiver *receiver)
    : m_file(file)
    , m_content(content)
    , m_receiver(receiver)
    , m_otherLayerHint(CRegionManagerView::makeOtherLayerHint())
{
    setObjectName(file.name);
    setWindowTitle(content->windowTitle());
    auto *const all = new QGridLayout(this);
    all->setContentsMargins({});
    all->addWidget(content, 1, 0);
    all->addWidget(m_otherLayerHint, 0, 0);

    const QList<QWidget *> widgets = content->findChildren<QWidget *>();
    for (QWidget *const widget : widgets)
        bind(widget);
    for (QWidget *const widget : widgets) {
        PluginHubImpl::instance()->settingWidgetCreated(widget);
        if (auto *const slider = qobject_cast<QSlider *>(widget)) {
            connect(slider, &QSlider::sliderPressed, m_receiver, &SettingsReceiver::begin);
            connect(slider, &QSlider::sliderReleased, m_receiver, &SettingsReceiver::finish);
            CRegionManager::instance().addEffectSlider(slider);
        } else if (auto *const field = qobject_cast<QAbstractSpinBox *>(widget)) {
            connect(new FieldKeys(field), &FieldKeys::typingDropped, this, &SettingsForm::settingsChanged);
        }
        widget->installEventFilter(this);
    }
    new WheelScrolls(content);
    connect(receiver, &SettingsReceiver::changed, this, [this] {
        if (isVisible())
            settingsChanged();
    });
    connect(&Desk::instance().photo, &EditedPhoto::aboutToChange, this, &SettingsForm::finishTyping);
}

/// Returns the name that catalogs use for the option. Empty if the widget isn't named after an option.
QString SettingsForm::optionOf(const QString &widget) const
{
    const QString name = (m_file.plugin.isEmpty() ? QString() : m_file.plugin + u'.') + widget.left(widget.lastIndexOf(u'_'));
    return ToolEdits::findOption(name) ? name : QString();
}

void SettingsForm::bind(QWidget *widget)
{
    const QString name = widget->objectName(), option = optionOf(name);
    const auto sibling = [&]<class T>(const char *ending) { return m_content->findChild<T *>(name.left(name.lastIndexOf(u'_')) + QLatin1String(ending)); };
    const qsizetype known = m_controls.size();
    if (auto *const field = qobject_cast<QDoubleSpinBox *>(widget); field && !option.isEmpty()) {
        QSlider *const slider = sibling.operator()<QSlider>("_slider");
        m_controls += new NumberControl(option, field, slider, m_receiver);
        if (slider)
            m_resets[slider] = m_controls.last();
    } else if (auto *const box = qobject_cast<QCheckBox *>(widget); box && !option.isEmpty()) {
        m_controls += new CheckControl(option, box, m_receiver);
    } else if (auto *const list = qobject_cast<QComboBox *>(widget)) {
        auto *const models = m_content->findChild<QComboBox *>(QStringLiteral("profilemodel_combo"));
        auto *const lenses = m_content->findChild<QComboBox *>(QStringLiteral("profilelens_combo"));
        if (name == QLatin1String("profilemake_combo") && models && lenses)
            m_controls += new LensChoice(list, models, lenses, m_receiver);
        else if (list != models && list != lenses && (!option.isEmpty() || list->property("sets").isValid()))
            m_controls += new ChoiceControl(option, list, m_receiver);
    } else if (auto *const button = qobject_cast<QAbstractButton *>(widget)) {
        bindButton(button);
    } else if (TextControl::isFor(*widget) && !option.isEmpty()) {
        m_controls += new TextControl({option}, widget, m_receiver);
    } else if (name.endsWith(QLatin1String("_widget")) && !option.isEmpty()) {
        if (!(ToolEdits::findOption(option)->flags & OptionIsMetadata)) // a reset can't change metadata
            m_widgetOptions += option;
    }
    if (m_controls.size() > known)
        if (auto *const label = sibling.operator()<QLabel>("_label"))
            m_resets[label] = m_controls.last();
}

void SettingsForm::bindButton(QAbstractButton *button)
{
    if (const QByteArray slot = button->property("call").toByteArray(); !slot.isEmpty()) {
        const QMetaMethod method = m_receiver->metaObject()->method(m_receiver->metaObject()->indexOfSlot(slot + "()"));
        if (!method.isValid())
            qWarning().noquote() << "The form" << m_file.path << "calls what isn't there:" << slot;
        connect(button, &QAbstractButton::clicked, this, [this, method] { method.invoke(m_receiver); });
        m_buttons += button;
    }
    if (const QByteArray action = button->property("action").toByteArray(); !action.isEmpty())
        bindAction(button, QMetaEnum::fromType<ActionTable::Actions>().keyToValue(action));
}

/// A button without a text gets the text and icon of the action.
void SettingsForm::bindAction(QAbstractButton *button, int number)
{
    QAction *const action = Desk::instance().actions[number];
    if (!action) {
        button->hide();
        return;
    }
    auto *const tool = qobject_cast<QToolButton *>(button);
    if (tool && tool->text().isEmpty())
        tool->setDefaultAction(action);
    else
        connect(button, &QAbstractButton::clicked, action, &QAction::trigger);
    const auto follow = [=] {
        button->setVisible(action->isVisible());
        button->setEnabled(action->isEnabled());
    };
    connect(action, &QAction::changed, button, follow);
    follow();
}

// --- Settings

void SettingsForm::showEvent(QShowEvent *event)
{
    settingsChanged();
    QWidget::showEvent(event);
}

void SettingsForm::settingsChanged()
{
    for (ToolControl *const control : std::as_const(m_controls))
        control->update();
    m_otherLayerHint->setVisible(std::ranges::any_of(m_controls, &ToolControl::isForPhoto) && std::ranges::none_of(m_controls, &ToolControl::isOn));
    for (QAbstractButton *const button : std::as_const(m_buttons))
        button->setEnabled(m_receiver->isOn({}, button->property("for").toString()));
    if (m_resetButton)
        m_resetButton->setVisible(m_receiver->isOn({}, {}) && m_receiver->wouldReset(options()));
}

void SettingsForm::putHintOverControls()
{
    m_otherLayerHint->setStyleSheet(QStringLiteral("background: #333333; border-radius: 4px; padding: 6px;"));
    static_cast<QGridLayout *>(layout())->addWidget(m_otherLayerHint, 1, 0, Qt::AlignCenter);
}

QStringList SettingsForm::options() const
{
    QStringList options = m_widgetOptions;
    for (const ToolControl *const control : m_controls)
        options += control->options();
    return options;
}

void SettingsForm::setOption(const QString &widget, const QString &value)
{
    const QString option = optionOf(widget);
    if (ToolEdits::findOption(option))
        m_receiver->edit({{option, value}}, windowTitle(), m_receiver->isHeld());
}

/// Adds the button that resets the tool to the header of the section.
void SettingsForm::addedToDWidget(DWidget *section)
{
    if (options().isEmpty() || m_content->findChild<QWidget *>(QStringLiteral("resetAll_button")))
        return;
    m_resetButton = new QToolButton;
    m_resetButton->setAutoRaise(true);
    m_resetButton->setIcon(drawnIcon(QStringLiteral("reset")));
    m_resetButton->setIconSize({16, 16});
    m_resetButton->setToolTip(tr("Reset %1").arg(windowTitle()));
    connect(m_resetButton, &QToolButton::clicked, this, [this] { m_receiver->reset(options(), tr("Reset %1").arg(windowTitle())); });
    section->setTitleWidget(m_resetButton);
    m_resetButton->hide();
}

// --- Typing and double clicks

/// Reads text that is being typed, as it belongs to the photo that is still being edited.
void SettingsForm::finishTyping()
{
    for (QAbstractSpinBox *const field : m_content->findChildren<QAbstractSpinBox *>())
        if (field->hasFocus())
            field->interpretText();
}

bool SettingsForm::eventFilter(QObject *object, QEvent *event)
{
    ToolControl *const control = event->type() == QEvent::MouseButtonDblClick ? m_resets.value(object) : nullptr;
    if (!control || !static_cast<QWidget *>(object)->isEnabled() || (qobject_cast<QSlider *>(object) && GlintmarkStyle::Style::hasMovedThumb()))
        return QWidget::eventFilter(object, event);
    control->reset();
    return true;
}
