#pragma once

#include "base/DataContract.h"

/// The user's choices on the merge page, as they are stored.
struct MergeUserOptData
{
    QString curveProfile = QStringLiteral("Auto Select");
    double evInterval = 1;
    int brushInColor = 0x00FF00;
    int brushOutColor = 0xFF0000;
    int brushSize = 200;
    bool isMethodEdgeBased = true;
    bool isAutoCrop = false;

    static constexpr DataContract<MergeUserOptData> contracts[] = {
        {"CurveProfile", &MergeUserOptData::curveProfile},
        {"EVInterval", &MergeUserOptData::evInterval},
        {"BrushInColor", &MergeUserOptData::brushInColor},
        {"BrushOutColor", &MergeUserOptData::brushOutColor},
        {"BrushSize", &MergeUserOptData::brushSize},
        {"IsMethodEdgeBased", &MergeUserOptData::isMethodEdgeBased},
        {"IsAutoCrop", &MergeUserOptData::isAutoCrop},
    };
};
