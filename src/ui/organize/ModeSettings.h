#pragma once

#include <QList>
#include <QSize>
#include <QStringList>

#include <array>

/// The layout of the organize window's panes in one of its eight view modes, as the user has left it. Modes m and (m +
/// 4) % 8 are the two orientations of one arrangement. Panes are numbered as in ViewModes.
struct ModeSettings
{
    static constexpr int count = 8, panes = 3;

    int mode = 0;
    int layout = 2;   ///< odd: the picture above the thumbnails; even: beside them
    int reserved = 0; ///< stored, but not used
    QSize size;       ///< of the organize window
    QList<int> outerSizes, innerSizes;
    std::array<int, panes> priority{0, 1, 2}; ///< the position in the inner splitter, from 1; the tool box has 0
    std::array<bool, panes> hidden{};

    static std::array<ModeSettings, count> &all();
    /// Modes whose settings are missing or damaged get their defaults for an organize window of this size.
    static void loadAllModes(QSize area);
    static void saveAllModes();

    void loadDefaultConfig(int newMode, QSize area);
    /// Returns false and changes nothing if the text is damaged.
    bool fromText(int newMode, const QStringList &text);
    QStringList toText() const;
};
