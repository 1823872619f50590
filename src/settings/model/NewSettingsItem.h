#pragma once

#include <QString>

/// One value of a version's settings as a row of the catalog. In the history, the row also has the previous value. The
/// name is that of an option, or one of those below, which begin with "-". Options that are lists have a row for each
/// of their elements.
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

// Rows of a layer
inline const QString layerIDRow = QStringLiteral("-layerID"); ///< in a change: the layer is added or removed
inline const QString layerPositionRow = QStringLiteral("-layerPos");
inline const QString layerNameRow = QStringLiteral("-name");
inline const QString layerEnabledRow = QStringLiteral("-enabled");
inline const QString newLayerRow = QStringLiteral("-newLayer"); ///< only in a change that adds the layer
inline const QString regionRow = QStringLiteral("-region-"); ///< the name continues with the region's ID and type

// Rows of the settings as a whole
inline const QString currentLayerRow = QStringLiteral("-curLayer");
inline const QString versionRow = QStringLiteral("-settingsVersion");
inline const QString transformRow = QStringLiteral("-respectsTransform");
