/*
 * Shows the metadata of the photo under the pointer in a floating panel that can be switched on
 * and off. Hovering over a photo places and shows the panel, and leaving it starts a timer that
 * hides it. The fields come from a named set, which is read again when the sets or the preferences
 * change.
 */
#include "ui/metaedit/CExifHud.h"

#include "Commands/Commander.h"
#include "core/settings/PreferenceNotices.h"
#include "metadata/fields/CIptcDataSetController.h"
#include "ui/desk/Desk.h"
#include "ui/metaedit/CExifWidget.h"
#include "ui/metaedit/fields/CIptcDataManager.h"

#include <QApplication>
#include <QScreen>

using namespace std::chrono_literals;

static constexpr int s_gap = 20;

CExifHud::CExifHud(QWidget *parent)
    : CHudWidget({}, QStringLiteral("zoltri.exifHud"), parent, HudNoCloseButton)
    , m_exifWidget(new CExifWidget(this))
{
    // The mouse acts on what is below the panel, so the panel doesn't take the hover from the
    // photo.
    setWindowFlags(Qt::ToolTip | Qt::WindowTransparentForInput);
    setAttribute(Qt::WA_TransparentForMouseEvents);
    m_exifWidget->setFloating(true);
    setWidget(m_exifWidget);
    m_leaving.setSingleShot(true);
    // The delay bridges the gap between two photos: follow() stops the timer if the next one is
    // reached within 300 ms, and the panel doesn't flicker.
    m_leaving.setInterval(300ms);
    connect(&m_leaving, &QTimer::timeout, this, &QWidget::hide);
    connect(m_exifWidget, &CExifWidget::photoShown, this, [this](const AssetPtr<VersionAsset> &photo) { setWindowTitle(photo ? QString(photo->name()) : QString()); });
    connect(Commander::the(), &Commander::versionHover, this, &CExifHud::follow);
    connect(Commander::the(), &Commander::hoverLeave, &m_leaving, qOverload<>(&QTimer::start));
    connect(&CIptcDataManager::instance().sets(), &NamedSets::changed, this, &CExifHud::updateWidget);
    connect(PreferenceNotices::instance(), &PreferenceNotices::changed, this, &CExifHud::updateWidget);
    Desk::instance().actions.connect(ActionTable::ExifViewer, this, [this] { switchOn(!m_isOn); });
    // The main window gets the event when a modal dialog blocks it, so the filter is on the window
    // and not on the parent itself.
    if (parent)
        parent->window()->installEventFilter(this);
    updateWidget();
}

void CExifHud::switchOn(bool on)
{
    m_isOn = on;
    if (on)
        follow();
    else
        hide();
}

void CExifHud::follow()
{
    if (!m_isOn || QApplication::activeModalWidget())
        return;
    m_leaving.stop();
    findPlace();
    if (isHidden())
        show();
}

/// Moves the panel beside the pointer, to the side where there is enough space.
void CExifHud::findPlace()
{
    const QPoint pointer = QCursor::pos();
    const QScreen *const screen = QGuiApplication::screenAt(pointer);
    // There may be no screen at the pointer's position. The primary one is used then.
    const QRect room = (screen ? screen : QGuiApplication::primaryScreen())->availableGeometry();
    const QSize size = sizeHint();
    // With a length of 300 and an end of 1919, a pointer at 100 gives 120. At 1800 the panel would
    // end at 2120, so it goes to the other side, to 1480.
    const auto place = [](int pointer, int length, int end) { return pointer + s_gap + length <= end ? pointer + s_gap : pointer - s_gap - length; };
    // If the other side is too small as well, the left or top edge wins, so the start of the texts
    // stays visible.
    move(std::max(room.left(), place(pointer.x(), size.width(), room.right())), std::max(room.top(), place(pointer.y(), size.height(), room.bottom())));
}

/// The texts of another photo may be longer, so the panel may need another place.
void CExifHud::resizeEvent(QResizeEvent *event)
{
    CHudWidget::resizeEvent(event);
    findPlace();
}

/// Hides the panel when a dialog opens, as it would cover the dialog.
bool CExifHud::eventFilter(QObject *, QEvent *event)
{
    if (event->type() == QEvent::WindowBlocked)
        hide();
    // The event is just watched and goes on to the window.
    return false;
}

/// The preference has the name of a set. If that set is renamed, the preference is updated.
void CExifHud::updateWidget()
{
    const CIptcDataSetController &sets = CIptcDataManager::instance().sets();
    const QString wanted = Preferences::current()->exifToolIptcDataSet;
    // m_set is a copy from the last update and still has the old name. If it was "A", the
    // preference says "A" and the set with its id is now "B", the set was renamed. If the
    // preference itself has changed, the set is found by name.
    const NamedSet *const before = sets.find(m_set.id);
    const bool isRenamed = before && m_set.name == wanted && before->name != wanted;
    const NamedSet *const set = isRenamed ? before : sets.findSet(wanted);
    // Without a matching set, an empty one is used. m_set is updated before the preference, so if
    // that change leads back here, the names agree and nothing is changed again.
    m_set = set ? *set : NamedSet();
    m_exifWidget->setExifProperties(CIptcDataSetController::fieldsOf(m_set));
    if (isRenamed)
        Preferences::change([this](Preferences &preferences) { preferences.exifToolIptcDataSet = m_set.name; });
}
