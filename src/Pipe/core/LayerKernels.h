#pragma once

#include <QtGlobal>

/// Functions that blend rows of 16-bit samples with a mask.
namespace LayerKernels {

bool hasMask(const quint16 *alpha, int count);
void blend(quint16 *to, const quint16 *over, const quint16 *alpha, int count);

}
