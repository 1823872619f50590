#pragma once

#include <QDialog>

#include <functional>

/// Blocks the user until work that must not be interrupted has ended. The user can't close it.
///
///     WaitForShutDownDialog(window, [] { return BatchControllerAsset::instance()->isBusy(); }).exec();
class WaitForShutDownDialog : public QDialog
{
    Q_OBJECT

public:
    WaitForShutDownDialog(QWidget *parent, const std::function<bool()> &isWorking);

    void reject() override {}

protected:
    void closeEvent(QCloseEvent *event) override;
};
