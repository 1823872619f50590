#pragma once

#include <QDialog>

#include <memory>

class QLineEdit;
namespace Ui { class SettingsLocationDialog; }

/// Asks at the first start where the user's data and his catalogs shall lie. It is accepted only once both folders are
/// there and can be written.
class NewSettingsLocationDialog : public QDialog
{
    Q_OBJECT
public:
    explicit NewSettingsLocationDialog(QWidget *parent = nullptr);
    ~NewSettingsLocationDialog() override;

    void setFolders(const QString &user, const QString &catalogs);
    // As the program stores them: with "/" between the parts and none at the end.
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
