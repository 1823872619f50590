/*
 * Subtracts the black level and evens out the gain of the cells in place, then derives white
 * balance and a colour matrix from the result. The steps share the daylight multipliers: a fixed
 * colour temperature fills them first, grey-looking cells of the picture replace them if there are
 * any, and their ratios finally choose the matrix unless flash was used. The order is required,
 * because each step builds on what the one before it left.
 */
#include "rawdecoder/loaders/corrections/Corrections.h"

#include <cstdlib>

namespace rawdecoder {

namespace {

class Canon600Balance
{
public:
    explicit Canon600Balance(LoadJob &job) : m_job(job), m_id(job.id), m_flash(job.id.flash_used != 0) {}

    void canon_600_fixed_wb(int temperature);
    void canon_600_auto_wb();
    void canon_600_coeff();

private:
    enum Plausibility { Plausible = 0, Corrected = 1, Unusable = 2 };
    Plausibility canon_600_color(std::array<int, 2> &ratio, int margin) const;
    int sample(int row, int column) const { return m_job.row(m_id.top_margin + row)[m_id.left_margin + column]; }

    LoadJob &m_job;
    Identity &m_id;
    bool m_flash;
};

void Canon600Balance::canon_600_fixed_wb(int temperature)
{
    // Colour temperature, followed by the sensitivity of each colour.
    static constexpr int table[4][5] = {
        {667, 358, 397, 565, 452}, {731, 390, 367, 499, 517}, {1119, 396, 348, 448, 537}, {1399, 485, 431, 508, 688}};
    // The two searches leave the table rows on either side of the temperature: 1311 gives low 2
    // (1119) and high 3 (1399), so part is 192 / 280, about 0.69. A temperature outside the table,
    // or equal to an entry, ends with low == high, where the division would be by zero.
    int low = 3, high = 0;
    while (low > 0 && table[low][0] > temperature)
        --low;
    while (high < 3 && table[high][0] < temperature)
        ++high;
    const float part = low == high ? 0 : float(temperature - table[low][0]) / float(table[high][0] - table[low][0]);
    for (int color = 0; color < 4; ++color)
        m_id.daylight_multipliers[color] = 1 / (part * table[high][color + 1] + (1 - part) * table[low][color + 1]);
}

// Checks ratio[0] against a target computed from ratio[1], both in units of 1/1024. Without flash,
// a ratio[1] of 100 gives the target -76, and margin 150 accepts -226 to -56. A ratio[0] of 0 is
// then pulled to -56 and reported as Corrected. Clipping ratio[1] also rules out Plausible.
Canon600Balance::Plausibility Canon600Balance::canon_600_color(std::array<int, 2> &ratio, int margin) const
{
    if (!m_flash && (ratio[1] < -264 || ratio[1] > 461))
        return Unusable;
    const int before = ratio[1];
    ratio[1] = m_flash ? std::clamp(ratio[1], -104, 12) : std::clamp(ratio[1], -50, 307);
    const bool clipped = ratio[1] != before;
    const int target = m_flash || ratio[1] < 197 ? -((ratio[1] * 398) >> 10) - 38 : ((ratio[1] * 48) >> 10) - 123;
    if (target - margin <= ratio[0] && ratio[0] <= target + 20 && !clipped)
        return Plausible;
    const int miss = target - ratio[0];
    if (std::abs(miss) >= 4 * margin)
        return Unusable;
    ratio[0] = target - std::clamp(miss, -20, margin);
    return Corrected;
}

void Canon600Balance::canon_600_auto_wb()
{
    int margin = 150;
    const int exposure = int(m_id.exposure_comp + 0.5f);
    if (exposure > 9)
        margin = exposure <= 12 ? 280 - 20 * exposure : 20;
    if (m_flash)
        margin = 80;

    // Sums of cells that look grey: unchanged, and after a correction.
    std::array<std::array<std::int64_t, 8>, 2> totals{};
    std::array<int, 2> counts{};
    for (int row = 14; row < m_id.height - 14; row += 4) {
        for (int column = 10; column + 1 < m_id.width; column += 2) {
            std::array<int, 8> test{};
            for (int i = 0; i < 8; ++i) {
                const int y = row + (i >> 1), x = column + (i & 1);
                test[(i & 4) + patternColor(m_id.cfa_pattern, y, x)] = sample(y, x);
            }
            // The lower limit also keeps the divisors below from being 0, and rejects the group if
            // the pattern left one of its eight slots unfilled.
            bool usable = std::all_of(test.begin(), test.end(), [](int value) { return value >= 150 && value <= 1500; });
            for (int i = 0; i < 4; ++i)
                usable = usable && std::abs(test[i] - test[i + 4]) <= 50;
            if (!usable)
                continue;
            int worst = Plausible;
            for (int block = 0; block < 2; ++block) {
                int *const cells = test.data() + 4 * block;
                std::array<int, 2> ratio{((cells[1] - cells[0]) * 1024) / cells[0], ((cells[3] - cells[2]) * 1024) / cells[2]};
                const Plausibility state = canon_600_color(ratio, margin);
                if (state == Corrected) {
                    cells[1] = cells[0] * (1024 + ratio[0]) >> 10;
                    cells[3] = cells[2] * (1024 + ratio[1]) >> 10;
                }
                // One Unusable block makes this 2 or 3, both above Corrected, and one Corrected
                // block moves the whole group to the second total.
                worst |= state;
            }
            if (worst > Corrected)
                continue;
            for (int i = 0; i < 8; ++i)
                totals[worst][i] += test[i];
            ++counts[worst];
        }
    }
    if (counts[0] == 0 && counts[1] == 0)
        return;
    // The corrected groups are used only if they outnumber the plausible ones by more than 200 to
    // 1: with 10 plausible groups it takes 2001. The chosen total can't be empty, since two counts
    // of 0 have returned above.
    const auto &total = totals[counts[0] * 200 < counts[1] ? 1 : 0];
    for (int color = 0; color < 4; ++color)
        m_id.daylight_multipliers[color] = 1.0f / float(total[color] + total[color + 4]);
}

void Canon600Balance::canon_600_coeff()
{
    // In units of 1/1024. Each row of four sums to 1024, so four equal balanced values give equal
    // red, green and blue.
    static constexpr short matrices[6][12] = {
        {-190, 702, -1878, 2390, 1861, -1349, 905, -393, -432, 944, 2617, -2105},
        {-1203, 1715, -1136, 1648, 1388, -876, 267, 245, -1641, 2153, 3921, -3409},
        {-615, 1127, -1563, 2075, 1437, -925, 509, 3, -756, 1268, 2519, -2007},
        {-190, 702, -1886, 2398, 2153, -1641, 763, -251, -452, 964, 3040, -2528},
        {-190, 702, -1878, 2390, 1861, -1349, 905, -393, -432, 944, 2617, -2105},
        {-807, 1319, -1785, 2297, 1388, -876, 769, -257, -230, 742, 2067, -1555}};
    const auto &multipliers = m_id.daylight_multipliers;
    const float magenta = multipliers[1] / multipliers[2];
    const float yellow = multipliers[3] / multipliers[2];
    int set = 0;
    if (magenta > 1 && magenta <= 1.28f && yellow < 0.8789f)
        set = 1;
    if (magenta > 1.28f && magenta <= 2) {
        if (yellow < 0.8789f)
            set = 3;
        else if (yellow <= 2)
            set = 4;
    }
    if (m_flash)
        set = 5;
    for (int row = 0; row < 3; ++row) {
        for (int color = 0; color < m_id.colors; ++color)
            m_id.rgb_from_camera[row][color] = matrices[set][row * 4 + color] / 1024.0f;
    }
    m_id.use_raw_color = false;
}

}

void canon_600_correct(LoadJob &job)
{
    // In units of 1/512. The smallest gain, 1109, also scales the maximum below, so that the least
    // amplified cells can still reach it.
    static constexpr int gains[4][2] = {{1141, 1145}, {1128, 1109}, {1178, 1149}, {1128, 1109}};
    Identity &id = job.id;
    const int black = int(id.black);
    for (int row = 0; row < id.height; ++row) {
        std::uint16_t *const samples = job.row(id.top_margin + row) + id.left_margin;
        for (int column = 0; column < id.width; ++column)
            samples[column] = std::uint16_t(std::max(0, samples[column] - black) * gains[row & 3][column & 1] >> 9);
    }
    // Must follow the loop above, since canon_600_auto_wb reads the equalised samples back from
    // the frame.
    Canon600Balance balance(job);
    balance.canon_600_fixed_wb(1311);
    balance.canon_600_auto_wb();
    balance.canon_600_coeff();
    id.maximum = std::uint32_t(std::max(0, 1023 - black)) * 1109 >> 9;
    id.black = 0;
}

}
