#include "ui/queues/PresetChoice.h"

#include "color/profiles/ICCManager.h"
#include "color/profiles/WorkingProfiles.h"
#include "core/application/UserPrompt.h"
#include "frame/FileDialog.h"
#include "settings/presets/CPresetsController.h"
#include "ui/widgets/ClosingButtons.h"

#include <QComboBox>
#include <QPushButton>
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
    QDialogButtonBox *const buttons = closingButtons(dialog);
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
    QObject::connect(dialog, &QDialog::accepted, window, [order, then] { then(*order); });
    dialog->resize(320, 400);
    dialog->open();
}

void showPresets(QPushButton *button, const QStringList &chosen, const QString &otherwise)
{
    QStringList names;
    for (const QString &preset : chosen)
        names += preset.section(u'/', -1);
    const QString text = button->fontMetrics().elidedText(names.join(QLatin1String(", ")), Qt::ElideRight, 200);
    button->setText(names.isEmpty() ? otherwise : QString(text).replace(u'&', QLatin1String("&&")));
}

static void chooseProfile(QWidget *window, std::function<void(const QString &)> then)
{
    auto *const dialog = new FileDialog(window, QObject::tr("Select a Profile"), FileDialog::ExistingFile, QStringLiteral("/usr/share/color/icc"),
                                        QObject::tr("Color Profiles (*.icc *.icm)"));
    QObject::connect(dialog, &QFileDialog::fileSelected, window, [then](const QString &path) {
        if (ICCManager::validOutputProfile(path))
            then(path);
        else
            UserPrompt::instance().warn(QObject::tr("Select a Profile"), QObject::tr("Pictures can't be converted to the colors of %1.").arg(path));
    });
    dialog->open();
}

QComboBox *profileBox(QString &path, const QString &name, std::function<void(const QString &)> then)
{
    auto *const box = new QComboBox;
    for (const WorkingProfile &known : workingProfiles())
        box->addItem(QString::fromUtf8(known.displayName), QString::fromUtf8(known.file));
    if (box->findData(path) < 0)
        box->addItem(name, path);
    box->setCurrentIndex(box->findData(path));
    box->addItem(QObject::tr("Other..."));
    QObject::connect(box, &QComboBox::currentIndexChanged, box, [&path, box, then](int place) {
        if (box->itemData(place).isNull())
            return;
        path = box->itemData(place).toString();
        then(box->itemText(place));
    });
    QObject::connect(box, &QComboBox::activated, box, [&path, box](int place) {
        if (!box->itemData(place).isNull())
            return;
        box->setCurrentIndex(box->findData(path));
        chooseProfile(box->window(), [box](const QString &file) {
            box->insertItem(box->count() - 1, QFileInfo(file).completeBaseName(), file);
            box->setCurrentIndex(box->count() - 2);
        });
    });
    return box;
}
