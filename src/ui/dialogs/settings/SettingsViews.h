#pragma once

#include <QGroupBox>

class CSettingsTreeController;
class QAbstractButton;
class QGridLayout;

/// A check box for each group of settings, in three columns.
class CSettingsGridWidget : public QWidget
{
    Q_OBJECT

public:
    CSettingsGridWidget(CSettingsTreeController *controller, QWidget *parent);

private:
    void rebuild();
    void showChoice();

    CSettingsTreeController *const m_controller;
    QGridLayout *const m_grid;
    QList<class QCheckBox *> m_boxes;
};

/// A check box for each local layer. For a copy set, radio buttons with its choices.
class CSettingsLayersWidget : public QGroupBox
{
    Q_OBJECT

public:
    CSettingsLayersWidget(CSettingsTreeController *controller, QWidget *parent);
    void rebuild();

private:
    void showChoice();

    CSettingsTreeController *const m_controller;
    QGridLayout *const m_grid;
    QList<QAbstractButton *> m_boxes;
};
