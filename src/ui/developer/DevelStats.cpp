#include "ui/developer/DevelStats.h"

#include "Commands/Commander.h"
#include "catalog/tables/CatalogTables.h"
#include "core/settings/Globals.h"
#include "core/settings/PreferenceNotices.h"
#include "ui/style/Icons.h"
#include "ui/widgets/buttons/CIconButton.h"

#include <QCheckBox>
#include <QClipboard>
#include <QGridLayout>
#include <QGroupBox>
#include <QGuiApplication>
#include <QLabel>
#include <QPushButton>
#include <QTableView>

// --- Table

void DSModel::show(const RawStatistics &statistics)
{
    beginResetModel();
    m_statistics = statistics;
    endResetModel();
}

QVariant DSModel::data(const QModelIndex &index, int role) const
{
    const int value = m_statistics.values[index.row()][index.column()];
    return role == Qt::DisplayRole && value >= 0 ? QVariant(value) : QVariant();
}

QVariant DSModel::headerData(int section, Qt::Orientation orientation, int role) const
{
    const QString columns[] = {tr("Min"), tr("Max"), tr("Med"), tr("Avg")}, rows[] = {tr("R1"), tr("G1"), tr("G2"), tr("B1"), tr("G*"), tr("ALL")};
    if (role != Qt::DisplayRole)
        return {};
    return orientation == Qt::Horizontal ? columns[section] : rows[section];
}

// --- Widget

static const QString centreKey = QStringLiteral("DevelSettings/processCenter");

/// Creates checkboxes for steps of the raw decoder, as in the preferences. They apply to the program until it exits.
static QWidget *makeSteps()
{
    const auto text = [](const char *source) { return QCoreApplication::translate("DevelPrefs", source); };
    auto *const group = new QGroupBox(text("Raw Processing"));
    auto *const row = new QHBoxLayout(group);
    const std::pair<const char *, bool Preferences::*> steps[] = {
        {"Black Subtraction", &Preferences::blackSubtraction}, {"Input Scaling", &Preferences::inputScaling}, {"Apply Gains", &Preferences::applyGains}};
    for (const auto &[name, step] : steps) {
        auto *const box = new QCheckBox(text(name));
        box->setChecked((*Preferences::current()).*step);
        QObject::connect(box, &QCheckBox::clicked, box, [step](bool on) { Preferences::change([=](Preferences &preferences) { preferences.*step = on; }); });
        QObject::connect(PreferenceNotices::instance(), &PreferenceNotices::changed, box,
                         [=](const Preferences &, const Preferences &now) { box->setChecked(now.*step); });
        row->addWidget(box);
    }
    row->addStretch();
    return group;
}

DevelStats::DevelStats(QWidget *parent)
    : QWidget(parent)
    , m_model(new DSModel(this))
{
    auto *const table = new QTableView;
    table->setModel(m_model);
    table->setCornerButtonEnabled(false);
    table->setStyleSheet(QStringLiteral("QTableCornerButton::section { background: black; }")); // like the headers
    table->setMinimumSize(500, 210);

    auto *const seriesBox = new QGroupBox(tr("Series"));
    m_series = new QLabel;
    m_series->setWordWrap(true);
    m_series->setTextInteractionFlags(Qt::TextSelectableByMouse | Qt::TextSelectableByKeyboard);
    auto *const copy = new CIconButton;
    copy->setIcon(drawnIcon(QStringLiteral("copy")));
    copy->setIconSize({20, 20});
    copy->setToolTip(tr("Copy the Series text."));
    connect(copy, &CIconButton::clicked, this, [this] { QGuiApplication::clipboard()->setText(m_series->text()); });
    auto *const series = new QHBoxLayout(seriesBox);
    series->addWidget(m_series, 1);
    series->addWidget(copy);

    m_onlyCentre = new QCheckBox(tr("Process Center"));
    m_onlyCentre->setChecked(globals->settings.value(centreKey, true).toBool());
    connect(m_onlyCentre, &QCheckBox::toggled, this, [](bool on) { globals->settings.setValue(centreKey, on); });
    m_iso = new QLabel(tr("Iso:"));
    m_calculate = new QPushButton(tr("Calculate"));
    m_calculateSeries = new QPushButton(tr("Calc Series"));
    connect(m_calculate, &QPushButton::clicked, this, [this] { calculate(false); });
    connect(m_calculateSeries, &QPushButton::clicked, this, [this] { calculate(true); });

    auto *const grid = new QGridLayout(this);
    grid->addWidget(table, 0, 0, 1, 4);
    grid->addWidget(makeSteps(), 1, 0, 1, 4);
    grid->addWidget(seriesBox, 2, 0, 1, 4);
    grid->addWidget(m_onlyCentre, 3, 0);
    grid->addWidget(m_iso, 3, 1);
    grid->addWidget(m_calculate, 3, 2);
    grid->addWidget(m_calculateSeries, 3, 3);
    grid->setColumnStretch(1, 1);
}

void DevelStats::calculate(bool isSeries)
{
    const auto measured = std::make_shared<Measured>();
    if (isSeries)
        measured->photos = Commander::the()->selection().selectedDbIDs();
    else if (const DbID hot = Commander::the()->selection().hotness().id; hot.isValid())
        measured->photos += hot;
    m_calculate->setEnabled(false);
    m_calculateSeries->setEnabled(false);
    measure(measured, isSeries);
}

/// Measures the photos one after the other, each on a worker thread.
void DevelStats::measure(const std::shared_ptr<Measured> &measured, bool isSeries)
{
    if (measured->photos.isEmpty()) {
        m_calculate->setEnabled(true);
        m_calculateSeries->setEnabled(true);
        if (!isSeries)
            return;
        QString pairs;
        for (const auto &[iso, green] : measured->greens.asKeyValueRange())
            pairs += QStringLiteral("%1,%2 ").arg(iso).arg(green);
        m_series->setText(u'"' + pairs + u'"');
        return;
    }
    // A series compares the sensor's own values, so all steps are off
    const auto preferences = Preferences::current();
    const RawStatistics::Steps steps = isSeries ? RawStatistics::Steps{false, false, false}
                                                : RawStatistics::Steps{preferences->blackSubtraction, preferences->inputScaling, preferences->applyGains};
    m_chores.run(
        [=, version = measured->photos.first(), onlyCentre = m_onlyCentre->isChecked()] {
            const CatalogTables &tables = CatalogTables::instance();
            const MasterFileTableItem file = tables.masterFileTable.getItem(tables.versionTable.getMasterID(version));
            measured->last = RawStatistics::ofFile(file.filePath(), onlyCentre, steps);
        },
        [=, this] {
            measured->photos.removeFirst();
            const int green = measured->last.values[RawStatistics::AllGreen][RawStatistics::Median];
            if (green >= 0)
                measured->greens[measured->last.iso] = green;
            m_model->show(measured->last);
            m_iso->setText(tr("Iso: %1").arg(measured->last.iso));
            measure(measured, isSeries);
        },
        true);
}
