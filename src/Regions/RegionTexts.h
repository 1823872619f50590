// The stored forms that the kinds of regions share.
#pragma once

#include <QList>
#include <QPoint>
#include <QString>

class RegionFields;
class SettingsRegion;

namespace RegionTexts {

/// "x,y x,y"; pairs that can't be read are left out.
QString fromPoints(const QList<QPoint> &points);
QList<QPoint> toPoints(const QString &text);
QPoint point(const RegionFields &fields, const char *name, QPoint otherwise);

/// What new regions of the kind start with, in the user's preferences.
int preference(const SettingsRegion &region, const char *name, int otherwise);
void setPreference(const SettingsRegion &region, const char *name, int value);

}
