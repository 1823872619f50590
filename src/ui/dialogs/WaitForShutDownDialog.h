#pragma once

#include <QDialog>

#include <functional>

/// Stands before the user until work that must not be cut short has ended. Nothing closes it sooner.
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
