/*
 * Builds a dialog with two check boxes that depend on each other, and keeps their state in the
 * global settings. The constructor restores both boxes and accept() stores them, while answering
 * No stores nothing. Callers get the answers from skipsMasters() and deletesFiles(), which read
 * the boxes directly.
 */
#include "spare/widgets/DeletePrompt.h"

#include "core/settings/Globals.h"

#include <QCheckBox>
#include <QDialogButtonBox>
#include <QGridLayout>
#include <QLabel>

static const QString skipKey = QStringLiteral("Dialogs/DeletePrompt/SkipMasters");
static const QString deleteKey = QStringLiteral("Dialogs/DeletePrompt/DeleteFiles");

DeletePrompt::DeletePrompt(QWidget *parent)
    : QDialog(parent)
    , m_noMasterVersions(new QCheckBox(tr("Do not remove master versions")))
    , m_deleteFiles(new QCheckBox(tr("Delete files")))
{
    setWindowTitle(tr("Confirm Deleting Files"));
    auto *const icon = new QLabel;
    icon->setPixmap(QPixmap(QStringLiteral(":/images/Glintmark_48.png")));
    auto *const buttons = new QDialogButtonBox(QDialogButtonBox::Yes | QDialogButtonBox::No);
    // Yes has the accept role and No the reject role, so these two signals cover both buttons.
    connect(buttons, &QDialogButtonBox::accepted, this, &DeletePrompt::accept);
    connect(buttons, &QDialogButtonBox::rejected, this, &DeletePrompt::reject);
    m_noMasterVersions->setToolTip(tr("Skip master versions."));
    m_deleteFiles->setToolTip(tr("Delete the image file when deleting the master version."));
    // Connected before the stored state is restored below, so that a restored check mark disables
    // the second box as well.
    connect(m_noMasterVersions, &QCheckBox::toggled, m_deleteFiles, &QWidget::setDisabled);

    const auto note = [](const QString &text, int indent) {
        auto *const label = new QLabel(text);
        label->setWordWrap(true);
        label->setIndent(indent);
        return label;
    };
    auto *const grid = new QGridLayout(this);
    grid->addWidget(icon, 0, 0, 2, 1, Qt::AlignTop);
    grid->addWidget(note(tr("<b>Do you want to delete the selected versions?</b>"), 0), 0, 1);
    grid->addWidget(m_noMasterVersions, 1, 1);
    grid->addWidget(note(tr("Removing a master version removes <b>ALL of the versions derived from that master version</b>, even if they are in a different folder."), 20), 2, 1);
    grid->addWidget(m_deleteFiles, 3, 1);
    grid->addWidget(note(tr("When you delete a master version, you may choose to delete the image file. You could be deleting your only copy of the file."), 20), 4, 1);
    grid->addWidget(buttons, 5, 0, 1, 2);
    grid->setColumnStretch(1, 1);
    m_noMasterVersions->setChecked(globals->settings.value(skipKey).toBool());
    m_deleteFiles->setChecked(globals->settings.value(deleteKey).toBool());
}

bool DeletePrompt::skipsMasters() const { return m_noMasterVersions->isChecked(); }
// A disabled box keeps its check mark, so the first box has to be asked too: with both checked,
// the files are kept.
bool DeletePrompt::deletesFiles() const { return m_deleteFiles->isChecked() && !skipsMasters(); }

void DeletePrompt::accept()
{
    globals->settings.setValue(skipKey, skipsMasters());
    // Stores the box itself and not deletesFiles(), so the choice is still there when masters are
    // no longer skipped.
    globals->settings.setValue(deleteKey, m_deleteFiles->isChecked());
    QDialog::accept();
}
