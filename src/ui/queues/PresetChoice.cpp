#include "ui/queues/PresetChoice.h"

#include "color/profiles/ICCManager.h"
#include "core/application/UserPrompt.h"
#include "settings/presets/CPresetsController.h"

#include <QDialog>
#include <QDialogButtonBox>
#include <QFileDialog>
#include <QTreeWidget>
#include <QVBoxLayout>

static void fillPresets(QTreeWidgetItem *row, const CPresetsItem &folder, const QStringList &chosen)
{
    for (const auto &preset : folder.children) {
        auto *const child = new QTreeWidgetItem(row, {preset->displayName()});
        if (preset->isFolder) {
            fillPresets(child, *preset, chosen);
            child->setExpanded(true);
            continue;
        }
        child->setData(0, Qt::UserRole, preset->relativePath());
        child->setCheckState(0, chosen.contains(preset->relativePath()) ? Qt::Checked : Qt::Unchecked);
    }
}

void choosePresets(QWidget *window, const QStringList &chosen, std::function<void(const QStringList &)> then)
{
    auto *const dialog = new QDialog(window);
    dialog->setAttribute(Qt::WA_DeleteOnClose);
    dialog->setWindowTitle(QObject::tr("Presets"));
    auto *const tree = new QTreeWidget;
    tree->setHeaderHidden(true);
    auto *const buttons = new QDialogButtonBox(QDialogButtonBox::Ok | QDialogButtonBox::Cancel);
    auto *const column = new QVBoxLayout(dialog);
    column->addWidget(tree, 1);
    column->addWidget(buttons);
    const std::shared_ptr<CPresetsController> presets = CPresetsController::instance();
    fillPresets(tree->invisibleRootItem(), *presets->getPresetsRoot(), chosen);
    const auto order = std::make_shared<QStringList>(chosen);
    QObject::connect(tree, &QTreeWidget::itemChanged, dialog, [order](const QTreeWidgetItem *row) {
        const QString preset = row->data(0, Qt::UserRole).toString();
        order->removeAll(preset);
        if (row->checkState(0) == Qt::Checked)
            order->append(preset);
    });
    QObject::connect(buttons, &QDialogButtonBox::accepted, dialog, &QDialog::accept);
    QObject::connect(buttons, &QDialogButtonBox::rejected, dialog, &QDialog::reject);
    QObject::connect(dialog, &QDialog::accepted, window, [order, then] { then(*order); });
    dialog->resize(320, 400);
    dialog->open();
}

void chooseProfile(QWidget *window, std::function<void(const QString &)> then)
{
    auto *const dialog = new QFileDialog(window, QObject::tr("Select a Profile"), QStringLiteral("/usr/share/color/icc"), QObject::tr("Color Profiles (*.icc *.icm)"));
    dialog->setAttribute(Qt::WA_DeleteOnClose);
    dialog->setFileMode(QFileDialog::ExistingFile);
    QObject::connect(dialog, &QFileDialog::fileSelected, window, [then](const QString &path) {
        if (ICCManager::validOutputProfile(path))
            then(path);
        else
            UserPrompt::instance().warn(QObject::tr("Select a Profile"), QObject::tr("Pictures can't be converted to the colors of %1.").arg(path));
    });
    dialog->open();
}
