#include "ui/presets/CSettingsHistoryWidget.h"

#include "Commands/Commander.h"
#include "Commands/settings/CHistoryCommand.h"
#include "core/settings/Preferences.h"
#include "settings/store/SettingsAsset.h"
#include "ui/desk/Desk.h"
#include "ui/widgets/LeftClicks.h"
#include "ui/widgets/panels/CHudWidget.h"

#include <QLabel>
#include <QListView>
#include <QScopedValueRollback>
#include <QVBoxLayout>

void CSettingsHistoryModel::createHistoryItems()
{
    QStringList steps;
    int current = 0;
    if (const AssetPtr<VersionAsset> photo = Desk::instance().photo.version()) {
        const AssetPtr<SettingsAsset> settings = photo->settingsAsset();
        for (const HistoryRecordPtr &step : settings->history())
            steps << step->name;
        current = settings->historyIndex() + 1;
    }
    // Keeps unchanged rows, because a moving slider only changes the last step
    qsizetype same = 0;
    while (same < std::min(steps.size(), m_steps.size()) && steps[same] == m_steps[same])
        ++same;
    if (same < m_steps.size()) {
        beginRemoveRows({}, int(same) + 1, int(m_steps.size()));
        m_steps.resize(same);
        endRemoveRows();
    }
    if (same < steps.size()) {
        beginInsertRows({}, int(same) + 1, int(steps.size()));
        m_steps = steps;
        endInsertRows();
    }
    m_current = current;
}

QVariant CSettingsHistoryModel::data(const QModelIndex &index, int role) const
{
    if (!index.isValid() || role != Qt::DisplayRole)
        return {};
    return index.row() ? m_steps.value(index.row() - 1) : tr("Initial Settings");
}

CSettingsHistoryWidget::CSettingsHistoryWidget(QWidget *parent)
    : QWidget(parent), m_model(new CSettingsHistoryModel(this)), m_photo(new QLabel(this)), m_list(new QListView(this))
{
    auto *const column = new QVBoxLayout(this);
    column->setContentsMargins(4, 4, 4, 4);
    column->addWidget(m_photo);
    column->addWidget(m_list);
    m_photo->setTextFormat(Qt::PlainText);
    m_photo->setWordWrap(true);
    m_photo->setSizePolicy(QSizePolicy::Ignored, QSizePolicy::Preferred); // so that a long name doesn't widen the panel
    m_list->setModel(m_model);
    m_list->setUniformItemSizes(true);
    m_list->setAlternatingRowColors(Preferences::current()->altRowColor);
    m_list->setMinimumSize(220, 190);
    new LeftClicks(m_list);
    connect(&Desk::instance().photo, &EditedPhoto::changed, this, &CSettingsHistoryWidget::update);
    connect(&Desk::instance().photo, &EditedPhoto::historyRead, this, &CSettingsHistoryWidget::update);
    connect(m_list->selectionModel(), &QItemSelectionModel::selectionChanged, this, [this](const QItemSelection &selected) {
        if (!m_isUpdating && !selected.isEmpty())
            revertToHistory(selected.indexes().first().row());
    });
}

void CSettingsHistoryWidget::createPanel(QWidget *window)
{
    auto *const panel = new CHudWidget(tr("History"), QStringLiteral("historyTool"), window, CHudWidget::HudFreeSize);
    panel->setWidget(new CSettingsHistoryWidget(panel));
    panel->resize(240, 260);
    Desk::instance().actions.connect(ActionTable::History, panel, [panel] {
        if (panel->isVisible()) {
            panel->beginClose();
            return;
        }
        panel->restorePosition();
        panel->show();
    });
}

void CSettingsHistoryWidget::showEvent(QShowEvent *event)
{
    QWidget::showEvent(event);
    update();
}

void CSettingsHistoryWidget::update()
{
    if (!isVisible())
        return;
    const QScopedValueRollback updating(m_isUpdating, true);
    const AssetPtr<VersionAsset> photo = Desk::instance().photo.version();
    // The name tells which photo is reverted, as a step may have changed others, too
    m_photo->setText(photo ? QString(photo->name()) : QString());
    m_photo->setVisible(bool(photo));
    m_model->createHistoryItems();
    m_list->setCurrentIndex(m_model->currentItem());
    m_list->scrollTo(m_model->currentItem());
}

void CSettingsHistoryWidget::revertToHistory(int row)
{
    if (const AssetPtr<VersionAsset> photo = Desk::instance().photo.version())
        Commander::the()->push(new CHistoryCommand(photo->dbId(), row, tr("Revert History")));
}
