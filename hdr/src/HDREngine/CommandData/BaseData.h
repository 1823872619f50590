#pragma once

#include "base/HDRException.h"
#include "base/PixelMemory.h"

#include <algorithm>
#include <array>
#include <cstddef>
#include <type_traits>

namespace HDREngine {

/// Rows of samples: an image, a mask or a plane of numbers. It owns its memory, or refers to that of another object.
/// Copies share it. Rows are padded to a multiple of 4 bytes, as in HDRImage.
template<class T>
class BaseData
{
public:
    BaseData() = default;
    /// Allocates memory in which all samples are 0.
    BaseData(int width, int height, int colorCount) : BaseData(nullptr, width, height, colorCount)
    {
        own(allocateZeros(size() * sizeof(T)));
    }
    /// Allocates uninitialized memory. The caller must write all samples.
    static BaseData unset(int width, int height, int colorCount)
    {
        BaseData data(nullptr, width, height, colorCount);
        data.own(allocatePixels(data.size() * sizeof(T)));
        return data;
    }
    /// Refers to memory of another object, which must exist as long as this one.
    BaseData(T *data, int width, int height, int colorCount)
        : m_data(data), m_width(width), m_height(height), m_colorCount(colorCount)
        , m_stride((std::size_t(width) * colorCount * sizeof(T) + 3) / 4 * 4 / sizeof(T))
    {
        check(width >= 0 && height >= 0 && colorCount > 0 && colorCount * sizeof(T) < 25, "Error image format!");
    }

    operator BaseData<const T>() const
        requires(!std::is_const_v<T>)
    {
        BaseData<const T> view(m_data, m_width, m_height, m_colorCount);
        view.m_owned = m_owned;
        return view;
    }

    bool isNull() const { return !m_data; }
    int width() const { return m_width; }
    int height() const { return m_height; }
    int colorCount() const { return m_colorCount; }
    /// The number of samples from the start of a row to the next.
    std::size_t stride() const { return m_stride; }
    /// The number of all samples, including the padding.
    std::size_t size() const { return m_stride * m_height; }
    T *data() const { return m_data; }

    T *row(int y) const
    {
        check(y >= 0 && y < m_height && m_data, "Out of range!");
        return m_data + m_stride * y;
    }
    T *pixel(int x, int y) const { return row(y) + std::size_t(x) * m_colorCount; }

    /// Copies the samples of another object. Both must have the same size, unless `allocate` requests new memory.
    template<class Other>
    void copy(const Other &data, bool allocate)
    {
        if (allocate)
            *this = unset(data.width(), data.height(), data.colorCount());
        check(hasSameSize(data) && m_colorCount == data.colorCount(),
              "m_width == data->width() && m_height == data->height() && m_colorCount == data->colorCount()");
        std::copy_n(data.data(), size(), m_data);
    }

    template<class Other>
    bool hasSameSize(const BaseData<Other> &other) const
    {
        return m_width == other.width() && m_height == other.height();
    }

private:
    template<class> friend class BaseData;

    void own(std::shared_ptr<unsigned char> memory)
    {
        m_owned = std::move(memory);
        m_data = reinterpret_cast<T *>(m_owned.get());
    }

    T *m_data = nullptr;
    int m_width = 0;
    int m_height = 0;
    int m_colorCount = 1;
    std::size_t m_stride = 0;
    std::shared_ptr<unsigned char> m_owned;
};

/// A source image of a merge, or the merge's radiance.
template<class T>
struct ComposeData : BaseData<T>
{
    using BaseData<T>::BaseData;
    ComposeData() = default;
    ComposeData(const BaseData<T> &data) : BaseData<T>(data) {}

    BaseData<const unsigned char> removeMask; ///< not 0 where this image isn't visible; may be null
    BaseData<const unsigned char> addMask;    ///< not 0 where only this image is visible; may be null
    float exposureTime = -1;                  ///< in seconds; -1 if unknown
    bool hasGaps = false;                     ///< samples are 0 where the image has no pixels, and only there
};

/// An image to align, and its transformation.
template<class T>
struct AlignData : BaseData<T>
{
    using BaseData<T>::BaseData;
    AlignData() = default;
    AlignData(const BaseData<T> &data) : BaseData<T>(data) {}

    std::array<double, 9> matrix = {}; ///< row by row, for row vectors
};

/// Right and bottom are exclusive.
template<class T>
struct HDRRect
{
    T left = 0;
    T top = 0;
    T right = 0;
    T bottom = 0;

    T width() const { return right > left ? right - left : 0; }
    T height() const { return bottom > top ? bottom - top : 0; }
    bool operator==(const HDRRect &) const = default;
};

template<class T>
struct HDRPoint
{
    T x = 0;
    T y = 0;
};

}
