#include "ui/organize/LastSelection.h"

#include "Commands/selection/SelectionList.h"
#include "catalog/connections/DbManager.h"
#include "core/settings/Globals.h"

#include <QUuid>

static const QString selectionKey = QStringLiteral("UberWindow/thumbViewSelection"), hotKey = QStringLiteral("UberWindow/thumbViewHotness");
static constexpr qsizetype most = 10'000; // a whole catalog isn't worth a settings file of megabytes

/// Catalogs have other numbers in each run.
static QString textOf(const HID &entry)
{
    return DbManager::instance()->guid(entry.db).toString(QUuid::WithoutBraces) + u',' + QString::number(entry.hid);
}

static HID entryOf(const QString &text)
{
    const QStringList parts = text.split(u',', Qt::SkipEmptyParts);
    if (parts.size() != 2)
        return {};
    return {DbManager::instance()->spec(QUuid(parts[0])).index, parts[1].toULongLong()};
}

void LastSelection::store(const SelectionList &selection)
{
    QStringList texts;
    for (const SelectionRecord &record : selection.selectedList().first(std::min(most, selection.selectedList().size())))
        texts += textOf(record.hid);
    const HID hot = selection.hotness().hid;
    globals->settings.setValue(selectionKey, texts.join(u'|'));
    globals->settings.setValue(hotKey, hot.isValid() ? textOf(hot) : QString());
}

void LastSelection::read(QList<HID> &selected, HID &hot)
{
    for (const QString &text : globals->settings.value(selectionKey).toString().split(u'|', Qt::SkipEmptyParts))
        if (const HID entry = entryOf(text); entry.isValid())
            selected += entry;
    hot = entryOf(globals->settings.value(hotKey).toString());
}
