#include "ui/preferences/PreferencesDialog.h"

#include "core/settings/Globals.h"
#include "frame/WheelScrolls.h"
#include "ui/preferences/CLSettingsWidget.h"
#include "ui/preferences/CachePreferencesWidget.h"
#include "ui/preferences/ColorPreferencesWidget.h"
#include "ui/preferences/CopySetPreferencesWidget.h"
#include "ui/preferences/CropPreferencesWidget.h"
#include "ui/preferences/DefaultSettingsPreferencesWidget.h"
#include "ui/preferences/DevelPrefs.h"
#include "ui/preferences/DisplayPreferencesWidget.h"
#include "ui/preferences/ExternalEditorWidget.h"
#include "ui/preferences/GeneralPreferencesWidget.h"
#include "ui/preferences/PerformancePreferencesWidget.h"
#include "ui/preferences/RenamePreferencesWidget.h"
#include "ui/preferences/SequencesPreferencesWidget.h"
#include "ui/preferences/ShortcutWidget.h"
#include "ui/preferences/SoftProofingPreferencesWidget.h"
#include "ui/widgets/ClosingButtons.h"

#include <QCoreApplication>
#include <QGridLayout>
#include <QListWidget>
#include <QPushButton>
#include <QScrollArea>
#include <QStackedWidget>
#include <QTimer>

static const QString lastRowKey = QStringLiteral("Preferences/lastSelectedPrefRow");

template<typename Widget> static PreferencePane *makePane(QWidget *parent) { return new Widget(parent); }

/// In the order of the list. The panes are saved in the order of `saveRank`.
const PreferencesDialog::Pane PreferencesDialog::panes[] = {
    {ePaneGeneral, QT_TR_NOOP("General"), 1, makePane<GeneralPreferencesWidget>},
    {ePaneDisplay, QT_TR_NOOP("Display"), 2, makePane<DisplayPreferencesWidget>},
    {ePaneColor, QT_TR_NOOP("Color Management"), 3, makePane<ColorPreferencesWidget>},
    {ePaneCache, QT_TR_NOOP("Import & Cache"), 4, makePane<CachePreferencesWidget>},
    {ePaneRename, QT_TR_NOOP("Renaming"), 8, makePane<RenamePreferencesWidget>},
    {ePaneSequences, QT_TR_NOOP("Sequences"), 9, makePane<SequencesPreferencesWidget>},
    {ePaneKeyboard, QT_TR_NOOP("Keyboard"), 5, makePane<ShortcutWidget>},
    {ePaneSoftProofing, QT_TR_NOOP("Soft Proofing"), 6, makePane<SoftProofingPreferencesWidget>},
    {ePaneCopySets, QT_TR_NOOP("Copy Sets"), 7, makePane<CopySetPreferencesWidget>},
    {ePaneDefaultSettings, QT_TR_NOOP("Default Settings"), 10, makePane<DefaultSettingsPreferencesWidget>},
    {ePaneCropping, QT_TR_NOOP("Cropping"), 11, makePane<CropPreferencesWidget>},
    {ePaneExternalEditor, QT_TR_NOOP("External Editor"), 12, makePane<ExternalEditorWidget>},
    {ePanePerformance, QT_TR_NOOP("Performance"), 15, makePane<PerformancePreferencesWidget>},
    {ePaneHardwareAcceleration, QT_TR_NOOP("Hardware Acceleration"), 13, makePane<CLSettingsWidget>},
    {ePaneDevelopment, QT_TR_NOOP("Development"), 14, makePane<DevelPrefs>},
};

PreferencesDialog::PreferencesDialog(QWidget *parent)
    : QDialog(parent)
    , m_listBox(new QListWidget)
    , m_widgetStack(new QStackedWidget)
{
    setAttribute(Qt::WA_DeleteOnClose);
    setWindowTitle(tr("Preferences"));
    m_listBox->setMinimumWidth(150);
    m_listBox->setMaximumWidth(190);
    QDialogButtonBox *const buttons = closingButtons(this, QDialogButtonBox::Ok | QDialogButtonBox::Cancel | QDialogButtonBox::Apply);
    auto *const grid = new QGridLayout(this);
    grid->addWidget(m_listBox, 0, 0, 2, 1);
    grid->addWidget(m_widgetStack, 0, 1);
    grid->addWidget(buttons, 1, 1);
    grid->setColumnStretch(1, 1);
    connect(buttons->button(QDialogButtonBox::Apply), &QPushButton::clicked, this, &PreferencesDialog::apply);
    connect(m_listBox, &QListWidget::currentRowChanged, m_widgetStack, &QStackedWidget::setCurrentIndex);

    for (const Pane &row : panes) {
        if (row.id == ePaneDevelopment && !isForDevelopers(globals->settings))
            continue;
        PreferencePane *const pane = row.make(this);
        m_bySaveRank[row.saveRank] = pane;
        auto *const scroll = new QScrollArea; // for long translations and small screens
        scroll->setFrameShape(QFrame::NoFrame);
        scroll->setWidgetResizable(true);
        scroll->setWidget(pane);
        scroll->setStyleSheet(QStringLiteral("QScrollArea { background: transparent; }"));
        scroll->viewport()->setAutoFillBackground(false);
        pane->setAutoFillBackground(false);
        m_widgetStack->addWidget(scroll);
        auto *const entry = new QListWidgetItem(tr(row.name), m_listBox);
        entry->setData(Qt::UserRole, row.id);
        pane->loadSettings();
    }
    const int last = globals->settings.value(lastRowKey).toInt();
    m_listBox->setCurrentRow(last >= 0 && last < m_listBox->count() ? last : 0);
    resize(800, 600);
    new WheelScrolls(this);
}

void PreferencesDialog::setCurrentPane(ePrefPane pane)
{
    for (int row = 0; row < m_listBox->count(); ++row) {
        if (m_listBox->item(row)->data(Qt::UserRole).toInt() == pane)
            m_listBox->setCurrentRow(row);
    }
}

void PreferencesDialog::setCurrentPane(const QString &name)
{
    for (const Pane &pane : panes) {
        if (name == QLatin1String(pane.name))
            setCurrentPane(pane.id);
    }
}

void PreferencesDialog::apply()
{
    for (PreferencePane *const pane : std::as_const(m_bySaveRank))
        pane->saveSettings();
    if (wantsRestart())
        finish();
}

void PreferencesDialog::accept()
{
    for (PreferencePane *const pane : std::as_const(m_bySaveRank))
        pane->saveSettings();
    finish();
}

bool PreferencesDialog::wantsRestart() const { return std::ranges::any_of(m_bySaveRank, &PreferencePane::wantsRestart); }

void PreferencesDialog::finish()
{
    remember();
    // Restarts after the dialog has closed: closing all windows would cancel it, which restores the old shortcuts
    if (wantsRestart())
        QTimer::singleShot(0, QCoreApplication::instance(), [] { globals->restartZoltri(); });
    QDialog::accept();
}

void PreferencesDialog::reject()
{
    for (PreferencePane *const pane : std::as_const(m_bySaveRank))
        pane->cancelChanges();
    remember();
    QDialog::reject();
}

void PreferencesDialog::remember() { globals->settings.setValue(lastRowKey, m_listBox->currentRow()); }
