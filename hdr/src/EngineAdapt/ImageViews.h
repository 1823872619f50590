#pragma once

#include "HDREngine/CommandData/BaseCommand.h"
#include "base/HDRException.h"
#include "io/HDRImage.h"

#include <QList>

#include <algorithm>

/// Returns a view of an image's pixels. The image must exist as long as the view. T is unsigned short for 16-bit
/// images, otherwise unsigned char.
template<class T>
HDREngine::BaseData<const T> viewOf(const HDRImage &image)
{
    check(image.isHDRImage() == (sizeof(T) == 2), "Error image format!");
    return {reinterpret_cast<const T *>(image.constBits()), image.width(), image.height(), 3};
}

template<class T>
HDREngine::BaseData<T> viewOf(HDRImage &image)
{
    check(image.isHDRImage() == (sizeof(T) == 2), "Error image format!");
    return {reinterpret_cast<T *>(image.bits()), image.width(), image.height(), 3};
}

/// Throws if the exposures of a bracket differ in format or size.
inline void checkSameFormatAndSize(const QList<HDRImage> &images)
{
    const bool alike = std::all_of(images.begin(), images.end(), [&](const HDRImage &image) {
        return !image.isNull() && image.format() == images[0].format() && image.imageSize() == images[0].imageSize();
    });
    if (images.isEmpty() || !alike)
        throw InvalidArgumentException(QStringLiteral("argument constrait failed"));
}

/// Allocates an image of the size that a command requests.
template<class T>
class HDRImageAllocManager final : public HDREngine::AllocManager<T>
{
public:
    explicit HDRImageAllocManager(HDRImage &target) : m_target(target) {}

    HDREngine::BaseData<T> alloc(int width, int height, int) override
    {
        m_target.realloc(width, height, sizeof(T) == 2 ? HDRFormatRGB161616 : HDRFormatRGB888);
        return viewOf<T>(m_target);
    }

private:
    HDRImage &m_target;
};
