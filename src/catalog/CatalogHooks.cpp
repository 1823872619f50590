#include "catalog/CatalogHooks.h"

#include <QDebug>
#include <QMessageBox>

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
}

CatalogHooks &CatalogHooks::instance()
{
    static CatalogHooks hooks;
    return hooks;
}
