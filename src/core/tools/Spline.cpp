#include "core/tools/Spline.h"

#include <QStringList>

#include <algorithm>
#include <cmath>

Spline::Spline(int count) : m_x(std::max(0, count)), m_y(std::max(0, count)), m_bend(std::max(0, count)) {}

void Spline::sortPoints(std::vector<QPair<double, double>> &points)
{
    std::ranges::stable_sort(points, {}, &QPair<double, double>::first);
    const auto [first, last] = std::ranges::unique(points, {}, &QPair<double, double>::first);
    points.erase(first, last);
}

void Spline::init(const QVector<QPair<double, double>> &points)
{
    m_x.clear();
    m_y.clear();
    for (const auto &[x, y] : points) {
        m_x.push_back(x);
        m_y.push_back(y);
    }
    initSpline(int(points.size()));
}

void Spline::init(int count, const double *x, const double *y)
{
    m_x.assign(x, x + std::max(0, count));
    m_y.assign(y, y + std::max(0, count));
    initSpline(count);
}

void Spline::initSpline(int count)
{
    const int n = std::clamp(count, 0, int(m_x.size()));
    m_bend.assign(m_x.size(), 0.0);
    std::vector<double> u(m_x.size(), 0.0);
    for (int i = 1; i < n - 1; ++i) {
        const double sig = (m_x[i] - m_x[i - 1]) / (m_x[i + 1] - m_x[i - 1]);
        const double p = sig * m_bend[i - 1] + 2;
        const double turn = (m_y[i + 1] - m_y[i]) / (m_x[i + 1] - m_x[i]) - (m_y[i] - m_y[i - 1]) / (m_x[i] - m_x[i - 1]);
        m_bend[i] = (sig - 1) / p;
        u[i] = (6 * turn / (m_x[i + 1] - m_x[i - 1]) - sig * u[i - 1]) / p;
        // Points from a settings file may coincide: a corner there is better than a curve without valid numbers.
        if (!std::isfinite(m_bend[i]) || !std::isfinite(u[i]))
            m_bend[i] = u[i] = 0;
    }
    for (int k = n - 2; k >= 0; --k)
        m_bend[k] = m_bend[k] * m_bend[k + 1] + u[k];
}

void Spline::applySpline(int count, const double &x, double &out) const
{
    const int n = std::min(count, int(m_x.size()));
    out = 0;
    if (n < 2)
        return;
    int low = 0, high = n - 1;
    while (high - low > 1) {
        const int middle = (low + high) / 2;
        (m_x[middle] > x ? high : low) = middle;
    }
    const double h = m_x[high] - m_x[low];
    if (h == 0)
        return;
    const double a = (m_x[high] - x) / h;
    const double b = (x - m_x[low]) / h;
    out = a * m_y[low] + b * m_y[high]
        + ((a * a * a - a) * m_bend[low] + (b * b * b - b) * m_bend[high]) * h * h / 6;
}

void Spline::dataToStrings(const QVector<QPair<double, double>> &points, QString *xText, QString *yText, double factor)
{
    QStringList x, y;
    for (const auto &point : points) {
        x += QString::number(point.first * factor, 'g', 6);
        y += QString::number(point.second * factor, 'g', 6);
    }
    if (xText)
        *xText += x.join(QLatin1String(", "));
    if (yText)
        *yText += y.join(QLatin1String(", "));
}

QVector<QPair<double, double>> Spline::dataFromStrings(const QString &xText, const QString &yText, bool countFromX,
                                                       double factor)
{
    const QStringList x = xText.split(QLatin1Char(',')), y = yText.split(QLatin1Char(','));
    const auto coordinate = [factor](const QStringList &parts, qsizetype i) {
        if (i >= parts.size())
            return 1.0;
        const double number = parts.at(i).trimmed().toDouble();
        return std::isfinite(number) ? number / factor : 0.0; // "nan" and "inf" are no coordinates
    };
    QVector<QPair<double, double>> points;
    for (qsizetype i = 0; i < (countFromX ? x : y).size(); ++i)
        points += qMakePair(coordinate(x, i), coordinate(y, i));
    return points;
}
