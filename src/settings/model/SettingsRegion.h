#pragma once

#include "core/values/BString.h"
#include "settings/model/ILayer.h"
#include "tasks/assets/AssetPtr.h"
#include "tasks/scheduler/TMReturnStatus.h"

#include <QList>
#include <QRectF>
#include <QSize>

#include <functional>
#include <memory>
#include <optional>

class AutoUser;
class BImage;
class PipeSettings;
class QTransform;
class SettingsLayer;
class StackTile;
class XmpPacket;

/// The values of a region by name, in the order in which they are stored.
class RegionFields : public QList<std::pair<QString, QString>>
{
public:
    void add(const char *name, const QString &value) { emplaceBack(QLatin1String(name), value); }
    void add(const char *name, int value) { add(name, QString::number(value)); }
    void add(const char *name, bool value) { add(name, value ? QStringLiteral("True") : QStringLiteral("False")); }
    std::optional<QString> find(const char *name) const;
    int number(const char *name, int otherwise) const;
};

/// A part of the picture to which a layer is limited. Base class of the types in src/Regions. A region must not change
/// after it was added to a layer, as copies of the layer share it with other threads: edits replace it.
class SettingsRegion : public ILayer
{
public:
    enum RegionType { Circular = 2, Polygon = 3, Bezier = 5, Brush = 6, PolygonClone = 7, BezierClone = 8, CircularClone = 9 };
    enum eBlendMode { Additive, Subtractive };

    virtual RegionType type() const = 0;
    /// True if the region belongs to the heal and clone tools.
    bool clones() const { return type() >= PolygonClone; }
    virtual std::unique_ptr<SettingsRegion> duplicate() const = 0;
    /// Creates an empty region of the type with this name, in upper or lower case. Null for unknown names.
    static std::unique_ptr<SettingsRegion> create(const QString &regionText);

    int id = -1;
    int position = -1;

    /// The name of the type in settings rows and XMP.
    QString regionText() const;
    /// The name of the type for the user.
    BString genericName() const;

    BString name() const { return m_name; }
    /// The name as the user sees it. If a clone region heals, "Circle Clone 1" is shown as "Circle Heal 1".
    BString shownName() const;
    void setName(const BString &name) { m_name = name; }
    bool enabled() const { return m_enabled; }
    void setEnabled(bool enabled) { m_enabled = enabled; }
    /// How the mask is combined with the masks of the regions before it.
    eBlendMode blendMode() const { return m_blendMode; }
    void setBlendMode(eBlendMode mode) { m_blendMode = mode; }
    /// The value of the layer's option invertRegions. The layer keeps it up to date.
    bool invertsAlpha() const { return m_invertsAlpha; }
    void setInvertsAlpha(bool inverts) { m_invertsAlpha = inverts; }

    /// The whole region as one text, for settings rows.
    QString toString() const;
    void fromString(const QString &text);
    /// `path` ends in "/". loadXMP() returns false if the region has no ID or no position.
    bool saveXMP(XmpPacket &packet, const QByteArray &path, const QByteArray &ns) const;
    bool loadXMP(const XmpPacket &packet, const QByteArray &path, const QByteArray &ns);

    /// Stores the values with which new regions of this type begin: 0 stores the size, 1 also how it clones.
    virtual void savePrefs(int /*what*/) const {}
    virtual void loadPrefs() {}

    /// Also scales radii and other lengths.
    virtual void applyTransform(const QTransform &transform) = 0;
    /// Has the mask drawn again, if the type caches it.
    virtual void resetCacheID() {}
    bool operator==(const SettingsRegion &other) const { return toString() == other.toString(); }

    // The mask, in pixels of the picture as it was shot
    /// The mask is 0 outside of these bounds.
    virtual QRectF maskBounds() const = 0;
    /// Reads `count` values of the mask, from 0 to 65535, along a line of points.
    using MaskReader = std::function<void(QPointF first, QPointF step, int count, quint16 *values)>;
    /// `picture`: the size as it was shot. `mip`: the level at which the picture is shown. Call it in the run of an
    /// asset, which is parked while the mask is drawn.
    virtual MaskReader maskReader(AutoUser &user, int mip, QSize picture) const = 0;
    /// Combines the mask with a 16-bit image that has one plane and padding. `toAlpha`: from the picture to the image's
    /// pixels. The image initially is 0 everywhere, or if inverted, has the full effect, which is `opacity`.
    void joinMask(BImage &alpha, const QTransform &toAlpha, const MaskReader &mask, double opacity, bool invert) const;

    // The same for tiles. Implemented in src/Pipe.
    bool alphaInTile(StackTile &tile, const SettingsLayer *layer, const PipeSettings &pipe) const;
    TMReturnStatus renderAlpha(StackTile &tile, BImage *alpha, const PipeSettings &pipe, bool invert,
                               const SettingsLayer *layer) const;
    /// Returns the assets that the mask needs.
    QList<BaseAssetPtr> dependencies(const BaseAssetPtr &version) const;

protected:
    SettingsRegion() = default;
    SettingsRegion(const SettingsRegion &) = default;
    static int transformedLength(int length, const QTransform &transform);

    // The values that only this type stores. readShape() keeps those that are missing in `fields`.
    virtual void writeShape(RegionFields &fields) const = 0;
    virtual void readShape(const RegionFields &fields) = 0;

private:
    RegionFields fields() const;
    void readFields(const RegionFields &fields);

    BString m_name = "SettingsRegion";
    bool m_invertsAlpha = false;
    bool m_enabled = true;
    eBlendMode m_blendMode = Additive;
};

using RegionPtr = std::shared_ptr<const SettingsRegion>;
