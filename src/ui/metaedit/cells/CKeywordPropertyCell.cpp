#include "ui/metaedit/cells/CKeywordPropertyCell.h"

#include "Asset/version/VersionAsset.h"
#include "ui/metaedit/keywords/KeywordSettingsWidget.h"

#include <QLabel>
#include <QTextEdit>

CKeywordPropertyCell::CKeywordPropertyCell(const QString &property, QWidget *parent)
    : IPropertyCell(property, new KeywordSettingsWidget(parent, property))
    , m_edit(static_cast<KeywordSettingsWidget *>(valueWidget()))
{
    propertyWidget()->setAlignment(Qt::AlignRight | Qt::AlignTop);
    m_edit->setFixedHeight(60);
    m_edit->clearKeywordsFromEdit();
    enableSuggestions();
}

void CKeywordPropertyCell::setReadOnly(bool isReadOnly)
{
    IPropertyCell::setReadOnly(isReadOnly);
    m_edit->setEnabled(!isReadOnly);
}

void CKeywordPropertyCell::clearFocus() { m_edit->forceClearFocus(); }

bool CKeywordPropertyCell::isBeingTyped() const { return m_edit->textEdit()->hasFocus() && m_edit->textEdit()->document()->isModified(); }

void CKeywordPropertyCell::showValue() { m_edit->versionHover(version()); }

void CKeywordPropertyCell::takeSuggestion(const QString &text) { m_edit->addKeyword(text); }
