#pragma once

#include "catalog/jobs/CatalogChores.h"

#include <QWidget>

#include <memory>

class QFileSystemModel;
namespace Ui { class InputProfile; }

/// Lets the user choose a camera profile for the photo being edited. The profiles are in the folder "User Profiles". If
/// the user chooses another one, it is copied there.
class InputProfileWidget : public QWidget
{
    Q_OBJECT
public:
    explicit InputProfileWidget(QWidget *parent = nullptr);
    ~InputProfileWidget() override;

    /// Copies a profile into the user's folder, and uses it for the photo. Shows a message if that fails.
    void importProfile(const QString &path);

private:
    void chooseFile();
    void setProfile(const QString &name);
    void setEnabledProfile(bool isOn);
    void updateUi();

    const std::unique_ptr<Ui::InputProfile> m_form;
    QFileSystemModel *const m_profiles;
    CatalogChores m_chores;
};
