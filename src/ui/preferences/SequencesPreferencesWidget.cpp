#include "ui/preferences/SequencesPreferencesWidget.h"

#include "Asset/naming/Rename.h"
#include "core/settings/Globals.h"

#include <QHeaderView>
#include <QPushButton>
#include <QSignalBlocker>
#include <QTableWidget>
#include <QVBoxLayout>

SequencesPreferencesWidget::SequencesPreferencesWidget(QWidget *parent)
    : PreferencePane(parent)
{
    auto *const column = new QVBoxLayout(addGroup(tr("Sequences"), 1));
    m_table = new QTableWidget(0, 2);
    m_table->setHorizontalHeaderLabels({tr("Sequence Name"), tr("Next Value")});
    m_table->horizontalHeader()->setSectionResizeMode(QHeaderView::Stretch);
    m_table->verticalHeader()->hide();
    m_table->setSelectionMode(QTableWidget::SingleSelection);
    auto *const remove = new QPushButton(tr("Remove Current"));
    remove->setObjectName(QStringLiteral("remove"));
    column->addWidget(m_table);
    column->addWidget(remove, 0, Qt::AlignRight);
    connect(remove, &QPushButton::clicked, this, &SequencesPreferencesWidget::removeSequence);
    connect(m_table, &QTableWidget::cellChanged, this, [this](int row, int column) {
        if (column == 1)
            m_changes[m_table->item(row, 0)->data(Qt::UserRole).toString()] = std::max(1, m_table->item(row, 1)->data(Qt::EditRole).toInt());
    });
}

void SequencesPreferencesWidget::loadSettings()
{
    QMap<QString, int> counters = globals->renamer ? globals->renamer->counters() : QMap<QString, int>();
    counters.remove(QStringLiteral("cseq"));
    counters.remove(QStringLiteral("rseq"));
    counters.insert(QStringLiteral("seq"), counters.value(QStringLiteral("seq"), 1));
    const QSignalBlocker quiet(m_table);
    m_table->setRowCount(int(counters.size()));
    int row = 0;
    for (const auto &[name, next] : counters.asKeyValueRange()) {
        // The counter of a job is stored as "job:" and the job's name
        auto *const title = new QTableWidgetItem(name.contains(u':') ? name.section(u':', 1) : name);
        title->setData(Qt::UserRole, name);
        title->setFlags(Qt::ItemIsEnabled | Qt::ItemIsSelectable);
        auto *const value = new QTableWidgetItem;
        value->setData(Qt::EditRole, next); // a number is edited in a spin box
        m_table->setItem(row, 0, title);
        m_table->setItem(row++, 1, value);
    }
}

void SequencesPreferencesWidget::removeSequence()
{
    const int row = m_table->currentRow();
    if (row < 0)
        return;
    m_changes[m_table->item(row, 0)->data(Qt::UserRole).toString()] = 0;
    m_table->removeRow(row);
    m_table->setCurrentCell(row, 0);
}

void SequencesPreferencesWidget::saveSettings()
{
    m_table->setCurrentItem(nullptr); // stores the text that is being typed
    if (globals->renamer && !m_changes.isEmpty())
        globals->renamer->setCounters(std::exchange(m_changes, {}));
}
