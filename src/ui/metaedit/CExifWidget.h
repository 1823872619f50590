#pragma once

#include "Asset/version/LoadedMetadata.h"
#include "tasks/requestors/AssetRequestor.h"

#include <QWidget>

class IPropertyCell;
class QGridLayout;

/// Fields with what one photo has there: the photo being edited or, if wanted, the one under the pointer. Those of the former can be
/// edited.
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
    /// For a panel that nobody can reach with the pointer: texts are only shown. To be set before the fields.
    void setFloating(bool isFloating);
    /// Whether it also shows photos under the pointer.
    void setUpdateOnMouseOver(bool on);

    QList<IPropertyCell *> cells() const { return m_cells; }
    /// Null if none is shown.
    AssetPtr<VersionAsset> version() const { return m_photo ? m_photo->version() : nullptr; }

    void assetComplete(const BaseAssetPtr &photo, int error) override;

public slots:
    void versionHover(const DbID &version);
    void hotnessChanged(const AssetPtr<VersionAsset> &version);

signals:
    /// Null if none is left.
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
    DbID m_wanted; ///< the latest that was asked for, perhaps while nobody could see it
    AssetPtr<VersionAsset> m_hot;
    AssetPtr<LoadedMetadata> m_photo, m_coming;
};
