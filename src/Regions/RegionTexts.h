// Text formats that several types of regions share.
#pragma once

#include <QList>
#include <QPoint>
#include <QString>

class RegionFields;
class SettingsRegion;

namespace RegionTexts {

/// Points are written as "x,y x,y". Pairs that can't be read are left out.
QString fromPoints(const QList<QPoint> &points);
QList<QPoint> toPoints(const QString &text);
QPoint point(const RegionFields &fields, const char *name, QPoint otherwise);

/// The values with which new regions of this type begin, in the user's preferences.
int preference(const SettingsRegion &region, const char *name, int otherwise);
void setPreference(const SettingsRegion &region, const char *name, int value);

}
