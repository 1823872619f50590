#pragma once

#include <QDialog>

class QPlainTextEdit;

/// Edits the caption of a contact sheet, which may have several lines.
class CaptionEditDialog : public QDialog
{
    Q_OBJECT

public:
    CaptionEditDialog(QWidget *parent, const QString &caption);

    QString caption() const;

private:
    QPlainTextEdit *const m_edit;
};
