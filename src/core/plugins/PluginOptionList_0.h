#pragma once

#include <QString>
#include <QVariant>

/// Settings of a layer, changes to them, or metadata. An option goes by its id and its owner: 0 for the program's own options, else the
/// group id that the plug-in got in Plugin_0::init(). Getters give the default and `found` false for what the list doesn't hold. The order of these
/// operations is fixed.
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

    // False for an option that isn't there or is of another type, and in a list that is only to be read.
    virtual bool setInt(int id, int owner, int value) = 0;
    virtual bool setDouble(int id, int owner, double value) = 0;
    virtual bool setBool(int id, int owner, bool value) = 0;
    virtual bool setString(int id, int owner, QString value) = 0;
    virtual bool setVariant(int id, int owner, QVariant value) = 0;
    virtual bool clear(int id, int owner) = 0;
    virtual bool contains(int id, int owner) = 0;
};

using PluginOptionList = PluginOptionList_0;
