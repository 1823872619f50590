#pragma once

#include "core/values/BString.h"
#include "settings/model/ILayer.h"
#include "tasks/assets/AssetPtr.h"
#include "tasks/scheduler/TMReturnStatus.h"

#include <QList>

#include <memory>

class BImage;
class PipeSettings;
class QTransform;
class SettingsLayer;
class StackTile;
class VersionAsset;
class XmpPacket;

/// A part of the picture to which a layer is limited: the base of the kinds in Regions. Once a layer holds a region it
/// never changes, as copies of the layer share it with other threads; an edit puts another one in its place.
class SettingsRegion : public ILayer
{
public:
    enum RegionType { Circular = 2, Polygon = 3, Bezier = 5, Brush = 6, PolygonClone = 7, BezierClone = 8, CircularClone = 9 };
    enum eBlendMode { Additive, Subtractive };

    explicit SettingsRegion(RegionType type) : type(type) {}
    virtual std::unique_ptr<SettingsRegion> duplicate() const = 0;
    /// An empty region of the kind that the text names, in any case; null for others.
    static std::unique_ptr<SettingsRegion> create(const QString &regionText);

    int id = -1;
    int position = -1;

    /// Names the kind in settings rows and XMP.
    virtual QString regionText() const = 0;
    /// Names the kind to the user.
    virtual BString genericName() const = 0;

    BString name() const { return m_name; }
    void setName(const BString &name) { m_name = name; }
    bool enabled() const { return m_enabled; }
    void setEnabled(bool enabled) { m_enabled = enabled; }
    /// How the mask joins those of the regions before it.
    eBlendMode blendMode() const { return m_blendMode; }
    void setBlendMode(eBlendMode mode) { m_blendMode = mode; }
    /// The layer's option invertRegions, which the layer keeps up to date here.
    bool invertsAlpha() const { return m_invertsAlpha; }
    void setInvertsAlpha(bool inverts) { m_invertsAlpha = inverts; }
    int revision() const { return m_revision; }

    /// The whole region as one text, as settings rows hold it.
    virtual QString toString() const = 0;
    virtual void fromString(const QString &text) = 0;
    /// Below `path`, which ends in "/". Reading is false when the region has no id or no position.
    virtual bool saveXMP(XmpPacket &packet, const QString &path, const QString &ns) const;
    virtual bool loadXMP(const XmpPacket &packet, const QString &path, const QString &ns);
    virtual int xmpVersion() const { return 1; }

    /// What new regions of the kind start with.
    virtual void savePrefs(int /*what*/) const {}
    virtual void loadPrefs() {}

    virtual void applyTransform(const QTransform &transform) = 0;
    virtual bool operator==(const SettingsRegion &other) const = 0;

    // Masks on tiles, defined with the tiles in Pipe
    bool alphaInTile(StackTile &tile, const SettingsLayer *layer, const PipeSettings &pipe) const;
    /// Joins the region's mask to what the layer's 16-bit alpha image holds.
    TMReturnStatus renderAlpha(StackTile &tile, BImage *alpha, const PipeSettings &pipe, bool invert,
                               const SettingsLayer *layer) const;
    /// The assets that the mask needs.
    QList<BaseAssetPtr> dependencies(const AssetPtr<VersionAsset> &version) const;

    const RegionType type;

protected:
    SettingsRegion(const SettingsRegion &) = default;
    bool sameCommonFields(const SettingsRegion &other) const;

private:
    BString m_name = "SettingsRegion";
    bool m_invertsAlpha = false;
    bool m_enabled = true;
    eBlendMode m_blendMode = Additive;
    int m_revision = -1;
};

using RegionPtr = std::shared_ptr<const SettingsRegion>;
