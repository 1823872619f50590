#pragma once

#include <QString>
#include <QVariant>

/// The settings of a layer, changes to them, or metadata. An option is identified by its id and its owner: 0 for the
/// program's own options, otherwise the group id that the plug-in received in Plugin_0::init(). If the list doesn't
/// contain an option, getters return the default and set `found` to false. Never change the order of these functions.
class PluginOptionList_0
{
public:
    virtual ~PluginOptionList_0() = default;

    virtual int getInt(int id, int owner, bool &found) const = 0;
    virtual double getDouble(int id, int owner, bool &found) const = 0;
    virtual bool getBool(int id, int owner, bool &found) const = 0;
    virtual QString getString(int id, int owner, bool &found) const = 0;
    virtual QVariant getVariant(int id, int owner, bool &found) const = 0;
    virtual QString getDescription(int id, int owner, bool &found) const = 0;

    // These functions return false if there is no such option, if it has another type, or if the list is read-only.
    virtual bool setInt(int id, int owner, int value) = 0;
    virtual bool setDouble(int id, int owner, double value) = 0;
    virtual bool setBool(int id, int owner, bool value) = 0;
    virtual bool setString(int id, int owner, QString value) = 0;
    virtual bool setVariant(int id, int owner, QVariant value) = 0;
    virtual bool clear(int id, int owner) = 0;
    virtual bool contains(int id, int owner) = 0;
};

using PluginOptionList = PluginOptionList_0;
