/*
 * Checks how SJPATH builds contours and how drawTo breaks curves and arcs into lines for a
 * receiver that takes only lines. The Polygon receiver collects the transformed points, and the
 * tests compare their number and position with the geometry of the curve.
 */
#include "spare/VPath.h"

#include "support/TestMain.h"

using namespace HDREngine;

class VPathTest : public QObject
{
    Q_OBJECT

private slots:
    void closesContours();
    void curvesBecomeLines();
    void arcsFollowTheirEllipse();
};

namespace {

/// Accepts only lines.
struct Polygon : VPathReceiver
{
    std::vector<Point> points;

    bool MoveTo(const Point &to, const Matrix3 &matrix) override
    {
        // Assigning instead of appending starts the list again with each contour, so it holds the
        // points of the last one.
        points = {mapped(matrix, to)};
        return VPathReceiver::MoveTo(to, matrix);
    }
    bool LineTo(const Point &to, const Matrix3 &matrix) override
    {
        points.push_back(mapped(matrix, to));
        // An override of LineTo has to advance the current point itself, since the base version
        // isn't called here.
        m_current = to;
        return true;
    }
};

}

void VPathTest::closesContours()
{
    SJPATH path;
    QVERIFY(!path.ClosePath());
    path.MoveTo({9, 9});
    path.MoveTo({10, 0}); // nothing was drawn from the first point
    path.LineTo({0, 0});
    path.LineTo({0, 5});
    path.LineTo({10, 5});
    path.ClosePath();
    path.LineTo({11, 1});
    // The line after closing opens a second contour, which begins where the closed one began, at
    // (10, 0).
    QCOMPARE(path.contours().size(), std::size_t(2));
    // Three drawn lines and the one that closes the contour.
    QCOMPARE(path.contours()[0].edges.size(), std::size_t(4));
    QVERIFY(path.contours()[0].closed);
    QCOMPARE(path.contours()[1].edges[0].start.x, 10.0);
}

void VPathTest::curvesBecomeLines()
{
    // The curve rises to three quarters of the height of its control points: 0.165 for 0.22, and
    // 0.1725 for 0.23. The limit for a single line lies between them.
    for (const auto &[height, lines] : {std::pair(0.22, 1), {0.23, 2}}) {
        SJPATH path;
        path.MoveTo({0, 0});
        path.CubicCurveTo({3, height}, {7, height}, {10, 0});
        Polygon polygon;
        QVERIFY(path.drawTo(polygon));
        QCOMPARE(int(polygon.points.size()), 1 + lines);
        QCOMPARE(polygon.points.back().x, 10.0);
    }
}

void VPathTest::arcsFollowTheirEllipse()
{
    // The points arrive enlarged ten times, so the checks below divide by 10 before comparing them
    // with the ellipse.
    const Matrix3 larger = MatrixScale(kmIdentity, 10, 10);
    // Two ellipses with the radii 10 and 5 pass through (10, 0) and (0, 5), with their centres at
    // (0, 0) and (10, 5). The two flags choose one of the four arcs between these points.
    for (const auto &[largeArc, sweep, centreX, centreY] : {std::tuple(false, true, 0.0, 0.0), {true, true, 10.0, 5.0}, {true, false, 0.0, 0.0}, {false, false, 10.0, 5.0}}) {
        SJPATH path;
        path.MoveTo({10, 0});
        path.ArcTo({10, 5}, 0, largeArc, sweep, {0, 5});
        Polygon polygon;
        QVERIFY(path.drawTo(polygon, larger));
        double length = 0;
        const auto &points = polygon.points;
        for (std::size_t i = 1; i < points.size(); ++i) {
            // For a point on the ellipse, the distance from the centre divided by the radii is 1;
            // the lines may deviate by one percent.
            QVERIFY(std::abs(std::hypot((points[i].x / 10 - centreX) / 10, (points[i].y / 10 - centreY) / 5) - 1) < 0.01);
            length += std::hypot(points[i].x - points[i - 1].x, points[i].y - points[i - 1].y);
        }
        QCOMPARE(points.back().y, 50.0);
        // The enlarged ellipse has a circumference of about 484, so a quarter is about 121 and
        // three quarters are about 363.
        QVERIFY(largeArc ? length > 350 : length < 130);
    }
}

GLINTMARK_TEST(VPathTest)
#include "VPathTest.moc"
