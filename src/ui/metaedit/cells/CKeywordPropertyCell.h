#pragma once

#include "ui/metaedit/cells/IPropertyCell.h"

class KeywordSettingsWidget;

/// A field with several texts. Its widget stores the user's changes itself.
class CKeywordPropertyCell : public IPropertyCell
{
    Q_OBJECT
public:
    CKeywordPropertyCell(const QString &property, QWidget *parent);
    void setReadOnly(bool isReadOnly) override;
    void clearFocus() override;

private:
    void showValue() override;
    bool isBeingTyped() const override;
    void takeSuggestion(const QString &text) override;

    KeywordSettingsWidget *const m_edit;
};
