/*
 * Groups points by k-means: each round assigns every point to its nearest mean, and then moves the
 * means to the middle of their points. The assignment runs over fixed pieces of the points through
 * `parallelRows`. Each piece has its own sums, which are added up afterwards in a fixed order.
 */
#include "HDREngine/math/KMeans.h"

#include "HDREngine/math/Regression.h"
#include "base/Rows.h"

#include <algorithm>
#include <cmath>

namespace HDREngine {

namespace {

struct GroupSum
{
    Triple sum{};
    double count = 0;
};

double squaredDistance(const Triple &a, const Triple &b)
{
    const double x = a[0] - b[0], y = a[1] - b[1], z = a[2] - b[2];
    return x * x + y * y + z * z;
}

/// Anywhere in the box around the points.
std::vector<Triple> startingMeans(const std::vector<Triple> &points, int groups)
{
    Triple low = points.front(), high = low;
    for (const Triple &point : points) {
        for (int i = 0; i < 3; ++i) {
            low[i] = std::min(low[i], point[i]);
            high[i] = std::max(high[i], point[i]);
        }
    }
    // The seed depends on nothing but the two counts, so equal input starts from equal means.
    CRandomMinStd random(std::uint32_t(points.size()) + groups + 3);
    std::vector<Triple> means(groups);
    for (Triple &mean : means) {
        for (int i = 0; i < 3; ++i)
            mean[i] = random.Get(low[i], high[i]);
    }
    return means;
}

}

// Needs from 1 to 256 groups, since the answers are bytes. At equal distances, the group with the
// lower number wins. With a threshold of 0, all 50 rounds run.
std::vector<unsigned char> runKMeans(const std::vector<Triple> &points, int groups, double threshold, ProgressDelegate *delegate)
{
    std::vector<unsigned char> groupOf(points.size());
    if (points.empty())
        return groupOf;
    std::vector<Triple> means = startingMeans(points, groups);
    // Sums of fixed pieces: the result doesn't depend on who adds them up.
    constexpr int piece = 256;
    // Rounds up: 600 points make 3 pieces, the last with 88 points.
    const int pieces = int((points.size() + piece - 1) / piece);
    std::vector<GroupSum> sums(std::size_t(pieces) * groups);
    double change = threshold;
    for (int round = 0; round < 50 && change >= threshold; ++round) {
        std::fill(sums.begin(), sums.end(), GroupSum());
        parallelRows(pieces, delegate, [&](int first, int end) {
            for (std::size_t i = std::size_t(first) * piece; i < std::min(points.size(), std::size_t(end) * piece); ++i) {
                int nearest = 0;
                double least = squaredDistance(points[i], means[0]);
                for (int group = 1; group < groups; ++group) {
                    if (const double distance = squaredDistance(points[i], means[group]); distance < least) {
                        least = distance;
                        nearest = group;
                    }
                }
                groupOf[i] = (unsigned char)nearest;
                // Each piece adds to its own block, so pieces can run at the same time: with 4
                // groups, point 300 in group 2 uses sum 1 * 4 + 2 = 6.
                GroupSum &sum = sums[i / piece * groups + nearest];
                ++sum.count;
                for (int axis = 0; axis < 3; ++axis)
                    sum.sum[axis] += points[i][axis];
            }
        });
        change = 0;
        for (int group = 0; group < groups; ++group) {
            GroupSum whole;
            for (int part = 0; part < pieces; ++part) {
                const GroupSum &sum = sums[std::size_t(part) * groups + group];
                whole.count += sum.count;
                for (int axis = 0; axis < 3; ++axis)
                    whole.sum[axis] += sum.sum[axis];
            }
            // An empty group keeps its mean, as 0 / 0 would spoil it for the later rounds.
            if (whole.count == 0)
                continue;
            for (int axis = 0; axis < 3; ++axis) {
                const double mean = whole.sum[axis] / whole.count;
                // Stores the new mean and compares it with the old one. The largest move along a
                // single axis counts, not the distance.
                change = std::max(change, std::abs(mean - std::exchange(means[group][axis], mean)));
            }
        }
    }
    return groupOf;
}

}
