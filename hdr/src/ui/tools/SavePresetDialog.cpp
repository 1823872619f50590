/*
 * Collects a name and three optional details for a preset, and hands them over with wanted() once
 * the name passes two checks. It writes no file itself.
 */
#include "ui/tools/SavePresetDialog.h"

#include "base/Outcome.h"

#include <QDialogButtonBox>
#include <QFormLayout>
#include <QLabel>
#include <QLineEdit>

SavePresetDialog::SavePresetDialog(const QPixmap &preview, QWidget *parent) : QDialog(parent)
{
    // The dialog deletes itself when closed, so the caller creates it with new and never deletes
    // it.
    setAttribute(Qt::WA_DeleteOnClose);
    setWindowTitle(preview.isNull() ? tr("Save Preset") : tr("Create Brush Tip"));
    auto *name = new QLineEdit, *author = new QLineEdit, *copyright = new QLineEdit, *description = new QLineEdit;
    auto *buttons = new QDialogButtonBox(QDialogButtonBox::Ok | QDialogButtonBox::Cancel);
    auto *form = new QFormLayout(this);
    if (!preview.isNull()) {
        auto *picture = new QLabel;
        picture->setPixmap(preview);
        form->addRow(picture);
    }
    form->addRow(tr("Preset &name:"), name);
    form->addRow(tr("&Author:"), author);
    form->addRow(tr("&Copyright:"), copyright);
    form->addRow(tr("&Description:"), description);
    form->addRow(buttons);
    resize(preview.isNull() ? 450 : 434, sizeHint().height());
    connect(buttons, &QDialogButtonBox::rejected, this, &QDialog::reject);
    // OK isn't connected to accept(), so a rejected name keeps all entries. Trimming serves only
    // the test for emptiness; the name is sent as typed. A slash would turn part of the name into
    // a folder.
    connect(buttons, &QDialogButtonBox::accepted, this, [=, this] {
        if (name->text().trimmed().isEmpty())
            showError(this, tr("You must type a file name."));
        else if (name->text().contains(u'/'))
            showError(this, tr("A name can't contain \"/\"."));
        else
            emit wanted(name->text(), {author->text(), copyright->text(), description->text()});
    });
}
