#pragma once

#include "catalog/jobs/CatalogChores.h"

#include <QWidget>

#include <memory>

class QFileSystemModel;
namespace Ui { class InputProfile; }

/// Gives the photo that is edited a camera profile of the user's own. Such profiles lie in the folder "User Profiles"; others are copied
/// there when they are chosen.
class InputProfileWidget : public QWidget
{
    Q_OBJECT
public:
    explicit InputProfileWidget(QWidget *parent = nullptr);
    ~InputProfileWidget() override;

    /// Copies a profile into the user's folder, and takes it for the photo. Tells the user if it can't be had.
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
