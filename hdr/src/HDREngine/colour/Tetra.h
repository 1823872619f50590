// A colour function as a table. The function is called once for each node of a grid; pixels are then looked up between
// the nodes of the tetrahedron around them. Whatever costs more than a few operations a pixel goes through one.
#pragma once

#include <array>
#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace HDREngine {

/// What the tables throw.
struct VTetra
{
    class BadChannelCount
    {
    };
    class BadSampleCount
    {
    };
    class UninitializedTetra
    {
    };
    static constexpr int axes = 5;
};

/// The levels of each input channel at which a table has nodes: rising, from 0 to the highest code.
template<typename T>
class TetraSamples : public VTetra
{
public:
    static constexpr T top = T(~T(0));

    /// Evenly spread, from 2 to 256 on each axis.
    TetraSamples(int count0, int count1, int count2, int count3, int count4);

    int getSampleCount(int axis) const;
    bool areSame(int axis, int other) const { return m_samples[axis] == m_samples[other]; }
    T getSample(int axis, int position) const;
    void setSample(int axis, int position, T value);
    /// Inserts a level in its place. False when it is there already, or there is no room.
    bool addSample(int axis, T value);

private:
    void checkAxis(int axis) const;

    std::array<std::vector<T>, axes> m_samples;
};

template<typename T>
class Tetra : public VTetra
{
public:
    using Function = std::function<void(const T *in, T *out)>;

    Tetra() = default;
    template<typename... Arguments>
    explicit Tetra(const Arguments &...arguments)
    {
        initialize(arguments...);
    }

    // With one input, and with only a number of channels, each channel has a curve of its own, without a grid. What these
    // throw leaves no table.
    void initialize(int inputs, int outputs, const TetraSamples<T> &samples, const Function &function);
    void initialize(int inputs, int outputs, int count, const Function &function);
    /// Curve c is what the function makes of channel c for greys.
    void initialize(int channels, const Function &function);

    bool isInitialized() const { return !m_table.empty(); }
    int getNumberOfInputChannels() const;
    int getNumberOfOutputChannels() const;
    /// Whether each channel has a curve of its own.
    bool isSeparable() const;
    /// 1 for axes that the table doesn't have.
    int getNumberOfSamplesPerAxis(int axis) const;

    /// Free text of up to 255 characters: what the table is for.
    void setDescription(std::string_view text) { m_description = text.substr(0, 255); }
    const std::string &getDescription() const { return m_description; }

    /// Maps `count` pixels, each so many samples behind the one before; 0 stands for the number of channels. Both may be the
    /// same pixels. Without `interpolate` each takes the value of the nearest node.
    void transform(const T *source, T *target, int count, int sourceStride, int targetStride, bool interpolate = true) const;

private:
    static constexpr int codes = TetraSamples<T>::top + 1;
    static constexpr int weightBits = sizeof(T) == 1 ? 8 : 15;

    /// For each code the node below it, and in the lower half how far it is on its way to the next.
    using Places = std::vector<std::uint32_t>;
    struct Axis
    {
        unsigned stride; ///< from node to node, in samples
        int nodes;
        std::shared_ptr<const Places> places; ///< axes with the same levels have one: it is large for the processor's cache
    };

    static std::shared_ptr<const Places> placesOn(const TetraSamples<T> &samples, int axis);
    void checkInitialized() const;
    void setSize(int inputs, int outputs);
    template<int Inputs, int Outputs>
    void transformGrid(const T *source, T *target, int count, int sourceStride, int targetStride, bool interpolate) const;

    int m_inputs = 0;
    int m_outputs = 0;
    std::string m_description;
    std::vector<Axis> m_axes; ///< none when there are only curves
    std::vector<T> m_table;
};

using CTetraSamples8 = TetraSamples<unsigned char>;
using CTetraSamples16 = TetraSamples<unsigned short>;
using CTetra8 = Tetra<unsigned char>;
using CTetra16 = Tetra<unsigned short>;

}
