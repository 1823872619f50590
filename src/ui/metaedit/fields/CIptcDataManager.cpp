#include "ui/metaedit/fields/CIptcDataManager.h"

#include "ui/desk/Desk.h"
#include "ui/metaedit/fields/CIptcDataManagerWidget.h"
#include "ui/metaedit/fields/CIptcDataSetModel.h"
#include "ui/widgets/WindowInFront.h"

CIptcDataManager &CIptcDataManager::instance()
{
    static QPointer<CIptcDataManager> s_manager;
    if (!s_manager)
        s_manager = new CIptcDataManager(&Desk::instance().views);
    return *s_manager;
}

CIptcDataManager::CIptcDataManager(QObject *parent)
    : QObject(parent)
    , m_model(new CIptcDataSetModel(m_sets, this))
{
}

void CIptcDataManager::showView()
{
    if (!m_view)
        m_view = new CIptcDataManagerWidget(*this, windowInFront());
    m_view->show();
    m_view->raise();
    m_view->activateWindow();
}
