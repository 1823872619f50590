#include "Commands/Commander.h"

#include "Commands/CAlphaMessage.h"
#include "core/application/Sole.h"

#include <QClipboard>
#include <QDebug>
#include <QGuiApplication>

static constexpr int s_steps = 255;
// Conditions for hotnessChangedAWhileAgo(), in milliseconds: how long ago the version became hot, and the one before it
static constexpr qint64 s_staysHot = 100;
static constexpr qint64 s_pauseBetween = 2000;

static constinit Sole<Commander> s_commander;

Commander *Commander::the() { return s_commander.get(); }
void Commander::destroy() { s_commander.destroy(); }

static QFont messageFont(int points) { return QFont({QStringLiteral("Verdana"), QStringLiteral("DejaVu Sans")}, points); }

Commander::Commander()
    : m_largeMessage(new CAlphaMessage(nullptr, messageFont(18), CAlphaMessage::Center))
    , m_smallMessage(new CAlphaMessage(nullptr, messageFont(10), CAlphaMessage::BottomLeft))
{
    setUndoLimit(s_steps);
    m_hotTimer.setSingleShot(true);
    connect(&m_hotTimer, &QTimer::timeout, this, &Commander::hotTimeout);
    // On the GUI thread.
    connect(this, &Commander::messageSent, this, [this](const QString &text, double seconds, bool large) {
        if (CAlphaMessage *const message = large ? m_largeMessage : m_smallMessage)
            message->showMessage(text, seconds);
    });
    connect(&m_selection, qOverload<>(&SelectionList::selectionChanged), this, [this] { m_hotLoader.load(m_selection.shownId()); });
    connect(QGuiApplication::clipboard(), &QClipboard::dataChanged, this, [this] { m_copied.reset(); });
    connect(&m_hotLoader, &HotLoader::loaded, this, &Commander::setHotness);
}

Commander::~Commander()
{
    delete m_largeMessage;
    delete m_smallMessage;
}

void Commander::setupAlphaMessages(QWidget *view)
{
    for (CAlphaMessage *const message : {m_largeMessage, m_smallMessage})
        if (message)
            message->setParent(view, message->windowFlags());
}

void Commander::showMessage(const QString &text, double seconds, bool large)
{
    qDebug() << "Show message:" << text;
    emit messageSent(text, seconds, large);
}

void Commander::pushAndTell(BUndoCommand *step)
{
    const QString title = step->title();
    if (push(step))
        showMessage(title, 1.0, false);
}

void Commander::pushAndCount(BUndoCommand *step)
{
    if (step->changedPhotos().size() > 1)
        pushAndTell(step);
    else
        push(step);
}

void Commander::setHotness(const AssetPtr<LoadedPhoto> &photo)
{
    emit hotnessAboutToChange();
    const AssetPtr<VersionAsset> before = hotness();
    m_hot = photo;
    m_hotChanged = hotness() != before;
    if (m_hotChanged && before)
        before->invalidateThumb(VersionAsset::ThumbNoLongerHot);
    m_sinceHotBefore = m_sinceHot;
    m_sinceHot.start();
    emit hotnessChanged(hotness());
    m_hotTimer.start(s_staysHot);
}

void Commander::hotTimeout()
{
    const qint64 sinceBefore = m_sinceHotBefore.isValid() ? m_sinceHotBefore.elapsed() : s_pauseBetween;
    const qint64 wait = std::max(s_staysHot - m_sinceHot.elapsed(), s_pauseBetween - sinceBefore);
    if (wait > 0) {
        m_hotTimer.start(int(wait));
        return;
    }
    const AssetPtr<VersionAsset> hot = hotness();
    if (m_hotChanged && hot)
        hot->invalidateThumb(VersionAsset::ThumbBecameHot);
    emit hotnessChangedAWhileAgo(hot);
}
