#pragma once

#include <QAction>
#include <QActionGroup>
#include <QCoreApplication>
#include <QPointer>
#include <QWidget>

#include <array>
#include <memory>

/// All actions of the program, which menus, tool bars and keys share. The class that implements an action connects it
/// here; other classes only trigger it. An action is hidden until it is connected.
///
///     Desk::instance().actions.connect(ActionTable::ImportFolder, this, &ImportDialog::open);
class ActionTable
{
    Q_GADGET
    Q_DECLARE_TR_FUNCTIONS(ActionTable)

public:
    /// The numbers that identify actions everywhere, also in the property "Action". Some commands have two actions: the
    /// one that ends in Menu has the key, the other one is for a tool bar.
    enum Actions {
        Help = 0, NewCatalog, OpenCatalog, CloseCatalog, NewVersionFromCurrent, NewVersionFromMaster, NewVersionFromImport,
        NewVersionFromDefaults, RemoveVersion, RenameVersion, StackPhotos = 10, UnstackPhotos, ToggleStack, NoStars, OneStar,
        TwoStars, ThreeStars, FourStars, FiveStars, NoStarsMenu, OneStarMenu = 20, TwoStarsMenu, ThreeStarsMenu, FourStarsMenu,
        FiveStarsMenu, NoLabel, RedLabel, YellowLabel, GreenLabel, BlueLabel, PurpleLabel = 30, FlagAsPick, ClearFlag,
        FlagAsReject, FlagAsPickMenu, ClearFlagMenu, FlagAsRejectMenu, ExposureMerge, SingleRawPhoto, BatchMerge,
        NewLibraryFolder = 40, ApplyInitialSettings, ApplyDefaultSettings, FullScreen = 44, FullScreenMenu, ImageView,
        ImageViewMenu, StandardView, StandardViewMenu, ThumbnailView = 50, ThumbnailViewMenu, Magnifier, MagnifierMenu, History,
        Slideshow, SlideshowMenu, ToggleMultiView, LockZoom, Exit, OpenPreferences = 60, ToggleOrientation, Pan, PanMenu,
        ClickWhite, ClickWhiteMenu, Crop, CropMenu, Redeye, RedeyeMenu, Straighten = 70, StraightenMenu, CircleRegion,
        PolygonRegion, CurveRegion, BrushRegion, ToggleLeftPanel, ToggleRightPanel, ToggleBothPanels, ImportSelected,
        QuickImportSelected = 80, ImportFolder, ZoomOneToOne, ToggleOneToOne, ZoomToFit, ToggleOneToOneMenu, ToggleFit,
        ToggleFitMenu, IncreaseZoom, DecreaseZoom, IncreaseMagnifierSize = 90, DecreaseMagnifierSize, IncreaseMagnifierZoom,
        DecreaseMagnifierZoom, AddHalfStop, AddThirdStop, AddTenthStop, SubtractHalfStop, SubtractThirdStop, SubtractTenthStop,
        NoExposure = 100, MoreTint, LessTint, Warmer, Cooler, ResetWhiteBalance, Rotate0, RotateLeft90, Rotate180,
        RotateRight90, RotateCcw = 110, RotateCw, RotateCcwMenu, RotateCwMenu, ExifViewer, SaveRawDefault, SaveRenderedDefault,
        SaveCameraDefault, WriteStandardXmp, WriteGlintmarkXmp, NextImage = 120, PreviousImage, LearningCenter,
        ToggleClippingWarning, FilterPanel, ShowTopToolBar = 128, ShowThumbZoomBar, ShowImageToolBar = 130, Download = 132,
        Print = 134, OpenFile, RecentFiles, WriteStandardXmpOfCatalog, WriteGlintmarkXmpOfCatalog, ShowMasterFile,
        MergeExternalMetadata = 140, RefreshFileSystem, DockToolsPanel, FloatToolsPanel, ShowFloatingToolsPanel, PanOverride,
        MaintainZoom, BlackPointTool, GreyPointTool, WhitePointTool, ToggleSoftProofing = 150, InstallPlugin, ExportFiles,
        MakeACopy, CreateWebGallery, NewBatchPreset, Separator, ResetAllSettings, ToggleStatusBar, OfTheWindowOnly,
        Undo = 160, Redo, SelectAll, DeselectAll, CopySettings, CopySelectiveSettings, PasteSettings, PasteToActive,
        RebuildPreviews, About, CheckForUpdates = 170, SystemInfo, ImportKeywords
    };
    Q_ENUM(Actions) // forms refer to actions by these names
    static constexpr int count = 173;
    static constexpr int groupCount = 29;

    ActionTable();
    ~ActionTable();
    ActionTable(const ActionTable &) = delete;
    ActionTable &operator=(const ActionTable &) = delete;

    /// Creates all actions with their default keys, which work anywhere in the window.
    void create(QWidget *window);
    /// Connects an action with the function that does its work, and shows it. Does nothing without a main window.
    template<typename Receiver, typename Work> void connect(Actions id, Receiver *receiver, Work work)
    {
        if (QAction *const action = m_actions[size_t(id)]) {
            QObject::connect(action, &QAction::triggered, receiver, work);
            action->setVisible(true);
        }
    }

    /// Null if there is no such action.
    QAction *operator[](int id) const { return id >= 0 && id < count ? m_actions[size_t(id)].data() : nullptr; }
    /// Actions that are together in a menu, or of which one is checked. Null if there is no such group.
    QActionGroup *group(int number) const { return number >= 0 && number < groupCount ? m_groups[size_t(number)].get() : nullptr; }
    /// Adds an action, which its creator keeps owning. With OfTheWindowOnly, it has no number, and only its key works.
    void add(QAction *action, Actions id);
    /// Triggers the action of a key whose sign is another one on American keyboards. Returns false if there is none.
    bool triggerMeant(const QKeyEvent &key) const;

private:
    struct Row;
    static QList<Row> rows();
    static QString toolTip(int id);
    void setupActions();

    QPointer<QWidget> m_window;
    std::array<QPointer<QAction>, count> m_actions;
    std::array<std::unique_ptr<QActionGroup>, groupCount> m_groups;
};
