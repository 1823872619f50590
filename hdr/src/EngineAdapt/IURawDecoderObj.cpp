#include "EngineAdapt/IURawDecoderObj.h"

#include "EngineAdapt/CCameraRawObj.h"

#include <cmath>

IURawDecoderObj *IURawDecoderObj::Create(const wchar_t *path) { return new CCameraRawObj(path); }

void IURawDecoderObj::Release(IURawDecoderObj **object)
{
    if (object)
        delete static_cast<CCameraRawObj *>(*object);
}

const char *IURawDecoderObj::GetDecoderVersion() { return "9.08"; }

double IURawDecoderObj::AdjustISOValue(double iso) { return std::pow(10, std::round(10 * std::log10(iso)) / 10); }

double IURawDecoderObj::CalculateEV(double iso, double exposureTime, double fNumber)
{
    return 3.3219 * std::log10(100 * fNumber * fNumber / (AdjustISOValue(iso) * exposureTime));
}

double IURawDecoderObj::GetTranslatedExposureTime(double iso, double exposureTime, double fNumber)
{
    if (!(iso > 0 && exposureTime > 0 && fNumber > 0))
        return 0;
    return std::exp2(-CalculateEV(iso, exposureTime, fNumber));
}
