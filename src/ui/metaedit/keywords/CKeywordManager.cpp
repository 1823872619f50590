#include "ui/metaedit/keywords/CKeywordManager.h"

#include "Commands/Commander.h"
#include "Commands/settings/BulkSettingsChangedCmd.h"
#include "core/legacy/LegacyFiles.h"
#include "options/list/OptionList.h"
#include "ui/desk/Desk.h"
#include "ui/metaedit/keywords/CKeywordManagerWidget.h"
#include "ui/metaedit/keywords/CKeywordModel.h"
#include "ui/metaedit/keywords/CKeywordSetModel.h"
#include "ui/metaedit/keywords/KeywordShortcuts.h"
#include "ui/widgets/WindowInFront.h"

CKeywordManager &CKeywordManager::instance()
{
    static QPointer<CKeywordManager> s_manager;
    if (!s_manager)
        s_manager = new CKeywordManager(&Desk::instance().views);
    return *s_manager;
}

CKeywordManager::CKeywordManager(QObject *parent)
    : QObject(parent)
    , m_keywordModel(new CKeywordModel(m_keywords, this))
    , m_setModel(new CKeywordSetModel(m_keywords, this))
{
    auto *const shortcuts = new KeywordShortcuts(m_keywords, this);
    connect(shortcuts, &KeywordShortcuts::keywordPressed, this, &CKeywordManager::applyKeywords);
    connect(shortcuts, &KeywordShortcuts::setPressed, this, &CKeywordManager::setChosen);
}

void CKeywordManager::showView()
{
    if (!m_view)
        m_view = new CKeywordManagerWidget(*this, windowInFront());
    m_view->show();
    m_view->raise();
    m_view->activateWindow();
}

void CKeywordManager::applyKeywords(const QString &keywords)
{
    const QList<DbID> photos = Desk::instance().targets();
    const QString list = trimKeywordList(keywords);
    if (photos.isEmpty() || list.isEmpty())
        return;
    auto change = Settings::withMainLayer();
    change.mainLayer()->options->set(Options::keywordlist, list);
    change.mainLayer()->options->set(Options::metaDirty, true);
    Commander::the()->pushAndCount(new BulkSettingsChangedCmd(photos, &change, list.startsWith(u'-') ? tr("Remove Keywords") : tr("Add Keywords")));
}
