#include "ui/preferences/RenamePreferencesWidget.h"

#include "Asset/naming/RenameFormats.h"
#include "core/application/UserPrompt.h"

#include <QHeaderView>
#include <QSignalBlocker>
#include <QTableWidget>
#include <QVBoxLayout>

RenamePreferencesWidget::RenamePreferencesWidget(QWidget *parent)
    : PreferencePane(parent)
    , m_table(new QTableWidget(0, 2))
{
    auto *const column = new QVBoxLayout(addGroup(tr("Renaming Formats"), 1));
    m_table->setHorizontalHeaderLabels({tr("Format Name"), tr("Format")});
    m_table->horizontalHeader()->setSectionResizeMode(QHeaderView::Stretch);
    m_table->verticalHeader()->hide();
    m_table->setSelectionMode(QTableWidget::SingleSelection);
    m_table->horizontalHeaderItem(1)->setToolTip(RenameFormats::words());
    column->addWidget(m_table);
    QBoxLayout *const buttons = addButtonRow(column);
    addButton(buttons, tr("New format..."), [this] {
        addRow({}, QStringLiteral("[oname]"));
        m_table->setCurrentCell(m_table->rowCount() - 1, 0);
        m_table->editItem(m_table->currentItem());
    });
    addButton(buttons, tr("Remove Current"), [this] {
        m_table->removeRow(m_table->currentRow());
        m_isChanged = true;
    });
    connect(m_table, &QTableWidget::cellChanged, this, [this](int row, int column) {
        m_isChanged = true;
        if (column == 0)
            checkName(row);
    });
}

void RenamePreferencesWidget::addRow(const QString &name, const QString &format)
{
    const int row = m_table->rowCount();
    m_table->insertRow(row);
    const QSignalBlocker quiet(m_table);
    m_table->setItem(row, 0, new QTableWidgetItem(name));
    m_table->item(row, 0)->setData(Qt::UserRole, name);
    auto *const pattern = new QTableWidgetItem(format);
    pattern->setToolTip(RenameFormats::words());
    m_table->setItem(row, 1, pattern);
    m_isChanged = true;
}

/// Restores the old name if the new one is empty or taken, because the format would be lost.
void RenamePreferencesWidget::checkName(int row)
{
    QTableWidgetItem *const item = m_table->item(row, 0);
    const QString name = item->text().trimmed(), before = item->data(Qt::UserRole).toString();
    bool isTaken = false;
    for (int other = 0; other < m_table->rowCount(); ++other)
        isTaken |= other != row && m_table->item(other, 0)->text().trimmed() == name;
    const QSignalBlocker quiet(m_table);
    if (name.isEmpty() || isTaken)
        item->setText(before);
    else
        item->setData(Qt::UserRole, name);
}

void RenamePreferencesWidget::loadSettings()
{
    const RenameFormats stored;
    for (const auto &[name, format] : stored.formats().asKeyValueRange())
        addRow(name, format);
    m_isChanged = false;
}

void RenamePreferencesWidget::saveSettings()
{
    m_table->setCurrentItem(nullptr); // stores the text that is being typed
    if (!m_isChanged)
        return;
    RenameFormats formats;
    const QStringList old = formats.formats().keys();
    for (const QString &name : old)
        formats.remove(name, false);
    for (int row = 0; row < m_table->rowCount(); ++row)
        formats.add(m_table->item(row, 0)->text(), m_table->item(row, 1)->text(), false);
    m_isChanged = !formats.save();
    if (m_isChanged)
        UserPrompt::instance().warn(tr("Renaming Formats"), tr("The formats could not be saved."));
}
