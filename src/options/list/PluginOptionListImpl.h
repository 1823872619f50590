#pragma once

#include "core/plugins/PluginOptionList_0.h"

class BaseOptionList;

/// Gives plug-ins access to an option list. Read-only if the list is const.
class PluginOptionListImpl : public PluginOptionList_0
{
public:
    explicit PluginOptionListImpl(BaseOptionList *list) : m_list(list), m_writable(list) {}
    explicit PluginOptionListImpl(const BaseOptionList *list) : m_list(list) {}

    int getInt(int id, int owner, bool &found) const override;
    double getDouble(int id, int owner, bool &found) const override;
    bool getBool(int id, int owner, bool &found) const override;
    QString getString(int id, int owner, bool &found) const override;
    QVariant getVariant(int id, int owner, bool &found) const override;
    QString getDescription(int id, int owner, bool &found) const override;
    bool setInt(int id, int owner, int value) override;
    bool setDouble(int id, int owner, double value) override;
    bool setBool(int id, int owner, bool value) override;
    bool setString(int id, int owner, QString value) override;
    bool setVariant(int id, int owner, QVariant value) override;
    bool clear(int id, int owner) override;
    bool contains(int id, int owner) override;

private:
    const BaseOptionList *m_list;
    BaseOptionList *m_writable = nullptr;
};
