#include "ui/widgets/filter/FilterWidget.h"

#include "core/settings/Globals.h"
#include "ui/style/Icons.h"

#include <QCheckBox>
#include <QComboBox>
#include <QGridLayout>
#include <QHBoxLayout>
#include <QToolButton>

static const QLatin1String s_includeSelectedKey("Dialogs/Filter/selectionOn");

FilterWidget::FilterWidget(QWidget *parent)
    : QWidget(parent)
{
    auto *const grid = new QGridLayout(this);
    grid->setColumnStretch(3, 1);
    const QString star = QStringLiteral("star_off"), litStar = QStringLiteral("star_on"), noStar = QStringLiteral("action-star0-on");
    m_rating.values = {{tr("No stars"), noStar, noStar}, {tr("1 star"), star, litStar}, {tr("2 stars"), star, litStar},
                       {tr("3 stars"), star, litStar}, {tr("4 stars"), star, litStar}, {tr("5 stars"), star, litStar}};
    const auto label = [](const QString &name, const char *colour) {
        const QString icon = QStringLiteral("filter-") + QLatin1String(colour);
        return Value{name, icon, icon + QStringLiteral("-on")};
    };
    m_labels.values = {label(tr("No label"), "nolabel"), label(tr("Red"), "red"), label(tr("Yellow"), "yellow"),
                       label(tr("Green"), "green"), label(tr("Blue"), "blue"), label(tr("Purple"), "purple")};
    m_flags.values = {{tr("No flag"), QStringLiteral("action-pick-clear-off"), QStringLiteral("action-pick-clear")},
                      {tr("Pick"), QStringLiteral("action-pick-off"), QStringLiteral("action-pick-on")},
                      {tr("Reject"), QStringLiteral("action-reject-off"), QStringLiteral("action-reject-on")}};
    fillRow(m_rating, 0, tr("Rating"), "ratingOn ratingCombo stars", {tr("Equals"), tr("Less than or equals"), tr("More than or equals")});
    fillRow(m_labels, 1, tr("Label"), "labelOn labelCombo label", {tr("Equals"), tr("Does not equal")});
    fillRow(m_flags, 2, tr("Flag"), "pick pickCombo tag", {tr("Equals"), tr("Does not equal")});
    m_rating.comparison->setCurrentIndex(2);
    m_rating.values[0].isChosen = true;

    m_includeSelected = new QCheckBox(tr("Always show selected versions"), this);
    m_includeSelected->setObjectName(QStringLiteral("selectionOn"));
    m_includeSelected->setChecked(globals->settings.value(s_includeSelectedKey, false).toBool());
    m_matchAll = new QCheckBox(tr("Require all of the conditions above (uncheck for 'any')"), this);
    m_matchAll->setObjectName(QStringLiteral("allOn"));
    m_matchAll->setChecked(true);
    grid->addWidget(m_includeSelected, 3, 0, 1, 4);
    grid->addWidget(m_matchAll, 4, 0, 1, 4);

    QList<QWidget *> order{m_rating.isOn, m_labels.isOn, m_flags.isOn, m_includeSelected, m_matchAll, m_rating.comparison, m_labels.comparison, m_flags.comparison};
    for (const Row *const row : {&m_rating, &m_labels, &m_flags})
        for (const Value &value : row->values)
            order += value.button;
    for (qsizetype i = 1; i < order.size(); ++i)
        setTabOrder(order[i - 1], order[i]);

    connect(m_includeSelected, &QCheckBox::toggled, this, [this](bool on) {
        globals->settings.setValue(s_includeSelectedKey, on);
        generateFilter();
    });
    connect(m_matchAll, &QCheckBox::toggled, this, &FilterWidget::generateFilter);
    updateIcons();
}

/// `objectNames`: the names of the check box, the combo box and the buttons without their number, separated by spaces.
void FilterWidget::fillRow(Row &row, int place, const QString &name, const char *objectNames, const QStringList &comparisons)
{
    const QStringList names = QString::fromLatin1(objectNames).split(QLatin1Char(' '));
    row.isOn = new QCheckBox(name, this);
    row.isOn->setObjectName(names[0]);
    row.comparison = new QComboBox(this);
    row.comparison->setObjectName(names[1]);
    row.comparison->setAccessibleName(name);
    row.comparison->addItems(comparisons);
    auto *const buttons = new QHBoxLayout;
    buttons->setSpacing(2);
    for (size_t i = 0; i < row.values.size(); ++i) {
        auto *const button = row.values[i].button = new QToolButton(this);
        button->setObjectName(names[2] + QString::number(i));
        button->setToolTip(row.values[i].name);
        button->setAutoRaise(true);
        button->setIconSize(QSize(20, 20));
        buttons->addWidget(button);
        connect(button, &QToolButton::clicked, this, [this, &row, i] { valueClicked(row, i); });
    }
    buttons->addStretch(1);
    auto *const grid = static_cast<QGridLayout *>(layout());
    grid->addWidget(row.isOn, place, 0);
    grid->addWidget(row.comparison, place, 1);
    grid->addLayout(buttons, place, 2);
    connect(row.isOn, &QCheckBox::toggled, this, &FilterWidget::generateFilter);
    connect(row.comparison, &QComboBox::activated, this, &FilterWidget::generateFilter);
}

void FilterWidget::valueClicked(Row &row, size_t place)
{
    if (&row == &m_rating) {
        for (Value &value : row.values)
            value.isChosen = false;
        row.values[place].isChosen = true;
    } else {
        row.values[place].isChosen = !row.values[place].isChosen || !row.isOn->isChecked();
    }
    updateIcons();
    if (row.isOn->isChecked())
        generateFilter();
    else
        row.isOn->setChecked(true); // also calls generateFilter(). Once is enough, as it rebuilds the browser's list
}

void FilterWidget::clear()
{
    for (const Row *const row : {&m_rating, &m_labels, &m_flags}) {
        const QSignalBlocker silent(row->isOn);
        row->isOn->setChecked(false);
    }
    generateFilter();
}

void FilterWidget::updateIcons()
{
    for (Row *const row : {&m_labels, &m_flags}) {
        for (const Value &value : row->values)
            value.button->setIcon(drawnIcon(value.isChosen ? value.onIcon : value.offIcon));
    }
    bool isLit = true; // all stars up to the chosen one are lit
    for (const Value &value : m_rating.values) {
        value.button->setIcon(drawnIcon(isLit ? value.onIcon : value.offIcon));
        isLit = isLit && !value.isChosen;
    }
}

quint32 FilterWidget::Row::mask() const
{
    quint32 mask = 0;
    for (size_t i = 0; i < values.size(); ++i)
        mask |= quint32(values[i].isChosen) << i;
    return mask;
}

FilterSpec FilterWidget::filter() const
{
    // The bit below those of the ratings is set if the rating doesn't matter. So 0xFFFF means no filter at all.
    quint32 mask = 0;
    if (m_rating.isOn->isChecked()) {
        const quint32 chosen = m_rating.mask();
        const quint32 accepted[] = {chosen, 2 * chosen - 1, ~(chosen - 1)};
        mask |= (accepted[m_rating.comparison->currentIndex()] & 0x3F) << 1;
    } else {
        mask |= 0x7F;
    }
    const auto among = [](const Row &row, quint32 all) {
        return !row.isOn->isChecked() ? all : row.comparison->currentIndex() == 0 ? row.mask() : ~row.mask() & all;
    };
    mask |= among(m_labels, 0x3F) << 7;
    mask |= among(m_flags, 0x7) << 13;
    return {mask, !m_matchAll->isChecked(), m_includeSelected->isChecked()};
}
