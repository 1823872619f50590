#pragma once

#include "core/parallel/ParallelLoop.h"

#include <QtGlobal>

#include <vector>

/// Divides vectors, such as colours, into groups of similar ones, on all processors.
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

    // Vectors and means beyond the maximum are ignored. Means that the caller doesn't add are chosen at random.
    void addNewVector(const double *vector) { add(m_adVectors, m_nVectorsActual, m_nVectorsMax, vector); }
    void addNewVectors(int n, const double *vectors);
    void addNewMean(const double *mean) { add(m_adMeans, m_nMeansActual, m_nMeansMax, mean); }

    /// Repeats its steps until no mean moves as far as the threshold, at most 50 times. Returns false if cancelled.
    bool runKMeans(double threshold, const LoopControl &control = {});

    /// Returns -1 if there is no such vector.
    int getMeanID(int i) const { return i >= 0 && i < m_nVectorsActual ? m_anMeanIDs[size_t(i)] : -1; }

    // The steps of runKMeans()
    void generateMissingMeans();
    bool assignMeansToVectors(const LoopControl &control = {});
    /// Returns the largest distance that a mean has moved along an axis.
    double computeNewMeans();

private:
    using Numbers = std::vector<double>;
    void add(Numbers &to, int &count, int room, const double *vector);
    void get(const Numbers &from, int count, int i, double *out) const;
    template<class Dimensions> void assignPiece(int piece, Dimensions dimensions);

    int m_nVectorsMax, m_nMeansMax, m_nDimensions;
    Numbers m_adMeans, m_adVectors;
    /// The sum and the number of the vectors in each group, for each piece of the vectors. The pieces are always the
    /// same, so the result doesn't depend on which thread adds them up.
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
    // These functions don't change `out` if there is no such vector or mean.
    void getVector(int i, double *out) const { get(m_adVectors, m_nVectorsActual, i, out); }
    void getMean(int i, double *out) const { get(m_adMeans, m_nMeansActual, i, out); }
    /// Returns the number of means that have a vector.
    int getNUsedMeans() const;
};
