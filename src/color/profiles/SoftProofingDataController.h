#pragma once

#include <QObject>
#include <QStringList>

/// A profile in the user's list, as it is stored.
class SoftProofingData : public QObject
{
    Q_OBJECT
    Q_PROPERTY(QString profileFullPath MEMBER profileFullPath)

public:
    QString profileFullPath;
};

/// The output profiles through which the user looks at photos. The one in use stands in the preferences.
class SoftProofingDataController
{
public:
    /// The user's profiles that exist. As long as he has no list, some that come with the program.
    static QStringList profileList();
    static bool containsProfile(const QString &path);
    /// If the profile in use isn't among them, soft proofing goes off.
    static bool save(const QStringList &profiles);
};
