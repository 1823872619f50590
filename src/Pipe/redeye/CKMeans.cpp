/*
 * Sorts vectors into groups around means, by k-means. Means that the caller hasn't supplied start
 * at random places within the range of the vectors; then rounds of assigning vectors and moving
 * means follow until the means hardly move. Vectors have to be added before the run, because both
 * the random places and the rounds depend on them.
 */
#include "Pipe/redeye/CKMeans.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <set>

// A seed of 0 would make the generator return 2147483647 for ever, so it becomes 1.
void CRandomMinStd::Seed(long seed) { m_nSeed = std::clamp(seed, 1L, 2147483646L); }

long CRandomMinStd::Get()
{
    // By Park and Miller; Schrage's way to multiply without an overflow
    m_nSeed = 16807 * (m_nSeed % 127773) - 2836 * (m_nSeed / 127773);
    // The difference can be negative; adding the modulus brings it back into the range from 1 to
    // 2147483646.
    if (m_nSeed <= 0)
        m_nSeed += 2147483647;
    return m_nSeed;
}

// Returns 0 to n, including n. An n below 1 counts as 1.
long CRandomMinStd::Get(long n) { return Get() % (std::clamp(n, 1L, 2147483646L) + 1); }

// The seed depends on the three sizes only, so equal input gives equal groups in each run.
CKMeans::CKMeans(int nVectorsMax, int nMeansMax, int nDimensions)
    : m_nVectorsMax(nVectorsMax)
    , m_nMeansMax(nMeansMax)
    , m_nDimensions(nDimensions)
    , m_adMeans(size_t(nMeansMax) * size_t(nDimensions))
    , m_adVectors(size_t(nVectorsMax) * size_t(nDimensions))
    , m_anMeanIDs(size_t(nVectorsMax))
    , m_nSeed(qint64(nMeansMax) + nVectorsMax + nDimensions)
{
}

// Once the room is used up, further vectors are dropped silently.
void CKMeans::add(Numbers &to, int &count, int room, const double *vector)
{
    if (count < room)
        std::copy_n(vector, m_nDimensions, to.begin() + qsizetype(count++) * m_nDimensions);
}

// Leaves the output untouched if there is no such entry.
void CKMeans::get(const Numbers &from, int count, int i, double *out) const
{
    if (i >= 0 && i < count)
        std::copy_n(from.begin() + qsizetype(i) * m_nDimensions, m_nDimensions, out);
}

void CKMeans::addNewVectors(int n, const double *vectors)
{
    for (int i = 0; i < n; ++i)
        addNewVector(vectors + qsizetype(i) * m_nDimensions);
}

void CKMeans::addNewMeans(int n, const double *means)
{
    for (int i = 0; i < n; ++i)
        addNewMean(means + qsizetype(i) * m_nDimensions);
}

int CKMeans::getNUsedMeans() const { return int(std::set(m_anMeanIDs.begin(), m_anMeanIDs.begin() + m_nVectorsActual).size()); }

void CKMeans::generateMissingMeans()
{
    if (m_nMeansActual >= m_nMeansMax)
        return;
    constexpr double far = std::numeric_limits<double>::max();
    Numbers lowest(size_t(m_nDimensions), far), highest(size_t(m_nDimensions), -far);
    for (int i = 0; i < m_nVectorsActual; ++i) {
        for (size_t axis = 0; axis < lowest.size(); ++axis) {
            const double value = m_adVectors[size_t(i) * lowest.size() + axis];
            lowest[axis] = std::min(lowest[axis], value);
            highest[axis] = std::max(highest[axis], value);
        }
    }
    CRandomMinStd random{long(m_nSeed)};
    for (Numbers mean(lowest.size()); m_nMeansActual < m_nMeansMax; addNewMean(mean.data())) {
        for (size_t axis = 0; axis < mean.size(); ++axis)
            mean[axis] = random.Get(lowest[axis], highest[axis]);
    }
    // A later call continues the random series instead of repeating it.
    m_nSeed = random.GetSeed();
}

void CKMeans::assignMeansToVectors()
{
    for (int i = 0; i < m_nVectorsActual; ++i) {
        const double *const vector = m_adVectors.data() + qsizetype(i) * m_nDimensions;
        double nearest = std::numeric_limits<double>::max();
        int id = 0;
        for (int mean = 0; mean < m_nMeansActual; ++mean) {
            double distance = 0;
            for (int axis = 0; axis < m_nDimensions; ++axis) {
                const double way = vector[axis] - m_adMeans[size_t(mean * m_nDimensions + axis)];
                distance += way * way;
            }
            // Squared distances suffice for a comparison. In a tie, the mean with the lower index
            // wins.
            if (distance < nearest) {
                nearest = distance;
                id = mean;
            }
        }
        m_anMeanIDs[size_t(i)] = id;
    }
}

// Returns the farthest move along a single axis, not the length of the way: from (0, 0) to (3, 4)
// it is 4.
double CKMeans::computeNewMeans()
{
    Numbers sums(size_t(m_nMeansActual) * size_t(m_nDimensions));
    std::vector<int> counts(size_t(m_nMeansActual), 0);
    for (int i = 0; i < m_nVectorsActual; ++i) {
        const int mean = m_anMeanIDs[size_t(i)];
        ++counts[size_t(mean)];
        for (int axis = 0; axis < m_nDimensions; ++axis)
            sums[size_t(mean * m_nDimensions + axis)] += m_adVectors[size_t(i) * size_t(m_nDimensions) + size_t(axis)];
    }
    double farthest = 0;
    for (size_t at = 0; at < sums.size(); ++at) {
        const int count = counts[at / size_t(m_nDimensions)];
        // A mean without vectors stays where it is; its average would be a division by zero.
        if (!count)
            continue;
        const double moved = 1.0 / count * sums[at];
        farthest = std::max(farthest, std::abs(m_adMeans[at] - moved));
        m_adMeans[at] = moved;
    }
    return farthest;
}

// Stops after 50 rounds at the latest. With a threshold of 0 it uses all of them, as no move is
// less than 0.
void CKMeans::runKMeans(double threshold)
{
    generateMissingMeans();
    for (int round = 0; round < 50; ++round) {
        assignMeansToVectors();
        if (computeNewMeans() < threshold)
            return;
    }
}
