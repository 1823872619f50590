#pragma once

#include "base/HDRException.h"

/// The options that convert the radiance of a merge to an image. Values are from -100 to 100 unless stated otherwise.
class OptimizationOptions
{
public:
    enum OptimizationMode {
        NaturalDetail,  ///< compresses the contrast of the scene, and keeps the detail
        CreativeDetail, ///< also increases the contrast in each part of the image
    };

    OptimizationMode mode() const { return m_mode; }
    void setMode(OptimizationMode mode)
    {
        if (mode != NaturalDetail && mode != CreativeDetail)
            throw InvalidArgumentException(QStringLiteral("unknow optimization option mode"));
        m_mode = mode;
    }

    int coarseContrast() const { return m_coarseContrast; }
    void setCoarseContrast(int value) { m_coarseContrast = value; }
    int coarseHighlight() const { return m_coarseHighlight; }
    void setCoarseHighlight(int value) { m_coarseHighlight = value; }
    int coarseMidtone() const { return m_coarseMidtone; }
    void setCoarseMidtone(int value) { m_coarseMidtone = value; }
    int coarseShadow() const { return m_coarseShadow; }
    void setCoarseShadow(int value) { m_coarseShadow = value; }

    // For NaturalDetail
    int detailHighlight() const { return m_detailHighlight; }
    void setDetailHighlight(int value) { m_detailHighlight = value; }
    int detailMidtone() const { return m_detailMidtone; }
    void setDetailMidtone(int value) { m_detailMidtone = value; }
    int detailShadow() const { return m_detailShadow; }
    void setDetailShadow(int value) { m_detailShadow = value; }

    // For CreativeDetail
    int strength() const { return m_strength; } ///< 0 to 100
    void setStrength(int value) { m_strength = value; }
    int blockSize() const { return m_blockSize; } ///< blocks on each side of the image, from 8 to 50
    void setBlockSize(int blocks) { m_blockSize = blocks ? blocks : 8; }

    bool isGrayScaled() const { return m_grayScaled; }
    void setGrayScaledEnable(bool enable) { m_grayScaled = enable; }

    bool operator==(const OptimizationOptions &) const = default;

private:
    OptimizationMode m_mode = NaturalDetail;
    int m_coarseContrast = 0;
    int m_coarseHighlight = 0;
    int m_coarseMidtone = 0;
    int m_coarseShadow = 0;
    int m_detailHighlight = 0;
    int m_detailMidtone = 0;
    int m_detailShadow = 0;
    int m_strength = 0;
    int m_blockSize = 8;
    bool m_grayScaled = false;
};
