#include "ui/tools/LensChoice.h"

#include "lens/LensDB.h"
#include "options/list/OptionList.h"
#include "options/texts/BModulator.h"
#include "ui/tools/SettingsReceiver.h"

#include <QComboBox>
#include <QLabel>
#include <QSignalBlocker>

LensChoice::LensChoice(QComboBox *makes, QComboBox *models, QComboBox *lenses, SettingsReceiver *receiver)
    : ToolControl({Options::profilemake.name, Options::profilemodel.name, Options::profilelens.name}, makes, receiver)
    , m_makes(makes)
    , m_models(models)
    , m_lenses(lenses)
{
    m_widgets += {models, lenses};
    auto *const model = makes->parentWidget()->findChild<QLabel *>(QStringLiteral("profilemodel_label"));
    auto *const lens = makes->parentWidget()->findChild<QLabel *>(QStringLiteral("profilelens_label"));
    for (QLabel *const label : {model, lens})
        if (label)
            m_widgets += label;

    // A choice resets the lists that follow.
    const OptionList none;
    const QString noModel = none.get(Options::profilemodel), noLens = none.get(Options::profilelens);
    connect(makes, &QComboBox::activated, this, [=, this] {
        edit({{Options::profilemake.name, m_makes->currentText()}, {Options::profilemodel.name, noModel}, {Options::profilelens.name, noLens}},
             m_makes->currentText());
    });
    connect(models, &QComboBox::activated, this, [=, this] {
        edit({{Options::profilemake.name, m_makes->currentText()}, {Options::profilemodel.name, m_models->currentText()}, {Options::profilelens.name, noLens}},
             model, m_models->currentText());
    });
    connect(lenses, &QComboBox::activated, this, [=, this] {
        edit({{Options::profilemake.name, m_makes->currentText()}, {Options::profilemodel.name, m_models->currentText()},
              {Options::profilelens.name, m_lenses->currentText()}}, lens, m_lenses->currentText());
    });
}

static void fillList(QComboBox *list, const QStringList &entries)
{
    const QSignalBlocker blocker(list);
    list->clear();
    list->addItems(entries);
}

void LensChoice::show()
{
    const QString make = m_receiver->value(Options::profilemake.name).toString(), model = m_receiver->value(Options::profilemodel.name).toString(),
                  lens = m_receiver->value(Options::profilelens.name).toString();
    if (const QStringList wanted{make, model}; lensDB && m_filledFor != wanted) {
        fillList(m_makes, lensDB->getMakers());
        fillList(m_models, lensDB->getModels(make));
        fillList(m_lenses, lensDB->getLensesForCamera(make, model));
        m_filledFor = wanted;
    }
    for (const auto &[list, option, value] : {std::tuple{m_makes, Options::profilemake, make}, {m_models, Options::profilemodel, model}, {m_lenses, Options::profilelens, lens}}) {
        const QSignalBlocker blocker(list);
        // The placeholder is shown for a lens without a profile, or if there is no lens.
        list->setPlaceholderText(BModulator().displayString(value, option.name));
        list->setCurrentIndex(list->findText(value));
    }
}
