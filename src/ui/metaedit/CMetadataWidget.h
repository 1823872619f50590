#pragma once

#include <QWidget>

class CExifWidget;
class QComboBox;
class QLabel;

/// The tool for the metadata of the photo being edited. Shows the fields of a set, which the user chooses in the title.
class CMetadataWidget : public QWidget
{
    Q_OBJECT
public:
    explicit CMetadataWidget(QWidget *parent);

protected:
    void showEvent(QShowEvent *event) override;

private:
    QString registryKey() const;
    void updateMenu();
    void updateWidget();
    void comboSelectionChanged();
    void updateHead();

    QLabel *const m_head;
    CExifWidget *const m_exifWidget;
    QComboBox *const m_setCombo;
    bool m_isNew = true; ///< hasn't been shown yet
};
