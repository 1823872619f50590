/*
 * Holds the strength and tile count of local tone mapping, and declares the engine that applies
 * them to an image and returns the result.
 */
#pragma once

#include "io/HDRImage.h"

class ProgressDelegate;

class LocalToneMappingOptions
{
public:
    LocalToneMappingOptions() = default;
    LocalToneMappingOptions(double strength, int blockSize) : m_strength(strength), m_blockSize(blockSize) {}

    /// 0 changes nothing, 100 is the most.
    double strength() const { return m_strength; }
    /// How many tiles each side has.
    int blockSize() const { return m_blockSize; }
    void setStrength(const double &strength) { m_strength = strength; }
    void setBlockSize(const int &blockSize) { m_blockSize = blockSize; }

    bool operator==(const LocalToneMappingOptions &) const = default;

private:
    // With this default a new object leaves the picture as it is, until setStrength is called.
    double m_strength = 0;
    int m_blockSize = 1;
};

class ImageLocalToneMappingEngine
{
public:
    HDRImage adjust(const HDRImage &image, const LocalToneMappingOptions &options, ProgressDelegate *delegate) const;
};
