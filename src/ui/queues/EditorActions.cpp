#include "ui/queues/EditorActions.h"

#include "Asset/import/ShotNames.h"
#include "Asset/master/ImageMasterAsset.h"
#include "Asset/version/VersionAsset.h"
#include "Commands/Commander.h"
#include "batch/editors/RoundtripQueue.h"
#include "core/application/UserPrompt.h"
#include "core/files/ImageFormats.h"
#include "tasks/manager/AssetManager.h"
#include "ui/desk/Desk.h"
#include "ui/queues/QueueKind.h"

#include <QFileInfo>

EditorActions::EditorActions(QObject *parent) : QObject(parent)
{
    ActionTable &actions = Desk::instance().actions;
    actions.connect(ActionTable::ExposureMerge, this, [this] { openHDR(QStringLiteral("-h"), false); });
    actions.connect(ActionTable::SingleRawPhoto, this, [this] { openHDR(QStringLiteral("-a"), true); });
    actions.connect(ActionTable::BatchMerge, this, [this] { openHDR(QStringLiteral("-b"), false); });
    actions.add(ExternalEditor::instance()->action, ActionTable::OfTheWindowOnly);
    const auto followPhoto = [] {
        const qsizetype selected = Commander::the()->selection().visibleList().size();
        const EditedPhoto &photo = Desk::instance().photo;
        Desk::instance().actions[ActionTable::SingleRawPhoto]->setEnabled(selected == 0 || (selected == 1 && (!photo.version() || photo.isRaw())));
    };
    connect(&Desk::instance().photo, &EditedPhoto::changed, this, followPhoto);
    connect(&Commander::the()->selection(), qOverload<>(&SelectionList::selectionChanged), this, followPhoto);
}

/// Finds the files on a worker thread, because that reads catalogs. `mode`: a command line option of Glintmark HDR.
void EditorActions::openHDR(const QString &mode, bool onlyFirst)
{
    QList<DbID> versions = Commander::the()->selection().visibleDbIDs();
    if (onlyFirst)
        versions = versions.first(std::min<qsizetype>(1, versions.size()));
    const auto files = std::make_shared<QStringList>();
    const auto find = [versions, files] {
        files->clear();
        for (const DbID &id : versions) {
            const AssetPtr<VersionAsset> version = AssetManager::instance()->getAsset(id);
            AutoUser user;
            if (!version || version->waitBlock(user) != 0 || version->imageMaster()->waitBlock(user) != 0)
                continue;
            if (const QString file = version->imageMaster()->filePathName(); !files->contains(file))
                *files += file;
        }
        // Leaves out the JPEG of a raw file: it is the same exposure, and a merge can't use both kinds
        ShotNames shots({versions.value(0).db});
        QSet<QString> raws;
        for (const QString &file : std::as_const(*files))
            if (isRawFileName(file))
                raws += shots.shotKey(file);
        files->removeIf([&](const QString &file) { return !isRawFileName(file) && raws.contains(shots.shotKey(file)); });
    };
    m_chores.run(find, [files, mode] { ExternalEditor::instance()->openHDR(mode, *files); }, true);
}

void ExternalEditor::editSelectedImages()
{
    Desk::finishTyping(true);
    if (!QFileInfo(editor.path).isFile()) {
        const int answer = UserPrompt::instance().choose(tr("The editor is not configured."),
                                                    tr("The editor can be configured in the Preferences. Would you like to configure it now?"),
                                                    {tr("Preferences..."), tr("Cancel")});
        if (QAction *const preferences = Desk::instance().actions[ActionTable::OpenPreferences]; preferences && answer == 0) {
            preferences->setData(QStringLiteral("External Editor")); // the pane to open
            preferences->trigger();
            preferences->setData({});
        }
        return;
    }
    if (RoundtripQueue *const queue = RoundtripQueue::instance(); queue && !selectedEntries().isEmpty())
        queue->send(selectedEntries(), {});
}
