/*
 * Builds a dialog around a text editor, whose content the caller reads with caption() once the
 * dialog is closed.
 */
#include "spare/widgets/CaptionEditDialog.h"

#include <QDialogButtonBox>
#include <QLabel>
#include <QPlainTextEdit>
#include <QVBoxLayout>

CaptionEditDialog::CaptionEditDialog(QWidget *parent, const QString &caption)
    : QDialog(parent)
    , m_edit(new QPlainTextEdit(caption))
{
    setWindowTitle(tr("Caption"));
    auto *const buttons = new QDialogButtonBox(QDialogButtonBox::Ok | QDialogButtonBox::Cancel);
    auto *const column = new QVBoxLayout(this);
    column->addWidget(new QLabel(tr("Enter a caption")));
    column->addWidget(m_edit);
    column->addWidget(buttons);
    connect(buttons, &QDialogButtonBox::accepted, this, &QDialog::accept);
    connect(buttons, &QDialogButtonBox::rejected, this, &QDialog::reject);
    // Lets Tab move on to the buttons instead of entering a tab character.
    m_edit->setTabChangesFocus(true);
    m_edit->setFocus();
    resize(320, 200);
}

// Returns the edited text after a cancel too, so check the result of the dialog first.
QString CaptionEditDialog::caption() const { return m_edit->toPlainText(); }
