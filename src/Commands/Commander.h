#pragma once

#include "Commands/selection/HotLoader.h"
#include "Commands/selection/SelectionList.h"
#include "Commands/undo/StepLine.h"

#include <QElapsedTimer>
#include <QPointer>
#include <QTimer>

class CAlphaMessage;

/// The program's one undo stack, and what belongs to no window: what is selected; the hot version, which is the one being
/// edited and which all panels follow; and messages to the user.
///
///     Commander::the()->push(new SettingsChangedCmd({version->dbId()}, change, tr("Adjust Exposure")));
class Commander : public StepLine
{
    Q_OBJECT

public:
    /// Made on the GUI thread, on which all but showMessage() belongs.
    static Commander *the();
    static void destroy();

    /// The selection's hot photo becomes the hot version as soon as all of it is loaded, if the browser shows it.
    SelectionList &selection() { return m_selection; }

    /// Null when no version is being edited.
    AssetPtr<VersionAsset> hotness() const { return m_hot ? m_hot->version() : nullptr; }
    AssetPtr<LoadedPhoto> hotPhoto() const { return m_hot; }
    /// Also tells all who follow the hot version to look at it again.
    void setHotness(const AssetPtr<LoadedPhoto> &photo);

    /// Shows a text for so many seconds, in large letters in the middle of the picture or in small ones at its edge.
    /// Any thread.
    void showMessage(const QString &text, double seconds, bool large);
    /// For steps that may change photos which nobody sees: shows what has been asked for.
    void pushAndTell(BUndoCommand *step);
    /// The same if it changes several photos. What happens to a single one can be seen.
    void pushAndCount(BUndoCommand *step);
    /// Messages lie over this view from now on.
    void setupAlphaMessages(QWidget *view);

    // Settings of photos, on the clipboard
    /// Copies what `choose` takes of the hot version's settings, on any thread. False if there is none.
    bool copySettings(const std::function<Settings(const Settings &now)> &choose);
    /// Null if there are none.
    std::unique_ptr<Settings> copySettingsFromClipboard() const;

    // Where the user was browsing, for the next run
    /// As far as their catalogs are open.
    static QList<DbID> lastDBSelection();
    void setLastDBSelection(const QList<DbID> &containers);
    /// The view of the file system remembers its folder itself.
    void setLastFSSelection();
    /// Has the views show again where the user was. What they select meanwhile isn't stored.
    void restoreLastSelection();

    // The pointer is over that version, at that place of its picture.
    void sendMouseHover(const DbID &version, const QPointF &position) { emit versionHover(version, position); }
    void sendMouseHoverLeave() { emit hoverLeave(); }

public slots:
    /// Copies the settings of the hot version, but for its rotation.
    void copySettings();
    /// Gives them to the selected photos, or only to the active ones.
    void pasteSettings(bool hot = false);
    void pasteSettingsHot() { pasteSettings(true); }

signals:
    void hotnessAboutToChange();
    void hotnessChanged(const AssetPtr<VersionAsset> &version);
    /// Comes when the user has stayed with a version for a moment: for followers whose work takes time.
    void hotnessChangedAWhileAgo(const AssetPtr<VersionAsset> &version);
    void versionHover(const DbID &version, const QPointF &position);
    void hoverLeave();
    /// Asks the catalogs' tree to open and select this container.
    void lastContainerRestored(const DbID &container);
    /// Asks the view of the file system to show its last folder.
    void lastFolderRestored(bool selected);
    void messageSent(const QString &text, double seconds, bool large);

protected:
    void showStep(const QString &message) override { showMessage(message, 1.0, false); }
    void showFailure(const QString &message) override { showMessage(message, 2, true); }

private:
    template <class> friend class Sole;
    Commander();
    ~Commander() override;
    void hotTimeout();

    // The view that they lie over owns them, and may delete them first
    QPointer<CAlphaMessage> m_largeMessage;
    QPointer<CAlphaMessage> m_smallMessage;

    bool m_restoring = false;
    std::shared_ptr<const Settings> m_copied; ///< what the clipboard will have, while it is being read

    SelectionList m_selection;
    HotLoader m_hotLoader;
    AssetPtr<LoadedPhoto> m_hot;
    bool m_hotChanged = false; // by the latest setHotness()
    QTimer m_hotTimer;
    QElapsedTimer m_sinceHot;
    QElapsedTimer m_sinceHotBefore; // since the setHotness() before the latest one

public:
    // --- Neither program uses what follows

    bool clipboardContainsSettings() const;
};
