#pragma once

#include <QDialog>

#include <memory>

class QLineEdit;
namespace Ui { class SettingsLocationDialog; }

/// Asks for the folders of the user's data and catalogs at the first start. Creates them if they don't exist, and can
/// only be accepted if both are writable.
class NewSettingsLocationDialog : public QDialog
{
    Q_OBJECT
public:
    explicit NewSettingsLocationDialog(QWidget *parent = nullptr);
    ~NewSettingsLocationDialog() override;

    void setFolders(const QString &user, const QString &catalogs);
    // As the program stores them: separated by "/", without one at the end.
    QString userFolder() const;
    QString catalogFolder() const;

    void accept() override;

private slots:
    void on_m_settingsBrowse_clicked();
    void on_m_catalogBrowse_clicked();

private:
    void browse(QLineEdit &edit, const QString &caption);
    bool makeUsable(QLineEdit &edit);

    std::unique_ptr<Ui::SettingsLocationDialog> m_form;
};
