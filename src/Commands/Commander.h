#pragma once

#include "Commands/selection/HotLoader.h"
#include "Commands/selection/SelectionList.h"
#include "Commands/undo/StepLine.h"

#include <QElapsedTimer>
#include <QPointer>
#include <QTimer>

class CAlphaMessage;

/// The program's only undo stack. Also manages what belongs to no single window: the selection; the hot version, which
/// is the one being edited, and which all panels show; and messages to the user.
///
///     Commander::the()->push(new SettingsChangedCmd({version->dbId()}, change, tr("Adjust Exposure")));
class Commander : public StepLine
{
    Q_OBJECT

public:
    /// Creates the object on the first call, on the GUI thread. Only showMessage() may be called on other threads.
    static Commander *the();
    static void destroy();

    /// The selection's hot photo becomes the hot version as soon as it is completely loaded, if the browser shows it.
    SelectionList &selection() { return m_selection; }

    /// Null if no version is being edited.
    AssetPtr<VersionAsset> hotness() const { return m_hot ? m_hot->version() : nullptr; }
    AssetPtr<LoadedPhoto> hotPhoto() const { return m_hot; }
    /// Emits hotnessChanged() even if the photo is the same, so that all receivers update.
    void setHotness(const AssetPtr<LoadedPhoto> &photo);

    /// Shows a text for `seconds`, in large letters in the middle of the picture, or in small ones at its edge.
    /// Thread-safe.
    void showMessage(const QString &text, double seconds, bool large);
    /// Pushes a step that may change photos which aren't visible, and shows its title as a message.
    void pushAndTell(BUndoCommand *step);
    /// Like pushAndTell(), but shows no message if the step changes only one photo, where the user sees the change.
    void pushAndCount(BUndoCommand *step);
    /// Shows all further messages above this view.
    void setupAlphaMessages(QWidget *view);

    // Settings of photos, on the clipboard
    /// Copies the settings that `choose` returns for the chosen photo. Returns false if no photo is chosen. `choose`
    /// may be called on a worker.
    bool copySettings(const std::function<Settings(const Settings &now)> &choose);
    /// Null if the clipboard has no settings.
    std::unique_ptr<Settings> copySettingsFromClipboard() const;

    // What the user browsed last, stored for the next run
    /// Returns only containers whose catalog is open.
    static QList<DbID> lastDBSelection();
    void setLastDBSelection(const QList<DbID> &containers);
    /// Stores that the user browsed the file system last. The file system's view stores the folder itself.
    void setLastFSSelection();
    /// Has the views select what was selected in the last run. What they select during this call isn't stored.
    void restoreLastSelection();

    // Called while the pointer is at `position` in the picture of a version.
    void sendMouseHover(const DbID &version, const QPointF &position) { emit versionHover(version, position); }
    void sendMouseHoverLeave() { emit hoverLeave(); }

public slots:
    /// Copies the adjustments of the hot version, except its rotation.
    void copySettings();
    /// Pastes the copied settings into the selected photos that are visible, or only into the active ones if `hot`.
    void pasteSettings(bool hot = false);
    void pasteSettingsHot() { pasteSettings(true); }

signals:
    void hotnessAboutToChange();
    void hotnessChanged(const AssetPtr<VersionAsset> &version);
    /// Emitted when a version has been hot for a moment. For receivers whose work takes time.
    void hotnessChangedAWhileAgo(const AssetPtr<VersionAsset> &version);
    void versionHover(const DbID &version, const QPointF &position);
    void hoverLeave();
    /// Asks the catalog tree to open and select this container.
    void lastContainerRestored(const DbID &container);
    /// Asks the file system's view to show its last folder, and to select it if `selected`.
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

    // Owned by the view above which they are shown, which may delete them before this object
    QPointer<CAlphaMessage> m_largeMessage;
    QPointer<CAlphaMessage> m_smallMessage;

    bool m_restoring = false;
    std::shared_ptr<const Settings> m_copied; ///< the settings being copied, until they are on the clipboard

    SelectionList m_selection;
    HotLoader m_hotLoader;
    AssetPtr<LoadedPhoto> m_hot;
    bool m_hotChanged = false; // true if the last setHotness() changed the version
    QTimer m_hotTimer;
    QElapsedTimer m_sinceHot;
    QElapsedTimer m_sinceHotBefore; // since the setHotness() before the last one

public:
    // --- Neither program uses what follows

    bool clipboardContainsSettings() const;
};
