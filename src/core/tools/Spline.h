#pragma once

#include <QPair>
#include <QString>
#include <QVector>

#include <vector>

/// A smooth curve through a few points, for tone curves, white-balance tables and the like. It is a natural cubic
/// spline. Beyond the first and the last point, the outermost cubic continues.
class Spline
{
public:
    Spline() = default;
    explicit Spline(int count);
    Spline(const Spline &) = delete;
    Spline &operator=(const Spline &) = delete;

    /// Sorts points as init() needs them. Of several points with the same x, keeps the first.
    static void sortPoints(std::vector<QPair<double, double>> &points);
    /// The x values must be strictly increasing. Any number of points is allowed.
    void init(const QVector<QPair<double, double>> &points);
    void init(int count, const double *x, const double *y);
    /// Calculates the curve through the first `count` points.
    void initSpline(int count);
    /// `out` receives the curve's value at x. `count` is that of init().
    void applySpline(int count, const double &x, double &out) const;

    /// Reads points from two comma-separated lists, which contain the coordinates multiplied by `factor`. The number of
    /// points is that of the x list if `countFromX`, else that of the y list. Coordinates that are missing in the other
    /// list are 1.
    static QVector<QPair<double, double>> dataFromStrings(const QString &xText, const QString &yText, bool countFromX,
                                                          double factor);

private:
    std::vector<double> m_x;
    std::vector<double> m_y;
    std::vector<double> m_bend; ///< second derivatives

public:
    // --- Neither program uses what follows

    /// Appends the coordinates, multiplied by `factor`, as comma-separated lists. Either text may be null.
    static void dataToStrings(const QVector<QPair<double, double>> &points, QString *xText, QString *yText, double factor);
};
