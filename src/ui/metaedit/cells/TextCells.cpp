#include "ui/metaedit/cells/TextCells.h"

#include "Asset/version/VersionAsset.h"

#include <QKeyEvent>
#include <QLabel>
#include <QLineEdit>
#include <QPainter>
#include <QStyle>

static constexpr int lineHeight = 20;

static QString joined(const QString &text, const QString &more) { return text.isEmpty() ? more : text + QLatin1String(", ") + more; }

// --- A label

namespace {

/// A label that ends a long text with "…", but lets the user copy all of it.
class ValueLabel : public QLabel
{
public:
    using QLabel::QLabel;

protected:
    void paintEvent(QPaintEvent *event) override
    {
        if (hasSelectedText() || shownText() == text()) {
            QLabel::paintEvent(event);
            return;
        }
        QPainter painter(this);
        style()->drawItemText(&painter, contentsRect(), int(alignment()), palette(), isEnabled(), shownText(), foregroundRole());
    }
    /// If the user selects the text up to the "…", also selects the hidden rest.
    void mouseReleaseEvent(QMouseEvent *event) override
    {
        QLabel::mouseReleaseEvent(event);
        const QString shown = shownText();
        if (hasSelectedText() && shown != text() && selectionStart() + selectedText().size() >= shown.size() - 1)
            setSelection(selectionStart(), int(text().size()) - selectionStart());
    }

private:
    QString shownText() const { return fontMetrics().elidedText(text(), Qt::ElideRight, contentsRect().width()); }
};

}

CLabelPropertyCell::CLabelPropertyCell(const QString &property, QWidget *parent)
    : IPropertyCell(property, new ValueLabel(parent))
    , m_text(static_cast<QLabel *>(valueWidget()))
{
    m_text->setTextFormat(Qt::PlainText);
    m_text->setTextInteractionFlags(Qt::TextSelectableByMouse);
    m_text->setFixedHeight(lineHeight);
}

void CLabelPropertyCell::showValue()
{
    const QString text = displayValue();
    m_text->setText(text);
    m_text->setToolTip(plainToolTip(text));
}

// --- A line

CSingleLinePropertyCell::CSingleLinePropertyCell(const QString &property, QWidget *parent)
    : IPropertyCell(property, new QLineEdit(parent))
    , m_edit(static_cast<QLineEdit *>(valueWidget()))
{
    m_edit->setFixedHeight(lineHeight);
    connect(m_edit, &QLineEdit::editingFinished, this, &CSingleLinePropertyCell::finish);
    connect(m_edit, &QLineEdit::returnPressed, m_edit, &QWidget::clearFocus); // the next key is for the photo
    enableSuggestions();
}

void CSingleLinePropertyCell::setReadOnly(bool isReadOnly)
{
    IPropertyCell::setReadOnly(isReadOnly);
    m_edit->setReadOnly(isReadOnly);
}

bool CSingleLinePropertyCell::isBeingTyped() const { return m_edit->hasFocus() && m_edit->isModified(); }

void CSingleLinePropertyCell::showValue()
{
    const QString text = displayValue();
    if (text != m_edit->text()) { // otherwise, the cursor would move
        m_edit->setText(text);
        m_edit->setCursorPosition(0);
    }
    m_edit->setModified(false);
    m_edit->setToolTip(plainToolTip(text));
}

void CSingleLinePropertyCell::finish()
{
    if (!canEdit() || !m_edit->isModified())
        return;
    m_edit->setModified(false); // Return calls this function again when the field loses the focus
    if (const QString text = m_edit->text().simplified(); text != displayValue())
        commit(text);
}

void CSingleLinePropertyCell::takeSuggestion(const QString &text)
{
    m_edit->setText(joined(m_edit->text(), text));
    m_edit->setModified(true);
    finish();
}

// --- Several lines

PropertyCellMultiLineWidget::PropertyCellMultiLineWidget(QWidget *parent)
    : QTextEdit(parent)
{
    setObjectName(QStringLiteral("EXIFEdit"));
    setAcceptRichText(false);
    setTabChangesFocus(true);
    setFixedHeight(48);
}

void PropertyCellMultiLineWidget::keyPressEvent(QKeyEvent *event)
{
    if (event->key() == Qt::Key_Return || event->key() == Qt::Key_Enter)
        clearFocus();
    else
        QTextEdit::keyPressEvent(event);
}

void PropertyCellMultiLineWidget::focusOutEvent(QFocusEvent *event)
{
    QTextEdit::focusOutEvent(event);
    if (event->reason() != Qt::PopupFocusReason) // ignore the field's own context menu
        emit editingFinished();
}

CMultiLinePropertyCell::CMultiLinePropertyCell(const QString &property, QWidget *parent)
    : IPropertyCell(property, new PropertyCellMultiLineWidget(parent))
    , m_edit(static_cast<PropertyCellMultiLineWidget *>(valueWidget()))
{
    propertyWidget()->setAlignment(Qt::AlignRight | Qt::AlignTop);
    propertyWidget()->setContentsMargins(0, 8, 0, 0); // aligns the name with the first line
    connect(m_edit, &PropertyCellMultiLineWidget::editingFinished, this, &CMultiLinePropertyCell::finish);
    enableSuggestions();
}

void CMultiLinePropertyCell::setReadOnly(bool isReadOnly)
{
    IPropertyCell::setReadOnly(isReadOnly);
    m_edit->setReadOnly(isReadOnly);
}

bool CMultiLinePropertyCell::isBeingTyped() const { return m_edit->hasFocus() && m_edit->document()->isModified(); }

void CMultiLinePropertyCell::showValue()
{
    const QString text = displayValue();
    if (text != m_edit->toPlainText())
        m_edit->setPlainText(text);
    m_edit->document()->setModified(false);
    m_edit->setToolTip(plainToolTip(text));
}

void CMultiLinePropertyCell::finish()
{
    if (!canEdit() || !m_edit->document()->isModified())
        return;
    m_edit->document()->setModified(false);
    if (const QString text = m_edit->toPlainText(); text != displayValue())
        commit(text);
}

void CMultiLinePropertyCell::takeSuggestion(const QString &text)
{
    m_edit->setPlainText(joined(m_edit->toPlainText(), text));
    m_edit->document()->setModified(true);
    finish();
}
