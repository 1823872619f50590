#include "ui/dialogs/settings/CSettingsTreeDialog.h"

#include "Asset/master/ImageMasterAsset.h"
#include "Asset/version/VersionAsset.h"
#include "Commands/Commander.h"
#include "Commands/settings/ToolPhoto.h"
#include "core/settings/Globals.h"
#include "core/settings/Preferences.h"
#include "settings/files/DefaultSettings.h"
#include "ui/desk/Desk.h"
#include "ui/dialogs/settings/CSettingsTreeController.h"
#include "ui/dialogs/settings/CSettingsTreeModel.h"
#include "ui/dialogs/settings/SettingsViews.h"
#include "ui/widgets/fields/CTristateItemDelegate.h"

#include <QApplication>
#include <QBoxLayout>
#include <QHeaderView>
#include <QLabel>
#include <QLineEdit>
#include <QPushButton>
#include <QTabWidget>
#include <QTreeView>

static const QString s_dialogSize = QStringLiteral("SettingsTreeDialog/size"), s_dialogTab = QStringLiteral("SettingsTreeDialog/tab");

CSettingsTreeDialog::CSettingsTreeDialog(QWidget *parent, bool hasName)
    : QDialog(parent), m_controller(new CSettingsTreeController(this)), m_model(new CSettingsTreeModel(m_controller, this)), m_tree(new QTreeView),
      m_tabs(new QTabWidget(this)), m_layers(new CSettingsLayersWidget(m_controller, this)), m_all(new QPushButton(tr("All"), this)),
      m_none(new QPushButton(tr("None"), this)), m_reset(new QPushButton(tr("Reset"), this)), m_ok(new QPushButton(tr("OK"), this)),
      m_cancel(new QPushButton(tr("Cancel"), this))
{
    setWindowTitle(hasName ? tr("Save Preset") : tr("Select Settings"));
    setWindowModality(Qt::WindowModal);
    auto *const column = new QVBoxLayout(this);
    column->setContentsMargins(15, 15, 15, 9);
    if (hasName) {
        m_name = new QLineEdit(this);
        m_nameProblem = new QLabel(this);
        m_nameProblem->setTextFormat(Qt::PlainText);
        QSizePolicy keepsPlace = m_nameProblem->sizePolicy();
        keepsPlace.setRetainSizeWhenHidden(true); // the widgets below don't move while the user types
        m_nameProblem->setSizePolicy(keepsPlace);
        auto *const label = new QLabel(tr("Name:"), this);
        label->setBuddy(m_name);
        auto *const row = new QHBoxLayout;
        row->addWidget(label);
        row->addWidget(m_name, 1);
        column->addLayout(row);
        column->addWidget(m_nameProblem);
        connect(m_name, &QLineEdit::textChanged, this, &CSettingsTreeDialog::enableButtons);
    }
    m_tabs->addTab(new CSettingsGridWidget(m_controller, m_tabs), tr("Main Layer: Basic"));
    m_tabs->addTab(createTree(), tr("Main Layer: Advanced"));
    column->addWidget(m_tabs, 1);
    column->addWidget(m_layers);
    m_layers->hide();

    m_all->setToolTip(tr("Select all Settings"));
    m_none->setToolTip(tr("Select no Settings"));
    m_ok->setDefault(true);
    auto *const buttons = new QHBoxLayout;
    for (QPushButton *const button : {m_all, m_none, m_reset})
        buttons->addWidget(button);
    buttons->addStretch(1);
    buttons->addWidget(m_ok);
    buttons->addWidget(m_cancel);
    column->addLayout(buttons);
    connect(m_all, &QPushButton::clicked, m_controller, &CSettingsTreeController::enableAll);
    connect(m_none, &QPushButton::clicked, m_controller, &CSettingsTreeController::enableNone);
    connect(m_reset, &QPushButton::clicked, m_controller, &CSettingsTreeController::resetEnabled);
    connect(m_ok, &QPushButton::clicked, this, &QDialog::accept);
    connect(m_cancel, &QPushButton::clicked, this, &QDialog::reject);

    m_tabs->setCurrentIndex(globals->settings.value(s_dialogTab, 0).toInt());
    resize(globals->settings.value(s_dialogSize, QSize(500, 460)).toSize());
    if (const AssetPtr<VersionAsset> photo = Desk::instance().photo.version())
        setImportSettings(referenceSettings(photo->imageMaster()->cameraReaderAsset()));
}

void CSettingsTreeDialog::afterTyping(QObject *owner, const std::function<void()> &open)
{
    Desk::finishTyping();
    Commander::the()->read([] {}, [owner = QPointer(owner), open, photo = Desk::instance().photo.version()] {
        // An active modal widget is this dialog, which is already open because the user has asked for it twice.
        if (owner && Desk::instance().photo.version() == photo && !QApplication::activeModalWidget())
            open();
    });
}

QWidget *CSettingsTreeDialog::createTree()
{
    m_tree->setModel(m_model);
    m_tree->setItemDelegate(new CTristateItemDelegate(m_tree));
    m_tree->setAlternatingRowColors(Preferences::current()->altRowColor);
    m_tree->setUniformRowHeights(true);
    m_tree->header()->setStretchLastSection(false);
    m_tree->header()->setSectionResizeMode(0, QHeaderView::Stretch);
    m_tree->header()->resizeSection(1, 140);
    auto *const page = new QWidget(m_tabs);
    auto *const column = new QVBoxLayout(page);
    column->setContentsMargins(12, 12, 12, 12);
    column->addWidget(m_tree);
    return page;
}

void CSettingsTreeDialog::expandEnabledGroups()
{
    for (int group = 0; group < m_model->rowCount(); ++group)
        m_tree->setExpanded(m_model->index(group, 0), m_controller->groups()[group].isEnabled() != Qt::Unchecked);
}

void CSettingsTreeDialog::hideEvent(QHideEvent *event)
{
    globals->settings.setValue(s_dialogSize, size());
    globals->settings.setValue(s_dialogTab, m_tabs->currentIndex());
    QDialog::hideEvent(event);
}

// --- The name

QString CSettingsTreeDialog::filename() const { return m_name ? m_name->text().trimmed() : QString(); }

void CSettingsTreeDialog::filename(const QString &name)
{
    if (!m_name)
        return;
    m_name->setText(name);
    m_name->selectAll();
    m_name->setFocus();
    enableButtons();
}

void CSettingsTreeDialog::setNameRule(const std::function<QString(const QString &)> &problemOf)
{
    m_problemOfName = problemOf;
    enableButtons();
}

void CSettingsTreeDialog::enableButtons()
{
    if (!m_name)
        return;
    const QString problem = m_problemOfName && !m_name->isReadOnly() ? m_problemOfName(filename()) : QString();
    m_nameProblem->setText(problem);
    m_nameProblem->setVisible(!problem.isEmpty());
    m_ok->setEnabled(problem.isEmpty());
}

// --- Shown settings

void CSettingsTreeDialog::setImportSettings(const Settings &reference, bool forDefaults)
{
    const std::shared_ptr<const Settings> edited = Desk::instance().photo.settings();
    if (!edited || !edited->mainLayer())
        return;
    Settings shown(*edited), untouched(reference);
    PhotoEdits::showLight(shown, Desk::instance().photo.isRaw());
    OptionList &before = *untouched.mainLayer()->options;
    before.copyImageSpecificData(&*shown.mainLayer()->options);
    if (const std::shared_ptr<const ExifList> exif = ToolPhoto(Desk::instance().photo.version()).exif())
        PhotoEdits::clearChosenLens(before, *shown.mainLayer()->options, *exif);
    // Presets are for photos of all cameras, so a camera profile isn't chosen initially.
    if (m_name)
        for (const int id : {Options::inputProfile.id, Options::enableInputProfile.id})
            before.copyOption(&*shown.mainLayer()->options, id, 0);
    m_isOfPhoto = true;
    m_controller->setSettings(shown, &untouched, forDefaults || m_name); // nor are this photo's crop and rotation in a preset
    expandEnabledGroups();
}

void CSettingsTreeDialog::doShowLayerSelection() { m_layers->setVisible(!m_controller->layerNames().isEmpty()); }

void CSettingsTreeDialog::viewOnlyMode(const Settings &settings)
{
    setWindowTitle(tr("View Preset"));
    for (QPushButton *const button : {m_all, m_none, m_reset, m_cancel})
        button->hide();
    if (m_name)
        m_name->setReadOnly(true);
    m_model->setReadOnly(true);
    m_controller->setSettings(settings, nullptr);
    // Don't disable the check boxes, as a partially chosen group would then look like one that isn't chosen.
    QWidget *const groups = m_tabs->widget(0);
    groups->setAttribute(Qt::WA_TransparentForMouseEvents);
    for (QWidget *const box : groups->findChildren<QWidget *>())
        box->setFocusPolicy(Qt::NoFocus);
    expandEnabledGroups();
    enableButtons();
}

void CSettingsTreeDialog::copySetMode(const Settings &settings, CopySetData::CopyLayers layers)
{
    setWindowTitle(tr("Copy Set"));
    setNameRule([](const QString &name) {
        const bool isForbidden = name.isEmpty() || name.startsWith(u'.') || std::ranges::any_of(name, [](QChar character) { return QStringLiteral("\\/:*?\"|").contains(character); });
        return isForbidden ? tr("A name can't be empty, begin with a dot, or contain any of these characters: %1").arg(QLatin1String("\\ / : * ? \" |")) : QString();
    });
    m_tree->hideColumn(1); // the values don't matter
    m_isOfPhoto = false;
    m_controller->setSettings(settings, nullptr);
    m_controller->copySetSelectedLayer(layers);
    m_layers->rebuild();
    m_layers->show();
    expandEnabledGroups();
}

// --- Chosen settings

Settings CSettingsTreeDialog::copyEnabledSettings() const
{
    Settings copied = m_controller->copyEnabledSettings();
    if (const AssetPtr<VersionAsset> version = Desk::instance().photo.version(); m_isOfPhoto && version) {
        ToolPhoto photo(version);
        PhotoEdits::generalize(copied, photo.facts(), photo.exif().get());
    }
    return copied;
}

void CSettingsTreeDialog::copyEnabledLayers(Settings *settings) const { m_controller->copyEnabledLayers(settings); }
CopySetData::CopyLayers CSettingsTreeDialog::copySetSelectedLayer() const { return m_controller->copySetSelectedLayer(); }
