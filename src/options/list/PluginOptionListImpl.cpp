#include "options/list/PluginOptionListImpl.h"

#include "options/list/BaseOptionList.h"

int PluginOptionListImpl::getInt(int id, int owner, bool &found) const { return m_list->getInt(id, owner, found); }
double PluginOptionListImpl::getDouble(int id, int owner, bool &found) const { return m_list->getDouble(id, owner, found); }
bool PluginOptionListImpl::getBool(int id, int owner, bool &found) const { return m_list->getBool(id, owner, found); }
QString PluginOptionListImpl::getString(int id, int owner, bool &found) const { return m_list->getString(id, owner, found); }
QVariant PluginOptionListImpl::getVariant(int id, int owner, bool &found) const { return m_list->getVariant(id, owner, found); }
QString PluginOptionListImpl::getDescription(int id, int owner, bool &found) const { return m_list->getDescription(id, owner, found); }

bool PluginOptionListImpl::setInt(int id, int owner, int value) { return m_writable && m_writable->setInt(id, owner, value, false); }
bool PluginOptionListImpl::setDouble(int id, int owner, double value) { return m_writable && m_writable->setDouble(id, owner, value, false); }
bool PluginOptionListImpl::setBool(int id, int owner, bool value) { return m_writable && m_writable->setBool(id, owner, value, false); }
bool PluginOptionListImpl::setString(int id, int owner, QString value) { return m_writable && m_writable->setString(id, owner, value, false); }
bool PluginOptionListImpl::setVariant(int id, int owner, QVariant value) { return m_writable && m_writable->setVariant(id, owner, value, false); }
bool PluginOptionListImpl::clear(int id, int owner) { return m_writable && m_writable->clear(id, owner); }
bool PluginOptionListImpl::contains(int id, int owner) { return m_list->contains(id, owner); }

PluginOptionListImpl *BaseOptionList::pluginView()
{
    if (!m_pluginView)
        m_pluginView = std::make_shared<PluginOptionListImpl>(this);
    return m_pluginView.get();
}
