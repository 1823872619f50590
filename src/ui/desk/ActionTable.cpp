/*
 * Builds the program's actions from one table, and enables or disables them to suit the edited
 * photo, the selection and the visible panes. create() turns the rows into QActions in their
 * groups and hands the commands to add(), which files them by id in m_actions. It then connects
 * three signals to setupActions(), which uses those pointers without a check and so must not run
 * before create(). triggerMeant() is a second way to an action, for keys that miss their shortcut
 * because of the keyboard's layout.
 */
#include "ui/desk/ActionTable.h"

#include "Asset/version/VersionAsset.h"
#include "Commands/Commander.h"
#include "core/settings/Preferences.h"
#include "settings/model/SettingsLayer.h"
#include "ui/desk/Desk.h"
#include "ui/style/Icons.h"

#include <QKeyEvent>

namespace {

constexpr int NoGroup = 30;

// Bits, joined with |, so InBar | Checkable is 3. create() also compares the whole value with zero
// to choose the icon.
enum Kind {
    InBar = 1, ///< for a tool bar; the same command in the menus has the key
    Checkable = 2
};

}

struct ActionTable::Row
{
    Actions id;
    // setupActions() enables many actions by this number, so moving a row to another group can
    // change when it is enabled.
    int group;
    const char *text = "";
    const char *key = "";
    const char *icon = "";
    int kind = 0;
    // Becomes QAction::data(): a cursor mode for the tools, or the size of a step, such as 0.5 for
    // +1/2 Stop EV and -50 for -50 Temp.
    QVariant data = {};
    // With the fallback, a new wording of the text also changes the name, and the stored key is no
    // longer found, unless the previous wording is put here. Names must differ even where texts do
    // not, as in "0 Stars" and "0 Stars Menu".
    const char *name = ""; ///< the object name, under which the user's key is stored; by default the text
};

/// Returns the table of all actions, in the order of the menus.
QList<ActionTable::Row> ActionTable::rows()
{
    // Many commands come twice with the same text: one for a tool bar, without a key, and one with
    // "Menu" in its id that has it. With the same key on both, Qt would find the shortcut
    // ambiguous and trigger neither. Twins in different groups can also follow different rules:
    // NoStars (group 4) needs the file of the edited photo, NoStarsMenu (group 5) only a
    // selection. QT_TR_NOOP just marks a text; create() translates it.
    return {
        {ExposureMerge, 0, QT_TR_NOOP("Exposure Merge..."), "", "", 0, {}, "Exposure Merge"},
        {SingleRawPhoto, 0, QT_TR_NOOP("Single Raw Photo..."), "", "", 0, {}, "Single Raw Photo"},
        {BatchMerge, 0, QT_TR_NOOP("Batch Merge..."), "", "", 0, {}, "Batch Merge"},
        {ApplyInitialSettings, 1, QT_TR_NOOP("Apply Initial Settings"), "Ctrl+Shift+R", "", 0, {}, "Revert to Initial Settings"},
        {ApplyDefaultSettings, 1, QT_TR_NOOP("Apply Default Settings"), "Ctrl+R", "", 0, {}, "Set to Current Default"},
        {ResetAllSettings, 1, QT_TR_NOOP("Reset All Settings"), "Ctrl+Alt+R", "", 0, {}, "Reset all settings"},
        {MergeExternalMetadata, 1, QT_TR_NOOP("Merge External Metadata")},
        {Separator, 1},
        {SaveRawDefault, 1, QT_TR_NOOP("Save as RAW default..."), "", "", 0, {}, "Save as RAW default settings..."},
        {SaveRenderedDefault, 1, QT_TR_NOOP("Save as rendered default..."), "", "", 0, {}, "Save as rendered default settings..."},
        {SaveCameraDefault, 1, QT_TR_NOOP("Save as camera default..."), "", "", 0, {}, "Save as camera default settings..."},
        {StackPhotos, 2, QT_TR_NOOP("Stack"), "K", "stack"},
        {UnstackPhotos, 2, QT_TR_NOOP("Unstack"), "Ctrl+K", "unstack", 0, {}, "UnStack"},
        {ToggleStack, 2, QT_TR_NOOP("Roll/Unroll Stack"), "Ctrl+Shift+K", "stack_roll"},
        {NewVersionFromCurrent, 3, QT_TR_NOOP("New Version from Current"), "Insert", "version_new"},
        {NewVersionFromMaster, 3, QT_TR_NOOP("New Version from Master")},
        {NewVersionFromImport, 3, QT_TR_NOOP("New Version from Import")},
        {NewVersionFromDefaults, 3, QT_TR_NOOP("New Version from Defaults")},
        {Separator, 3},
        {RemoveVersion, 3, QT_TR_NOOP("Remove Version"), "Del", "version_remove"},
        {RenameVersion, 3, QT_TR_NOOP("Rename Version"), "F2", "version_rename"},
        {Separator, 3},
        {ShowMasterFile, 3, QT_TR_NOOP("Show Master File Location")},
        {NoStars, 4, QT_TR_NOOP("0 Stars"), "", "action-star0-on", InBar},
        {OneStar, 4, QT_TR_NOOP("1 Star"), "", "star_off", InBar},
        {TwoStars, 4, QT_TR_NOOP("2 Stars"), "", "star_off", InBar},
        {ThreeStars, 4, QT_TR_NOOP("3 Stars"), "", "star_off", InBar},
        {FourStars, 4, QT_TR_NOOP("4 Stars"), "", "star_off", InBar},
        {FiveStars, 4, QT_TR_NOOP("5 Stars"), "", "star_off", InBar},
        {NoStarsMenu, 5, QT_TR_NOOP("0 Stars"), "0", "action-star0-on", 0, {}, "0 Stars Menu"},
        {OneStarMenu, 5, QT_TR_NOOP("1 Star"), "1", "star_on-menu", 0, {}, "1 Star Menu"},
        {TwoStarsMenu, 5, QT_TR_NOOP("2 Stars"), "2", "star_on-menu", 0, {}, "2 Stars Menu"},
        {ThreeStarsMenu, 5, QT_TR_NOOP("3 Stars"), "3", "star_on-menu", 0, {}, "3 Stars Menu"},
        {FourStarsMenu, 5, QT_TR_NOOP("4 Stars"), "4", "star_on-menu", 0, {}, "4 Stars Menu"},
        {FiveStarsMenu, 5, QT_TR_NOOP("5 Stars"), "5", "star_on-menu", 0, {}, "5 Stars Menu"},
        {NoLabel, 6, QT_TR_NOOP("No Label"), "", "action-nolabelOn"},
        {RedLabel, 6, QT_TR_NOOP("Red Label"), "", "action-redOn"},
        {YellowLabel, 6, QT_TR_NOOP("Yellow Label"), "", "action-yellowOn"},
        {GreenLabel, 6, QT_TR_NOOP("Green Label"), "", "action-greenOn"},
        {BlueLabel, 6, QT_TR_NOOP("Blue Label"), "", "action-blueOn"},
        {PurpleLabel, 6, QT_TR_NOOP("Purple Label"), "", "action-purpleOn"},
        {FlagAsPick, 7, QT_TR_NOOP("Flag as Pick"), "", "action-pick-off", InBar},
        {FlagAsReject, 7, QT_TR_NOOP("Flag as Reject"), "", "action-reject-off", InBar},
        {ClearFlag, 7, QT_TR_NOOP("Clear Flag"), "", "action-pick-clear-off", InBar},
        {FlagAsPickMenu, 8, QT_TR_NOOP("Flag as Pick"), ".", "flag-menu", 0, {}, "Flag as Pick Menu"},
        {FlagAsRejectMenu, 8, QT_TR_NOOP("Flag as Reject"), ",", "unflag-menu", 0, {}, "Flag as Reject Menu"},
        {ClearFlagMenu, 8, QT_TR_NOOP("Clear Flag"), "/", "flag-none-menu", 0, {}, "Clear Flag Menu"},
        {Magnifier, 9, QT_TR_NOOP("Magnifier"), "", "magnifier_big", InBar},
        {MagnifierMenu, 9, QT_TR_NOOP("Magnifier"), "`", "magnifier_big-menu", 0, {}, "Magnifier Menu"},
        {History, 9, QT_TR_NOOP("History"), "Ctrl+Shift+H", "history"},
        {ExifViewer, 9, QT_TR_NOOP("EXIF Viewer"), "E"},
        {NextImage, 9, QT_TR_NOOP("Next Image"), "]"},
        {PreviousImage, 9, QT_TR_NOOP("Previous Image"), "["},
        {NewCatalog, 10, QT_TR_NOOP("New Catalog..."), "Ctrl+N", "database-new"},
        {OpenCatalog, 10, QT_TR_NOOP("Open Catalog..."), "Ctrl+O", "database-open"},
        {CloseCatalog, 10, QT_TR_NOOP("Close Catalog"), "Ctrl+W", "database-close"},
        {Separator, 10},
        {WriteStandardXmpOfCatalog, 10, QT_TR_NOOP("Write standard XMP for entire catalog")},
        {WriteGlintmarkXmpOfCatalog, 10, QT_TR_NOOP("Write Glintmark XMP for entire catalog")},
        {Pan, 11, QT_TR_NOOP("Pan"), "", "pan", InBar | Checkable, int(CursorModes::PanMode)},
        {ClickWhite, 11, QT_TR_NOOP("Click White"), "", "pickgrey", InBar | Checkable, int(CursorModes::ClickWhiteMode)},
        {Crop, 11, QT_TR_NOOP("Crop"), "", "crop", InBar | Checkable, int(CursorModes::CropMode)},
        {Redeye, 11, QT_TR_NOOP("Red Eye Removal"), "", "redeye", Checkable, int(CursorModes::RedeyeMode), "Redeye"},
        {Straighten, 11, QT_TR_NOOP("Straightening"), "", "imagesrot", InBar | Checkable, int(CursorModes::StraightenMode)},
        {PanMenu, 12, QT_TR_NOOP("Pan"), "H", "", Checkable, int(CursorModes::PanMode), "Pan Menu"},
        {ClickWhiteMenu, 12, QT_TR_NOOP("Click White"), "I", "", Checkable, int(CursorModes::ClickWhiteMode), "Click White Menu"},
        {CropMenu, 12, QT_TR_NOOP("Crop"), "C", "", Checkable, int(CursorModes::CropMode), "Crop Menu"},
        {RedeyeMenu, 12, QT_TR_NOOP("Redeye"), "", "", Checkable, int(CursorModes::RedeyeMode), "Redeye Menu"},
        {StraightenMenu, 12, QT_TR_NOOP("Straightening"), "S", "", Checkable, int(CursorModes::StraightenMode), "Straightening Menu"},
        {CircleRegion, 12, QT_TR_NOOP("Circle Region"), "", "region-circle", Checkable, int(CursorModes::CircleRegionMode)},
        {PolygonRegion, 12, QT_TR_NOOP("Polygon Region"), "", "region-polygon", Checkable, int(CursorModes::PolygonRegionMode)},
        {CurveRegion, 12, QT_TR_NOOP("Curve Region"), "", "region-curve", Checkable, int(CursorModes::CurveRegionMode)},
        {BrushRegion, 12, QT_TR_NOOP("Brush Region"), "", "region-brush", Checkable, int(CursorModes::BrushRegionMode)},
        {OpenFile, 13, QT_TR_NOOP("Open File...")},
        {RecentFiles, 13, QT_TR_NOOP("Recent Files")},
        {Download, 13, QT_TR_NOOP("Download..."), "Alt+D"},
        {ImportFolder, 13, QT_TR_NOOP("Import Photos from Folder..."), "Ctrl+I"},
        {ImportSelected, 13, QT_TR_NOOP("Import Selected Files..."), "Ctrl+Shift+I", "import-selected"},
        {QuickImportSelected, 13, QT_TR_NOOP("Quick Import of Selected Files")},
        {ImportKeywords, 13, QT_TR_NOOP("Import Keywords...")},
        {ToggleOneToOne, 14, QT_TR_NOOP("Toggle 1:1"), "", "zoom-100", InBar},
        {ToggleFit, 14, QT_TR_NOOP("Toggle Fit"), "", "zoom-fit", InBar},
        {ZoomOneToOne, 15, QT_TR_NOOP("Zoom 1:1"), "Ctrl+Alt+0"},
        {ToggleOneToOneMenu, 15, QT_TR_NOOP("Toggle 1:1"), "", "zoom-100-menu", 0, {}, "Toggle 1:1 Menu"},
        {ZoomToFit, 15, QT_TR_NOOP("Zoom to Fit"), "Ctrl+0"},
        {ToggleFitMenu, 15, QT_TR_NOOP("Toggle Fit"), "", "zoom-fit-menu", 0, {}, "Toggle Fit Menu"},
        {IncreaseZoom, 15, QT_TR_NOOP("Increase Zoom"), "Ctrl+=", "zoom-in"},
        {DecreaseZoom, 15, QT_TR_NOOP("Decrease Zoom"), "Ctrl+-", "zoom-out"},
        {IncreaseMagnifierZoom, 16, QT_TR_NOOP("Increase Magnifier Zoom"), "Ctrl+Shift+=", "magnifier_plus"},
        {DecreaseMagnifierZoom, 16, QT_TR_NOOP("Decrease Magnifier Zoom"), "Ctrl+Shift+-", "magnifier_minus"},
        {IncreaseMagnifierSize, 16, QT_TR_NOOP("Increase Magnifier Size"), "Alt+Shift+=", "magnifier_big-menu"},
        {DecreaseMagnifierSize, 16, QT_TR_NOOP("Decrease Magnifier Size"), "Alt+Shift+-", "magnifier_small"},
        {AddTenthStop, 17, QT_TR_NOOP("+1/10 Stop EV"), "Alt+X", "", 0, 0.1, "Add 1/10 Stop EV"},
        {AddHalfStop, 17, QT_TR_NOOP("+1/2 Stop EV"), "Ctrl+Alt+Shift+X", "", 0, 0.5, "Add 1/2 Stop EV"},
        {AddThirdStop, 17, QT_TR_NOOP("+1/3 Stop EV"), "Alt+Shift+X", "", 0, 0.3335, "Add 1/3 Stop EV"},
        {Separator, 17},
        {SubtractTenthStop, 17, QT_TR_NOOP("-1/10 Stop EV"), "Alt+Z", "", 0, -0.1, "Subtract 1/10 Stop EV"},
        {SubtractHalfStop, 17, QT_TR_NOOP("-1/2 Stop EV"), "Ctrl+Alt+Shift+Z", "", 0, -0.5, "Subtract 1/2 Stop EV"},
        {SubtractThirdStop, 17, QT_TR_NOOP("-1/3 Stop EV"), "Alt+Shift+Z", "", 0, -0.3335, "Subtract 1/3 Stop EV"},
        {Separator, 17},
        {NoExposure, 17, QT_TR_NOOP("Reset to 0 EV"), "Shift+Z", "", 0, 0.0, "Set to 0 EV"},
        {MoreTint, 18, QT_TR_NOOP("+1 Tint"), "Ctrl+Shift+G", "", 0, 1},
        {LessTint, 18, QT_TR_NOOP("-1 Tint"), "Ctrl+Shift+F", "", 0, -1},
        {Warmer, 18, QT_TR_NOOP("+50 Temp"), "Ctrl+G", "", 0, 50},
        {Cooler, 18, QT_TR_NOOP("-50 Temp"), "Ctrl+F", "", 0, -50},
        {Separator, 18},
        {ResetWhiteBalance, 18, QT_TR_NOOP("Reset White Balance"), "Shift+F"},
        {RotateCcw, 19, QT_TR_NOOP("Rotate CCW"), "", "RotateCCW", InBar},
        {RotateCw, 19, QT_TR_NOOP("Rotate CW"), "", "RotateCW", InBar},
        {Rotate0, 20, QT_TR_NOOP("Rotate 0°"), "Alt+I", "", 0, {}, "Rotate 0"},
        {RotateLeft90, 20, QT_TR_NOOP("Rotate Left 90°"), "Alt+J", "rotccw", 0, {}, "Rotate Left 90"},
        {Rotate180, 20, QT_TR_NOOP("Rotate 180°"), "Alt+K", "", 0, {}, "Rotate 180"},
        {RotateRight90, 20, QT_TR_NOOP("Rotate Right 90°"), "Alt+M", "rotcw", 0, {}, "Rotate Right 90"},
        {RotateCcwMenu, 20, QT_TR_NOOP("Rotate CCW"), "Ctrl+[", "RotateCCW-menu", 0, {}, "Rotate CCW Menu"},
        {RotateCwMenu, 20, QT_TR_NOOP("Rotate CW"), "Ctrl+]", "RotateCW-menu", 0, {}, "Rotate CW Menu"},
        {WriteStandardXmp, 21, QT_TR_NOOP("Write standard XMP files")},
        {WriteGlintmarkXmp, 21, QT_TR_NOOP("Write Glintmark XMP files")},
        {FilterPanel, 22, QT_TR_NOOP("Filter Panel")},
        {FullScreen, 23, QT_TR_NOOP("Full Screen"), "", "screen-full", InBar},
        {FullScreenMenu, 23, QT_TR_NOOP("Full Screen"), "F11", "screen-full-menu", 0, {}, "Full Screen Menu"},
        {ToggleStatusBar, 23, QT_TR_NOOP("Toggle Status Bar")},
        {ToggleOrientation, 23, QT_TR_NOOP("Toggle Orientation"), "Ctrl+L", "screen-portrait"},
        {ImageView, 23, QT_TR_NOOP("Image View"), "", "screen-image", InBar | Checkable},
        {ImageViewMenu, 23, QT_TR_NOOP("Image View"), "F6", "screen-image-menu", 0, {}, "Image View Menu"},
        {StandardView, 23, QT_TR_NOOP("Standard View"), "", "screen", InBar | Checkable},
        {StandardViewMenu, 23, QT_TR_NOOP("Standard View"), "F7", "screen-menu", 0, {}, "Standard View Menu"},
        {ThumbnailView, 23, QT_TR_NOOP("Thumbnail View"), "", "screen-thumb", InBar | Checkable},
        {ThumbnailViewMenu, 23, QT_TR_NOOP("Thumbnail View"), "F8", "screen-thumb-menu", 0, {}, "Thumbnail View Menu"},
        {BlackPointTool, 25, QT_TR_NOOP("Black Point Tool"), "", "clickblack", Checkable, int(CursorModes::BlackPointMode)},
        {GreyPointTool, 25, QT_TR_NOOP("Grey Point Tool"), "", "clickgrey", Checkable, int(CursorModes::GreyPointMode)},
        {WhitePointTool, 25, QT_TR_NOOP("White Point Tool"), "", "clickwhite", Checkable, int(CursorModes::WhitePointMode)},
        {ExportFiles, 27, QT_TR_NOOP("Export Files"), "Ctrl+S"},
        {MakeACopy, 27, QT_TR_NOOP("Make a Copy")},
        {CreateWebGallery, 27, QT_TR_NOOP("Create a Web Gallery")},
        {NewBatchPreset, 28, QT_TR_NOOP("New Batch Preset")},
        {CopySettings, NoGroup, QT_TR_NOOP("&Copy Image Settings"), "Ctrl+C", "copy", 0, {}, "Copy Image Settings"},
        {CopySelectiveSettings, NoGroup, QT_TR_NOOP("&Copy Selective Image Settings"), "Ctrl+Shift+C", "copy_sel", 0, {}, "Copy Selective Image Settings"},
        {PasteSettings, NoGroup, QT_TR_NOOP("&Paste Image Settings"), "Ctrl+V", "paste", 0, {}, "Paste Image Settings"},
        {PasteToActive, NoGroup, QT_TR_NOOP("&Paste to Active Version"), "Ctrl+Shift+V", "paste", 0, {}, "Paste to Active Version"},
        {SelectAll, NoGroup, QT_TR_NOOP("Select All"), "Ctrl+A"},
        {DeselectAll, NoGroup, QT_TR_NOOP("Deselect All"), "Ctrl+D"},
        {RebuildPreviews, NoGroup, QT_TR_NOOP("&Rebuild Previews"), "Alt+P", "", 0, {}, "Rebuild Previews"},
        {About, NoGroup, QT_TR_NOOP("&About Glintmark 2...")},
        {CheckForUpdates, NoGroup, QT_TR_NOOP("&Check for Updates..."), "", "", 0, {}, "&Check For Updates..."},
        {SystemInfo, NoGroup, QT_TR_NOOP("System Info...")},
        {Help, NoGroup, QT_TR_NOOP("Glintmark 2 Help"), "F1", "help"},
        {LearningCenter, NoGroup, QT_TR_NOOP("Glintmark 2 Learning Center")},
        {Slideshow, NoGroup, QT_TR_NOOP("Slideshow..."), "", "slideshow", InBar},
        {SlideshowMenu, NoGroup, QT_TR_NOOP("Slideshow..."), "V", "slideshow-menu", 0, {}, "Slideshow... Menu"},
        {ToggleMultiView, NoGroup, QT_TR_NOOP("Toggle Multi-Image View"), "M", "thumbs", Checkable},
        {LockZoom, NoGroup, QT_TR_NOOP("Lock Position and Zoom"), "!", "lock", Checkable},
        {NewLibraryFolder, NoGroup, QT_TR_NOOP("New Library Folder...")},
        {Exit, NoGroup, QT_TR_NOOP("Exit"), "Ctrl+Q", "exit"},
        {OpenPreferences, NoGroup, QT_TR_NOOP("Preferences..."), "", "preferences"},
        {ToggleLeftPanel, NoGroup, QT_TR_NOOP("Toggle Left Panel"), "L"},
        {ToggleRightPanel, NoGroup, QT_TR_NOOP("Toggle Right Panel"), "R"},
        {ToggleBothPanels, NoGroup, QT_TR_NOOP("Toggle Both Left and Right Panel")},
        {InstallPlugin, NoGroup, QT_TR_NOOP("Install Plugin...")},
        {ToggleSoftProofing, NoGroup, QT_TR_NOOP("Toggle Soft Proofing"), "", "", Checkable},
        {Print, NoGroup, QT_TR_NOOP("Print..."), "Ctrl+P"},
        {RefreshFileSystem, NoGroup, QT_TR_NOOP("Refresh File System"), "F5"},
        {ShowFloatingToolsPanel, NoGroup, QT_TR_NOOP("Show/Hide Floating Tools Panel")},
        {PanOverride, NoGroup, QT_TR_NOOP("Pan Override"), " "},
        {MaintainZoom, NoGroup, QT_TR_NOOP("Maintain Zoom When Switching Images")},
        {ToggleClippingWarning, NoGroup, QT_TR_NOOP("Toggle Clipping Warning"), "W", "", Checkable},
        {FloatToolsPanel, NoGroup, QT_TR_NOOP("Float Tools Panel")},
        {DockToolsPanel, NoGroup, QT_TR_NOOP("Dock Tools Panel")},
    };
}

// Returns an empty string for ids without a hint of their own; create() then leaves Qt's default,
// the action's text. Straighten has a hint, but its twin StraightenMenu has none.
QString ActionTable::toolTip(int id)
{
    switch (id) {
    case ActionTable::BlackPointTool: return tr("Black Point tool. Click the image to set the black point.");
    case ActionTable::GreyPointTool: return tr("Grey Point tool. Click the image to set the grey point.");
    case ActionTable::WhitePointTool: return tr("White Point tool. Click the image to set the white point.");
    case ActionTable::Straighten: return tr("Straightening. Draw a line along the horizon or an upright edge.");
    case ActionTable::QuickImportSelected: return tr("Import selected files using the last import settings.");
    case ActionTable::LearningCenter:
        return tr("Online resource to learn about RAW Workflow and how to get the most out of your digital images with Glintmark.");
    default: return {};
    }
}

ActionTable::ActionTable() = default;
ActionTable::~ActionTable() = default;

// To be called once, as a second call would connect the signals twice. The handlers capture this
// and stay connected until the window is destroyed, so the table must live at least as long as the
// window.
void ActionTable::create(QWidget *window)
{
    m_window = window;
    // The groups must exist before the loop, which makes them the parents of their actions. They
    // are exclusive by default in Qt: checking Crop in group 11 unchecks Pan.
    for (auto &group : m_groups)
        group = std::make_unique<QActionGroup>(nullptr);
    for (const Row &row : rows()) {
        QActionGroup *const group = this->group(row.group);
        // Qt adds an action to the group that is its parent, so the order of the rows becomes the
        // order in the group. The cast is needed because the two branches of the condition have no
        // common type otherwise.
        auto *const action = new QAction(tr(row.text), group ? static_cast<QObject *>(group) : window);
        // Separators need only their place in the group. They share one id, so in add() each would
        // overwrite the m_actions entry of the one before.
        if (row.id == Separator) {
            action->setSeparator(true);
            continue;
        }
        // Not translated, so the name is the same in all languages. It is read as Latin-1, in
        // which the UTF-8 bytes of a degree sign would become two characters; the rows with that
        // sign in the text, such as Rotate0, have a plain name.
        action->setObjectName(QLatin1String(*row.name ? row.name : row.text));
        action->setProperty("Group", row.group);
        // False only for a tool bar row without a key, such as Pan, whose twin PanMenu has the H.
        // MergeExternalMetadata has no key either, but gets true because it is not for a bar.
        action->setProperty("HasKey", *row.key || !(row.kind & InBar));
        action->setShortcut(QKeySequence(QLatin1String(row.key)));
        action->setCheckable(row.kind & Checkable);
        action->setData(row.data);
        // Any kind but 0 gets a button's icon, even a Checkable row that is not for a bar, such as
        // CircleRegion. StackPhotos, with kind 0, gets the quiet one.
        if (*row.icon)
            action->setIcon(row.kind ? drawnIcon(QLatin1String(row.icon)) : quietIcon(QLatin1String(row.icon)));
        action->setIconVisibleInMenu(!row.kind); // the icons of buttons are dark, and invisible in menus
        if (const QString tip = toolTip(row.id); !tip.isEmpty())
            action->setToolTip(tip);
        // A hidden action does not react to its shortcut, and triggerMeant() passes over it, so a
        // key works only once something has made its action visible.
        action->setVisible(false);
        add(action, row.id);
        // Being the parent is not enough for a shortcut to work; that takes addAction(), which
        // also fills the list that triggerMeant() searches. PanOverride can still be found by id
        // in m_actions.
        if (row.id != PanOverride) // it works while its key is pressed, not as a shortcut
            window->addAction(action);
    }
    // Undo and redo come from Commander and not from the table, so the steps they need from the
    // loop are repeated here. They are not hidden, and get no group.
    add(Commander::the()->createUndoAction(window), Undo);
    add(Commander::the()->createRedoAction(window), Redo);
    m_actions[Undo]->setObjectName(QStringLiteral("Undo"));
    m_actions[Redo]->setObjectName(QStringLiteral("Redo"));
    for (QAction *const action : {m_actions[Undo], m_actions[Redo]}) {
        action->setShortcutContext(Qt::WindowShortcut); // not in dialogs, which may hide the photo
        window->addAction(action);
    }
    // Restores the saved states. setChecked() emits toggled() but not triggered(), so the handler
    // connected in add() does not run.
    m_actions[ToggleMultiView]->setChecked(Preferences::current()->multiView);
    m_actions[LockZoom]->setChecked(Preferences::current()->lockZoom);
    // One handler for the three sources that setupActions() reads. A rule there that depends on
    // anything else needs another connection here, or its actions keep an outdated state.
    const auto follow = [this] { setupActions(); };
    QObject::connect(&Desk::instance().photo, &EditedPhoto::changed, window, follow);
    QObject::connect(&Desk::instance().views, &ViewModes::panesChanged, window, follow);
    QObject::connect(&Commander::the()->selection(), qOverload<>(&SelectionList::selectionChanged), window, follow);
    // Qt's actions start enabled, and no signal has come yet, so the first states are set here.
    setupActions();
}

void ActionTable::add(QAction *action, Actions id)
{
    action->setProperty("Action", int(id));
    // While a key is held, only steps go on. Delete, for example, would remove photo after photo.
    const bool isStep = id >= IncreaseZoom && id <= Cooler;
    // isStep is a range and relies on the order of the values in Actions: one inserted between
    // IncreaseZoom and Cooler repeats too, while a step placed elsewhere must be named here.
    action->setAutoRepeat(isStep || id == NextImage || id == PreviousImage || id == Undo || id == Redo);
    // Qt calls slots in the order of connection. create() calls add() while it sets up the action,
    // so this runs before the slots that are connected later to carry out the command.
    if (id != Undo && id != Redo) // undo and redo are for the steps before the typing
        QObject::connect(action, &QAction::triggered, [] { Desk::finishTyping(true); });
    // An action with the id OfTheWindowOnly gets no entry in m_actions and is reached through the
    // window's list. Before create() has set m_window, it is not added there either.
    if (id != OfTheWindowOnly)
        m_actions[size_t(id)] = action;
    else if (m_window)
        m_window->addAction(action);
}

/// Shortcuts are those of American keyboards. French ones need Shift for digits, and German ones for "=", but not for "+".
static QKeySequence meantBy(const QKeyEvent &event)
{
    // This gives the key of Increase Zoom. Other modifiers are dropped, so Ctrl with the plus of
    // the keypad, which carries KeypadModifier, gives the same sequence.
    if (event.key() == Qt::Key_Plus && event.modifiers() & Qt::ControlModifier)
        return Qt::CTRL | Qt::Key_Equal;
    constexpr quint32 one = 10, zero = 19; // the row of digits, on all keyboards
    const quint32 place = event.nativeScanCode();
    // Goes by the place of the key, not by what it types. Place 10 gives (10 - 10 + 1) % 10 = 1
    // and place 18 gives 9; the remainder turns the 10 of place 19 into 0. So the first digit key
    // of a French keyboard, which types &, gives 1, the key of 1 Star. Modifiers are kept, for
    // keys such as Ctrl+0. Other places give an empty sequence.
    return place < one || place > zero ? QKeySequence() : QKeyCombination(event.modifiers(), Qt::Key(Qt::Key_0 + (place - one + 1) % 10));
}

bool ActionTable::triggerMeant(const QKeyEvent &event) const
{
    const QKeySequence key = meantBy(event);
    // An empty key must not be searched for: it equals the shortcut of the many actions that have
    // none, so any key without a meaning here would trigger the first of those that is enabled and
    // visible.
    for (QAction *const action : m_window && !key.isEmpty() ? m_window->actions() : QList<QAction *>())
        if (action->shortcut() == key && action->isEnabled() && action->isVisible()) {
            if (action->autoRepeat() || !event.isAutoRepeat())
                action->trigger();
            // Also returned for a repeat that triggered nothing, because the key does belong to an
            // action.
            return true;
        }
    return false;
}

// Works everything out anew, so it can run at any time after create(). An action in a group needs
// both its own state and the group's: Qt keeps it disabled if either is off. Save as RAW default,
// in group 1, thus needs a raw photo and a file, whichever is set first.
void ActionTable::setupActions()
{
    const EditedPhoto &photo = Desk::instance().photo;
    const bool isHot = bool(photo.version()), hasFile = photo.hasFile();
    m_actions[SaveRawDefault]->setEnabled(photo.isRaw());
    m_actions[SaveCameraDefault]->setEnabled(photo.isRaw());
    // isHot comes first because it guards the pointer from version().
    m_actions[SaveRenderedDefault]->setEnabled(isHot && photo.version()->cameraReader() && !photo.isRaw());
    for (const int id : {ImportSelected, QuickImportSelected, RotateCcw, RotateCw, CopySelectiveSettings})
        m_actions[size_t(id)]->setEnabled(isHot);
    group(27)->setEnabled(isHot);
    // Set one by one, as actions with the property AsksForPhotos stay enabled without a photo. A
    // disabled group would override them.
    for (QAction *const action : group(28)->actions())
        action->setEnabled(isHot || action->property("AsksForPhotos").toBool());
    for (const int number : {17, 18, 20, 1, 4, 6, 7, 2, 21})
        group(number)->setEnabled(hasFile);
    // Not done through the group, because RemoveVersion is in it and needs only a selection. A
    // disabled group would keep it disabled in spite of its own rule. That rule comes further down
    // and replaces the state set here, so this loop must stay ahead of it.
    for (QAction *const action : group(3)->actions())
        action->setEnabled(hasFile);

    // Without a layer the action is enabled here, but as a member of group 1 it still needs a
    // file.
    const SettingsLayer *const layer = photo.layer();
    // The heal layer has no adjustments.
    m_actions[ResetAllSettings]->setEnabled(!layer || layer->id != SettingsLayer::healID);

    // The keys of these actions work before a photo is loaded.
    const bool isAnySelected = !Commander::the()->selection().selectedList().isEmpty();
    for (const int id : {RemoveVersion, CopySettings, PasteSettings, PasteToActive, DeselectAll, RebuildPreviews})
        m_actions[size_t(id)]->setEnabled(isAnySelected);
    group(5)->setEnabled(isAnySelected);
    // With photos selected, the flag keys are off in one case only: a photo is being edited but
    // has no file, which gives true && (false || false). With no photo being edited, true &&
    // (false || true) leaves them on.
    group(8)->setEnabled(isAnySelected && (hasFile || !isHot));
    // Actions that need a visible picture
    const bool showsPicture = Desk::instance().views.shows(ViewModes::ImagePane);
    // The tools in the bar (11) and their twins (12) share one rule, so both offer the same. They
    // need only the pane; the zoom commands in groups 14 and 15 also need a photo.
    for (const int number : {11, 12})
        group(number)->setEnabled(showsPicture);
    for (const int number : {14, 15})
        group(number)->setEnabled(showsPicture && isHot);
}
