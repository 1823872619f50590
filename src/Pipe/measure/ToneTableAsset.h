#pragma once

#include "tasks/assets/Asset.h"

#include <functional>
#include <vector>

/// One or more tone curves as consecutive tables with 65536 entries. A table is identified by the numbers from which it
/// is calculated. A worker calculates it once for all tiles that need the same table. The most recent ones are cached.
class ToneTableAsset : public Asset
{
public:
    static constexpr int entries = 65536;

    /// The kind of the table, followed by its inputs. Must not contain NaN.
    using Key = std::vector<double>;
    using Samples = std::vector<quint16>;
    using Maker = std::function<Samples()>;

    static AssetPtr<ToneTableAsset> get(const Key &key, const Maker &make);
    /// Returns the samples of the valid table with this key. Throws BError if there is none.
    static std::shared_ptr<const quint16[]> among(const QList<BaseAssetPtr> &assets, const Key &key);

    ToneTableAsset(const Key &key, const Maker &make);

    bool valid() override { return m_samples != nullptr; }
    void purge() override { m_samples.reset(); }
    TMReturnStatus run() override;
    QString caption() override { return QStringLiteral("Tone table"); }

    const Key key;

private:
    const Maker m_make;
    std::shared_ptr<const Samples> m_samples; // protected by the wait list
};
