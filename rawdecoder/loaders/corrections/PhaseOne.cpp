/*
 * Walks a directory of tagged records in the file's metadata and applies the corrections they
 * describe to the frame in place. Several handlers turn their record into a table of 65536
 * entries, which applyCurve runs over a quadrant or a larger part; others repair cells or
 * interpolate gains. Records act in directory order on what earlier ones left, except the
 * row-dependent correction, for which apply keeps one candidate and runs it last. Two flags note
 * which quadrant corrections are done, so that later records that check them are skipped.
 */
#include "rawdecoder/frame/Bands.h"
#include "rawdecoder/loaders/corrections/Corrections.h"

#include <cmath>
#include <optional>

namespace rawdecoder {

namespace {

using Curve = std::vector<std::uint16_t>;

// Tabulates value for each 16-bit sample, so that applying it costs one lookup per cell. Results
// are limited before the conversion, which would be undefined outside the range of the type; NaN
// fails both comparisons and gives 0.
template <typename Value>
Curve makeCurve(Value value)
{
    Curve curve(65536);
    for (int i = 0; i < 65536; ++i) {
        const float result = value(i);
        curve[i] = result >= 65535 ? 65535 : result > 0 ? std::uint16_t(result) : 0;
    }
    return curve;
}

/// Returns a natural cubic spline through the points. Returns nothing if x doesn't increase.
std::optional<Curve> cubic_spline(const std::vector<int> &x, const std::vector<int> &y)
{
    // Needs at least two points and a y for each x: with fewer, count - 2 below would wrap around.
    // The callers pass 18 and 9 points.
    const std::size_t count = x.size();
    std::vector<float> px(count), py(count), width(count), slope(count), second(count), diagonal(count), right(count);
    for (std::size_t i = 0; i < count; ++i) {
        px[i] = float(x[i]) / 65535;
        py[i] = float(y[i]) / 65535;
    }
    for (std::size_t i = 0; i + 1 < count; ++i) {
        if (x[i + 1] <= x[i])
            return std::nullopt;
        width[i] = px[i + 1] - px[i];
        slope[i] = (py[i + 1] - py[i]) / width[i];
    }
    // Solves the tridiagonal system by elimination and back substitution. The second derivative is 0 at both ends.
    for (std::size_t i = 1; i + 1 < count; ++i) {
        diagonal[i] = 2 * (width[i - 1] + width[i]);
        right[i] = 6 * (slope[i] - slope[i - 1]);
        if (i > 1) {
            const float factor = width[i - 1] / diagonal[i - 1];
            diagonal[i] -= factor * width[i - 1];
            right[i] -= factor * right[i - 1];
        }
    }
    // Starts at the last inner point because each value needs the one to its right. The first and
    // last entries keep their initial 0, which is the end condition.
    for (std::size_t i = count - 2; i > 0; --i)
        second[i] = (right[i] - width[i] * second[i + 1]) / diagonal[i];

    Curve curve(65536);
    std::size_t piece = 0;
    for (int i = 0; i < 65536; ++i) {
        // Levels rise, so piece only moves forward. The limit keeps piece + 1 a valid point.
        while (piece + 2 < count && i >= x[piece + 1])
            ++piece;
        float value = 0;
        if (i >= x[piece] && i <= x[piece + 1]) {
            const float t = float(i) / 65535 - px[piece];
            value = py[piece] + (slope[piece] - (2 * width[piece] * second[piece] + width[piece] * second[piece + 1]) / 6) * t
                    + second[piece] / 2 * t * t + (second[piece + 1] - second[piece]) / (6 * width[piece]) * t * t * t;
        }
        curve[i] = value >= 1 ? 65535 : value > 0 ? std::uint16_t(value * 65535 + 0.5f) : 0;
    }
    return curve;
}

class PhaseOneCorrection
{
public:
    // The splits are limited to the frame, so that the quadrants stay inside it whatever the file
    // says. A split at 0 leaves two quadrants empty. m_width and m_height must stay declared
    // before the splits, which are initialised from them.
    explicit PhaseOneCorrection(LoadJob &job)
        : m_job(job), m_id(job.id), m_width(job.frame.width), m_height(job.frame.height),
          m_splitRow(int(std::min<std::uint32_t>(job.id.phase_one.split_row, m_height))),
          m_splitColumn(int(std::min<std::uint32_t>(job.id.phase_one.split_column, m_width)))
    {
    }

    void apply();

private:
    struct Part
    {
        int top, left, bottom, right;
    };
    // Callers number the quadrants with i >> 1 as lower and i & 1 as right, so 2 is the lower left
    // one.
    Part quadrant(int lower, int right) const
    {
        return {lower ? m_splitRow : 0, right ? m_splitColumn : 0, lower ? m_height : m_splitRow, right ? m_width : m_splitColumn};
    }

    // Counts cells outside the frame as 0, so the repairs can address neighbours past an edge
    // without checks of their own.
    int sample(int row, int column) const
    {
        return row >= 0 && row < m_height && column >= 0 && column < m_width ? m_job.row(row)[column] : 0;
    }
    int color(int row, int column) const { return patternColor(m_id.cfa_pattern, row - m_id.top_margin, column - m_id.left_margin); }

    void applyCurve(const Curve &curve, Part part);
    void repairDefects(ByteCursor data, std::uint32_t length);
    void repairColumn(int column);
    void repairPixel(int row, int column);
    void phase_one_flat_field(ByteCursor data, bool isFloat, int planes);
    void multiplyQuadrants(ByteCursor data);
    void lineariseQuadrants(ByteCursor data);
    void combineQuadrants(ByteCursor data);
    void correctByRow(ByteCursor data);

    LoadJob &m_job;
    const Identity &m_id;
    const int m_width;
    const int m_height;
    const int m_splitRow;
    const int m_splitColumn;
    bool m_multiplied = false;
    bool m_linearised = false;
};

// The curve has an entry for each 16-bit value, so the lookup needs no range check. Bands cover
// separate rows, so threads don't write to the same cells.
void PhaseOneCorrection::applyCurve(const Curve &curve, Part part)
{
    inBands(std::max(0, part.bottom - part.top), 64, [&](int first, int end) {
        for (int row = part.top + first; row < part.top + end; ++row) {
            std::uint16_t *const samples = m_job.row(row);
            for (int column = part.left; column < part.right; ++column)
                samples[column] = curve[samples[column]];
        }
    }, m_job.threads);
}

// Reads only columns one or two away on either side, so no result depends on cells of this column
// that were already replaced.
void PhaseOneCorrection::repairColumn(int column)
{
    for (int row = 0; row < m_height; ++row) {
        float value;
        if (color(row, column) == 1) {
            // Ignores the neighbour that differs most from the others.
            const std::array<int, 4> corners{sample(row - 1, column - 1), sample(row - 1, column + 1), sample(row + 1, column - 1),
                                             sample(row + 1, column + 1)};
            const int sum = corners[0] + corners[1] + corners[2] + corners[3];
            // 4 * a - sum is four times the distance from the mean, without a division. For 100,
            // 104, 96 and 300 the sum is 600, the 300 is dropped, and the others give 100.
            const int odd = *std::max_element(corners.begin(), corners.end(),
                                              [sum](int a, int b) { return std::abs(4 * a - sum) < std::abs(4 * b - sum); });
            value = (sum - odd) / 3.0f + 0.5f;
        } else {
            const int sum = sample(row - 2, column - 2) + sample(row - 2, column + 2) + sample(row + 2, column - 2)
                            + sample(row + 2, column + 2);
            // The six weights add up to 1, so a flat area keeps its level.
            value = sum * 0.0732233f + 0.5f + (sample(row, column - 2) + sample(row, column + 2)) * 0.3535534f;
        }
        m_job.row(row)[column] = clipTo16(int(value));
    }
}

void PhaseOneCorrection::repairPixel(int row, int column)
{
    static constexpr int neighbours[12][2] = {{-1, -1}, {-1, 1}, {1, -1}, {1, 1},   {-2, 0}, {0, -2},
                                              {0, 2},   {2, 0},  {-2, -2}, {-2, 2}, {2, -2}, {2, 2}};
    // Two overlapping windows of the table serve both cases: entries 0 to 7 hold the diagonal
    // neighbours and four cells two away in a straight line, entries 4 to 11 only cells at
    // distance two. The initial sum of 4 rounds the division by 8.
    const int first = color(row, column) == 1 ? 0 : 4;
    int sum = 4;
    for (int i = first; i < first + 8; ++i)
        sum += sample(row + neighbours[i][0], column + neighbours[i][1]);
    m_job.row(row)[column] = std::uint16_t(sum >> 3);
}

void PhaseOneCorrection::repairDefects(ByteCursor data, std::uint32_t length)
{
    int columns = 0;
    for (std::uint32_t i = 0; i < length / 8 && !data.atEnd(); ++i) {
        const int column = data.get2(), row = data.get2(), type = data.get2();
        data.skip(2);
        if (column >= m_width)
            continue;
        // A column repair walks the full height, so their number is limited to the frame's width,
        // even if the file repeats entries.
        if ((type == 131 || type == 137) && columns++ < m_width)
            repairColumn(column);
        else if (type == 129 && row < m_height)
            repairPixel(row, column);
    }
}

// Multiplies cells by gains interpolated between the nodes of a coarse grid, first down the rows,
// then across the columns. With two planes one gain serves all colours; with four, colours 0 and 2
// each have their own, and colours 1 and 3 stay as they are.
void PhaseOneCorrection::phase_one_flat_field(ByteCursor data, bool isFloat, int planes)
{
    std::array<int, 8> head;
    for (int &value : head)
        value = data.get2();
    const auto [left, top, width, height, stepX, stepY, unused1, unused2] = head;
    if (width == 0 || height == 0 || stepX == 0 || stepY == 0)
        return;
    const int nodesAcross = (width + stepX - 1) / stepX, nodesDown = (height + stepY - 1) / stepY;
    // Gains at the nodes of the row above, and their change per pixel row. Planes: first and third colour.
    struct Node
    {
        std::array<float, 2> gain{}, step{};
    };
    std::vector<Node> nodes(nodesAcross);
    for (int y = 0; y < nodesDown && !data.atEnd(); ++y) {
        for (Node &node : nodes) {
            for (int plane = 0; plane < planes / 2; ++plane) {
                const float gain = isFloat ? data.getFloat() : data.get2() / 32768.0f;
                if (y == 0)
                    node.gain[plane] = gain;
                else
                    node.step[plane] = (gain - node.gain[plane]) / stepY;
            }
        }
        // The first row of nodes only sets the starting gains; pixel rows can be corrected once
        // the change towards the next nodes is known.
        if (y == 0)
            continue;
        // With height 100 and stepY 32 there are four rows of nodes, and the last pass ends after
        // row top + 67. The frame height limits rectangles that reach past the frame.
        const int end = std::min({m_height, top + y * stepY, top + height - stepY});
        for (int row = top + (y - 1) * stepY; row < end; ++row) {
            std::uint16_t *const samples = m_job.row(row);
            for (int x = 1; x < nodesAcross; ++x) {
                std::array<float, 2> gain = nodes[x - 1].gain, step;
                for (int plane = 0; plane < 2; ++plane)
                    step[plane] = (nodes[x].gain[plane] - gain[plane]) / stepX;
                const int endColumn = std::min({m_width, left + x * stepX, left + width - stepX});
                for (int column = left + (x - 1) * stepX; column < endColumn; ++column) {
                    const int kind = planes == 2 ? 0 : color(row, column);
                    if ((kind & 1) == 0) {
                        const float value = samples[column] * gain[kind / 2];
                        samples[column] = value >= 0 && value < 65535 ? std::uint16_t(value) : 65535;
                    }
                    for (int plane = 0; plane < 2; ++plane)
                        gain[plane] += step[plane];
                }
            }
            // One step per pixel row brings the gains to those of the node row just read, up to
            // rounding, so the next change can be computed from them.
            for (Node &node : nodes) {
                for (int plane = 0; plane < 2; ++plane)
                    node.gain[plane] += node.step[plane];
            }
        }
    }
}

void PhaseOneCorrection::multiplyQuadrants(ByteCursor data)
{
    static constexpr int gaps[4] = {16, 20, 12, 12};
    for (int i = 0; i < 4; ++i) {
        // The gaps count from the end of the previous factor, so with four-byte floats the factors
        // lie at offsets 16, 40, 56 and 72. Each is stored as its deviation from 1: 0.02 means
        // 1.02.
        data.skip(gaps[i]);
        const float factor = 1 + data.getFloat();
        applyCurve(makeCurve([factor](int value) { return value * factor; }), quadrant(i >> 1, i & 1));
    }
    m_multiplied = true;
}

void PhaseOneCorrection::lineariseQuadrants(ByteCursor data)
{
    std::array<std::array<int, 16>, 4> points;
    for (auto &quadrantPoints : points) {
        for (int &point : quadrantPoints)
            point = std::uint16_t(data.get4());
    }
    std::array<int, 16> common;
    // The rounded mean of the four quadrants at each point: 1000, 1004, 998 and 1003 give 1001.
    // Each quadrant's curve then maps its own points to these, which makes the quadrants agree.
    for (int i = 0; i < 16; ++i)
        common[i] = (points[0][i] + points[1][i] + points[2][i] + points[3][i] + 2) >> 2;
    std::array<std::optional<Curve>, 4> curves;
    for (int i = 0; i < 4; ++i) {
        if (points[i][15] == 0)
            return;
        const int end = int(std::int64_t(common[15]) * 65535 / points[i][15]);
        std::vector<int> x{0}, y{0};
        x.insert(x.end(), points[i].begin(), points[i].end());
        y.insert(y.end(), common.begin(), common.end());
        x.push_back(end);
        y.push_back(end);
        curves[i] = cubic_spline(x, y);
        if (!curves[i])
            return;
    }
    // All four curves exist before the first is applied, so a record with unusable points leaves
    // the frame and the flag as they were.
    for (int i = 0; i < 4; ++i)
        applyCurve(*curves[i], quadrant(i >> 1, i & 1));
    m_linearised = true;
}

void PhaseOneCorrection::combineQuadrants(ByteCursor data)
{
    std::vector<int> x{0};
    for (int i = 0; i < 7; ++i)
        x.push_back(std::uint16_t(data.get4()));
    x.push_back(65535);
    std::array<std::optional<Curve>, 4> curves;
    for (auto &curve : curves) {
        std::vector<int> y{0};
        // The ratios are in units of 1/10000: level 20000 with ratio 10050 maps to 20100.
        for (int i = 1; i <= 7; ++i)
            y.push_back(int(std::int64_t(x[i]) * std::uint16_t(data.get4()) / 10000));
        y.push_back(65535);
        curve = cubic_spline(x, y);
        if (!curve)
            return;
    }
    for (int i = 0; i < 4; ++i)
        applyCurve(*curves[i], quadrant(i >> 1, i & 1));
    // This curve stands in for both separate corrections, so later records of either kind must be
    // skipped.
    m_multiplied = m_linearised = true;
}

void PhaseOneCorrection::correctByRow(ByteCursor data)
{
    std::array<int, 9> head;
    for (int &value : head)
        value = int(data.get4() & 0x7FFF);
    const int points = head[1], nodes = head[3];
    const std::size_t first = std::size_t(points) * nodes;
    const std::size_t count = first + std::size_t(head[2]) * head[4];
    data.skip(2);
    // An entry takes six bytes, a float and a 16-bit level. Checking the count against the data
    // left limits the allocations below, and a non-zero first guarantees at least one point and
    // one node.
    if (first == 0 || count > data.remaining() / 6)
        return;
    std::vector<float> factors(count);
    std::vector<int> levels(count);
    for (float &factor : factors)
        factor = data.getFloat();
    for (int &level : levels)
        level = data.get2();

    const auto factorAt = [&](int node, float value) -> float {
        // Near the right edge node + 1 is one past the last node; the limit keeps a full set of
        // points inside the arrays.
        const std::size_t start = std::min(std::size_t(node) * points, count - points);
        const int *const begin = levels.data() + start, *const end = begin + points;
        const int *const above = std::find_if(begin, end, [value](int level) { return float(level) > value; });
        const std::size_t at = std::min(above, end - 1) - levels.data();
        if (above == begin || above == end)
            return factors[at];
        // Here levels[at - 1] <= value < levels[at], so the divisor is positive. Between levels
        // 100 and 200, a value of 125 takes 0.75 of the lower factor and 0.25 of the upper one.
        const float part = (levels[at] - value) / float(levels[at] - levels[at - 1]);
        return factors[at - 1] * part + factors[at] * (1 - part);
    };
    inBands(m_height, 16, [&](int begin, int end) {
        m_job.work.poll();
        for (int row = begin; row < end; ++row) {
            std::uint16_t *const samples = m_job.row(row);
            for (int column = 0; column < m_width; ++column) {
                const float place = float(column) * nodes / m_width;
                const int node = int(place);
                const float part = place - node;
                const float half = samples[column] * 0.5f;
                const float factor = factorAt(node, half) * (1 - part) + factorAt(node + 1, half) * part;
                // Amounts to the sample plus 2 * factor * row: a factor of 0.01 adds 20 in row
                // 1000 and nothing in row 0.
                const float value = (factor * row + half) * 2;
                samples[column] = value >= 65535 ? 65535 : value > 0 ? std::uint16_t(value) : 0;
            }
        }
    }, m_job.threads);
}

void PhaseOneCorrection::apply()
{
    const std::uint64_t base = m_id.meta_offset;
    ByteCursor directory = m_job.cursorAt(base);
    directory.order = directory.get2() == std::uint16_t(ByteOrder::Little) ? ByteOrder::Little : ByteOrder::Big;
    directory.skip(6);
    directory.seek(base + directory.get4());
    // Real files have a few records. The limit keeps invalid files from causing too many passes over the frame.
    const std::uint32_t records = std::min<std::uint32_t>(directory.get4(), 200);
    directory.skip(4);
    // Limits the records that do work, separately from the length of the directory. Unknown tags
    // give their pass back in the default case.
    int passes = 40;
    std::optional<ByteCursor> byRow;
    std::uint32_t byRowDistance = 0;
    for (std::uint32_t i = 0; i < records && directory.remaining() >= 12 && passes > 0; ++i) {
        m_job.work.poll();
        const std::uint32_t tag = directory.get4(), length = directory.get4();
        ByteCursor data = directory;
        data.seek(base + directory.get4());
        if (data.atEnd())
            continue;
        --passes;
        switch (tag) {
        case 0x400: repairDefects(data, length); break;
        case 0x401: phase_one_flat_field(data, true, 2); break;
        case 0x40B: phase_one_flat_field(data, false, 4); break;
        case 0x410:
        case 0x416: phase_one_flat_field(data, false, 2); break;
        case 0x412: {
            ByteCursor head = data;
            head.skip(36);
            // Keeps the record whose value at byte 36 is closest to tag_21a; the first one wins a
            // tie. correctByRow skips the same two bytes after its nine header values.
            const auto distance = std::uint32_t(std::abs(std::int64_t(head.get2()) - std::int32_t(m_id.phase_one.tag_21a)));
            if (!byRow || distance < byRowDistance) {
                byRow = data;
                byRowDistance = distance;
            }
            break;
        }
        case 0x419: {
            data.skip(4);
            std::array<float, 8> p;
            for (float &value : p)
                value = data.getFloat();
            // The linear term is stored as its deviation from 1 and shifts by p[6] for each unit
            // between tag_210 and p[7]. With p[3] = 0.01, p[6] = 0.001 and a difference of 5 it
            // becomes 1.015.
            p[3] += (m_id.phase_one.tag_210 - p[7]) * p[6] + 1;
            applyCurve(makeCurve([&p](int value) { return (p[5] * value + p[3]) * value + p[1]; }), {0, m_splitColumn, m_height, m_width});
            break;
        }
        case 0x41A: {
            std::array<float, 4> p;
            for (float &value : p)
                value = data.getFloat();
            // Adding value makes the polynomial a deviation, so four zeros leave the frame
            // unchanged.
            applyCurve(makeCurve([&p](int value) { return ((p[3] * value + p[2]) * value + p[1]) * value + p[0] + value; }),
                       {0, 0, m_height, m_width});
            break;
        }
        case 0x41E:
            if (!m_multiplied)
                multiplyQuadrants(data);
            break;
        case 0x41F:
            if (!m_linearised)
                lineariseQuadrants(data);
            break;
        case 0x431:
            if (!m_multiplied)
                combineQuadrants(data);
            break;
        default:
            ++passes;
            break;
        }
    }
    if (byRow)
        correctByRow(*byRow);
}

}

void phase_one_correct(LoadJob &job)
{
    if (job.id.meta_length != 0)
        PhaseOneCorrection(job).apply();
}

}
