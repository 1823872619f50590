#pragma once

#include <QtGlobal>

#include <array>
#include <vector>

/// Turns raw samples into balanced ones by one look-up: black goes, white comes to 16383, and each of the four cells of a
/// Bayer mosaic gets its gain. Cells are numbered 0 red, 1 green beside red, 2 green beside blue, 3 blue.
class CWbLut
{
public:
    /// While it lives, tables made on this thread take just these steps. Otherwise the preferences say.
    class Steps
    {
    public:
        Steps(bool subtractsBlack, bool scales, bool appliesGains);
        ~Steps();
        Steps(const Steps &) = delete;
        Steps &operator=(const Steps &) = delete;

        const bool subtractsBlack, scales, appliesGains;
    };

    /// `bits` is what the white level needs. False, without tables, when black isn't below white.
    bool init(int bits, std::array<int, 4> black, int white, const std::array<float, 4> &gains);
    bool init(int bits, int black, int white, const std::array<float, 4> &gains)
    {
        return init(bits, std::array{black, black, black, black}, white, gains);
    }

    /// How many raw values have an entry: larger ones count as the last.
    int entries() const { return m_entries; }
    const quint16 *cell(int number) const { return m_table.data() + size_t(number) * size_t(m_entries); }

    /// The bits that a white level needs, at least 8.
    static int bitsFor(int white);

private:
    std::vector<quint16> m_table;
    int m_entries = 0;
};
