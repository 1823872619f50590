#pragma once

#include <QList>
#include <QSize>
#include <QStringList>

#include <array>

/// How the organize window's panes stand in one of its eight view modes, as the user has left them. Modes m and (m + 4) % 8 are the
/// two orientations of one arrangement. Panes are numbered as in ViewModes.
struct ModeSettings
{
    static constexpr int count = 8, panes = 3;

    int mode = 0;
    int layout = 2;   ///< odd: the picture above the thumbnails; even: beside them
    int reserved = 0; ///< is stored, and says nothing
    QSize size;       ///< of the organize window
    QList<int> outerSizes, innerSizes;
    std::array<int, panes> priority{0, 1, 2}; ///< the place in the inner splitter, from 1; 0 is the tool box's
    std::array<bool, panes> hidden{};

    static std::array<ModeSettings, count> &all();
    /// What isn't stored, or damaged, gets its default for an organize window of that size.
    static void loadAllModes(QSize area);
    static void saveAllModes();

    void loadDefaultConfig(int newMode, QSize area);
    /// False leaves the record as it was.
    bool fromText(int newMode, const QStringList &text);
    QStringList toText() const;
};
