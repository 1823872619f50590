#pragma once

#include "Asset/version/LoadedMetadata.h"
#include "tasks/requestors/AssetRequestor.h"

#include <QWidget>

class IPropertyCell;
class QGridLayout;

/// Shows metadata fields and their values in one photo: the photo being edited or, if enabled, the one under the
/// pointer. Only the fields of the former can be edited.
///
///     auto *panel = new CExifWidget(parent);
///     panel->setExifProperties({"title", "description", "rating"});
class CExifWidget : public QWidget, public AssetRequestor
{
    Q_OBJECT

public:
    explicit CExifWidget(QWidget *parent);
    ~CExifWidget() override;

    void setExifProperties(const QStringList &properties);
    /// For a panel that the pointer can't reach: the texts are read-only. Call it before setExifProperties().
    void setFloating(bool isFloating);
    /// If this is on, the widget also shows photos under the pointer.
    void setUpdateOnMouseOver(bool on);

    QList<IPropertyCell *> cells() const { return m_cells; }
    /// Null if no photo is shown.
    AssetPtr<VersionAsset> version() const { return m_photo ? m_photo->version() : nullptr; }

    void assetComplete(const BaseAssetPtr &photo, int error) override;

public slots:
    void versionHover(const DbID &version);
    void hotnessChanged(const AssetPtr<VersionAsset> &version);

signals:
    /// Emitted when another photo is shown. `version`: null if there is none.
    void photoShown(const AssetPtr<VersionAsset> &version);

protected:
    void showEvent(QShowEvent *event) override;

private:
    void followHotPhoto();
    void versionUpdate(const DbID &version);
    void load();
    void showPhoto(const AssetPtr<LoadedMetadata> &photo);
    void buildUi();
    void updateUi();
    void finishTyping();
    void dataChanged(const DbID &version, const Settings &change);

    QGridLayout *const m_grid;
    QStringList m_properties;
    QList<IPropertyCell *> m_cells;
    bool m_isFloating = false;
    bool m_followsPointer = true;
    DbID m_wanted; ///< the latest photo that was requested; only loaded while the widget is visible
    AssetPtr<VersionAsset> m_hot;
    AssetPtr<LoadedMetadata> m_photo, m_coming;
};
