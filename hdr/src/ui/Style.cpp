#include "ui/Style.h"

#include <QFile>
#include <QWidget>

namespace Style {

const QString DEFAULT_STYLE_SHEET_PATH = QStringLiteral(":/resources/style/style.css");

void applyStyleSheet(QWidget *widget, const QString &path)
{
    QFile file(path);
    if (!file.open(QIODevice::ReadOnly | QIODevice::Text))
        return;
    const QByteArray text = file.readAll();
    if (widget)
        widget->setStyleSheet(QString::fromUtf8(text.constData()));
}

}
