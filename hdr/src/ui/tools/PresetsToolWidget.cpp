/*
 * Shows a tool's preset files in a list, loads the one that is clicked and saves the tool's
 * current settings as a new one. The list is filled by refresh() from files(), and each item
 * carries the path of its file; later steps find an item by that path and not by its row. Loading
 * runs as a task and ends in picked(), while saving goes through a dialog, refills the list and
 * ends in saved(). The brush variant changes where the files come from and adds view modes. It
 * loads every tip again in the background to draw its picture, both when it is shown and after
 * saved().
 */
#include "ui/tools/PresetsToolWidget.h"

#include "EngineAdapt/RetouchEngines.h"
#include "base/RunnableTask.h"
#include "ui/UIUtils.h"
#include "ui/tools/SavePresetDialog.h"

#include <QActionGroup>
#include <QListWidget>
#include <QMenu>
#include <QPainter>
#include <QToolButton>
#include <QVBoxLayout>

namespace {

// Holds the path of an item's file. The visible name may be translated, so it can't identify the
// file.
constexpr int pathRole = Qt::UserRole;

/// The names of the program's presets and brush tips, as in their file names, for translation.
[[maybe_unused]] constexpr const char *ownPresets[] = {
    QT_TRANSLATE_NOOP("PresetsToolWidget", "Small blend"),
    QT_TRANSLATE_NOOP("PresetsToolWidget", "Medium blend"),
    QT_TRANSLATE_NOOP("PresetsToolWidget", "Large blend"),
    QT_TRANSLATE_NOOP("PresetsToolWidget", "Free form"),
    QT_TRANSLATE_NOOP("PresetsToolWidget", "Original proportions"),
    QT_TRANSLATE_NOOP("PresetsToolWidget", "Square"),
    QT_TRANSLATE_NOOP("PresetsToolWidget", "Rotate 45 Left"),
    QT_TRANSLATE_NOOP("PresetsToolWidget", "Rotate 45 Left with Crop"),
    QT_TRANSLATE_NOOP("PresetsToolWidget", "Rotate 45 Right"),
    QT_TRANSLATE_NOOP("PresetsToolWidget", "Rotate 45 Right with Crop"),
    QT_TRANSLATE_NOOP("PresetsToolWidget", "+Default"),
    QT_TRANSLATE_NOOP("PresetsToolWidget", "+Round 05"),
    QT_TRANSLATE_NOOP("PresetsToolWidget", "+Round 10"),
    QT_TRANSLATE_NOOP("PresetsToolWidget", "+Round 25"),
    QT_TRANSLATE_NOOP("PresetsToolWidget", "+Round 50"),
    QT_TRANSLATE_NOOP("PresetsToolWidget", "+Square 01"),
    QT_TRANSLATE_NOOP("PresetsToolWidget", "+Square 05"),
    QT_TRANSLATE_NOOP("PresetsToolWidget", "+Square 10"),
    QT_TRANSLATE_NOOP("PresetsToolWidget", "+Square 25"),
    QT_TRANSLATE_NOOP("PresetsToolWidget", "+Square 50"),
};

QToolButton *addButton(QVBoxLayout *column, const char *icon, const QString &toolTip)
{
    auto *button = new QToolButton;
    button->setIcon(QIcon(QStringLiteral(":/resources/images/") + QLatin1String(icon)));
    button->setToolTip(toolTip);
    column->addWidget(button);
    return button;
}

}

// The shape's name is compared without regard to case, and any text other than the round one gives
// a rectangle.
HDREngine::BrushShape brushShapeOf(const ToolPreset &cloneBrush)
{
    const bool isRound = cloneBrush.text("BrushTip/Shape").compare(QLatin1String("App.Constants.BrushShape.Round"), Qt::CaseInsensitive) == 0;
    return {isRound ? HDREngine::BrushShape::Round : HDREngine::BrushShape::Rectangular, cloneBrush.number("BrushTip/Size"),
            cloneBrush.number("BrushTip/Thickness"), cloneBrush.number("BrushTip/Hardness"), cloneBrush.number("BrushTip/Rotation")};
}

PresetsToolWidget::PresetsToolWidget(ToolPreset::Tool tool, std::function<ToolPreset()> current, QWidget *parent)
    : QWidget(parent), m_current(std::move(current)), m_tool(tool), m_list(new QListWidget), m_buttons(new QVBoxLayout)
{
    setFixedSize(260, 300);
    auto *row = new QHBoxLayout(this);
    row->setContentsMargins(6, 6, 6, 6);
    row->addWidget(m_list, 1);
    row->addLayout(m_buttons);
    QToolButton *const save = addButton(m_buttons, "Save.png", tr("Save preset"));
    QToolButton *const reset = addButton(m_buttons, "Reset.png", tr("Reset to default"));
    // The stretch keeps these two buttons at the top. A button that a derived class adds later
    // lands below it, at the bottom of the column.
    m_buttons->addStretch();
    connect(save, &QToolButton::clicked, this, &PresetsToolWidget::save);
    // Only passes the click on as a signal. The owner of this widget has to connect to it and
    // restore the defaults itself.
    connect(reset, &QToolButton::clicked, this, &PresetsToolWidget::resetDefault);
    connect(m_list, &QListWidget::itemClicked, this, [this](const QListWidgetItem *item) { pick(item->data(pathRole).toString()); });
}

QList<PresetsToolWidget::Entry> PresetsToolWidget::entries() const
{
    QList<Entry> entries;
    for (const PresetFile &file : files()) {
        const QString name = ToolPreset::nameOf(file);
        // Only names of the program's own files are looked up for translation. A preset that the
        // user called "Square" stays as typed.
        entries.append({file.isUsers ? name : tr(name.toUtf8().constData()), file.path});
    }
    return entries;
}

void PresetsToolWidget::refresh()
{
    m_list->clear();
    for (const auto &[name, path] : entries()) {
        auto *item = new QListWidgetItem(name, m_list);
        item->setData(pathRole, path);
        item->setToolTip(name + u'\n' + path);
        // Clearing the list lost the selection, so it is restored by comparing paths. No item is
        // selected if the file has gone.
        if (path == m_pickedPath)
            m_list->setCurrentItem(item);
    }
}

void PresetsToolWidget::pick(const QString &path)
{
    m_line.renew(
        [this, path] {
            // The current settings are copied when the outer lambda runs, so the loading itself
            // never touches the widget. The lambda is mutable because loading changes that copy.
            return [preset = m_current(), path](DefaultProgressDelegate &task) mutable {
                preset.loadParamsFromFile(path, &task);
                return preset;
            };
        },
        [this, path](Outcome<ToolPreset> result) {
            if (const ToolPreset *preset = result.value()) {
                // Stored only on success, so a failed or cancelled load leaves the previous preset
                // marked. It is set before the signal, so a receiver that asks for pickedPath()
                // gets the new one.
                m_pickedPath = path;
                emit picked(*preset);
            } else if (!result.isCancelled()) {
                showError(UIUtils::frameOf(this), tr("\nThere was an error trying to load your preset\n"));
            }
        });
}

QPixmap PresetsToolWidget::preview(const ToolPreset &) const
{
    // A null picture makes SavePresetDialog appear in its form for presets, without a preview row.
    return {};
}

void PresetsToolWidget::save()
{
    // Copied before the dialog opens. Whatever changes in the tool while the dialog is open
    // doesn't get into the file, and a brush's file matches the preview shown.
    const ToolPreset preset = m_current();
    auto *dialog = new SavePresetDialog(preview(preset), UIUtils::frameOf(this));
    // This can run several times for one dialog: if writing fails, the dialog stays open, and the
    // user can press OK again with another name.
    connect(dialog, &SavePresetDialog::wanted, this, [this, preset, dialog](const QString &name, const ToolPreset::Author &author) {
        auto written = Outcome<QString>::of([&] {
            const QString path = pathFor(name);
            preset.saveParamsToFile(path, author);
            return path;
        });
        if (written.valueOrShowError(dialog)) {
            dialog->accept();
            // The order matters: refresh() selects the item with this path, and the receivers of
            // saved() need the refilled list.
            m_pickedPath = *written.value();
            refresh();
            emit saved();
        }
    });
    dialog->open();
}

BrushToolWidget::BrushToolWidget(std::function<ToolPreset()> current, QWidget *parent)
    : PresetsToolWidget(ToolPreset::CloneBrush, std::move(current), parent)
{
    setFixedSize(435, 360);
    list()->setResizeMode(QListView::Adjust);
    list()->setMovement(QListView::Static);
    auto *menu = new QMenu(this);
    auto *views = new QActionGroup(menu);
    for (const auto &[view, name] : {std::pair(Text, tr("Text")), {LargeThumbnails, tr("Large Thumbnails")}, {SmallThumbnails, tr("Small Thumbnails")}}) {
        QAction *action = menu->addAction(name, this, [this, view = view] { setView(view); });
        action->setCheckable(true);
        action->setChecked(view == LargeThumbnails);
        views->addAction(action);
    }
    QToolButton *const view = addButton(buttons(), "Grid.png", tr("View Types"));
    view->setMenu(menu);
    view->setPopupMode(QToolButton::InstantPopup);
    // Saving refills the list with new items that have no pictures yet, so they are drawn again.
    connect(this, &PresetsToolWidget::saved, this, &BrushToolWidget::draw);
    // Checking an action in code doesn't trigger it, so the initial view has to be set here.
    setView(LargeThumbnails);
}

void BrushToolWidget::setView(View view)
{
    list()->setViewMode(view == Text ? QListView::ListMode : QListView::IconMode);
    list()->setIconSize(view == Text ? QSize(0, 0) : view == LargeThumbnails ? QSize(64, 64) : QSize(32, 32));
    // The cells leave room for the name: 92 - 64 = 28 pixels of height for large thumbnails and 54
    // - 32 = 22 for small ones. The invalid size of the text view turns the grid off and, as a
    // size hint, lets each item find its own size.
    list()->setGridSize(view == Text ? QSize() : view == LargeThumbnails ? QSize(84, 92) : QSize(60, 54));
    sizeItems();
}

void BrushToolWidget::sizeItems()
{
    for (int row = 0; row < list()->count(); ++row)
        list()->item(row)->setSizeHint(list()->gridSize());
    list()->doItemsLayout();
}

void BrushToolWidget::showEvent(QShowEvent *event)
{
    PresetsToolWidget::showEvent(event);
    draw();
}

// Adds pictures to the items that refresh() has made; it doesn't fill the list itself. A tip that
// can't be loaded keeps its item without a picture, and no error is shown.
void BrushToolWidget::draw()
{
    sizeItems();
    const QList<PresetFile> tips = files();
    m_drawing.cancel();
    RunnableTask::asyncFor(
        m_drawing, int(tips.size()),
        [tips](int index, ProgressDelegate &task) {
            // Starts from a new preset rather than from m_current(), so the picture doesn't depend
            // on the tool's present settings.
            ToolPreset tip(ToolPreset::CloneBrush);
            tip.loadParamsFromFile(tips[index].path, &task);
            return tip;
        },
        [this, tips](int index, Outcome<ToolPreset> result) {
            const ToolPreset *tip = result.value();
            // The list may have been refilled while the tip was loading, so the row is searched by
            // path instead of being taken from the index.
            for (int row = 0; tip && row < list()->count(); ++row) {
                QListWidgetItem *const item = list()->item(row);
                if (item->data(pathRole) != tips[index].path)
                    continue;
                const HDREngine::BrushShape shape = brushShapeOf(*tip);
                const QPixmap picture = preview(*tip);
                QIcon icon(picture);
                icon.addPixmap(picture, QIcon::Selected); // otherwise Qt would tint the selected preview
                item->setIcon(icon);
                // Replaces the tooltip with name and path from refresh(). All values go into one
                // arg() call, which fills the places in a single pass, so a "%2" in a preset's
                // name stays as it is.
                item->setToolTip(tr("%1\nSize:%2,Hardness:%3,Step:%4\nDensity:%5,Thickness:%6,Rotation:%7\nShape:%8")
                                     .arg(item->text(), QString::number(shape.size), QString::number(shape.hardness), tip->text("BrushTip/Step"),
                                          tip->text("BrushTip/Density"), QString::number(shape.thickness), QString::number(shape.rotation),
                                          shape.form == HDREngine::BrushShape::Round ? tr("Round") : tr("Rectangle")));
            }
        },
        [](const Outcome<void> &) {});
}

QPixmap BrushToolWidget::preview(const ToolPreset &tip) const
{
    constexpr int side = 64;
    QPixmap picture(side, side);
    picture.fill(Qt::white);
    HDREngine::BrushShape shape = brushShapeOf(tip);
    // Larger tips are reduced to fit, smaller ones keep their size: 200 becomes 64, but 25 stays
    // 25.
    shape.size = std::min(shape.size, side);
    const QImage mask = ImageCloneBrushEngine::createMask(shape);
    // Centres the mask: one that is 20 pixels wide starts at (64 - 20) / 2 = 22. The temporary
    // painter ends with this statement, before the picture is returned.
    QPainter(&picture).drawImage((side - mask.width()) / 2, (side - mask.height()) / 2, mask);
    return picture;
}
