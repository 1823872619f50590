#include "ui/widgets/ColorPickerButton.h"

#include "base/HDRException.h"
#include "ui/Style.h"
#include "ui/UIUtils.h"

#include <QColorDialog>
#include <QHBoxLayout>
#include <QHeaderView>
#include <QMenu>
#include <QPainter>
#include <QPushButton>
#include <QWidgetAction>

namespace {

constexpr QSize wellDecoratorSize(19, 19);
constexpr int colorColumnCount = 5;
constexpr QRgb wellColors[] = {
    0x000000, 0x800000, 0x008000, 0x808000, 0x000080, 0x800080, 0x008080, 0xC0C0C0, 0xC0DCC0, 0xA6CAF0,
    0xFFFBF0, 0xA0A0A4, 0x808080, 0xFF0000, 0x00FF00, 0xFFFF00, 0x0000FF, 0xFF00FF, 0x00FFFF, 0xFFFFFF,
};

}

QPixmap ColorWellHelper::createDecoratorBy(const QColor &color, bool framed)
{
    QPixmap square(wellDecoratorSize);
    square.fill(color);
    if (framed) {
        QPainter painter(&square);
        painter.setPen(Qt::white);
        painter.drawRect(square.rect().adjusted(0, 0, -1, -1));
    }
    return square;
}

ColorWell::ColorWell(QWidget *parent) : QTableWidget(int(std::size(wellColors)) / colorColumnCount, colorColumnCount, parent)
{
    for (int index = 0; index < int(std::size(wellColors)); ++index) {
        const QColor color(wellColors[index]);
        auto *item = new QTableWidgetItem;
        item->setData(Qt::UserRole, color);
        item->setData(Qt::DecorationRole, ColorWellHelper::createDecoratorBy(color, true));
        item->setFlags(Qt::ItemIsSelectable | Qt::ItemIsEnabled);
        item->setToolTip(tr("Hex={%0,%1,%2}").arg(QString::number(color.red(), 16).toUpper(), QString::number(color.green(), 16).toUpper(),
                                                 QString::number(color.blue(), 16).toUpper()));
        setItem(index / colorColumnCount, index % colorColumnCount, item);
    }
    setFocusPolicy(Qt::NoFocus);
    setSelectionMode(SingleSelection);
    setEditTriggers(NoEditTriggers);
    setShowGrid(false);
    setAutoScroll(false);
    setHorizontalScrollBarPolicy(Qt::ScrollBarAlwaysOff);
    setVerticalScrollBarPolicy(Qt::ScrollBarAlwaysOff);
    horizontalHeader()->hide();
    horizontalHeader()->setMinimumSectionSize(25);
    horizontalHeader()->setDefaultSectionSize(25);
    verticalHeader()->hide();
    verticalHeader()->setMinimumSectionSize(20);
    verticalHeader()->setDefaultSectionSize(24);
    setFixedHeight(96);
    connect(this, &QTableWidget::itemClicked, this, [this](const QTableWidgetItem *item) { emit colorChosen(item->data(Qt::UserRole).value<QColor>()); });
}

bool ColorWell::select(const QColor &color)
{
    clearSelection();
    const auto found = std::find_if(std::begin(wellColors), std::end(wellColors), [&color](QRgb well) { return QColor(well) == color; });
    if (found == std::end(wellColors))
        return false;
    const int index = int(found - std::begin(wellColors));
    item(index / colorColumnCount, index % colorColumnCount)->setSelected(true);
    return true;
}

void ColorWell::initViewItemOption(QStyleOptionViewItem *option) const
{
    QTableWidget::initViewItemOption(option);
    option->decorationAlignment = Qt::AlignCenter;
    option->decorationPosition = QStyleOptionViewItem::Top;
}

Colorpicker::Colorpicker(QWidget *parent) : QWidget(parent), m_well(new ColorWell), m_otherColor(new QPushButton)
{
    setFixedSize(130, 150);
    setAttribute(Qt::WA_StyledBackground);
    auto *line = new QFrame;
    line->setObjectName(QStringLiteral("line"));
    line->setFrameShape(QFrame::HLine);
    auto *other = new QPushButton(tr("Other"));
    other->setObjectName(QStringLiteral("otherColorSelectPushButton"));
    other->setFlat(true);
    m_otherColor->setObjectName(QStringLiteral("otherColorPushButton"));
    m_otherColor->setFlat(true);
    m_otherColor->setFixedSize(23, 23);
    m_otherColor->setIconSize(wellDecoratorSize);
    m_otherColor->hide();

    auto *row = new QHBoxLayout;
    row->setSpacing(3);
    row->addWidget(other);
    row->addWidget(m_otherColor);
    auto *column = new QVBoxLayout(this);
    column->setContentsMargins(3, 0, 3, 0);
    column->addWidget(m_well);
    column->addWidget(line);
    column->addLayout(row);
    Style::applyStyleSheet(this, QStringLiteral(":/resources/style/colorpicker.css"));

    connect(m_well, &ColorWell::colorChosen, this, &Colorpicker::setDefaultColor);
    connect(m_otherColor, &QPushButton::clicked, this, &Colorpicker::colorRepicked);
    connect(other, &QPushButton::clicked, this, &Colorpicker::selectFromDialog);
}

void Colorpicker::setDefaultColor(const QColor &color)
{
    if (!color.isValid())
        throw InvalidArgumentException(QStringLiteral("invalid color"));
    const bool isInWell = m_well->select(color);
    if (!isInWell)
        m_otherColor->setIcon(ColorWellHelper::createDecoratorBy(color, true));
    m_otherColor->setVisible(!isInWell);
    emit colorPicked(color);
}

void Colorpicker::selectFromDialog()
{
    auto *dialog = new QColorDialog(Qt::white, UIUtils::frameOf(this));
    dialog->setAttribute(Qt::WA_DeleteOnClose);
    connect(dialog, &QColorDialog::colorSelected, this, &Colorpicker::setDefaultColor);
    dialog->open();
}

ColorPickerButton::ColorPickerButton(QWidget *parent) : QToolButton(parent), m_picker(new Colorpicker)
{
    Style::applyStyleSheet(this, QStringLiteral(":/resources/style/colorpickerbutton.css"));
    auto *menu = new QMenu(this);
    auto *action = new QWidgetAction(menu);
    action->setDefaultWidget(m_picker);
    menu->addAction(action);
    setMenu(menu);
    setPopupMode(InstantPopup);
    setIconSize({18, 18});
    connect(m_picker, &Colorpicker::colorPicked, this, &ColorPickerButton::onColorPicked);
    connect(m_picker, &Colorpicker::colorRepicked, menu, &QMenu::hide);
}

void ColorPickerButton::setDefaultColor(const QColor &color)
{
    m_picker->setDefaultColor(color);
}

void ColorPickerButton::onColorPicked(const QColor &color)
{
    menu()->hide();
    if (color == m_color)
        return;
    setIcon(ColorWellHelper::createDecoratorBy(color, false));
    m_color = color;
    emit pickedColorChanged(color);
}
