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

/// The output profiles that the user can select for soft proofing. The selected one is in the preferences.
class SoftProofingDataController
{
public:
    /// Returns the user's profiles that exist. The default list has some that come with the program.
    static QStringList profileList();
    static bool containsProfile(const QString &path);
    /// Switches soft proofing off if the selected profile isn't in the list.
    static bool save(const QStringList &profiles);
};
