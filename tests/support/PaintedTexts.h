#pragma once

#include <QBuffer>
#include <QPainter>
#include <QRegularExpression>
#include <QSvgGenerator>
#include <QTextDocumentFragment>
#include <QWidget>

namespace TestSupport {

/// Returns the texts that a widget paints itself, in order. Repeated texts, such as shadows, are returned once.
inline QStringList paintedTexts(QWidget &widget)
{
    QBuffer file;
    QSvgGenerator drawing;
    drawing.setOutputDevice(&file);
    drawing.setSize(widget.size());
    QPainter painter(&drawing);
    widget.render(&painter);
    painter.end();
    QStringList texts;
    for (const QRegularExpressionMatch &text : QRegularExpression("<text[^>]*>([^<]*)</text>").globalMatch(QString::fromUtf8(file.data())))
        texts += QTextDocumentFragment::fromHtml(text.captured(1)).toPlainText();
    texts.removeDuplicates();
    return texts;
}

}
