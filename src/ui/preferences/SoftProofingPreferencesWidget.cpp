#include "ui/preferences/SoftProofingPreferencesWidget.h"

#include "color/profiles/ICCManager.h"
#include "color/profiles/SoftProofingDataController.h"
#include "core/application/UserPrompt.h"
#include "ui/preferences/ProfileChooser.h"

#include <QListWidget>
#include <QPushButton>
#include <QVBoxLayout>

SoftProofingPreferencesWidget::SoftProofingPreferencesWidget(QWidget *parent)
    : PreferencePane(parent)
    , m_list(new QListWidget)
{
    auto *const column = new QVBoxLayout(addGroup(tr("Soft Proofing Color Profiles"), 1));
    column->addWidget(m_list);
    QBoxLayout *const buttons = addButtonRow(column);
    addButton(buttons, tr("Add Profile..."), [this] { addSoftProofProfile(); });
    QPushButton *const remove = addButton(buttons, tr("Remove Current"), [this] {
        delete m_list->currentItem();
        m_isChanged = true;
    });
    remove->setEnabled(false);
    connect(m_list, &QListWidget::currentRowChanged, remove, [=](int row) { remove->setEnabled(row >= 0); });
}

void SoftProofingPreferencesWidget::loadSettings()
{
    m_list->addItems(SoftProofingDataController::profileList());
    m_list->setCurrentRow(m_list->count() > 0 ? 0 : -1);
}

void SoftProofingPreferencesWidget::addSoftProofProfile()
{
    const ProfileChooser chooser{tr("Select a color profile to add to the soft proofing list"), ProfileChooser::shippedFolder(),
                                 tr("Color Profiles (*.icc *.icm)"), &ICCManager::validOutputProfile, tr("Not a valid output profile.")};
    const QString path = chooser.choose(this);
    if (path.isEmpty() || !m_list->findItems(path, Qt::MatchExactly).isEmpty())
        return;
    m_list->insertItem(0, path);
    m_isChanged = true;
}

void SoftProofingPreferencesWidget::saveSettings()
{
    if (!std::exchange(m_isChanged, false))
        return;
    QStringList profiles;
    for (int row = 0; row < m_list->count(); ++row)
        profiles += m_list->item(row)->text();
    if (SoftProofingDataController::save(profiles))
        return;
    m_isChanged = true;
    UserPrompt::instance().warn(tr("Soft Proofing"), tr("The list of profiles could not be saved."));
}
