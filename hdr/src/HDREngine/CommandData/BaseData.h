#pragma once

#include "base/HDRException.h"
#include "base/PixelMemory.h"

#include <algorithm>
#include <array>
#include <cstddef>
#include <type_traits>

namespace HDREngine {

/// Rows of samples: a picture, a mask or a plane of numbers. It looks at memory of others or keeps its own; copies look at
/// the same memory. Rows are padded to a multiple of 4 bytes, as HDRImage has them.
template<class T>
class BaseData
{
public:
    BaseData() = default;
    /// Memory of its own, all zero.
    BaseData(int width, int height, int colorCount) : BaseData(nullptr, width, height, colorCount)
    {
        own(allocateZeros(size() * sizeof(T)));
    }
    /// Memory of its own that may hold anything, for whoever writes all of it.
    static BaseData unset(int width, int height, int colorCount)
    {
        BaseData data(nullptr, width, height, colorCount);
        data.own(allocatePixels(data.size() * sizeof(T)));
        return data;
    }
    /// A look at memory that stays its owner's.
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
    /// Samples from one row's start to the next.
    std::size_t stride() const { return m_stride; }
    /// Samples in all, padding included.
    std::size_t size() const { return m_stride * m_height; }
    T *data() const { return m_data; }

    T *row(int y) const
    {
        check(y >= 0 && y < m_height && m_data, "Out of range!");
        return m_data + m_stride * y;
    }
    T *pixel(int x, int y) const { return row(y) + std::size_t(x) * m_colorCount; }

    /// Takes over another's samples. With `allocate` into new memory of its own; else both have the same size already.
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

/// A source of a merge, or its radiance.
template<class T>
struct ComposeData : BaseData<T>
{
    using BaseData<T>::BaseData;
    ComposeData() = default;
    ComposeData(const BaseData<T> &data) : BaseData<T>(data) {}

    BaseData<const unsigned char> removeMask; ///< not zero where the picture shall not show; null: nowhere
    BaseData<const unsigned char> addMask;    ///< not zero where only this picture shall show
    float exposureTime = -1;                  ///< seconds; -1: not known
    bool hasGaps = false;                     ///< its samples are 0 where it doesn't reach, and nowhere else
};

/// A picture to be aligned, and how it has to move.
template<class T>
struct AlignData : BaseData<T>
{
    using BaseData<T>::BaseData;
    AlignData() = default;
    AlignData(const BaseData<T> &data) : BaseData<T>(data) {}

    std::array<double, 9> matrix = {}; ///< by rows, for row vectors
};

/// Right and bottom lie outside.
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
