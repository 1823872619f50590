// Determines all effects of a user's action on the edited photo.
#pragma once

#include "Asset/version/VersionAsset.h"
#include "Commands/Commander.h"
#include "settings/model/NewSettingsItem.h"
#include "settings/model/Settings.h"
#include "settings/store/SettingsAsset.h"
#include "support/TestMain.h"
#include "ui/desk/Desk.h"

/// Returns the values by name. Names in a local layer begin with its number,
/// those in a region also with the region's number.
inline QMap<QString, QString> valuesOf(const Settings &settings)
{
    QMultiMap<int, NewSettingsItem> rows;
    settings.toSettingsItems(rows, {}, true, nullptr);
    QMap<QString, QString> values;
    for (const NewSettingsItem &row : std::as_const(rows)) {
        const QString layer = row.layer > 0 ? QString::number(row.layer) + u' ' : QString();
        if (!row.name.startsWith(QLatin1String("-region-"))) {
            values[layer + row.name] += row.value;
            continue;
        }
        for (const QString &field : row.value.split(u';', Qt::SkipEmptyParts))
            values[layer + row.name.section(u'-', 2, 2) + u' ' + field.section(u'=', 0, 0)] = field.section(u'=', 1);
    }
    return values;
}

inline QMap<QString, QString> storedValues() { return valuesOf(*Desk::instance().photo.version()->settingsAsset()->settings()); }

inline QStringList changes(const QMap<QString, QString> &before, const QMap<QString, QString> &now)
{
    QMap<QString, QString> changed;
    for (const auto &[name, value] : now.asKeyValueRange())
        if (!before.contains(name) || before[name] != value)
            changed[name] = name + u'=' + value;
    for (const QString &name : before.keys())
        if (!now.contains(name))
            changed[name] = name + u'-';
    return changed.values();
}

/// Waits until all steps are complete, and the panels show their results.
inline bool areStepsDone()
{
    return TestSupport::waitFor([] { return !Commander::the()->isBusy() && valuesOf(*Desk::instance().photo.settings()) == storedValues(); });
}

/// Returns the names of the steps and all stored values that have changed. Also undoes and redoes the steps, which must
/// restore the same values, and the same contents of a panel (`shown`).
inline QStringList made(const std::function<void()> &gesture, const std::function<QString()> &shown = [] { return QString(); })
{
    Commander &commander = *Commander::the();
    const QString shownBefore = shown();
    const int first = commander.index();
    const QMap<QString, QString> before = storedValues();
    gesture();
    TestSupport::waitFor([&] { return commander.index() > first && areStepsDone(); });
    const QMap<QString, QString> after = storedValues();
    const QString shownAfter = shown();
    const int last = commander.index();
    QStringList texts;
    for (int step = first; step < last; ++step)
        texts += commander.text(step);
    for (const auto &[index, wanted, text, way] : {std::tuple(first, before, shownBefore, "taken back"), {last, after, shownAfter, "made again"}}) {
        commander.setIndex(index);
        if (const QStringList wrong = areStepsDone() ? changes(wanted, storedValues()) : QStringList("not shown"); !wrong.isEmpty())
            QTest::qFail(qPrintable(QString("%1, %2: %3").arg(texts.join(", "), way, wrong.join(", "))), __FILE__, __LINE__);
        else if (!TestSupport::waitFor([&] { return shown() == text; }))
            QTest::qFail(qPrintable(QString("%1, %2, shows %3 instead of %4").arg(texts.join(", "), way, shown(), text)), __FILE__, __LINE__);
    }
    return texts + changes(before, after);
}
