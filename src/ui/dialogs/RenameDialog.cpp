#include "ui/dialogs/RenameDialog.h"

#include "Asset/master/ImageMasterAsset.h"
#include "Asset/naming/Rename.h"
#include "Asset/source/ExifAsset.h"
#include "Asset/version/VersionAsset.h"
#include "Commands/versions/RenameVersionCommand.h"
#include "catalog/tables/CatalogTables.h"
#include "core/settings/Globals.h"
#include "settings/store/SettingsAsset.h"
#include "tasks/manager/AssetManager.h"
#include "ui/style/Icons.h"

#include <QCheckBox>
#include <QComboBox>
#include <QDialogButtonBox>
#include <QFileInfo>
#include <QFormLayout>
#include <QInputDialog>
#include <QLabel>
#include <QLineEdit>
#include <QPushButton>
#include <QRegularExpressionValidator>
#include <QSpinBox>
#include <QToolButton>

static const QString s_renameKeys = QStringLiteral("Dialogs/Rename/"), s_job = QStringLiteral("job:");
enum FixedFormats { Custom, LastUsed, Default, FirstSaved };

RenameDialog::RenameDialog(const DbID &example, bool isOnlyOne, QWidget *parent)
    : QDialog(parent), m_example(example), m_choice(new QComboBox(this)), m_format(new QLineEdit(this)), m_preview(new QLabel(this)), m_note(new QLabel(this)), m_jobName(new QComboBox(this)),
      m_start(new QSpinBox(this)), m_restartsJob(new QCheckBox(tr("Reset [jobseq]"), this)), m_derived(new QCheckBox(tr("Rename all Versions derived from Master Versions"), this)),
      m_buttons(new QDialogButtonBox(QDialogButtonBox::Ok | QDialogButtonBox::Cancel, this))
{
    setAttribute(Qt::WA_DeleteOnClose);
    setWindowModality(Qt::WindowModal);
    setWindowTitle(tr("Rename Versions"));
    m_choice->addItems({tr("custom"), tr("last format used"), tr("default")});
    for (const auto &[name, format] : m_formats.formats().asKeyValueRange())
        if (!format.contains(QLatin1String("queseq"))) // this token is only for queues
            m_choice->addItem(name);
    m_choice->setToolTip(tr("Select a renaming format for the output images."));
    m_format->setToolTip(RenameFormats::words(RenameFormats::ForRenaming));
    m_format->setValidator(new QRegularExpressionValidator(QRegularExpression(QStringLiteral(R"([^\\/:*?"|]+)")), this));
    m_preview->setTextFormat(Qt::PlainText);
    m_preview->setToolTip(tr("Preview the selected renaming format"));
    // Otherwise, a long name would move the buttons off the screen.
    m_preview->setSizePolicy(QSizePolicy::Ignored, QSizePolicy::Preferred);
    m_note->setWordWrap(true);
    m_jobName->setEditable(true);
    m_jobName->setCompleter(nullptr); // see JobNamePrompt
    m_start->setRange(0, 10000);
    m_start->setValue(1);
    m_start->setToolTip(tr("Starting value for the [rseq] renaming value"));
    m_derived->setToolTip(tr("Check this option to rename all versions derived from\na single Master Version with a single renaming format"));

    auto *const save = new QToolButton(this);
    save->setIcon(drawnIcon(QStringLiteral("addButton")));
    save->setToolTip(tr("Save format"));
    save->setAutoRaise(true);
    auto *const formats = new QHBoxLayout;
    formats->addWidget(m_choice, 1);
    formats->addWidget(save);
    auto *const rows = new QFormLayout(this);
    rows->setFieldGrowthPolicy(QFormLayout::AllNonFixedFieldsGrow);
    rows->addRow(tr("Format: "), formats);
    rows->addRow(tr("New Name: "), m_format);
    rows->addRow(tr("Preview: "), m_preview);
    rows->addRow(m_note);
    rows->addRow(tr("Job name:"), m_jobName);
    auto *const counters = new QHBoxLayout;
    counters->addWidget(m_start);
    counters->addWidget(m_restartsJob, 1);
    rows->addRow(tr("Next [rseq]"), counters);
    rows->addRow(m_derived);
    rows->addRow(m_buttons);

    const SettingsStore &stored = globals->settings;
    m_derived->setChecked(stored.value(s_renameKeys + "IncludeVersions", true).toBool());
    for (const QString &counter : globals->renamer->counters().keys())
        if (counter.startsWith(s_job))
            m_jobName->addItem(counter.mid(s_job.size()));
    m_jobName->setEditText(stored.value(s_renameKeys + "JobName").toString());
    connect(m_choice, &QComboBox::activated, this, &RenameDialog::chooseFormat);
    connect(m_format, &QLineEdit::textEdited, this, [this] { m_choice->setCurrentIndex(Custom); });
    connect(m_format, &QLineEdit::textChanged, this, &RenameDialog::updatePreview);
    connect(m_jobName, &QComboBox::currentTextChanged, this, &RenameDialog::updatePreview);
    connect(m_start, &QSpinBox::valueChanged, this, &RenameDialog::updatePreview);
    for (const QCheckBox *const box : {m_restartsJob, m_derived})
        connect(box, &QCheckBox::toggled, this, &RenameDialog::updatePreview);
    connect(save, &QToolButton::clicked, this, &RenameDialog::saveFormat);
    connect(m_buttons, &QDialogButtonBox::accepted, this, &RenameDialog::accept);
    connect(m_buttons, &QDialogButtonBox::rejected, this, &RenameDialog::reject);
    m_format->setFocus();
    if (isOnlyOne) {
        connect(m_derived, &QCheckBox::toggled, this, &RenameDialog::proposeName);
        proposeName();
    } else { // begin with a template, as several photos can't have the same name
        m_choice->setCurrentIndex(Default);
        chooseFormat(Default);
        // Typed text is added at the end.
        QMetaObject::invokeMethod(m_format, [this] { m_format->end(false); }, Qt::QueuedConnection);
    }
    updatePreview();
    resize(400, sizeHint().height());
}

/// Replaces the token for a new extension by the one for the old extension, which a photo always keeps.
QString RenameDialog::format() const
{
    static const QRegularExpression newExtension(QStringLiteral(R"(\[([<>]?)ext\]$)"), QRegularExpression::CaseInsensitiveOption);
    return m_format->text().simplified().replace(newExtension, QStringLiteral("[\\1oext]"));
}
bool RenameDialog::renamesDerived() const { return m_derived->isChecked(); }
int RenameDialog::start() const { return m_start->value(); }
QString RenameDialog::jobName() const { return m_jobName->currentText(); }

/// Enters the current name, unless the user has already entered something.
void RenameDialog::proposeName()
{
    const auto name = std::make_shared<QString>();
    m_name.ask([name, id = m_example, isFile = renamesDerived()] {
        const CatalogTables &tables = CatalogTables::instance();
        VersionTableItem version;
        version.id = id;
        if (isFile)
            *name = tables.masterFileTable.getItem(tables.versionTable.getMasterID(id)).filename;
        else if (tables.versionTable.getItem(version))
            *name = version.name;
    }, [this, name] {
        if (m_format->isModified() || m_choice->currentIndex() != Custom)
            return;
        const bool looksLikeToken = name->contains(u'[') || name->contains(u']');
        m_format->setText(looksLikeToken ? QStringLiteral("[vname]") : *name);
        m_format->setSelection(0, int(looksLikeToken ? m_format->text().size() : QFileInfo(*name).completeBaseName().size()));
    });
}

void RenameDialog::chooseFormat(int place)
{
    if (place == LastUsed)
        m_format->setText(globals->settings.value(s_renameKeys + "LastRenameString").toString());
    else if (place == Default)
        m_format->setText(QStringLiteral("[vname]"));
    else
        m_format->setText(place == Custom ? QString() : m_formats.format(m_choice->itemText(place)));
}

void RenameDialog::saveFormat()
{
    const QString name = QInputDialog::getText(this, tr("New Shortcut"), tr("Enter a name for the renaming shortcut."), QLineEdit::Normal, tr("new shortcut")).trimmed();
    if (name.isEmpty())
        return;
    m_formats.add(name, m_format->text(), true);
    if (m_choice->findText(name) < FirstSaved)
        m_choice->addItem(name);
    m_choice->setCurrentIndex(m_choice->findText(name));
}

void RenameDialog::updatePreview()
{
    const QString format = this->format();
    const bool countsJob = format.contains(QLatin1String("jobname")) || format.contains(QLatin1String("jobseq"));
    m_jobName->setEnabled(countsJob);
    m_restartsJob->setEnabled(countsJob);
    m_start->setEnabled(format.contains(QLatin1String("rseq")));
    m_buttons->button(QDialogButtonBox::Ok)->setEnabled(!format.isEmpty());
    if (format.isEmpty()) {
        m_renamed.forget();
        m_preview->clear();
        return;
    }
    struct Renamed
    {
        QString name;
        bool isFile = true;
    };
    const auto renamed = std::make_shared<Renamed>();
    m_renamed.ask([=, id = m_example, job = jobName(), start = start(), restartsJob = m_restartsJob->isChecked(), isFile = renamesDerived()] {
        AutoUser user;
        const AssetPtr<VersionAsset> version = AssetManager::instance()->getAsset(id);
        if (!version || version->waitBlock(user) != 0 || version->settingsAsset()->waitBlock(user) != 0
            || version->imageMaster()->exifAsset()->waitBlock(user) != 0)
            return;
        const std::shared_ptr<const Settings> settings = version->settingsAsset()->settings();
        const QString file = version->imageMaster()->filePathName();
        renamed->name = globals->renamer->preview({file, *version->imageMaster()->exifAsset()->exifList(), *settings->mainLayer()->options, version->name()}, format,
                                                  job, start, restartsJob);
        const CatalogTables &tables = CatalogTables::instance();
        ContainerChildItem own; // the entry of the master version
        own.hid = tables.masterTable.getItem(version->imageMaster()->dbId()).masterVersionHID;
        renamed->isFile = isFile || (tables.containerTable.getItemByHid(own) && own.childID == id);
        if (renamed->isFile)
            renamed->name = RenameVersionCommand::withEnding(renamed->name, QFileInfo(file).suffix());
    }, [=, this] {
        m_preview->setText(m_preview->fontMetrics().elidedText(renamed->name.isEmpty() ? format : renamed->name, Qt::ElideMiddle, m_preview->width()));
        m_note->setText(renamed->isFile ? tr("The file on the disk is renamed, too. It stays in its folder.") : tr("Only the name in the catalog changes, not that of the file."));
        resize(width(), std::max(height(), layout()->totalHeightForWidth(width())));
    }, true);
}

void RenameDialog::accept()
{
    SettingsStore &stored = globals->settings;
    stored.setValue(s_renameKeys + "LastFormat", m_choice->currentText());
    stored.setValue(s_renameKeys + "LastRenameString", m_format->text());
    stored.setValue(s_renameKeys + "JobName", jobName());
    stored.setValue(s_renameKeys + "IncludeVersions", renamesDerived());
    if (m_restartsJob->isEnabled() && m_restartsJob->isChecked() && !jobName().isEmpty())
        globals->renamer->setCounters({{s_job + jobName(), 1}});
    QDialog::accept();
}
