/*
 * Supplies other plug-ins with histograms of pipeline steps and with a photo's EXIF list.
 * createDependency() picks the class by the requested name and keeps the new object in the
 * plug-in's list. Later, run() fetches the result from the matching asset and copies or shares it
 * into members, and the accessors then read those members without computing anything. Until a run
 * has succeeded, the accessors return zeros or null.
 */
#include "plugins/BuiltinPlugin.h"

#include "Asset/master/ImageMasterAsset.h"
#include "Asset/source/ExifAsset.h"
#include "Asset/version/VersionAsset.h"
#include "Pipe/Pipe.h"
#include "Pipe/core/PipeSettings.h"
#include "Pipe/measure/HistogramAsset.h"
#include "Pipe/plugins/PluginPipeSettingsImpl.h"
#include "core/plugins/ExifData.h"
#include "core/plugins/HistogramData.h"
#include "metadata/ExifList.h"
#include "options/list/PluginOptionListImpl.h"

/// Returns the version that the settings belong to. The cast is safe, because only the program creates these objects.
static PipeVersion *versionOf(const PluginPipeSettings_0 &pipe)
{
    return static_cast<const PluginPipeSettingsImpl &>(pipe).pipeSettings().version;
}

// Histogram of one pipeline step. The arrays share one index: 0 is red, 1 green, 2 blue and 3
// luma. This order has to agree with HistogramAssetData::Channel, because run() casts the index to
// it.
class HistogramDataImpl : public HistogramData
{
public:
    explicit HistogramDataImpl(const QString &step) : m_step(step)
    {
        // Gives each channel 256 zero bins, so that a reader who comes before the first successful
        // run finds full-sized vectors instead of empty ones.
        for (QVector<quint32> &bins : m_bins)
            bins.fill(0, 256);
    }

    QList<PluginDependency *> prerequisites(const PluginImageSettings_0 &, const PluginPipeSettings_0 &) const override { return {}; }
    bool requiresDisk() const override { return false; }
    QString filterName() const override { return m_step; }
    // Copies the counts out of a HistogramAsset for the version in `pipe`. Without counts it
    // returns RunAgain and leaves the earlier results as they were.
    int run(const PluginImageSettings_0 &, const PluginPipeSettings_0 &pipe) override
    {
        constexpr int coarsestMip = 4;
        // Reuses an asset that an earlier run left behind, which happens if that run was left by
        // an exception before the clear() below.
        if (!m_histogram)
            m_histogram = new HistogramAsset(AssetPtr<PipeVersion>(versionOf(pipe)), Pipe::instance()->stepOf(m_step), coarsestMip);
        AutoUser user;
        m_histogram->need(user);
        const std::shared_ptr<const HistogramAssetData> counted = m_histogram->data();
        // Released on success and on failure alike. After RunAgain the next call therefore starts
        // with a new asset, and a later run for another version can't pick up this one. The counts
        // stay alive through the shared pointer.
        m_histogram.clear();
        if (!counted)
            return RunAgain;
        for (size_t channel = 0; channel < m_bins.size(); ++channel) {
            m_bins[channel] = QVector<quint32>(counted->bins[channel].begin(), counted->bins[channel].end());
            m_peaks[channel] = counted->peak(HistogramAssetData::Channel(channel));
            // Stored in 16 bits, so the value has to lie within 0 to 65535. The accessors widen it
            // to int again.
            m_smallest[channel] = quint16(counted->smallest[channel]);
            m_largest[channel] = quint16(counted->largest[channel]);
        }
        m_total = counted->total;
        return Done;
    }

    const QVector<quint32> &redBins() const override { return m_bins[0]; }
    const QVector<quint32> &greenBins() const override { return m_bins[1]; }
    const QVector<quint32> &blueBins() const override { return m_bins[2]; }
    const QVector<quint32> &lumaBins() const override { return m_bins[3]; }
    quint32 totalSamples() const override { return m_total; }
    quint32 maxRed() const override { return m_peaks[0]; }
    quint32 maxGreen() const override { return m_peaks[1]; }
    quint32 maxBlue() const override { return m_peaks[2]; }
    quint32 maxLuma() const override { return m_peaks[3]; }
    int minRedValue() const override { return m_smallest[0]; }
    int minGreenValue() const override { return m_smallest[1]; }
    int minBlueValue() const override { return m_smallest[2]; }
    int minLumaValue() const override { return m_smallest[3]; }
    int maxRedValue() const override { return m_largest[0]; }
    int maxGreenValue() const override { return m_largest[1]; }
    int maxBlueValue() const override { return m_largest[2]; }
    int maxLumaValue() const override { return m_largest[3]; }

private:
    const QString m_step;
    AssetPtr<HistogramAsset> m_histogram; ///< set while it is being computed
    std::array<QVector<quint32>, 4> m_bins;
    std::array<quint32, 4> m_peaks{};
    std::array<quint16, 4> m_smallest{}, m_largest{};
    quint32 m_total = 0;
};

// EXIF data of the master behind a version. exif() returns null until a run has found a list.
class ExifDataImpl : public ExifData
{
public:
    QList<PluginDependency *> prerequisites(const PluginImageSettings_0 &, const PluginPipeSettings_0 &) const override { return {}; }
    bool requiresDisk() const override { return true; }
    QString filterName() const override { return {}; }
    int run(const PluginImageSettings_0 &, const PluginPipeSettings_0 &pipe) override
    {
        // The pipe may be working on a version that is no VersionAsset. The cast then gives null,
        // no master is found, and the run ends as Done without touching the list.
        const auto *const version = dynamic_cast<VersionAsset *>(versionOf(pipe));
        const AssetPtr<ImageMasterAsset> master = version ? version->imageMaster() : nullptr;
        if (!master)
            return Done;
        AutoUser user;
        const AssetPtr<ExifAsset> exif = master->exifAsset();
        exif->need(user);
        m_list = exif->exifList();
        // The view gets a bare pointer to the list, so m_list has to keep the list alive for as
        // long as the view is in use.
        m_view = m_list ? std::make_unique<PluginOptionListImpl>(static_cast<const BaseOptionList *>(m_list.get())) : nullptr;
        return Done;
    }
    const PluginOptionList_0 *exif() const override { return m_view.get(); }

private:
    // Declared before m_view so that it is destroyed after it: members are destroyed in reverse
    // order, and the view points into this list.
    std::shared_ptr<const ExifList> m_list;
    std::unique_ptr<PluginOptionListImpl> m_view;
};

// Each call makes a new object, even for a name that was requested before. Returns null for an
// unknown name or for a histogram of a step that the pipe lacks. The plug-in keeps ownership of
// the result.
PluginDependency *BuiltinPlugin::createDependency(const QString &name)
{
    static const QString histogram = QStringLiteral("histogram_");
    std::unique_ptr<PluginData_0> data;
    // The prefix has 10 characters, so "histogram_Highlights" asks for the filter "Highlights".
    if (name.startsWith(histogram) && Pipe::instance()->filter(name.mid(histogram.size())))
        data = std::make_unique<HistogramDataImpl>(name.mid(histogram.size()));
    else if (name == QLatin1String("exiflist"))
        data = std::make_unique<ExifDataImpl>();
    else
        return nullptr;
    // Held until get() has returned. Another thread's emplace_back() could move the vector's
    // elements and so invalidate the reference, while the object itself stays at its address.
    const std::lock_guard lock(m_lock);
    return m_data.emplace_back(std::move(data)).get();
}
