#include "ui/window/ProgramKeys.h"

#include "core/application/ZoltriApplication.h"
#include "ui/crop/CropEdits.h"
#include "ui/desk/Desk.h"
#include "ui/viewer/Picking.h"
#include "ui/window/ZoltriMainWindow.h"

static void setImageWindow(ImageWindow *window)
{
    if (auto *const application = qobject_cast<ZoltriApplication *>(QCoreApplication::instance()))
        application->setImageWindow(window);
}

ProgramKeys::ProgramKeys(ZoltriMainWindow *window) : m_window(window)
{
    setImageWindow(this);
}

ProgramKeys::~ProgramKeys()
{
    setImageWindow(nullptr);
}

bool ProgramKeys::isReady() const { return m_window->isVisible(); }
const QObject *ProgramKeys::mainWindow() const { return m_window; }
void ProgramKeys::openFile(const QString &path) { m_window->openFiles({path}); }
bool ProgramKeys::clearImageOnlyMode() { return Desk::instance().views.clearImageOnlyMode(); }

QKeySequence ProgramKeys::panKey() const
{
    const QAction *const pan = Desk::instance().actions[ActionTable::PanOverride];
    return pan ? pan->shortcut() : QKeySequence();
}

void ProgramKeys::beginPanOverride()
{
    if (!std::exchange(m_isPanOverride, true))
        Desk::instance().cursor.setCursorMode(CursorModes::PanMode, true);
}

void ProgramKeys::endPanOverride()
{
    if (std::exchange(m_isPanOverride, false))
        Desk::instance().cursor.restoreCursorMode();
}

bool ProgramKeys::isCropping() const { return Desk::instance().cursor.cursorMode() == CursorModes::CropMode; }
bool ProgramKeys::isPicking() const { return Picking::isPicker(Desk::instance().cursor.cursorMode()); }
void ProgramKeys::choosePanTool() { Desk::instance().cursor.setCursorMode(CursorModes::PanMode); }

void ProgramKeys::endPicking()
{
    if (Desk::instance().cursor.cursorMode() == CursorModes::ClickWhiteMode)
        choosePanTool();
    else
        Desk::instance().cursor.restoreCursorMode();
}

void ProgramKeys::cancelCrop()
{
    CropEdits::takeBack();
    choosePanTool();
}
