#pragma once

#include "core/parallel/ParallelLoop.h"

#include <QtGlobal>

#include <vector>

/// Parts vectors, such as colours, into groups that lie close together, on all cores.
///
///     CKMeans groups(count, 5, 3);
///     for (...) groups.addNewVector(colour);
///     groups.runKMeans(0.001);
///     groups.getMeanID(i)                      // the group of vector i
///
/// The same vectors always give the same groups.
class CKMeans
{
public:
    CKMeans(int nVectorsMax, int nMeansMax, int nDimensions);

    // What is more than there is room for is left out. Means that nobody gives are chosen at random.
    void addNewVector(const double *vector) { add(m_adVectors, m_nVectorsActual, m_nVectorsMax, vector); }
    void addNewVectors(int n, const double *vectors);
    void addNewMean(const double *mean) { add(m_adMeans, m_nMeansActual, m_nMeansMax, mean); }

    /// Until no mean moves as far as the threshold, or 50 times. False when it was cancelled.
    bool runKMeans(double threshold, const LoopControl &control = {});

    /// -1 for a vector that there isn't.
    int getMeanID(int i) const { return i >= 0 && i < m_nVectorsActual ? m_anMeanIDs[size_t(i)] : -1; }

    // The steps of runKMeans()
    void generateMissingMeans();
    bool assignMeansToVectors(const LoopControl &control = {});
    /// Returns how far the farthest has moved along an axis.
    double computeNewMeans();

private:
    using Numbers = std::vector<double>;
    void add(Numbers &to, int &count, int room, const double *vector);
    void get(const Numbers &from, int count, int i, double *out) const;
    template<class Dimensions> void assignPiece(int piece, Dimensions dimensions);

    int m_nVectorsMax, m_nMeansMax, m_nDimensions;
    Numbers m_adMeans, m_adVectors;
    /// For each piece and mean, the sum of the vectors that have it, and their number. The pieces are always the same, so
    /// the result doesn't depend on who adds them up.
    Numbers m_adSums;
    std::vector<int> m_anMeanIDs;
    int m_nVectorsActual = 0, m_nMeansActual = 0;
    qint64 m_nSeed;

public:
    // --- Neither program uses what follows

    int getNVectorsMax() const { return m_nVectorsMax; }
    int getNVectorsActual() const { return m_nVectorsActual; }
    int getNMeansMax() const { return m_nMeansMax; }
    int getNMeansActual() const { return m_nMeansActual; }
    int getNDimensions() const { return m_nDimensions; }
    void addNewMeans(int n, const double *means);
    double *getVectorPtr(int i) { return i >= 0 && i < m_nVectorsMax ? m_adVectors.data() + qsizetype(i) * m_nDimensions : nullptr; }
    double *getMeanPtr(int i) { return i >= 0 && i < m_nMeansMax ? m_adMeans.data() + qsizetype(i) * m_nDimensions : nullptr; }
    // These leave `out` alone if there is none.
    void getVector(int i, double *out) const { get(m_adVectors, m_nVectorsActual, i, out); }
    void getMean(int i, double *out) const { get(m_adMeans, m_nMeansActual, i, out); }
    /// How many have a vector.
    int getNUsedMeans() const;
};
