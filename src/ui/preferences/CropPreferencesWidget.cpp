#include "ui/preferences/CropPreferencesWidget.h"

#include "core/application/UserPrompt.h"
#include "ui/dialogs/crop/CropEditDialog.h"
#include "ui/preferences/FreeText.h"

#include <QComboBox>
#include <QFormLayout>
#include <QListWidget>
#include <QPushButton>
#include <QSpinBox>

static QSpinBox *spinBox(int least, int most, int step, const QString &suffix)
{
    auto *const box = new QSpinBox;
    box->setRange(least, most);
    box->setSingleStep(step);
    box->setSuffix(suffix);
    return box;
}

CropPreferencesWidget::CropPreferencesWidget(QWidget *parent)
    : PreferencePane(parent)
{
    auto *const form = new QFormLayout(addGroup(tr("Crop Tool")));
    bind(row(form, tr("Opacity of cropped-out area"), spinBox(0, 100, 10, QStringLiteral("%")), tr("Opacity of cropped-out area")), &Preferences::cropOpacity);
    bind(row(form, tr("Grid sections"), spinBox(1, 10, 1, {})), &Preferences::cropGridSize);
    const std::pair<QString, Member> modes[] = {{tr("Show frame"), &Preferences::cropFrameOn},
                                                {tr("Show grid"), &Preferences::cropGridOn},
                                                {tr("Show Crop dimensions"), &Preferences::cropShowSize}};
    for (const auto &[text, preference] : modes) {
        auto *const choice = new QComboBox;
        choice->addItems({tr("Always"), tr("Never"), tr("Dragging")});
        bind(row(form, text, choice), preference);
    }
    addSizes();
}

void CropPreferencesWidget::addSizes()
{
    auto *const column = new QVBoxLayout(addGroup(tr("Crop Sizes"), 1));
    m_sizeList = new QListWidget;
    m_sizeList->setMinimumHeight(150);
    column->addWidget(m_sizeList);
    QBoxLayout *const buttons = addButtonRow(column);
    addButton(buttons, tr("Add New..."), [this] { edit(nullptr); })->setObjectName(QStringLiteral("addSize"));
    QPushButton *const editButton = addButton(buttons, tr("Edit Current..."), [this] { edit(m_sizeList->currentItem()); });
    QPushButton *const remove = addButton(buttons, tr("Remove Current"), [this] {
        m_sizes.removeAt(m_sizeList->currentRow());
        delete m_sizeList->currentItem();
        m_isChanged = true;
    });
    connect(m_sizeList, &QListWidget::currentRowChanged, this, [=](int row) {
        editButton->setEnabled(row >= 0);
        remove->setEnabled(row >= 0);
    });
    editButton->setEnabled(false);
    remove->setEnabled(false);
    connect(m_sizeList, &QListWidget::itemDoubleClicked, this, &CropPreferencesWidget::edit);
}

void CropPreferencesWidget::loadSettings()
{
    PreferencePane::loadSettings();
    m_sizes = CropPresets::load();
    for (const CropSettings &size : std::as_const(m_sizes))
        m_sizeList->addItem(size.name);
    m_sizeList->setCurrentRow(m_sizes.isEmpty() ? -1 : 0);
}

void CropPreferencesWidget::edit(QListWidgetItem *item)
{
    const int row = item ? m_sizeList->row(item) : int(m_sizes.size());
    CropSettings size;
    size.width = 4;
    size.height = 3;
    size = m_sizes.value(row, size);
    CropEditDialog dialog(this);
    dialog.cropSettings(&size);
    if (dialog.exec() != QDialog::Accepted)
        return;
    size = *dialog.cropSettings();
    QStringList others;
    for (int other = 0; other < m_sizes.size(); ++other) {
        if (other != row)
            others += m_sizes[other].name;
    }
    size.name = freeText(size.name, others);
    if (item) {
        m_sizes[row] = size;
        item->setText(size.name);
    } else {
        m_sizes += size;
        m_sizeList->addItem(size.name);
        m_sizeList->setCurrentRow(row);
    }
    m_isChanged = true;
}

void CropPreferencesWidget::saveSettings()
{
    PreferencePane::saveSettings();
    if (!m_isChanged)
        return;
    m_isChanged = !CropPresets::save(m_sizes);
    if (m_isChanged)
        UserPrompt::instance().warn(tr("Crop Sizes"), tr("The crop sizes could not be saved."));
}
