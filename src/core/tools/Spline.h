#pragma once

#include <QPair>
#include <QString>
#include <QVector>

#include <vector>

/// The smooth curve through a few points: tone curves, white-balance tables and the like. It is the natural cubic spline;
/// beyond the first and last point it goes on as the outermost cubic does.
class Spline
{
public:
    Spline() = default;
    explicit Spline(int count);
    Spline(const Spline &) = delete;
    Spline &operator=(const Spline &) = delete;

    /// Puts points into the order that init() wants. Of those with the same x, the first stays.
    static void sortPoints(std::vector<QPair<double, double>> &points);
    /// The abscissae must rise strictly. Takes any number of points.
    void init(const QVector<QPair<double, double>> &points);
    void init(int count, const double *x, const double *y);
    /// Prepares the curve through the first `count` points.
    void initSpline(int count);
    /// The curve's height at x; `count` is that of init().
    void applySpline(int count, const double &x, double &out) const;

    /// Points whose coordinates stand in two lists with commas, multiplied by `factor`. The x list says how many there are, or else the
    /// y list; coordinates that the other list lacks are 1.
    static QVector<QPair<double, double>> dataFromStrings(const QString &xText, const QString &yText, bool countFromX,
                                                          double factor);

private:
    std::vector<double> m_x;
    std::vector<double> m_y;
    std::vector<double> m_bend; ///< second derivatives

public:
    // --- Neither program uses what follows

    /// Appends the coordinates, times the factor, as lists with commas. Either text may be null.
    static void dataToStrings(const QVector<QPair<double, double>> &points, QString *xText, QString *yText, double factor);
};
