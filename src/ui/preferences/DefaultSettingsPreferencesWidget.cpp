#include "ui/preferences/DefaultSettingsPreferencesWidget.h"

#include "core/application/UserPrompt.h"
#include "core/files/SafeFile.h"
#include "core/settings/Globals.h"
#include "settings/files/DefaultSettings.h"
#include "settings/model/Settings.h"
#include "ui/dialogs/settings/CSettingsTreeDialog.h"

#include <QDir>
#include <QPushButton>
#include <QTreeWidget>

/// True for the two files that are reset to the versions that come with the program instead of being removed. Without
/// them, new photos would begin with the tools' initial values.
static bool isGeneral(const QString &file)
{
    return file == QLatin1String("DefaultRaw.xmp") || file == QLatin1String("DefaultRendered.xmp");
}

static QString shippedFile(const QString &file) { return globals->systemHome + QLatin1String("/defaults/defaults/") + file; }

DefaultSettingsPreferencesWidget::DefaultSettingsPreferencesWidget(QWidget *parent)
    : PreferencePane(parent)
{
    auto *const column = new QVBoxLayout(addGroup(tr("Default Settings Files"), 1));
    m_list = new QTreeWidget;
    m_list->setHeaderLabels({tr("Default Settings Name")});
    m_list->setRootIsDecorated(false);
    column->addWidget(wrapped(tr("New photos begin with these settings. To add some, edit a photo and choose Edit > Settings > Save as camera default...")));
    column->addWidget(m_list);
    QBoxLayout *const buttons = addButtonRow(column);
    m_view = addButton(buttons, tr("View Current..."), [this] { viewDefaultSettings(); });
    m_remove = addButton(buttons, tr("Remove Current"), [this] { removeDefaultSettings(); });
    m_remove->setObjectName(QStringLiteral("remove"));
    connect(m_list, &QTreeWidget::itemSelectionChanged, this, &DefaultSettingsPreferencesWidget::enableButtons);
    connect(m_list, &QTreeWidget::itemDoubleClicked, this, &DefaultSettingsPreferencesWidget::viewDefaultSettings);
    enableButtons();
}

void DefaultSettingsPreferencesWidget::loadSettings()
{
    const auto names = std::make_shared<QStringList>();
    const QString folder = globals->defaultsFolder;
    m_chores.run(
        [=] {
            names->clear();
            const QStringList files = QDir(folder).entryList({QStringLiteral("*.xmp")}, QDir::Files, QDir::Name | QDir::IgnoreCase);
            for (const QString &file : files) {
                Settings settings;
                if (loadDefaults(&settings, file) == 0)
                    *names += file;
            }
        },
        [=, this] {
            for (const QString &name : std::as_const(*names))
                new QTreeWidgetItem(m_list, {name});
            m_list->setCurrentItem(m_list->topLevelItem(0));
            enableButtons();
        },
        true);
}

void DefaultSettingsPreferencesWidget::enableButtons()
{
    const QTreeWidgetItem *const current = m_list->selectedItems().value(0);
    m_remove->setEnabled(current && !m_reset.contains(current->text(0)));
    m_view->setEnabled(current);
    if (current)
        m_remove->setText(isGeneral(current->text(0)) ? tr("Reset Current") : tr("Remove Current"));
}

void DefaultSettingsPreferencesWidget::viewDefaultSettings()
{
    const QTreeWidgetItem *const current = m_list->selectedItems().value(0);
    if (!current)
        return;
    const QString name = current->text(0);
    QFile file(m_reset.contains(name) ? shippedFile(name) : globals->defaultsFolder + name);
    Settings settings;
    if (!file.open(QIODevice::ReadOnly) || !settings.readFromString(QString::fromUtf8(file.readAll())))
        return;
    auto *const dialog = new CSettingsTreeDialog(window(), true);
    dialog->setAttribute(Qt::WA_DeleteOnClose);
    dialog->filename(name);
    dialog->viewOnlyMode(settings);
    dialog->setWindowTitle(tr("View Default Settings"));
    dialog->open();
}

void DefaultSettingsPreferencesWidget::removeDefaultSettings()
{
    QTreeWidgetItem *const current = m_list->selectedItems().value(0);
    if (!current)
        return;
    if (isGeneral(current->text(0)) && QFileInfo::exists(shippedFile(current->text(0)))) {
        m_reset += current->text(0);
    } else {
        m_removed += current->text(0);
        delete current;
    }
    enableButtons();
}

void DefaultSettingsPreferencesWidget::saveSettings()
{
    QStringList failed;
    for (const QString &name : std::exchange(m_removed, {})) {
        const QString file = globals->defaultsFolder + name;
        if (!QFile::remove(file) && QFileInfo::exists(file))
            failed += name;
    }
    for (const QString &name : std::exchange(m_reset, {})) {
        QFile shipped(shippedFile(name));
        if (!shipped.open(QIODevice::ReadOnly) || !SafeFile::writeSettings(globals->defaultsFolder + name, shipped.readAll()))
            failed += name;
    }
    if (!failed.isEmpty())
        UserPrompt::instance().warn(tr("Default Settings"), tr("These files could not be changed: %1").arg(failed.join(QLatin1String(", "))));
    enableButtons();
}
