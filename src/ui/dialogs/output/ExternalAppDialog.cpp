#include "ui/dialogs/output/ExternalAppDialog.h"

#include "core/settings/Globals.h"
#include "ui/widgets/ClosingButtons.h"

#include <QFileDialog>
#include <QGridLayout>
#include <QLabel>
#include <QLineEdit>
#include <QPushButton>

static const QString justTheFile = QStringLiteral("%1");

ExternalAppDialog::ExternalAppDialog(QWidget *parent, const QString &program, const QString &arguments)
    : QDialog(parent)
    , m_program(new QLabel(program))
    , m_arguments(new QLineEdit(arguments))
{
    setWindowTitle(tr("Choose External Application"));
    m_program->setTextFormat(Qt::PlainText);
    m_program->setMinimumWidth(260);
    auto *const grid = new QGridLayout(this);
    const auto addButton = [&](const QString &text, const QString &tip, int row, int column, auto work) {
        auto *const button = new QPushButton(text);
        button->setToolTip(tip);
        button->setAutoDefault(false);
        grid->addWidget(button, row, column);
        connect(button, &QPushButton::clicked, this, work);
    };
    grid->addWidget(new QLabel(tr("Application")), 0, 0);
    grid->addWidget(m_program, 0, 1);
    addButton(tr("Select..."), tr("Selects an external viewing program "), 0, 2, &ExternalAppDialog::pick);
    grid->addWidget(new QLabel(tr("Application arguments")), 1, 0);
    grid->addWidget(m_arguments, 1, 1);
    m_arguments->setToolTip(tr("Command line to pass to the selected application.  %1 represents the output filename"));
    addButton(tr("Default"), tr("Reset the command line to the default"), 1, 2, [this] { m_arguments->setText(justTheFile); });
    addButton(tr("Reset"), tr("Reset this dialog to default"), 2, 0, [this] {
        m_program->clear();
        m_arguments->setText(justTheFile);
    });
    QDialogButtonBox *const buttons = closingButtons(this);
    grid->addWidget(buttons, 2, 1, 1, 2);
}

QString ExternalAppDialog::program() const { return m_program->text(); }
QString ExternalAppDialog::arguments() const { return m_arguments->text(); }

void ExternalAppDialog::pick()
{
    const QString start = m_program->text().isEmpty() ? globals->settings.value(QStringLiteral("ExternalAppFolder"), QStringLiteral("/usr/bin")).toString()
                                                      : m_program->text();
    const QString path = QFileDialog::getOpenFileName(this, tr("Please choose an external application to use."), start,
                                                      tr("Applications (* *.sh);;All files (* *.*)"));
    if (!path.isEmpty())
        m_program->setText(path);
}
