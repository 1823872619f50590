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

/// The texts of a region by name, in the order in which they are stored.
class RegionFields : public QList<std::pair<QString, QString>>
{
public:
    void add(const char *name, const QString &value) { emplaceBack(QLatin1String(name), value); }
    void add(const char *name, int value) { add(name, QString::number(value)); }
    void add(const char *name, bool value) { add(name, value ? QStringLiteral("True") : QStringLiteral("False")); }
    std::optional<QString> find(const char *name) const;
    int number(const char *name, int otherwise) const;
};

/// A part of the picture to which a layer is limited: the base of the kinds in Regions. Once a layer holds a region it
/// never changes, as copies of the layer share it with other threads; an edit puts another one in its place.
class SettingsRegion : public ILayer
{
public:
    enum RegionType { Circular = 2, Polygon = 3, Bezier = 5, Brush = 6, PolygonClone = 7, BezierClone = 8, CircularClone = 9 };
    enum eBlendMode { Additive, Subtractive };

    virtual RegionType type() const = 0;
    /// Whether it belongs to the heal and clone tools.
    bool clones() const { return type() >= PolygonClone; }
    virtual std::unique_ptr<SettingsRegion> duplicate() const = 0;
    /// An empty region of the kind that the text names, in any case; null for others.
    static std::unique_ptr<SettingsRegion> create(const QString &regionText);

    int id = -1;
    int position = -1;

    /// Names the kind in settings rows and XMP.
    QString regionText() const;
    /// Names the kind to the user.
    BString genericName() const;

    BString name() const { return m_name; }
    /// As the user sees it: where a region heals, "Circle Clone 1" is "Circle Heal 1".
    BString shownName() const;
    void setName(const BString &name) { m_name = name; }
    bool enabled() const { return m_enabled; }
    void setEnabled(bool enabled) { m_enabled = enabled; }
    /// How the mask joins those of the regions before it.
    eBlendMode blendMode() const { return m_blendMode; }
    void setBlendMode(eBlendMode mode) { m_blendMode = mode; }
    /// The layer's option invertRegions, which the layer keeps up to date here.
    bool invertsAlpha() const { return m_invertsAlpha; }
    void setInvertsAlpha(bool inverts) { m_invertsAlpha = inverts; }

    /// The whole region as one text, as settings rows hold it.
    QString toString() const;
    void fromString(const QString &text);
    /// Below `path`, which ends in "/". Reading is false when the region has no id or no position.
    bool saveXMP(XmpPacket &packet, const QByteArray &path, const QByteArray &ns) const;
    bool loadXMP(const XmpPacket &packet, const QByteArray &path, const QByteArray &ns);

    /// What new regions of the kind start with: 0 saves its size, 1 also how it clones.
    virtual void savePrefs(int /*what*/) const {}
    virtual void loadPrefs() {}

    /// Radii and other lengths grow with the shape.
    virtual void applyTransform(const QTransform &transform) = 0;
    /// Has the mask drawn anew, if the kind keeps it.
    virtual void resetCacheID() {}
    bool operator==(const SettingsRegion &other) const { return toString() == other.toString(); }

    // The mask, in pixels of the picture as it was shot
    /// Nothing lies outside.
    virtual QRectF maskBounds() const = 0;
    /// Gives its values, 0 to 65535, along a line of points.
    using MaskReader = std::function<void(QPointF first, QPointF step, int count, quint16 *values)>;
    /// For a picture of that size as it was shot, seen at the mip level. In a run, which is parked while the mask is drawn.
    virtual MaskReader maskReader(AutoUser &user, int mip, QSize picture) const = 0;
    /// Joins the mask to a one-plane 16-bit image, with padding, to whose pixels `toAlpha` leads. The image begins with 0
    /// everywhere, or inverted with full effect, which is `opacity`.
    void joinMask(BImage &alpha, const QTransform &toAlpha, const MaskReader &mask, double opacity, bool invert) const;

    // The same on tiles, defined with them in Pipe
    bool alphaInTile(StackTile &tile, const SettingsLayer *layer, const PipeSettings &pipe) const;
    TMReturnStatus renderAlpha(StackTile &tile, BImage *alpha, const PipeSettings &pipe, bool invert,
                               const SettingsLayer *layer) const;
    /// The assets that the mask needs.
    QList<BaseAssetPtr> dependencies(const BaseAssetPtr &version) const;

protected:
    SettingsRegion() = default;
    SettingsRegion(const SettingsRegion &) = default;
    static int transformedLength(int length, const QTransform &transform);

    // What the kind stores besides the common fields. What isn't there stays as it is.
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
