// Lookup tables for colour functions. The function is called once for each node of a grid. Colours between the nodes
// are interpolated within the tetrahedron around them. For all functions with more than a few operations per pixel.
#pragma once

#include <array>
#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace HDREngine {

/// The exceptions of the tables.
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

/// The levels of each input channel at which a table has nodes, in ascending order from 0 to the highest value.
template<typename T>
class TetraSamples : public VTetra
{
public:
    static constexpr T top = T(~T(0));

    /// Distributes the levels evenly. Each axis can have 2 to 256.
    TetraSamples(int count0, int count1, int count2, int count3, int count4);

    int getSampleCount(int axis) const;
    bool areSame(int axis, int other) const { return m_samples[axis] == m_samples[other]; }
    T getSample(int axis, int position) const;
    void setSample(int axis, int position, T value);
    /// Inserts a level at its position. Returns false if it exists, or the axis is full.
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

    // With a single input, or if only the number of channels is given, the table has no grid, but a curve for each
    // channel. If `function` throws, the table stays empty.
    void initialize(int inputs, int outputs, const TetraSamples<T> &samples, const Function &function);
    void initialize(int inputs, int outputs, int count, const Function &function);
    /// Curve c has the values that the function returns for channel c of greys.
    void initialize(int channels, const Function &function);

    bool isInitialized() const { return !m_table.empty(); }
    int getNumberOfInputChannels() const;
    int getNumberOfOutputChannels() const;
    /// True if the table has a curve for each channel instead of a grid.
    bool isSeparable() const;
    /// Returns 1 for axes that the table doesn't have.
    int getNumberOfSamplesPerAxis(int axis) const;

    /// Describes the purpose of the table in up to 255 characters.
    void setDescription(std::string_view text) { m_description = text.substr(0, 255); }
    const std::string &getDescription() const { return m_description; }

    /// Maps `count` pixels. The strides are the numbers of samples from pixel to pixel; 0 stands for the number of
    /// channels. Source and target may be the same. Without `interpolate`, pixels get the value of the nearest node.
    void transform(const T *source, T *target, int count, int sourceStride, int targetStride, bool interpolate = true) const;

private:
    static constexpr int codes = TetraSamples<T>::top + 1;
    static constexpr int weightBits = sizeof(T) == 1 ? 8 : 15;

    /// For each value: the node below it, and in the lower 16 bits the fraction of the distance to the next node.
    using Places = std::vector<std::uint32_t>;
    struct Axis
    {
        unsigned stride; ///< between neighbouring nodes, in samples
        int nodes;
        std::shared_ptr<const Places> places; ///< shared by axes with the same levels, as it is large for the cache
    };

    static std::shared_ptr<const Places> placesOn(const TetraSamples<T> &samples, int axis);
    void checkInitialized() const;
    void setSize(int inputs, int outputs);
    template<int Inputs, int Outputs>
    void transformGrid(const T *source, T *target, int count, int sourceStride, int targetStride, bool interpolate) const;

    int m_inputs = 0;
    int m_outputs = 0;
    std::string m_description;
    std::vector<Axis> m_axes; ///< empty if there are only curves
    std::vector<T> m_table;
};

using CTetraSamples8 = TetraSamples<unsigned char>;
using CTetraSamples16 = TetraSamples<unsigned short>;
using CTetra8 = Tetra<unsigned char>;
using CTetra16 = Tetra<unsigned short>;

}
