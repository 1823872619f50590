#include "catalog/CatalogHooks.h"

#include <QDebug>
#include <QMessageBox>
#include <QPushButton>

CatalogHooks::CatalogHooks()
{
    warn = [](const QString &title, const QString &text) {
        qWarning().noquote() << text;
        QMessageBox::warning(nullptr, title, text);
    };
    ask = [](const QString &title, const QString &text) {
        qWarning().noquote() << text;
        return QMessageBox::warning(nullptr, title, text, QMessageBox::Yes | QMessageBox::No, QMessageBox::NoButton) == QMessageBox::Yes;
    };
    tryAgain = [](const QString &title, const QString &text, const QString &giveUp) {
        qWarning().noquote() << text;
        QMessageBox box(QMessageBox::Warning, title, text);
        const QAbstractButton *const again = box.addButton(QObject::tr("Try Again"), QMessageBox::AcceptRole);
        box.addButton(giveUp, QMessageBox::RejectRole);
        box.exec();
        return box.clickedButton() == again;
    };
}

CatalogHooks &CatalogHooks::instance()
{
    static CatalogHooks hooks;
    return hooks;
}
