#include "ui/metaedit/cells/ChoiceCells.h"

#include "Asset/version/VersionAsset.h"
#include "lens/LensDB.h"
#include "metadata/fields/IptcDataDisplay.h"
#include "options/keys/ExifFields.h"
#include "ui/style/Icons.h"
#include "ui/widgets/buttons/CIconButton.h"
#include "ui/widgets/fields/TextComboBox.h"

#include <QHBoxLayout>

// --- The lens

/// A combo box that is filled when the user opens it.
class CComboPropertyCell::Choice : public TextComboBox
{
public:
    using TextComboBox::TextComboBox;
    std::function<void()> fill;

    void showPopup() override
    {
        fill();
        TextComboBox::showPopup();
    }
};

CComboPropertyCell::CComboPropertyCell(const QString &property, QWidget *parent)
    : IPropertyCell(property, new Choice(parent))
    , m_choice(static_cast<QComboBox *>(valueWidget()))
{
    static_cast<Choice *>(m_choice)->fill = [this] { fill(); };
    m_choice->setFixedHeight(20);
    m_choice->setFocusPolicy(Qt::StrongFocus);
    connect(m_choice, &QComboBox::activated, this, &CComboPropertyCell::choose);
}

void CComboPropertyCell::addItems(const QStringList &texts)
{
    for (const QString &text : texts) {
        m_choice->addItem(text);
        m_choice->setItemData(m_choice->count() - 1, plainToolTip(text), Qt::ToolTipRole);
    }
}

void CComboPropertyCell::showValue()
{
    m_choice->setVisible(bool(version()));
    m_isFilled = false;
    m_choice->clear();
    addItems({displayValue()});
    m_choice->setToolTip(plainToolTip(m_choice->currentText()));
}

void CComboPropertyCell::fill()
{
    if (!canEdit() || !lensDB || property() != QLatin1String("lens") || std::exchange(m_isFilled, true))
        return;
    const auto ofCamera = [this](const AnyExifField &field) { return IptcDataDisplay::getDisplayValue(QLatin1String(field.name), version()); };
    QString make, model;
    LensDB::getMenuMakeModel(ofCamera(ExifFields::make), ofCamera(ExifFields::model), make, model);
    addItems(lensDB->getLensesForCamera(make, model));
}

void CComboPropertyCell::choose()
{
    if (canEdit() && m_choice->currentText() != displayValue())
        commit(m_choice->currentText());
}

// --- Buttons

ButtonPropertyCell::ButtonPropertyCell(const QString &property, QWidget *parent, const QList<Button> &buttons)
    : IPropertyCell(property, new QWidget(parent))
{
    auto *const row = new QHBoxLayout(valueWidget());
    row->setContentsMargins({});
    row->setSpacing(2);
    for (const Button &each : buttons) {
        auto *const button = new CIconButton(valueWidget());
        button->setIconSize({14, 14});
        button->setFixedSize(14, 14);
        button->setFocusPolicy(Qt::NoFocus);
        button->setToolTip(each.toolTip);
        row->addWidget(button);
        connect(button, &QAbstractButton::clicked, this, [this, value = int(m_buttons.size())] { choose(value); });
        m_buttons.append({button, drawnIcon(QLatin1String(each.off)), drawnIcon(QLatin1String(each.on))});
    }
    row->addStretch();
    valueWidget()->setFixedHeight(20);
}

void ButtonPropertyCell::showValue() { light(rawValue().toInt()); }

void ButtonPropertyCell::light(int value)
{
    for (int i = 0; i < m_buttons.size(); ++i)
        m_buttons[i].button->setIcon(isLit(i, value) ? m_buttons[i].on : m_buttons[i].off);
}

void ButtonPropertyCell::choose(int value)
{
    if (!canEdit() || value == rawValue().toInt())
        return;
    light(value);
    commit(value);
}

static const char *const noStars = "action-star0-on", *const starOff = "star_off", *const starOn = "star_on";

CRatingPropertyCell::CRatingPropertyCell(const QString &property, QWidget *parent)
    : ButtonPropertyCell(property, parent, {{noStars, noStars, tr("Rate %1 star(s)").arg(0)}, {starOff, starOn, tr("Rate %1 star(s)").arg(1)},
                                            {starOff, starOn, tr("Rate %1 star(s)").arg(2)}, {starOff, starOn, tr("Rate %1 star(s)").arg(3)},
                                            {starOff, starOn, tr("Rate %1 star(s)").arg(4)}, {starOff, starOn, tr("Rate %1 star(s)").arg(5)}})
{
}

CLabelControlPropertyCell::CLabelControlPropertyCell(const QString &property, QWidget *parent)
    : ButtonPropertyCell(property, parent, {{"filter-nolabel", "filter-nolabel-on", tr("Label: ") + tr("None")},
                                            {"filter-red", "filter-red-on", tr("Label: ") + tr("Red")},
                                            {"filter-yellow", "filter-yellow-on", tr("Label: ") + tr("Yellow")},
                                            {"filter-green", "filter-green-on", tr("Label: ") + tr("Green")},
                                            {"filter-blue", "filter-blue-on", tr("Label: ") + tr("Blue")},
                                            {"filter-purple", "filter-purple-on", tr("Label: ") + tr("Purple")}})
{
}

CTagControlPropertyCell::CTagControlPropertyCell(const QString &property, QWidget *parent)
    : ButtonPropertyCell(property, parent, {{"action-pick-clear-off", "action-pick-clear", tr("Clear Flag")},
                                            {"action-pick-off", "action-pick-on", tr("Flag as Pick")},
                                            {"action-reject-off", "action-reject-on", tr("Flag as Reject")}})
{
}
