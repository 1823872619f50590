#include "ui/preferences/ShortcutWidget.h"

#include "core/settings/Globals.h"
#include "ui/shortcuts/ShortcutSettingsEditor.h"

#include <QFileDialog>
#include <QHeaderView>
#include <QSortFilterProxyModel>
#include <QTreeView>

ShortcutWidget::ShortcutWidget(QWidget *parent)
    : PreferencePane(parent)
    , m_before(ShortcutSettingsModel::instance())
    , m_edited(ShortcutSettingsModel::instance())
{
    m_edited.beginEditing();
    auto *const column = new QVBoxLayout(addGroup(tr("Keyboard Shortcuts"), 1));
    auto *const sorted = new QSortFilterProxyModel(this);
    sorted->setSourceModel(&m_edited);
    m_view = new QTreeView;
    m_view->setObjectName(QStringLiteral("shortcutSettingsView"));
    m_view->setModel(sorted);
    ShortcutSettingsDelegate::installIn(m_view);
    m_view->header()->setSectionResizeMode(0, QHeaderView::ResizeToContents);
    column->addWidget(m_view);

    QBoxLayout *const buttons = addButtonRow(column);
    addButton(buttons, tr("Save..."), [this] { save(); });
    addButton(buttons, tr("Load..."), [this] { load(); });
    addButton(buttons, tr("Default"), [this] {
        m_edited.resetToDefaults();
        m_edited.takeAllKeys();
    });
}

void ShortcutWidget::save()
{
    const QString path = QFileDialog::getSaveFileName(this, tr("Save Shortcuts to File"), globals->userHome, tr("XML files (*.xml)"));
    if (!path.isEmpty())
        m_edited.writeKeys(path);
}

void ShortcutWidget::load()
{
    const QString path = QFileDialog::getOpenFileName(this, tr("Open Shortcuts file"), globals->userHome, tr("XML files (*.xml)"));
    if (path.isEmpty())
        return;
    m_edited.readKeys(path);
    m_edited.takeAllKeys();
}

void ShortcutWidget::saveSettings()
{
    m_view->setCurrentIndex({}); // stores the text that is being typed
    ShortcutSettingsModel::instance().copyFrom(m_edited);
    ShortcutSettingsModel::instance().writeKeys();
    m_wasApplied = true;
}

void ShortcutWidget::cancelChanges()
{
    if (!m_wasApplied)
        return;
    ShortcutSettingsModel::instance().copyFrom(m_before);
    ShortcutSettingsModel::instance().writeKeys();
}
