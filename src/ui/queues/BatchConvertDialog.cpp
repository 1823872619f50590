#include "ui/queues/BatchConvertDialog.h"

#include "Asset/query/NContainerAsset.h"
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

/// Returns the folder of the shown photos. Empty if these are from several folders: the user may want to convert one or all.
static QString shownFolder()
{
    const AssetPtr<VersionAsset> photo = Desk::instance().photo.version();
    if (!photo)
        return globals->settings.value(QStringLiteral("/Browser/lastselectedpath"), QString(globals->catalogFolder)).toString();
    const ThumbFilter &browser = Desk::instance().browser;
    QSet<DbID> folders; // and stacks, whose folders aren't known here
    for (const FilterEntry &entry : browser.list()->entries)
        folders += entry.parentId;
    const bool isOne = folders.size() < 2 || (browser.container() && browser.container()->singleContainer().isValid());
    return isOne ? QFileInfo(photo->filePathName()).path() : QString();
}

BatchConvertDialog::BatchConvertDialog(const QList<Queue *> &queues, QWidget *parent) : QDialog(parent)
{
    setObjectName(QStringLiteral("BatchConvertDialog"));
    setWindowTitle(tr("Batch Convert"));
    auto *const batch = new QComboBox;
    for (const Queue *const queue : queues)
        batch->addItem(queue->name());
    auto *const folder = new QLineEdit(shownFolder());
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
