/*
 * Turns an outline or a list of brush strokes into a RegionMask. levelFor() picks a resolution
 * that the sharpest edge allows; draw() then divides the bounds into blocks and computes each one
 * on its own, as floats from 0 to 1. Outlines are filled by QPainter and blurred, while strokes
 * are painted from the distances to their lines. A block that is the same everywhere is passed on
 * as a single float, so the later steps must accept vectors of one value as well as full ones.
 */
#include "Regions/DrawnMask.h"

#include "Regions/CBlurAssets.h"
#include "Regions/MaskKernels.h"
#include "core/parallel/ParallelLoop.h"

#include <QImage>
#include <QPainter>
#include <QPainterPath>

#include <cmath>

static constexpr int s_margin = 32; // in pixels at the mask's level, at which no edge is softer
static constexpr int s_window = RegionMask::blockLength + 2 * s_margin;

static double softnessOf(int feather) { return (feather + 1) / 2 + 1; }

int DrawnMask::levelFor(int mip) const
{
    // The sharpest edge decides. A hard outline counts as 0 and so keeps the level at `mip`;
    // without an outline, only the strokes set a limit.
    double edge = outline.isEmpty() ? std::numeric_limits<double>::max() : feather ? softnessOf(feather) : 0;
    for (const Stroke &stroke : strokes)
        edge = std::min(edge, 2 * stroke.softEdge);
    constexpr int pixels = 4, coarsest = 12;
    int level = mip;
    // Goes on while the edge would still measure at least 4 pixels at the next level. From mip 0,
    // an edge of 51 passes 8, 16 and 32 but not 64, so the result is 3, where it measures about
    // 6.4 pixels.
    while (level < coarsest && edge >= pixels * double(2 << level))
        ++level;
    return level;
}

QRectF DrawnMask::bounds() const
{
    QRectF all;
    if (!outline.isEmpty())
        all = outline.boundingRect().marginsAdded(QMarginsF() + 2 * feather);
    for (const Stroke &stroke : strokes) {
        if (!stroke.erases)
            all |= stroke.points.boundingRect().marginsAdded(QMarginsF() + (stroke.radius + stroke.softEdge));
    }
    return all;
}

/// Returns the part of a closed line in a rectangle. Where the line leaves the rectangle, the result follows the
/// rectangle's sides, so that the same area inside is filled.
static QPolygonF clipped(QPolygonF line, const QRectF &to)
{
    // Keeps the points on the inner side and adds one wherever the line crosses it. The four cuts
    // run one after another, each on the result of the last.
    const auto cut = [&line](const auto &inside) { // `inside` returns the distance of a point from one side
        QPolygonF kept;
        for (qsizetype i = 0; i < line.size(); ++i) {
            const QPointF &a = line[i], &b = line[(i + 1) % line.size()];
            const double fromA = inside(a), fromB = inside(b);
            if (fromA >= 0)
                kept.append(a);
            // The signs differ here, so the divisor can't be 0. With distances of 4 and -12, the
            // crossing is 4 / 16, a quarter of the way to `b`.
            if ((fromA >= 0) != (fromB >= 0))
                kept.append(a + (b - a) * (fromA / (fromA - fromB)));
        }
        line = std::move(kept);
    };
    cut([&](const QPointF &point) { return point.x() - to.left(); });
    cut([&](const QPointF &point) { return to.right() - point.x(); });
    cut([&](const QPointF &point) { return point.y() - to.top(); });
    cut([&](const QPointF &point) { return to.bottom() - point.y(); });
    return line;
}

/// True if the line only follows the rectangle's sides.
static bool isAround(const QPolygonF &line, const QRectF &sides)
{
    constexpr double close = 1e-6;
    for (qsizetype i = 0; i < line.size(); ++i) {
        const QPointF &a = line[i], &b = line[(i + 1) % line.size()];
        const auto both = [&](double valueA, double valueB, double side) { return std::abs(valueA - side) < close && std::abs(valueB - side) < close; };
        if (!both(a.x(), b.x(), sides.left()) && !both(a.x(), b.x(), sides.right()) && !both(a.y(), b.y(), sides.top())
            && !both(a.y(), b.y(), sides.bottom()))
            return false;
    }
    return true;
}

static std::vector<float> middle(const MaskPiece &piece)
{
    std::vector<float> values;
    values.reserve(RegionMask::blockLength * RegionMask::blockLength);
    for (int y = s_margin; y < s_margin + RegionMask::blockLength; ++y) {
        const auto row = piece.values.begin() + y * piece.side + s_margin;
        values.insert(values.end(), row, row + RegionMask::blockLength);
    }
    return values;
}

/// Draws a block of a shape. `corner`: its first pixel. Returns a single value if all pixels have the same one.
static std::vector<float> drawOutline(const QPolygonF &outline, QPoint corner, double softness)
{
    // The window is 130 + 2 * 32 = 194 pixels wide, so that the blur finds real neighbours for the
    // pixels that middle() keeps.
    const QRectF window(corner - QPoint(s_margin, s_margin), QSize(s_window, s_window));
    const QPolygonF part = clipped(outline, window);
    if (part.size() < 3)
        return {0};
    // No edge passes through the window. The centre must still be tested, as a shape that bends
    // around the window leaves such a line without covering it.
    if (isAround(part, window))
        return {part.containsPoint(window.center(), Qt::WindingFill) ? 1.0f : 0.0f};

    QImage image(s_window, s_window, QImage::Format_ARGB32);
    if (image.isNull())
        throw std::bad_alloc();
    image.fill(Qt::black);
    QPainter painter(&image);
    painter.setRenderHint(QPainter::Antialiasing, softness > 0);
    painter.translate(-window.topLeft());
    QPainterPath path;
    path.setFillRule(Qt::WindingFill);
    path.addPolygon(part);
    path.closeSubpath();
    painter.fillPath(path, Qt::white);
    painter.end();

    MaskPiece piece(s_window);
    for (int y = 0; y < s_window; ++y) {
        const QRgb *const from = reinterpret_cast<const QRgb *>(image.constScanLine(y));
        std::transform(from, from + s_window, piece.values.begin() + y * s_window, [](QRgb pixel) { return float(qBlue(pixel)) / 255; });
    }
    if (softness > 0) {
        CBlurRowAsset::run(piece, softness);
        CBlurColAsset::run(piece, softness);
    }
    return middle(piece);
}

// Applies the strokes in their order, so an eraser only affects what was painted before it. The
// result remains a single 0 until a painting stroke comes near the block.
static std::vector<float> drawStrokes(const QList<DrawnMask::Stroke> &strokes, QPoint corner, double scale)
{
    constexpr int side = RegionMask::blockLength;
    std::vector<float> values{0}, squares(side * side);
    for (const DrawnMask::Stroke &stroke : strokes) {
        const double reach = (stroke.radius + stroke.softEdge) * scale;
        const QRectF reached = QRectF(corner, QSize(side, side)).marginsAdded(QMarginsF() + reach);
        // Starts afresh for each stroke. Its lines share one smallest distance per pixel, so
        // places where a stroke crosses itself aren't painted twice.
        std::fill(squares.begin(), squares.end(), std::numeric_limits<float>::max());
        bool touches = false;
        // Runs once for a single point, which then acts as a line without length and gives a dot.
        for (qsizetype i = 0; i < std::max<qsizetype>(stroke.points.size() - 1, 1); ++i) {
            const QPointF from = stroke.points[i] * scale, to = stroke.points.value(i + 1, stroke.points[i]) * scale;
            const QRectF line = QRectF(from, to).normalized();
            // QRectF::intersects() would miss horizontal and vertical lines, whose rectangles have
            // no area.
            if (line.right() < reached.left() || line.left() > reached.right() || line.bottom() < reached.top() || line.top() > reached.bottom())
                continue;
            touches = true;
            const QPointF a = from - corner, b = to - corner;
            const float ends[2][2] = {{float(a.x()), float(a.y())}, {float(b.x()), float(b.y())}};
            const int top = std::max(int(std::min(a.y(), b.y()) - reach - 1), 0), bottom = std::min(int(std::max(a.y(), b.y()) + reach + 1), side);
            for (int y = top; y < bottom; ++y)
                MaskKernels::updateSquaredDistances(squares.data() + y * side, side, 0.5f, float(y) + 0.5f, ends[0], ends[1]);
        }
        if (!touches || (values.size() == 1 && stroke.erases))
            continue;
        values.resize(side * side, 0);
        // paint() divides by the soft edge, so it must not be 0.
        MaskKernels::paint(values.data(), squares.data(), side * side, float(stroke.radius * scale), float(std::max(stroke.softEdge * scale, 0.01)),
                           float(stroke.intensity), stroke.erases ? 0 : 1);
    }
    return values;
}

/// Scales the values up to the full effect, so that a shape smaller than its feather is still visible.
static void scaleToRange(std::vector<std::vector<float>> &blocks)
{
    // One factor serves all blocks, or their borders would show. With a peak of 0.4 it is about
    // 2.63, so values from 0.38 reach 1. A mask of zeros keeps the factor 1 instead of dividing by
    // 0.
    float highest = 0;
    for (const std::vector<float> &values : blocks)
        highest = std::max(highest, *std::ranges::max_element(values));
    const float factor = highest > 0 ? 1 / (0.95f * highest) : 1;
    for (std::vector<float> &values : blocks) {
        for (float &value : values)
            value = std::min(value * factor, 1.0f);
    }
}

// Expects values from 0 to 1. They are compared after rounding, so a block with differences too
// small for 16 bits also shrinks to one number.
static RegionMask::Block blockOf(const std::vector<float> &values)
{
    RegionMask::Block block;
    block.pixels.resize(values.size());
    std::transform(values.begin(), values.end(), block.pixels.begin(), [](float value) { return quint16(value * 65535 + 0.5f); });
    block.value = block.pixels.front();
    if (std::ranges::all_of(block.pixels, [&](quint16 value) { return value == block.value; }))
        block.pixels = {};
    return block;
}

std::shared_ptr<const RegionMask> DrawnMask::draw(int level, QSize picture) const
{
    const double scale = 1.0 / (1 << level);
    const QRectF drawable(-picture.width(), -picture.height(), 3.0 * picture.width(), 3.0 * picture.height());
    const QRectF part = bounds() & drawable;
    if (part.isEmpty())
        return std::make_shared<const RegionMask>();
    const QRect area = QRectF(part.topLeft() * scale, part.size() * scale).toAlignedRect().adjusted(-1, -1, 1, 1);

    const QPolygonF line = QTransform::fromScale(scale, scale).map(outline);
    const int across = RegionMask::blocksAcross(area), count = across * RegionMask::blocksDown(area);
    std::vector<std::vector<float>> drawn(static_cast<size_t>(count));
    parallelItems(count, [&](int i) {
        // Each block begins one pixel early, for the border that interpolation reads. With 3
        // blocks across, item 4 is in column 1 and row 1, and begins 127 pixels from the area's
        // corner in both directions.
        const QPoint corner = area.topLeft() + QPoint(i % across, i / across) * RegionMask::blockSize - QPoint(1, 1);
        // Each item only writes its own element, so no lock is needed. Strokes take precedence:
        // the outline isn't drawn if there are any.
        drawn[size_t(i)] = strokes.isEmpty() ? drawOutline(line, corner, feather ? softnessOf(feather) * scale : 0) : drawStrokes(strokes, corner, scale);
    });
    if (feather > 0 && strokes.isEmpty())
        scaleToRange(drawn);
    std::vector<RegionMask::Block> blocks(drawn.size());
    std::ranges::transform(drawn, blocks.begin(), blockOf);
    return std::make_shared<const RegionMask>(area, level, std::move(blocks));
}
