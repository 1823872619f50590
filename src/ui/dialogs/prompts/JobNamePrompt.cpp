#include "ui/dialogs/prompts/JobNamePrompt.h"

#include "Asset/naming/Rename.h"
#include "core/settings/Globals.h"
#include "ui/widgets/ClosingButtons.h"

#include <QCheckBox>
#include <QComboBox>
#include <QFormLayout>
#include <QLineEdit>
#include <QPushButton>

static const QString jobCounter = QStringLiteral("job:");
static const QString nameKey = QStringLiteral("Dialogs/JobNamePrompt/jobName");
static const QString resetKey = QStringLiteral("Dialogs/JobNamePrompt/ResetJobSeq");

JobNamePrompt::JobNamePrompt(QWidget *parent)
    : QDialog(parent)
    , m_name(new QComboBox)
    , m_resets(new QCheckBox(tr("Reset job sequence")))
{
    setWindowTitle(tr("Select a Job Name"));
    QDialogButtonBox *const buttons = closingButtons(this);
    auto *const form = new QFormLayout(this);
    form->addRow(tr("Job Name"), m_name);
    form->addRow(m_resets);
    form->addRow(buttons);

    m_name->setEditable(true);
    m_name->setCompleter(nullptr); // would replace the selected name by the first one when the user presses Enter
    m_name->setMinimumWidth(220);
    connect(m_name, &QComboBox::editTextChanged, this, [=, this] { buttons->button(QDialogButtonBox::Ok)->setEnabled(!jobName().isEmpty()); });
    if (globals->renamer) {
        const QMap<QString, int> counters = globals->renamer->counters();
        for (const auto &[name, next] : counters.asKeyValueRange()) {
            if (name.startsWith(jobCounter))
                m_name->addItem(name.mid(jobCounter.size()));
        }
    }
    m_name->setCurrentText(proposed());
    m_name->lineEdit()->selectAll(); // typing replaces it
    m_resets->setChecked(globals->settings.value(resetKey).toBool());
}

QString JobNamePrompt::proposed() { return globals->settings.value(nameKey, QStringLiteral("jobname")).toString(); }

QString JobNamePrompt::jobName() const { return m_name->currentText().trimmed(); }

void JobNamePrompt::accept()
{
    if (jobName().isEmpty())
        return;
    if (m_resets->isChecked() && globals->renamer)
        globals->renamer->setCounters({{jobCounter + jobName(), 1}});
    globals->settings.setValue(nameKey, jobName());
    globals->settings.setValue(resetKey, m_resets->isChecked());
    QDialog::accept();
}
