#include "ui/preferences/GeneralPreferencesWidget.h"

#include "core/settings/Globals.h"
#include "ui/dialogs/CWarningDialog.h"

#include <QCheckBox>
#include <QComboBox>
#include <QDir>
#include <QDoubleSpinBox>
#include <QFileDialog>
#include <QFormLayout>
#include <QLineEdit>
#include <QPushButton>

static const QString languageKey = QStringLiteral("Preferences/General/Language");
static const QString userFolderKey = QStringLiteral("Preferences/General/UserFolder");
static const QString catalogFolderKey = QStringLiteral("Preferences/General/CatalogFolder");

GeneralPreferencesWidget::GeneralPreferencesWidget(QWidget *parent)
    : PreferencePane(parent)
{
    auto *const form = new QFormLayout(addGroup(tr("General ")));

    m_language = row(form, tr("Language *"), new QComboBox);
    const std::pair<QString, const char *> languages[] = {{tr("English"), "English"}, {tr("German"), "Deutsch"}, {tr("French"), "Français"},
                                                          {tr("Italian"), "Italiano"}, {tr("Dutch"), "Nederlands"}, {tr("Japanese"), "日本語"}};
    // Also shows each language's own name, for users who can't read the current language
    for (const auto &[here, there] : languages) {
        const QString own = QString::fromUtf8(there);
        m_language->addItem(here.compare(own, Qt::CaseInsensitive) == 0 ? here : QStringLiteral("%1 (%2)").arg(here, own));
    }
    m_userFolder = addFolder(form, tr("User Folder Location *"), tr("Choose a storage location for Glintmark 2 user data"));
    m_catalogFolder = addFolder(form, tr("Default Catalog Location *"), tr("Choose a default location for Glintmark 2 Catalogs"));

    auto *const click = row(form, tr("Default sample size for tools"), new QComboBox, tr("Radius around tool pointer"));
    click->addItems({tr("Large"), tr("Medium"), tr("Small")});
    bind(click, &Preferences::clickToolSize);
    bind(row(form, {}, new QCheckBox(tr("Allow automatic Glintmark .xmp creation for photos in Catalogs")),
             tr("Allow Glintmark 2 to create Glintmark .xmp files for photos that are in Catalogs.")),
         &Preferences::allowCatalogXmpCreation);
    auto *const updates = row(form, {}, new QCheckBox(tr("Allow Glintmark 2 to check for program updates on startup")));
    bind(updates, &Preferences::checkForUpdatesOnStartup);
    if (globals->settings.value(QStringLiteral("Web/UpdateService")).toString().isEmpty()) {
        updates->setEnabled(false);
        updates->setToolTip(tr("No update server is set up for this copy of Glintmark 2."));
    }
    bind(row(form, {}, new QCheckBox(tr("Open collapsed panels by positioning the pointer over them *")),
             tr("Allow collapsed panels to open when you hover over the side panel tabs.")),
         &Preferences::allowHover);

    m_hoverTime = row(form, tr("Delay pointer action (seconds)"), new QDoubleSpinBox,
                      tr("Time delay before areas of the application activate when the pointer is positioned over them (hover)."));
    m_hoverTime->setRange(0, 10);
    m_hoverTime->setSingleStep(0.5);
    m_hoverTime->setAlignment(Qt::AlignRight);

    auto *const warnings = row(form, {}, new QPushButton(tr("Re-enable all warning dialogs")),
                               tr("<p>Warning dialogs can be deactivated.  Press this button to re-enable all warnings.</p>"));
    removeAtOnce(warnings, QStringLiteral("WarningDialog"));
    auto *const files = row(form, {}, new QPushButton(tr("Reset default files *")),
                            tr("<p>Restore the default settings, including batches, presets, and other application settings.  This does not affect "
                               "batches and settings that you have created.</p>"));
    removeAtOnce(files, QStringLiteral("DefaultFiles")); // the next start restores missing files
    addRestartNote();
}

/// Removes a group of settings when the button is clicked, even if the dialog is cancelled. Disables the button then.
void GeneralPreferencesWidget::removeAtOnce(QPushButton *button, const QString &group)
{
    connect(button, &QPushButton::clicked, button, [=] {
        globals->settings.remove(group);
        button->setEnabled(false);
    });
}

QLineEdit *GeneralPreferencesWidget::addFolder(QFormLayout *form, const QString &label, const QString &caption)
{
    auto *const edit = new QLineEdit;
    auto *const button = new QPushButton(tr("Browse..."));
    auto *const line = new QHBoxLayout;
    line->addWidget(edit, 1);
    line->addWidget(button);
    form->addRow(label, line);
    connect(button, &QPushButton::clicked, this, [=, this] {
        const QString folder = QFileDialog::getExistingDirectory(this, caption, edit->text(), QFileDialog::ShowDirsOnly);
        if (!folder.isEmpty())
            edit->setText(QDir::toNativeSeparators(folder));
    });
    return edit;
}

/// Shows the values that apply after the next start. Otherwise a second "OK" would store the current ones again.
void GeneralPreferencesWidget::loadSettings()
{
    PreferencePane::loadSettings();
    const SettingsStore &store = globals->settings;
    m_language->setCurrentIndex(std::max(0, store.value(languageKey, globals->language).toInt()));
    m_userFolder->setText(QDir::toNativeSeparators(store.value(userFolderKey, QString(globals->userHome)).toString()));
    m_catalogFolder->setText(QDir::toNativeSeparators(store.value(catalogFolderKey, QString(globals->catalogFolder)).toString()));
    m_hoverTime->setValue(Preferences::current()->hoverTime / 1000.0);
}

/// An empty text removes the setting, and the next start proposes a folder.
static void storeFolder(const QString &key, const QString &text)
{
    const QString folder = QDir::fromNativeSeparators(text.trimmed());
    if (folder.isEmpty())
        globals->settings.remove(key);
    else
        globals->settings.setValue(key, QDir::cleanPath(QDir::home().absoluteFilePath(folder)));
}

void GeneralPreferencesWidget::saveSettings()
{
    PreferencePane::saveSettings();
    Preferences::change([this](Preferences &preferences) { preferences.hoverTime = qRound(m_hoverTime->value() * 1000); });
    storeFolder(userFolderKey, m_userFolder->text());
    storeFolder(catalogFolderKey, m_catalogFolder->text());
    if (m_language->currentIndex() != globals->settings.value(languageKey, globals->language).toInt())
        changeLanguage();
}

/// Offers to restart the program, which keeps its language until then: each one has a folder with the user's lists.
void GeneralPreferencesWidget::changeLanguage()
{
    CWarningDialog question(tr("Language Changed"), QStringLiteral("LanguageChanged"), window(),
                            tr("Please restart the application to apply the language changes."), tr("Restart Now"), tr("Cancel Language Change"));
    question.setIgnoreWarning(false);
    if (!question.runWarning()) {
        m_language->setCurrentIndex(globals->settings.value(languageKey, globals->language).toInt());
        return;
    }
    qDebug() << "Language Change from " << globals->language << "to" << m_language->currentIndex();
    globals->settings.setValue(languageKey, m_language->currentIndex());
    m_wantsRestart = true;
}
