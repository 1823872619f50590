/*
 * Alternates two steps: each vector is given to its nearest mean, then each mean moves to the
 * average of its vectors. Vectors are assigned in pieces on several threads, and each piece also
 * adds up its vectors by group, so computeNewMeans() only has to combine these sums. It therefore
 * relies on the latest assignment, and vectors must be added before a run.
 */
#include "core/math/CKMeans.h"

#include "core/math/CRandomMinStd.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <set>
#include <type_traits>

// This also sets the order in which numbers are added, so another size may change the last digits
// of the means.
static constexpr int vectorsInPiece = 4096;

// The seed depends on the sizes alone, so equal sizes start with equal random numbers.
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

void CKMeans::add(Numbers &to, int &count, int room, const double *vector)
{
    if (count < room)
        std::copy_n(vector, m_nDimensions, to.begin() + qsizetype(count++) * m_nDimensions);
}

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

// Counts the distinct group numbers. These are 0 until assignMeansToVectors() has run, which would
// count as one group.
int CKMeans::getNUsedMeans() const { return int(std::set(m_anMeanIDs.begin(), m_anMeanIDs.begin() + m_nVectorsActual).size()); }

void CKMeans::generateMissingMeans()
{
    if (m_nMeansActual >= m_nMeansMax)
        return;
    // Missing means are drawn from the box around the vectors, so they start near the data. Means
    // from the caller keep their lower indexes.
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
    m_nSeed = random.GetSeed();
}

template<class Dimensions>
void CKMeans::assignPiece(int piece, Dimensions dimensions)
{
    const double *const means = m_adMeans.data();
    // A local copy, because threads that write to adjacent memory slow each other down.
    Numbers sums(size_t(m_nMeansMax) * size_t(dimensions + 1));
    // The last piece may be shorter: of 10000 vectors, piece 2 takes 8192 to 9999.
    const int end = std::min(m_nVectorsActual, (piece + 1) * vectorsInPiece);
    for (int i = piece * vectorsInPiece; i < end; ++i) {
        const double *const vector = m_adVectors.data() + qsizetype(i) * dimensions;
        double nearest = std::numeric_limits<double>::max();
        int id = 0;
        for (int mean = 0; mean < m_nMeansActual; ++mean) {
            double distance = 0;
            for (int axis = 0; axis < dimensions; ++axis) {
                const double way = vector[axis] - means[mean * dimensions + axis];
                distance += way * way;
            }
            // Must come before nearest is updated. Between equally near means, the first one wins.
            id = distance < nearest ? mean : id;
            nearest = std::min(nearest, distance);
        }
        m_anMeanIDs[size_t(i)] = id;
        double *const sum = sums.data() + id * (dimensions + 1);
        for (int axis = 0; axis < dimensions; ++axis)
            sum[axis] += vector[axis];
        ++sum[dimensions];
    }
    // Each piece writes to a part of its own, so the threads need no lock.
    std::ranges::copy(sums, m_adSums.begin() + piece * qsizetype(sums.size()));
}

bool CKMeans::assignMeansToVectors(const LoopControl &control)
{
    const int pieces = (m_nVectorsActual + vectorsInPiece - 1) / vectorsInPiece;
    // Old sums needn't be cleared, as each piece overwrites its whole part.
    m_adSums.resize(size_t(pieces) * size_t(m_nMeansMax) * size_t(m_nDimensions + 1));
    const auto assign = [this](int piece) {
        if (m_nDimensions == 3)
            assignPiece(piece, std::integral_constant<int, 3>()); // several times faster than a variable number
        else
            assignPiece(piece, m_nDimensions);
    };
    return parallelItems(pieces, assign, control);
}

double CKMeans::computeNewMeans()
{
    double farthest = 0;
    const size_t numbers = size_t(m_nDimensions) + 1, numbersInPiece = size_t(m_nMeansMax) * numbers;
    for (int mean = 0; mean < m_nMeansActual; ++mean) {
        Numbers whole(numbers);
        // Visits the same group in each piece. With 5 means of 3 axes, a piece has 20 numbers, so
        // mean 2 starts at 8, 28, 48 and so on.
        for (size_t at = size_t(mean) * numbers; at < m_adSums.size(); at += numbersInPiece)
            std::transform(whole.begin(), whole.end(), m_adSums.begin() + qsizetype(at), whole.begin(), std::plus());
        const double count = whole.back();
        // A group without vectors keeps its mean, which also avoids a division by 0.
        for (int axis = 0; axis < m_nDimensions && count > 0; ++axis) {
            double &place = m_adMeans[size_t(mean * m_nDimensions + axis)];
            const double moved = 1 / count * whole[size_t(axis)];
            farthest = std::max(farthest, std::abs(place - moved));
            place = moved;
        }
    }
    return farthest;
}

bool CKMeans::runKMeans(double threshold, const LoopControl &control)
{
    generateMissingMeans();
    for (int round = 0; round < 50; ++round) {
        // A cancelled assignment may leave incomplete sums, so no means are computed from them.
        if (!assignMeansToVectors(control))
            return false;
        // No distance is below a threshold of 0, so that value runs all 50 rounds.
        if (computeNewMeans() < threshold)
            break;
    }
    return true;
}
