#include "ui/organize/ModeSettings.h"

#include "core/settings/Globals.h"

#include <algorithm>

static constexpr int formVersion = 1, leastEntries = 13, mostInnerSizes = 3;

static QString keyOf(int mode) { return QStringLiteral("UberWindow/layout%1").arg(mode); }

std::array<ModeSettings, ModeSettings::count> &ModeSettings::all()
{
    static std::array<ModeSettings, count> modes;
    return modes;
}

void ModeSettings::loadAllModes(QSize area)
{
    for (int mode = 0; mode < count; ++mode) {
        ModeSettings &settings = all()[size_t(mode)];
        if (!settings.fromText(mode, globals->settings.value(keyOf(mode)).toStringList()))
            settings.loadDefaultConfig(mode, area);
    }
}

void ModeSettings::saveAllModes()
{
    for (const ModeSettings &settings : all())
        globals->settings.setValue(keyOf(settings.mode), settings.toText());
}

void ModeSettings::loadDefaultConfig(int newMode, QSize area)
{
    const int width = area.width() * 75 / 100;
    const ModeSettings defaults[count] = {
        {0, 1, 1, {}, {100, 100}, {100, 100}, {2, 1, 0}, {true, true, false}},
        {1, 3, 3, {}, {100, width}, {width, 150}, {0, 1, 2}, {}},
        {2, 3, 0, {}, {100, 620}, {380, 100}, {0, 1, 2}, {true, false, false}},
        {3, 1, 1, {}, {100, 100}, {100, 100}, {0, 1, 0}, {true, true, false}},
        {4, 2, 1, {}, {100, 100}, {100, 100}, {2, 1, 0}, {true, true, false}},
        {5, 0, 1, {}, {100, width}, {150, width}, {0, 1, 2}, {}},
        {6, 3, 1, {}, {100, 620}, {380, 100}, {0, 1, 2}, {true, false, false}},
        {7, 1, 1, {}, {100, 100}, {400, 100}, {0, 1, 0}, {true, true, false}},
    };
    *this = defaults[newMode];
    size = QSize(width, area.height() * 80 / 100);
}

bool ModeSettings::fromText(int newMode, const QStringList &text)
{
    QList<int> numbers;
    for (const QString &entry : text)
        numbers += entry.toInt();
    if (numbers.size() < leastEntries || numbers[0] != formVersion)
        return false;
    ModeSettings read{newMode, numbers[1], numbers[2], {numbers[3], numbers[4]}, numbers.mid(11, 2), numbers.mid(13, mostInnerSizes), {}, {}};
    for (size_t pane = 0; pane < panes; ++pane) {
        read.priority[pane] = numbers[5 + 2 * qsizetype(pane)];
        read.hidden[pane] = numbers[6 + 2 * qsizetype(pane)];
        if (read.priority[pane] < 0 || read.priority[pane] >= panes)
            return false;
    }
    // A pane that was hidden when the sizes were stored gets the size of the other one.
    if ((newMode == 1 || newMode == 5) && read.innerSizes.value(1, -1) == 0) {
        read.innerSizes.removeAll(0);
        if (!read.innerSizes.isEmpty())
            read.innerSizes += int(read.innerSizes.first());
    }
    *this = read;
    return true;
}

QStringList ModeSettings::toText() const
{
    QList<int> numbers{formVersion, layout, reserved, size.width(), size.height()};
    for (size_t pane = 0; pane < panes; ++pane)
        numbers << priority[pane] << hidden[pane];
    numbers << outerSizes.value(0) << outerSizes.value(1) << innerSizes;
    QStringList text;
    for (const int number : numbers)
        text += QString::number(number);
    return text;
}
