#include "ui/queues/PathField.h"

#include "frame/FileDialog.h"

#include <QCoreApplication>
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
        auto *const dialog = new FileDialog(line->window(), QCoreApplication::translate("PathField", "Choose a folder"), FileDialog::Directory, line->text());
        QObject::connect(dialog, &QFileDialog::fileSelected, line, &QLineEdit::setText);
        dialog->open();
    });
    return field;
}
