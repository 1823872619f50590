#pragma once

#include "settings/model/ProcessingSettings.h"
#include "tasks/assets/Asset.h"

#include <QList>
#include <QRect>

#include <typeinfo>

class StackTile;
class TileMapper;
class TileStack;

/// A result that is calculated once from the whole input of a step, for all tiles that need it, and again when the
/// settings change that input. A child asset of its stack.
///
///     prerequisites():  return {StackFinding::of<NoiseProfile>(tile.stack(), step)};
class StackFinding : public Asset
{
public:
    /// Returns the stack's finding of this class, up to date with its settings. Its constructor takes stack and step.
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
        const TileMapper &tiles; ///< of the previous step, which cover areas()
        AutoUser &user;          ///< for any other assets that are needed
    };
    /// True if the result also depends on the step's own settings, not only on the picture.
    virtual bool readsSettings() const { return true; }
    /// Returns the parts of the step's input that are read.
    virtual std::vector<QRect> areas(const TileStack &stack, const ProcessingSettings &settings) const = 0;
    /// Joins areas that overlap, and omits empty ones.
    static std::vector<QRect> joined(const std::vector<QRect> &areas);
    /// Calculates the result. May park the run.
    virtual std::shared_ptr<const void> find(const Input &input) const = 0;

    /// Returns the result. Throws BError if the settings have changed since the asset was valid.
    std::shared_ptr<const void> found() const;

    const int m_step;

private:
    static BaseAssetPtr child(const AssetPtr<TileStack> &stack, const char *kind, const std::function<StackFinding *()> &make);
    int revision(const TileStack &stack) const; ///< of what the result depends on
    void dropTiles();

    // Protected by the wait list
    int m_revision = 0; ///< of the result
    std::shared_ptr<const void> m_found;

    // Used by the run
    QList<AssetPtr<StackTile>> m_tiles;
    int m_tilesRevision = 0;
};
