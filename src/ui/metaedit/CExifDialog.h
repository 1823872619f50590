#pragma once

#include <QDialog>

class QListView;

/// Asks the user to choose metadata fields.
///
///     const QStringList fields = CExifDialog(this).getExifProperties();
class CExifDialog : public QDialog
{
    Q_OBJECT
public:
    explicit CExifDialog(QWidget *parent);

    /// Returns the fields' names for IptcDataDisplay. Empty if the user cancels.
    QStringList getExifProperties();

private:
    QListView *const m_list;
};
