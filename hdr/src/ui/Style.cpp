/*
 * Gives the program its dark look in two ways: style sheets read from files for single widgets,
 * and a palette with a matching icon theme for the whole application.
 */
#include "ui/Style.h"

#include <QApplication>
#include <QFile>
#include <QIcon>
#include <QWidget>

namespace Style {

const QString DEFAULT_STYLE_SHEET_PATH = QStringLiteral(":/resources/style/style.css");

void applyStyleSheet(QWidget *widget, const QString &path)
{
    QFile file(path);
    if (!file.open(QIODevice::ReadOnly | QIODevice::Text))
        return;
    const QByteArray text = file.readAll();
    // With a null widget the file is read without any effect.
    if (widget)
        widget->setStyleSheet(QString::fromUtf8(text.constData()));
}

void applyPalette()
{
    // Qt derives all roles from these two colours for buttons and windows. The calls below replace
    // those that need another value.
    QPalette palette(QColor(0x48, 0x48, 0x48), QColor(0x2F, 0x2F, 0x2F));
    const QColor text(0xCC, 0xCC, 0xCC);
    for (const auto role : {QPalette::WindowText, QPalette::Text, QPalette::ButtonText, QPalette::ToolTipText})
        palette.setColor(role, text);
    palette.setColor(QPalette::Base, QColor(0x26, 0x26, 0x26));
    palette.setColor(QPalette::AlternateBase, QColor(0x2F, 0x2F, 0x2F));
    palette.setColor(QPalette::ToolTipBase, QColor(0x3D, 0x3D, 0x3D));
    palette.setColor(QPalette::Highlight, QColor(0x6E, 0x6E, 0x6E));
#if QT_VERSION >= QT_VERSION_CHECK(6, 6, 0)
    palette.setColor(QPalette::Accent, palette.color(QPalette::Highlight)); // of Plasma's folder icons, otherwise black
#endif
    palette.setColor(QPalette::HighlightedText, Qt::white);
    palette.setColor(QPalette::Link, QColor(0xDC, 0xDC, 0xDC));
    // This has to follow the loop for normal text, because setColor() without a group also sets
    // the disabled colour.
    for (const auto role : {QPalette::WindowText, QPalette::Text, QPalette::ButtonText})
        palette.setColor(QPalette::Disabled, role, QColor(0x75, 0x75, 0x75));
    QApplication::setPalette(palette);
    // Other icon themes stay as the user has chosen them.
    if (QIcon::themeName() == QLatin1String("breeze")) // Plasma's icons for light windows
        QIcon::setThemeName(QStringLiteral("breeze-dark"));
}

}
