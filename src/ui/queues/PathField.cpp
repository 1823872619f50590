#include "ui/queues/PathField.h"

#include <QCoreApplication>
#include <QFileDialog>
#include <QHBoxLayout>
#include <QToolButton>

QWidget *folderField(QLineEdit *line)
{
    auto *const field = new QWidget;
    auto *const row = new QHBoxLayout(field);
    auto *const button = new QToolButton;
    button->setText(QStringLiteral("..."));
    row->setContentsMargins({});
    row->addWidget(line, 1);
    row->addWidget(button);
    QObject::connect(button, &QToolButton::clicked, line, [line] {
        auto *const dialog = new QFileDialog(line->window(), QCoreApplication::translate("PathField", "Choose a folder"), line->text());
        dialog->setAttribute(Qt::WA_DeleteOnClose);
        dialog->setFileMode(QFileDialog::Directory);
        dialog->setOption(QFileDialog::ShowDirsOnly);
        QObject::connect(dialog, &QFileDialog::fileSelected, line, &QLineEdit::setText);
        dialog->open();
    });
    return field;
}
