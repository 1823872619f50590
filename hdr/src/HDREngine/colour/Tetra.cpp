/*
 * Builds the tables that `transform` reads. `TetraSamples` holds the levels of the nodes;
 * `initialize` checks them through `placesOn`, which also precomputes the cell and weight of every
 * possible input value, and then calls the function node by node. `setSize` empties the table
 * first and the results are moved in last, so an exception on the way leaves it uninitialized, and
 * the getters throw.
 */
#include "HDREngine/colour/Tetra.h"

#include <algorithm>

namespace HDREngine {

template<typename T>
TetraSamples<T>::TetraSamples(int count0, int count1, int count2, int count3, int count4)
{
    const int counts[axes] = {count0, count1, count2, count3, count4};
    for (int axis = 0; axis < axes; ++axis) {
        const int count = counts[axis];
        if (count < 2 || count > 256)
            throw BadSampleCount();
        // Adding half the divisor rounds to nearest and keeps both ends exact: three byte levels
        // are 0, 128 and 255.
        for (int i = 0; i < count; ++i)
            m_samples[axis].push_back(T(((count - 1) / 2 + top * i) / (count - 1)));
    }
}

template<typename T>
void TetraSamples<T>::checkAxis(int axis) const
{
    if (axis < 0 || axis >= axes)
        throw BadChannelCount();
}

template<typename T>
int TetraSamples<T>::getSampleCount(int axis) const
{
    checkAxis(axis);
    return int(m_samples[axis].size());
}

template<typename T>
T TetraSamples<T>::getSample(int axis, int position) const
{
    if (position < 0 || position >= getSampleCount(axis))
        throw BadSampleCount();
    return m_samples[axis][position];
}

template<typename T>
void TetraSamples<T>::setSample(int axis, int position, T value)
{
    // Only the position is checked. Levels that are out of order or repeated are accepted here and
    // rejected by `placesOn`.
    if (position < 0 || position >= getSampleCount(axis))
        throw BadSampleCount();
    m_samples[axis][position] = value;
}

template<typename T>
bool TetraSamples<T>::addSample(int axis, T value)
{
    if (axis < 0 || axis >= axes || m_samples[axis].size() == 256)
        return false;
    std::vector<T> &samples = m_samples[axis];
    const auto at = std::lower_bound(samples.begin(), samples.end(), value);
    if (at != samples.end() && *at == value)
        return false;
    samples.insert(at, value);
    return true;
}

template<typename T>
void Tetra<T>::checkInitialized() const
{
    if (!isInitialized())
        throw UninitializedTetra();
}

template<typename T>
int Tetra<T>::getNumberOfInputChannels() const
{
    checkInitialized();
    return m_inputs;
}

template<typename T>
int Tetra<T>::getNumberOfOutputChannels() const
{
    checkInitialized();
    return m_outputs;
}

template<typename T>
bool Tetra<T>::isSeparable() const
{
    checkInitialized();
    return m_axes.empty();
}

template<typename T>
int Tetra<T>::getNumberOfSamplesPerAxis(int axis) const
{
    checkInitialized();
    if (axis < 0 || axis >= axes)
        throw BadChannelCount();
    return size_t(axis) < m_axes.size() ? m_axes[axis].nodes : 1;
}

template<typename T>
void Tetra<T>::setSize(int inputs, int outputs)
{
    // Clears before the check, so a table that was valid before is also empty after a bad channel
    // count.
    m_axes.clear();
    m_table.clear();
    if (inputs < 1 || inputs > axes || outputs < 1 || outputs > 8)
        throw BadChannelCount();
    m_inputs = inputs;
    m_outputs = outputs;
}

template<typename T>
void Tetra<T>::initialize(int channels, const Function &function)
{
    setSize(channels, channels);
    // The curves lie one after the other, `codes` values each, unlike the table for a single input
    // below. `transform` tells the two layouts apart by the numbers of channels.
    std::vector<T> table(size_t(codes) * channels);
    for (int code = 0; code < codes; ++code) {
        T in[axes], out[8] = {};
        std::fill_n(in, axes, T(code));
        function(in, out);
        for (int c = 0; c < channels; ++c)
            table[size_t(c) * codes + code] = out[c];
    }
    m_table = std::move(table);
}

template<typename T>
void Tetra<T>::initialize(int inputs, int outputs, int count, const Function &function)
{
    // Unused axes get 2 levels, the fewest that the constructor accepts, so `count` matters only
    // for grids.
    const auto on = [&](int axis) { return inputs > 1 && axis < inputs ? count : 2; };
    setSize(inputs, outputs);
    initialize(inputs, outputs, TetraSamples<T>(on(0), on(1), on(2), on(3), on(4)), function);
}

template<typename T>
std::shared_ptr<const typename Tetra<T>::Places> Tetra<T>::placesOn(const TetraSamples<T> &samples, int axis)
{
    const int count = samples.getSampleCount(axis);
    // Without nodes at both ends, some input values would belong to no cell.
    if (samples.getSample(axis, 0) != 0 || samples.getSample(axis, count - 1) != samples.top)
        throw BadSampleCount();
    const auto places = std::make_shared<Places>(codes);
    for (int cell = 0; cell + 1 < count; ++cell) {
        const int low = samples.getSample(axis, cell), high = samples.getSample(axis, cell + 1);
        // Levels must rise strictly, as their distance is the divisor below.
        if (high <= low)
            throw BadSampleCount();
        // The highest value belongs to the last cell with full weight, not to a cell of its own,
        // so the next node always exists. With byte levels 0, 128 and 255, the value 64 gets cell
        // 0 and weight 128 of 256, and 255 gets cell 1 and weight 256. For 16 bits, 65535 << 15
        // still fits into an int.
        for (int code = low; code < high + (high == samples.top); ++code)
            (*places)[code] = unsigned(cell) << 16 | unsigned(((code - low) << weightBits) / (high - low));
    }
    return places;
}

template<typename T>
void Tetra<T>::initialize(int inputs, int outputs, const TetraSamples<T> &samples, const Function &function)
{
    setSize(inputs, outputs);
    T in[axes], out[8] = {};
    // All outputs for one input value are adjacent here, so a pixel needs a single place in the
    // table.
    if (inputs == 1) {
        std::vector<T> table;
        table.reserve(size_t(codes) * outputs);
        for (int code = 0; code < codes; ++code) {
            in[0] = T(code);
            function(in, out);
            table.insert(table.end(), out, out + outputs);
        }
        m_table = std::move(table);
        return;
    }

    std::vector<Axis> grid(inputs);
    // The size so far is the stride of the next axis: 3 outputs and 30 nodes per axis give strides
    // of 3, 90 and 2700, and 81000 samples in total.
    size_t size = outputs;
    for (int j = 0; j < inputs; ++j) {
        const bool sameAsBefore = j > 0 && samples.areSame(j, j - 1);
        const int nodes = samples.getSampleCount(j);
        grid[j] = {unsigned(size), nodes, sameAsBefore ? grid[j - 1].places : placesOn(samples, j)};
        size *= nodes;
        // Checked after each axis, so the product can't overflow and the strides fit into 32 bits.
        if (size > 1u << 30)
            throw BadSampleCount();
    }

    std::vector<T> table;
    table.reserve(size);
    int node[axes] = {};
    // Sets unused axes too, so the function never reads an indeterminate value.
    for (int j = 0; j < axes; ++j)
        in[j] = samples.getSample(j, 0);
    while (table.size() < size) {
        T copy[axes];
        std::copy_n(in, axes, copy);
        function(copy, out);
        table.insert(table.end(), out, out + outputs);
        // Counts like an odometer: an axis that wraps to 0 carries to the next one. This order
        // must match the strides above.
        for (int j = 0; j < inputs; ++j) { // next node; the first axis changes fastest
            node[j] = (node[j] + 1) % samples.getSampleCount(j);
            in[j] = samples.getSample(j, node[j]);
            if (node[j] != 0)
                break;
        }
    }
    m_axes = std::move(grid);
    m_table = std::move(table);
}

// `transform` has no definition here, so these lines don't instantiate it; the kernels do that
// themselves.
template class TetraSamples<unsigned char>;
template class TetraSamples<unsigned short>;
template class Tetra<unsigned char>;
template class Tetra<unsigned short>;

}
