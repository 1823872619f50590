/*
 * Builds the dialog that asks about one unsaved image and turns the answer into a signal. It saves
 * and closes nothing itself: the owner acts on saveWanted() or closeWanted(), while Cancel only
 * rejects.
 */
#include "ui/finetune/CloseDialog.h"

#include "ui/frame/HDRFrame.h"

#include <QCheckBox>
#include <QHBoxLayout>
#include <QLabel>
#include <QPushButton>

CloseDialog::CloseDialog(const QString &imageName, QWidget *parent) : QDialog(parent)
{
    setAttribute(Qt::WA_DeleteOnClose);
    setWindowTitle(tr("Close All Files"));
    resize(419, 230);
    auto *image = new QCheckBox(imageName);
    image->setChecked(true);
    auto *save = new QPushButton(tr("Save Selected"));
    auto *closeAll = new QPushButton(tr("Close All"));
    auto *cancel = new QPushButton(tr("Cancel"));
    auto *help = new QPushButton(tr("Help"));
    save->setDefault(true);

    auto *row = new QHBoxLayout;
    for (QPushButton *button : {save, closeAll, cancel, help})
        row->addWidget(button);
    auto *column = new QVBoxLayout(this);
    column->addWidget(new QLabel(tr("Modified open documents to be saved:")));
    column->addWidget(image);
    column->addStretch();
    column->addWidget(new QLabel(tr("Changes to unchecked documents will be lost.")));
    column->addLayout(row);

    // accept() closes the dialog, but deletion waits for the event loop, so emitting afterwards
    // still works. An unchecked image makes this button act like Close All.
    connect(save, &QPushButton::clicked, this, [this, image] {
        accept();
        if (image->isChecked())
            emit saveWanted();
        else
            emit closeWanted();
    });
    connect(closeAll, &QPushButton::clicked, this, [this] {
        accept();
        emit closeWanted();
    });
    connect(cancel, &QPushButton::clicked, this, &QDialog::reject);
    // `parent` must not be null. Help leaves the dialog open, and does nothing outside an
    // HDRFrame.
    if (auto *frame = qobject_cast<HDRFrame *>(parent->window()))
        connect(help, &QPushButton::clicked, frame, &HDRFrame::helpWanted);
}
