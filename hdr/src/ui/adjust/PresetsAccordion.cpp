#include "ui/adjust/PresetsAccordion.h"

#include "EngineAdapt/ImageConversion.h"
#include "frame/FileDialog.h"
#include "ui/widgets/PanelParts.h"

#include <QFileInfo>
#include <QHBoxLayout>
#include <QInputDialog>
#include <QListWidget>
#include <QMenu>
#include <QMessageBox>
#include <QScreen>
#include <QToolButton>

namespace {

constexpr QSize pictureBox(100, 70);
constexpr QSize tile(118, 101);
constexpr int pathRole = Qt::UserRole;

/// The names of the presets in hdr/files/DAXVProvidePreset, for translation.
[[maybe_unused]] constexpr const char *providedNames[] = {
    QT_TRANSLATE_NOOP("PresetsAccordion", "Black and White"),
    QT_TRANSLATE_NOOP("PresetsAccordion", "Black and White Dramatic"),
    QT_TRANSLATE_NOOP("PresetsAccordion", "Crisp Detail"),
    QT_TRANSLATE_NOOP("PresetsAccordion", "Deep Sky"),
    QT_TRANSLATE_NOOP("PresetsAccordion", "Dramatic"),
    QT_TRANSLATE_NOOP("PresetsAccordion", "Natural"),
    QT_TRANSLATE_NOOP("PresetsAccordion", "Open Shadows"),
    QT_TRANSLATE_NOOP("PresetsAccordion", "Soft Light"),
    QT_TRANSLATE_NOOP("PresetsAccordion", "Vivid"),
    QT_TRANSLATE_NOOP("PresetsAccordion", "Warm Evening"),
};

/// Stays open until the name is a valid file name.
class PresetSaveDialog : public QInputDialog
{
public:
    using QInputDialog::QInputDialog;

    void accept() override
    {
        if (textValue().trimmed().isEmpty())
            showError(this, PresetsAccordion::tr("\t\nYou must type a file name.\t\n"));
        else if (textValue().contains(u'/'))
            showError(this, PresetsAccordion::tr("A name can't contain \"/\"."));
        else
            QInputDialog::accept();
    }
};

}

PresetsAccordion::PresetsAccordion(std::function<ExternalOptimizationParams()> current, QWidget *parent)
    : QWidget(parent), m_current(std::move(current)), m_list(new QListWidget)
{
    auto *title = new QToolButton;
    title->setText(tr("Presets"));
    title->setToolButtonStyle(Qt::ToolButtonTextBesideIcon);
    title->setCheckable(true);
    title->setChecked(true);
    title->setArrowType(Qt::DownArrow);
    title->setStyleSheet(QStringLiteral("QToolButton, QToolButton:hover, QToolButton:checked { background: transparent; color: white; }"));
    const auto iconButton = [](const QString &icon, const QString &tip) {
        auto *button = new QToolButton;
        button->setIcon(QIcon(QStringLiteral(":/resources/images/") + icon));
        button->setToolTip(tip);
        button->setFixedSize(20, 20);
        return button;
    };
    QToolButton *const save = iconButton(QStringLiteral("Save.png"), tr("Save"));
    QToolButton *const choices = iconButton(QStringLiteral("Options.png"), tr("Preset Options"));
    choices->setStyleSheet(QStringLiteral("QToolButton::menu-indicator { image: none; }"));
    auto *menu = new QMenu(choices);
    menu->addAction(tr("Save"), this, &PresetsAccordion::savePreset);
    menu->addAction(tr("Load"), this, &PresetsAccordion::loadPreset);
    QAction *const remove = menu->addAction(tr("Delete"), this, &PresetsAccordion::deletePreset);
    menu->addAction(tr("Reset"), this, &PresetsAccordion::resetPresets);
    choices->setMenu(menu);
    choices->setPopupMode(QToolButton::InstantPopup);
    save->setVisible(bool(m_current));
    choices->setVisible(bool(m_current));

    m_list->setViewMode(QListView::IconMode);
    m_list->setMovement(QListView::Static);
    m_list->setResizeMode(QListView::Adjust);
    m_list->setIconSize(pictureBox);
    m_list->setGridSize(tile);
    // On a small screen, or with large fonts, "Process" would be below its edge
    m_list->setFixedHeight((screen()->availableSize().height() < 600 ? 1 : 2) * tile.height());
    m_list->setFrameShape(QFrame::NoFrame);
    m_list->setStyleSheet(QStringLiteral("QListView::item { padding-top: 6px; }"));
    m_list->setVerticalScrollMode(QListView::ScrollPerPixel);

    auto *row = new QHBoxLayout;
    row->setContentsMargins(9, 3, 9, 3);
    row->addWidget(title);
    row->addStretch();
    row->addWidget(save);
    row->addWidget(choices);
    QVBoxLayout *const column = panelColumn(this);
    column->addLayout(row);
    column->addWidget(m_list);

    connect(title, &QToolButton::toggled, this, [this, title](bool opens) {
        m_list->setVisible(opens);
        title->setArrowType(opens ? Qt::DownArrow : Qt::RightArrow);
    });
    connect(save, &QToolButton::clicked, this, &PresetsAccordion::savePreset);
    connect(menu, &QMenu::aboutToShow, this, [this, remove] {
        const QString path = selectedPath();
        remove->setEnabled(m_opened.contains(path) || QFileInfo(path).path() == PresetFile::userFolder());
    });
    connect(m_list, &QListWidget::itemSelectionChanged, this, [this] {
        if (const auto look = m_looks.constFind(selectedPath()); look != m_looks.constEnd())
            emit picked(*look);
    });
}

void PresetsAccordion::setMerge(const ComposedDataSet &merge, const ExternalOptimizationParams &firstLook)
{
    m_merge = merge;
    m_firstLook = firstLook;
    refreshPresets();
}

void PresetsAccordion::resetFocus()
{
    m_list->clearSelection();
}

/// Updates the list to the presets that exist now.
void PresetsAccordion::refreshPresets()
{
    QList<PresetFile> files = PresetFile::all();
    for (const QString &path : m_opened)
        files << PresetFile{path, true};
    QStringList paths, names;
    for (const PresetFile &file : std::as_const(files)) {
        paths << file.path;
        names << (file.isUsers ? file.name() : tr(file.name().toUtf8().constData()));
    }
    for (int row = m_list->count() - 1; row >= 0; --row) {
        if (paths.contains(m_list->item(row)->data(pathRole).toString()))
            continue;
        if (row == m_list->currentRow())
            m_list->setCurrentRow(-1); // otherwise the list would select a neighbour
        delete m_list->takeItem(row);
    }
    for (int row = 0; row < paths.size(); ++row) {
        if (item(paths[row]))
            continue;
        auto *added = new QListWidgetItem(names[row]);
        added->setToolTip(names[row]);
        added->setData(pathRole, paths[row]);
        added->setSizeHint(tile);
        m_list->insertItem(row, added);
    }
    draw(files);
}

void PresetsAccordion::draw(const QList<PresetFile> &files)
{
    const auto drawn = [this](const QString &path, const PresetLook &look, const QImage &picture) {
        m_looks[path] = look;
        if (QListWidgetItem *shown = item(path)) {
            const QPixmap pixmap = QPixmap::fromImage(picture);
            QIcon icon(pixmap);
            icon.addPixmap(pixmap, QIcon::Selected); // otherwise Qt would tint the selected preview
            shown->setIcon(icon);
        }
    };
    m_drawing.renew(
        [this, files, drawn] {
            return [=, merge = m_merge, firstLook = m_firstLook](DefaultProgressDelegate &task) {
                for (const PresetFile &file : files) {
                    task.throwIfCancelled();
                    // Files that can't be read have no preview, and can't be applied
                    auto picture = Outcome<std::pair<PresetLook, QImage>>::of([&] {
                        const PresetLook look(ExternalOptimizationParams::load(file.path), !file.isUsers);
                        const QImage whole = toPreview(applyLook(merge, merge.size(), look.appliedTo(firstLook), false, nullptr)).toQImage();
                        return std::pair(look, whole.scaled(pictureBox, Qt::KeepAspectRatio, Qt::SmoothTransformation));
                    });
                    if (const auto *made = picture.value())
                        task.tell([=, path = file.path, look = made->first, image = made->second] { drawn(path, look, image); });
                }
            };
        },
        [](const Outcome<void> &) {});
}

QListWidgetItem *PresetsAccordion::item(const QString &path) const
{
    for (int row = 0; row < m_list->count(); ++row) {
        if (m_list->item(row)->data(pathRole) == path)
            return m_list->item(row);
    }
    return nullptr;
}

QString PresetsAccordion::selectedPath() const
{
    const auto selected = m_list->selectedItems();
    return selected.isEmpty() ? QString() : selected[0]->data(pathRole).toString();
}

void PresetsAccordion::savePreset()
{
    auto *dialog = new PresetSaveDialog(this);
    dialog->setWindowTitle(tr("Save Preset"));
    dialog->setLabelText(tr("Preset name:"));
    dialog->setAttribute(Qt::WA_DeleteOnClose);
    connect(dialog, &QInputDialog::textValueSelected, this, [this](const QString &name) {
        // Without the values of controls that are hidden or disabled
        const ExternalOptimizationParams all = m_current(), look(all.toneOptions(), all.whiteBalance(), all.vibrance);
        m_files.asyncQueueTask([look, path = PresetFile::userPath(name)] { return [=](DefaultProgressDelegate &) { look.save(path); }; },
                               [this, name](Outcome<void> saved) {
                                   if (!saved.valueOrShowError(this))
                                       return;
                                   refreshPresets();
                                   m_list->scrollToItem(item(PresetFile::userPath(name)));
                               });
    });
    dialog->open();
}

void PresetsAccordion::loadPreset()
{
    auto *dialog = new FileDialog(this, tr("Open"), FileDialog::ExistingFile, {}, tr("Optimization Files(*.hdrParams);;*.*"));
    connect(dialog, &QFileDialog::fileSelected, this, [this](const QString &path) {
        m_files.asyncQueueTask([path] { return [path](DefaultProgressDelegate &) { return ExternalOptimizationParams::load(path); }; },
                               [this, path](Outcome<ExternalOptimizationParams> preset) {
                                   if (preset.valueOrShowError(this) && !m_opened.contains(path)) {
                                       m_opened << path;
                                       refreshPresets();
                                   }
                               });
    });
    dialog->open();
}

void PresetsAccordion::deletePreset()
{
    const QString path = selectedPath();
    if (!m_opened.removeOne(path))
        removeFile(path);
    refreshPresets();
}

void PresetsAccordion::resetPresets()
{
    auto *box = new QMessageBox(QMessageBox::Warning, tr("Glintmark HDR"),
                                tr("All the presets that you have saved will be deleted and the default\npresets will be stored. Continue?"),
                                QMessageBox::Yes | QMessageBox::No, this);
    box->setDefaultButton(QMessageBox::No);
    box->setAttribute(Qt::WA_DeleteOnClose);
    connect(box, &QMessageBox::accepted, this, [this] {
        for (const PresetFile &file : PresetFile::all()) {
            if (file.isUsers)
                removeFile(file.path);
        }
        refreshPresets();
    });
    box->open();
}

void PresetsAccordion::removeFile(const QString &path)
{
    if (!QFile::remove(path))
        showError(this, tr("\"%1\" can't be deleted.").arg(path));
}
