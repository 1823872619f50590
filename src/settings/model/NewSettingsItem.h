#pragma once

#include <QString>

/// One value of a version's settings as the catalog holds it, and in the history also what it was before. Its name is that
/// of an option, or one of those below, which begin with "-". An option that is a list has a row for each element.
struct NewSettingsItem
{
    quint64 settingsID = 0;
    int layer = 0; ///< -1 for the settings as a whole
    QString name;
    QString value;
    QString oldValue;
    qint64 revision = 0; ///< the step of the history
    bool meta = false;
    QString metaName; ///< path in the metadata tree, for options that have one
    bool multi = false; ///< one element of a list

    // Only for bulk changes of keywords
    QString fullName;
    bool implied = false;
    bool action = false;
};

// Of a layer
inline const QString layerIDRow = QStringLiteral("-layerID"); ///< in a change: the layer comes or goes
inline const QString layerPositionRow = QStringLiteral("-layerPos");
inline const QString layerNameRow = QStringLiteral("-name");
inline const QString layerEnabledRow = QStringLiteral("-enabled");
inline const QString newLayerRow = QStringLiteral("-newLayer"); ///< only in a change that makes the layer
inline const QString regionRow = QStringLiteral("-region-"); ///< begins the name, and the region's ID and kind follow

// Of the settings as a whole
inline const QString currentLayerRow = QStringLiteral("-curLayer");
inline const QString versionRow = QStringLiteral("-settingsVersion");
inline const QString transformRow = QStringLiteral("-respectsTransform");
