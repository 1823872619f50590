// An example plug-in that uses only the published headers: multiplies the picture by its option
// "gain", and fills layers with the grey "paint".
#include "Plugin_0.h"

#include <QWidget>

#include <algorithm>

// Numbers of the options: registerOptions() announces them, and the filters use them to read the
// values.
static constexpr int gain = 1, paint = 2;
// Set by init() and needed for each lookup of an option, so init() must come before the filters
// run.
static int group = 0;

class Toner : public PluginFilter_0
{
public:
    QString name() override { return QStringLiteral("Toner"); }
    // A factor of 1 would leave the picture as it is, so the run is skipped.
    bool needsToRun(const PluginImageSettings_0 &photo, const PluginPipeSettings_0 &) override { return gainOf(photo) != 1; }
    void run(const PluginImageSettings_0 &photo, const PluginPipeSettings_0 &, PluginTile_0 &tile) override
    {
        PluginImage_0 &image = *tile.image();
        const double factor = gainOf(photo);
        // Treats all channels as one array of planeWords() * numChannels() values. The cast drops
        // fractions: 333 at a gain of 0.5 becomes 166.
        for (int i = 0; i < image.planeWords() * image.numChannels(); ++i)
            image.data16()[i] = ushort(image.data16()[i] * factor);
    }

private:
    static double gainOf(const PluginImageSettings_0 &photo)
    {
        bool found = false;
        return photo.options(0)->getDouble(gain, group, found);
    }
};

class Painter : public PluginLayerFilter_0
{
public:
    QString name() override { return QStringLiteral("Painter"); }
    // Grey 0 is a valid paint, so only negative values mean "don't paint".
    bool needsToRunLayer(const PluginImageSettings_0 &, const PluginPipeSettings_0 &, const PluginOptionList_0 &layer) override { return greyOf(layer) >= 0; }
    void runLayer(const PluginImageSettings_0 &, const PluginPipeSettings_0 &, PluginTile_0 &tile, const PluginOptionList_0 &options, int layer) override
    {
        // Layer 0 is painted on the picture itself, the others on the temporary image.
        PluginImage_0 &image = layer ? *tile.tmpImage() : *tile.image();
        std::fill_n(image.data16(), image.planeWords() * image.numChannels(), ushort(greyOf(options)));
    }

private:
    static int greyOf(const PluginOptionList_0 &layer)
    {
        bool found = false;
        return layer.getInt(paint, group, found);
    }
};

// Keeps the hub from init() for the later registrations. The hub gets pointers to the two filter
// members, so this object must live as long as they are in use.
class TonerPlugin : public Plugin_0
{
public:
    QString name() override { return QStringLiteral("Toner"); }
    QString group() override { return QStringLiteral("Toning"); }
    bool init(PluginHub_0 *hub, int, int groupId, const QString &) override
    {
        m_hub = hub;
        ::group = groupId;
        return true;
    }
    QStringList toolFiles() override { return {QStringLiteral("toner.ui")}; } // also listed in its manifest
    void toolWidgetCreated(QWidget *widget) override { widget->setToolTip(QStringLiteral("By the toner")); }
    bool registerFilters() override
    {
        // Succeeds only if the hub accepts the filter once and refuses it the second time. The
        // order matters: the second call tests the state left by the first.
        return m_hub->addFilter(&m_filter, PluginHub_0::AfterStep, QStringLiteral("Curves"))
            && !m_hub->addFilter(&m_filter, PluginHub_0::AfterStep, QStringLiteral("Curves")); // not twice
    }
    bool finish() override { return m_hub->addFilter(&m_painter, PluginHub_0::AfterStep, QStringLiteral("Crop")); }
    bool registerOptions() override
    {
        // With the values 1 and -1 given here, neither filter needs to run. The chain stops at the
        // first option that the hub refuses.
        return m_hub->addDoubleOption(gain, QStringLiteral("gain"), QStringLiteral("Gain"), QStringLiteral("How bright"), m_filter.name(), 1, 1, 0)
            && m_hub->addIntOption(paint, QStringLiteral("paint"), QStringLiteral("Paint"), QStringLiteral("Which grey"), m_painter.name(), -1, -1, 0)
            && m_hub->addStringOption(3, QStringLiteral("paper"), QStringLiteral("Paper"), QStringLiteral("For whom"), m_filter.name(), QStringLiteral("matte"), {}, 0)
            && m_hub->addBoolOption(4, QStringLiteral("warm"), QStringLiteral("Warm"), QStringLiteral("By a lamp"), m_filter.name(), true, false, 0);
    }

private:
    PluginHub_0 *m_hub = nullptr;
    Toner m_filter;
    Painter m_painter;
};

// C linkage keeps the name of the symbol unchanged, so that it can be looked up in the library.
extern "C" Plugin_0 *z5plugin() { return new TonerPlugin; }
