#pragma once

#include "settings/model/ProcessingSettings.h"
#include "tasks/assets/Asset.h"

#include <QList>
#include <QRect>

#include <typeinfo>

class StackTile;
class TileMapper;
class TileStack;

/// Something that is worked out once for a whole picture, as a step gets it, for all tiles that need it: and again whenever the
/// settings change that picture. A child of its stack.
///
///     prerequisites():  return {StackFinding::of<NoiseProfile>(tile.stack(), step)};
class StackFinding : public Asset
{
public:
    /// The one of that kind, up to date with the stack's settings. The kind's constructor takes stack and step.
    template<class Kind> static AssetPtr<Kind> of(const AssetPtr<TileStack> &stack, int step)
    {
        return AssetPtr<Kind>(child(stack, typeid(Kind).name(), [&] { return new Kind(stack, step); }));
    }

    bool valid() override { return m_found != nullptr; }
    void purge() override { m_found.reset(); }
    TMReturnStatus run() final;
    void dequeued() final;

protected:
    StackFinding(const AssetPtr<TileStack> &stack, int step);

    struct Input
    {
        const TileStack &stack;
        const ProcessingSettings &settings;
        const TileMapper &tiles; ///< of the step before, under the areas()
        AutoUser &user;          ///< for what is needed besides
    };
    /// Whether it also follows from the step's own settings, and not from the picture alone.
    virtual bool readsSettings() const { return true; }
    /// Which parts of the step's input are read.
    virtual std::vector<QRect> areas(const TileStack &stack, const ProcessingSettings &settings) const = 0;
    /// As few as need no pixel of each other: those that meet become one. Empty ones are left out.
    static std::vector<QRect> joined(const std::vector<QRect> &areas);
    /// The work. May park.
    virtual std::shared_ptr<const void> find(const Input &input) const = 0;

    /// The result. Throws BError if the settings have changed since the asset was valid.
    std::shared_ptr<const void> found() const;

    const int m_step;

private:
    static BaseAssetPtr child(const AssetPtr<TileStack> &stack, const char *kind, const std::function<StackFinding *()> &make);
    int revision(const TileStack &stack) const; ///< of what it is made from
    void dropTiles();

    // With the wait list locked
    int m_revision = 0; ///< when it was found
    std::shared_ptr<const void> m_found;

    // Of the run
    QList<AssetPtr<StackTile>> m_tiles;
    int m_tilesRevision = 0;
};
