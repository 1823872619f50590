#pragma once

#include "ui/metaedit/cells/IPropertyCell.h"

#include <QTextEdit>

class QLineEdit;

/// A read-only value.
class CLabelPropertyCell : public IPropertyCell
{
    Q_OBJECT
public:
    CLabelPropertyCell(const QString &property, QWidget *parent);

private:
    void showValue() override;

    QLabel *const m_text;
};

class CSingleLinePropertyCell : public IPropertyCell
{
    Q_OBJECT
public:
    CSingleLinePropertyCell(const QString &property, QWidget *parent);
    void setReadOnly(bool isReadOnly) override;

private:
    void showValue() override;
    bool isBeingTyped() const override;
    void takeSuggestion(const QString &text) override;
    void finish();

    QLineEdit *const m_edit;
};

/// A text with several lines. Return or a click elsewhere ends the typing, so only pasted texts have line breaks.
class PropertyCellMultiLineWidget : public QTextEdit
{
    Q_OBJECT
public:
    explicit PropertyCellMultiLineWidget(QWidget *parent);

signals:
    /// Also emitted if the text hasn't changed.
    void editingFinished();

protected:
    void keyPressEvent(QKeyEvent *event) override;
    void focusOutEvent(QFocusEvent *event) override;
};

class CMultiLinePropertyCell : public IPropertyCell
{
    Q_OBJECT
public:
    CMultiLinePropertyCell(const QString &property, QWidget *parent);
    void setReadOnly(bool isReadOnly) override;

private:
    void showValue() override;
    bool isBeingTyped() const override;
    void takeSuggestion(const QString &text) override;
    void finish();

    PropertyCellMultiLineWidget *const m_edit;
};
