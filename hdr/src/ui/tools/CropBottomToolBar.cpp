/*
 * Places a tool bar with the crop actions and a list of presets inside the graphics scene. The
 * actions are passed on as signals, and a preset picked by the user is reported by the path stored
 * with its entry. The selection can also be set from outside, which reports nothing.
 */
#include "ui/tools/CropBottomToolBar.h"

#include "ui/Style.h"
#include "ui/widgets/ToolWidgets.h"

#include <QAction>
#include <QToolBar>

CropBottomToolBar::CropBottomToolBar(QGraphicsItem *parent) : QGraphicsProxyWidget(parent), m_presets(new HDRToolComboBox)
{
    // Keeps the bar at the same size on the screen at every zoom, which is why moveCenterBottom()
    // has to convert its size.
    setFlag(ItemIgnoresTransformations);
    auto *bar = new QToolBar;
    bar->setIconSize({24, 24});
    const auto add = [&](const char *icon, const QString &toolTip, const QString &statusTip, auto told) {
        QAction *action = bar->addAction(QIcon(QStringLiteral(":/resources/images/") + QLatin1String(icon)), {}, this, told);
        action->setToolTip(toolTip);
        action->setStatusTip(statusTip);
        return action;
    };
    add("Apply_24.png", tr("Apply"), tr("Apply the crop"), &CropBottomToolBar::cropApplied);
    add("Reset_24.png", tr("Clear"), tr("Clear the crop rectangle"), &CropBottomToolBar::cropCleared);
    m_grid = add("Grid.png", tr("Rule of Thirds"), tr("Show Rule of Thirds"), &CropBottomToolBar::gridEnabled);
    m_grid->setCheckable(true);
    // addAction() connects triggered(), which setChecked() doesn't emit, so gridEnabled() isn't
    // emitted for this initial state.
    m_grid->setChecked(true);
    bar->addSeparator();
    add("RotateCropRectangle.png", tr("Rotate Crop Rectangle"), tr("Rotate the crop rectangle"), &CropBottomToolBar::cropRotate);
    bar->addSeparator();
    m_presets->setMinimumWidth(140);
    m_presets->setSizeAdjustPolicy(QComboBox::AdjustToContents);
    bar->addWidget(m_presets);
    // Unlike currentIndexChanged(), activated() is emitted only for choices by the user, so the
    // methods that select an entry cause no signal.
    connect(m_presets, &QComboBox::activated, this, [this](int index) { emit presetPicked(m_presets->itemData(index).toString()); });
    Style::applyStyleSheet(bar, QStringLiteral(":/resources/style/imageviewingtoolbar.css"));
    setWidget(bar);
    hide();
}

void CropBottomToolBar::setPresets(const QList<std::pair<QString, QString>> &presets)
{
    m_presets->clear();
    for (const auto &[name, path] : presets)
        m_presets->addItem(name, path);
    widget()->adjustSize();
}

void CropBottomToolBar::itemSelectedChange(const QString &path)
{
    // An unknown path gives -1, which clears the selection.
    m_presets->setCurrentIndex(m_presets->findData(path));
}

void CropBottomToolBar::selectOwnPreset(const QString &name)
{
    // The slash makes the whole file name match: "Square" doesn't find a file whose name only ends
    // with the same text.
    m_presets->setCurrentIndex(m_presets->findData(QStringLiteral("/Preset_Crop_%1.DaxScript").arg(name), Qt::UserRole, Qt::MatchEndsWith));
}

void CropBottomToolBar::moveCenterBottom(const QRectF &frame, const QRectF &visible, double scale)
{
    const QSizeF room = size() * scale;
    const double margin = 10 * scale;
    QPointF place(frame.center().x() - room.width() / 2, frame.bottom() + margin);
    if (!visible.isEmpty()) {
        const double lowest = visible.bottom() - room.height() - margin;
        // With scale 1, a bar 40 high and a visible area from 0 to 520, `lowest` is 470. A frame
        // ending at 500 would put the bar at 510, so it moves above the frame: to 50 if the frame
        // starts at 100. If the frame starts at 20, that would be -30, so the bar goes to 470,
        // inside the frame.
        if (place.y() > lowest)
            place.setY(frame.top() - room.height() - margin);
        place.setY(std::max(std::min(place.y() < visible.top() ? lowest : place.y(), lowest), visible.top()));
        // The left limit is applied last, so a bar wider than the visible area shows its
        // beginning.
        place.setX(std::max(std::min(place.x(), visible.right() - room.width()), visible.left()));
    }
    setPos(place);
}
