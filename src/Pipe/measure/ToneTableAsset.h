#pragma once

#include "tasks/assets/Asset.h"

#include <functional>
#include <vector>

/// One or more tone curves as tables of 65536 entries, one after the other. Tables are known by the numbers that they are
/// made from: each is made once, on a worker, for all tiles that need the same. The last ones are kept.
class ToneTableAsset : public Asset
{
public:
    static constexpr int entries = 65536;

    /// The kind of table, and its inputs. No NaN.
    using Key = std::vector<double>;
    using Samples = std::vector<quint16>;
    using Maker = std::function<Samples()>;

    static AssetPtr<ToneTableAsset> get(const Key &key, const Maker &make);
    /// The samples of the valid one with that key. Throws BError if it isn't there.
    static std::shared_ptr<const quint16[]> among(const QList<BaseAssetPtr> &assets, const Key &key);

    ToneTableAsset(const Key &key, const Maker &make);

    bool valid() override { return m_samples != nullptr; }
    void purge() override { m_samples.reset(); }
    TMReturnStatus run() override;
    QString caption() override { return QStringLiteral("Tone table"); }

    const Key key;

private:
    const Maker m_make;
    std::shared_ptr<const Samples> m_samples; // changed with the wait list locked
};
