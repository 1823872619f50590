#pragma once

#include <QtGlobal>

#include <array>
#include <vector>

/// Balances raw samples by lookup tables: subtracts black, scales white to 16383, and applies a gain for each of the
/// four cells of a Bayer mosaic. Cells are numbered 0 red, 1 green beside red, 2 green beside blue, 3 blue.
class CWbLut
{
public:
    /// While an object exists, its thread's new tables apply only these steps. Otherwise, the preferences decide.
    class Steps
    {
    public:
        Steps(bool subtractsBlack, bool scales, bool appliesGains);
        ~Steps();
        Steps(const Steps &) = delete;
        Steps &operator=(const Steps &) = delete;

        const bool subtractsBlack, scales, appliesGains;
    };

    /// `bits`: the number that the white level needs. Returns false and creates no tables if black isn't below white.
    bool init(int bits, std::array<int, 4> black, int white, const std::array<float, 4> &gains);
    bool init(int bits, int black, int white, const std::array<float, 4> &gains)
    {
        return init(bits, std::array{black, black, black, black}, white, gains);
    }

    /// The number of raw values with an entry. Larger ones use the last entry.
    int entries() const { return m_entries; }
    const quint16 *cell(int number) const { return m_table.data() + size_t(number) * size_t(m_entries); }

    /// Returns the number of bits that a white level needs, at least 8.
    static int bitsFor(int white);

private:
    std::vector<quint16> m_table;
    int m_entries = 0;
};
