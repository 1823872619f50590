#pragma once

#include <QDialog>

class QListView;

/// Has the user pick metadata fields.
///
///     const QStringList fields = CExifDialog(this).getExifProperties();
class CExifDialog : public QDialog
{
    Q_OBJECT
public:
    explicit CExifDialog(QWidget *parent);

    /// As IptcDataDisplay knows them; none if he thinks better of it.
    QStringList getExifProperties();

private:
    QListView *const m_list;
};
