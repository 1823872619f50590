/*
 * Shows the redeye size and switch of the edited photo's main layer, and writes changes back
 * through Edits. Data flows both ways: the controls edit the layer, and the photo's changed signal
 * runs updateUI(), which loads the controls again.
 */
#include "ui/redeye/RedeyeToolSetting.h"

#include "Commands/settings/Edits.h"
#include "settings/model/Settings.h"
#include "ui/desk/Desk.h"
#include "ui/widgets/fields/NumberSlider.h"

#include <QCheckBox>
#include <QVBoxLayout>

RedeyeToolSetting::RedeyeToolSetting(QWidget *parent) : QWidget(parent), m_checkBox(new QCheckBox(tr("Enable Redeye Removal"))), m_size(new NumberSlider(tr("Size:"), 5, 250, 20))
{
    setWindowTitle(tr("Redeye Tool"));
    auto *const layout = new QVBoxLayout(this);
    layout->addWidget(m_checkBox);
    layout->addWidget(m_size);
    layout->addStretch();
    m_size->makeDragsSteps();
    connect(m_size, &NumberSlider::valueChanged, this, [](int size) {
        Edits::mainLayer(tr("Set redeye size"), [size](OptionList &options) { options.set(Options::redeyeSize, size); });
    });
    // setChecked() doesn't emit clicked, so updateUI() can set the box without causing another
    // edit.
    connect(m_checkBox, &QCheckBox::clicked, this, [](bool on) {
        Edits::beginStep();
        Edits::mainLayer(tr("Enable/disable redeye"), [on](OptionList &options) { options.set(Options::redeyeEnable, on); });
    });
    connect(&Desk::instance().photo, &EditedPhoto::changed, this, &RedeyeToolSetting::updateUI);
    updateUI();
}

void RedeyeToolSetting::updateUI()
{
    const std::shared_ptr<const Settings> settings = Desk::instance().photo.settings();
    const SettingsLayer *const main = settings ? settings->mainLayer() : nullptr;
    // Without a photo, a main layer or its options there is nothing to show, and the controls keep
    // their last values.
    setEnabled(main && main->options);
    if (!isEnabled())
        return;
    m_size->setValue(main->options->get(Options::redeyeSize));
    m_checkBox->setChecked(main->options->get(Options::redeyeEnable));
}
