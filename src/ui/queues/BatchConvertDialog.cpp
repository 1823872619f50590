#include "ui/queues/BatchConvertDialog.h"

#include "Asset/version/VersionAsset.h"
#include "batch/queues/Queue.h"
#include "core/application/UserPrompt.h"
#include "core/settings/Globals.h"
#include "ui/desk/Desk.h"
#include "ui/queues/PathField.h"
#include "ui/queues/QueueKind.h"
#include "ui/widgets/ClosingButtons.h"
#include "ui/widgets/WindowInFront.h"

#include <QCheckBox>
#include <QComboBox>
#include <QFileInfo>
#include <QFormLayout>
#include <QPointer>
#include <QPushButton>

void BatchConvertDialog::staticDoConvert()
{
    const QList<Queue *> queues = QueueKind::batch().queues();
    if (queues.isEmpty()) {
        UserPrompt::instance().warn(tr("Batch Convert"), tr("There are no batches in the job list."));
        return;
    }
    auto *const dialog = new BatchConvertDialog(queues, windowInFront());
    dialog->setAttribute(Qt::WA_DeleteOnClose);
    dialog->open();
}

BatchConvertDialog::BatchConvertDialog(const QList<Queue *> &queues, QWidget *parent) : QDialog(parent)
{
    setObjectName(QStringLiteral("BatchConvertDialog"));
    setWindowTitle(tr("Batch Convert"));
    auto *const batch = new QComboBox;
    for (const Queue *const queue : queues)
        batch->addItem(queue->name());
    const AssetPtr<VersionAsset> photo = Desk::instance().photo.version();
    const QString folderKey = QStringLiteral("/Browser/lastselectedpath");
    auto *const folder = new QLineEdit(photo ? QFileInfo(photo->filePathName()).path() : globals->settings.value(folderKey, QString(globals->catalogFolder)).toString());
    auto *const recurse = new QCheckBox(tr("Include subfolders"));
    recurse->setChecked(true);
    QDialogButtonBox *const buttons = closingButtons(this);
    QPushButton *const convert = buttons->button(QDialogButtonBox::Ok);
    convert->setText(tr("Convert"));
    auto *const form = new QFormLayout(this);
    form->addRow(tr("Batch"), batch);
    form->addRow(tr("Folder"), folderField(folder));
    form->addRow(QString(), recurse);
    form->addRow(buttons);
    setMinimumWidth(420);

    const auto follow = [folder, convert] { convert->setEnabled(!folder->text().trimmed().isEmpty()); };
    connect(folder, &QLineEdit::textChanged, this, follow);
    follow();
    folder->setFocus(); // in GNOME, the Return key would open the list of batches
    QList<QPointer<Queue>> known(queues.begin(), queues.end());
    connect(this, &QDialog::accepted, this, [=] {
        if (Queue *const queue = known[batch->currentIndex()])
            QueueKind::batch().sendFolder(queue, folder->text().trimmed(), recurse->isChecked());
    });
}
