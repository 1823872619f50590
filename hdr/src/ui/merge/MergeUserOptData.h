#pragma once

#include "base/DataContract.h"

/// The user's choices on the merge page, as they are stored.
struct MergeUserOptData
{
    QString curveProfile = QStringLiteral("Auto Select");
    int brushInColor = 0x00FF00;
    int brushOutColor = 0xFF0000;
    int brushSize = 200;
    bool isMethodEdgeBased = true;
    bool isAutoCrop = false;

    static constexpr DataContract<MergeUserOptData> contracts[] = {
        {"CurveProfile", &MergeUserOptData::curveProfile},
        {"BrushInColor", &MergeUserOptData::brushInColor},
        {"BrushOutColor", &MergeUserOptData::brushOutColor},
        {"BrushSize", &MergeUserOptData::brushSize},
        {"IsMethodEdgeBased", &MergeUserOptData::isMethodEdgeBased},
        {"IsAutoCrop", &MergeUserOptData::isAutoCrop},
    };
};
