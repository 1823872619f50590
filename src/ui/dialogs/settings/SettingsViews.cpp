#include "ui/dialogs/settings/SettingsViews.h"

#include "ui/dialogs/settings/CSettingsTreeController.h"

#include <QCheckBox>
#include <QGridLayout>
#include <QRadioButton>

/// Fills the three columns one after the other.
static void placeBox(QGridLayout *grid, QWidget *box, int number, int count)
{
    const int rows = (count + 2) / 3;
    grid->addWidget(box, number % rows, number / rows);
}

CSettingsGridWidget::CSettingsGridWidget(CSettingsTreeController *controller, QWidget *parent)
    : QWidget(parent), m_controller(controller), m_grid(new QGridLayout(this))
{
    m_grid->setContentsMargins(12, 12, 12, 12);
    connect(controller, &CSettingsTreeController::rebuilt, this, &CSettingsGridWidget::rebuild);
    connect(controller, &CSettingsTreeController::choiceChanged, this, &CSettingsGridWidget::showChoice);
    rebuild();
}

void CSettingsGridWidget::rebuild()
{
    qDeleteAll(std::exchange(m_boxes, {}));
    const QList<CSettingsItem> &groups = m_controller->groups();
    for (int i = 0; i < groups.size(); ++i) {
        auto *const box = new QCheckBox(groups[i].title, this);
        box->setTristate();
        placeBox(m_grid, box, i, int(groups.size()));
        m_boxes << box;
        connect(box, &QCheckBox::clicked, this, [this, box, i] { m_controller->setItemEnabled(i, -1, box->checkState()); });
    }
    m_grid->setRowStretch(int(groups.size() + 2) / 3, 1);
    showChoice();
}

void CSettingsGridWidget::showChoice()
{
    for (int i = 0; i < m_boxes.size(); ++i)
        m_boxes[i]->setCheckState(m_controller->groups()[i].isEnabled());
}

CSettingsLayersWidget::CSettingsLayersWidget(CSettingsTreeController *controller, QWidget *parent)
    : QGroupBox(tr("Adjustment Layers"), parent), m_controller(controller), m_grid(new QGridLayout(this))
{
    connect(controller, &CSettingsTreeController::rebuilt, this, &CSettingsLayersWidget::rebuild);
    connect(controller, &CSettingsTreeController::choiceChanged, this, &CSettingsLayersWidget::showChoice);
    rebuild();
}

void CSettingsLayersWidget::rebuild()
{
    qDeleteAll(std::exchange(m_boxes, {}));
    const QStringList names = m_controller->layerNames();
    for (int i = 0; i < names.size(); ++i) {
        const QString text = QString(names[i]).replace(u'&', QLatin1String("&&"));
        QAbstractButton *const box = m_controller->copySetLayerChoice() ? static_cast<QAbstractButton *>(new QRadioButton(text, this)) : new QCheckBox(text, this);
        placeBox(m_grid, box, i, int(names.size()));
        m_boxes << box;
        connect(box, &QAbstractButton::clicked, this, [this, i](bool isOn) { m_controller->setLayerEnabled(i, isOn); });
    }
    showChoice();
}

void CSettingsLayersWidget::showChoice()
{
    for (int i = 0; i < m_boxes.size(); ++i)
        m_boxes[i]->setChecked(m_controller->isLayerEnabled(i));
}
