#pragma once

#include "Pipe/core/Renderer.h"

#include <QSize>

class BImage;
class PipeSettings;

/// Fills the tiles of a step from a file that is read line by line. A pass goes from the top to the last tile that
/// somebody wants, a row of tiles in each run of the task; it fills whole rows, wanted or not.
///
/// Lines beyond the picture mirror it, the edge line included.
class RowRenderer : public Renderer
{
public:
    /// Its decoded tiles are kept like decoded raw files: for the pictures used last.
    RowRenderer(const AssetPtr<TileStack> &stack, int step, Allocator *allocator);
    ~RowRenderer() override;

    /// It holds no result of its own.
    bool valid() override { return true; }
    TMReturnStatus run() override;
    void dequeued() override;
    /// Takes the step's pictures along.
    void purge() override;
    /// Tiles of the step are used.
    void touched();

    /// The allocator of decoded files.
    static Allocator *keptAllocator();

protected:
    struct Layout
    {
        QSize size;
        int bytesPerSample = 1;
    };

    /// Begins a pass. An error code, or 0. May park; then it has to look at wakeError(), or the tiles never hear of a failure.
    virtual int open(TileStack &stack, Layout &layout) = 0;
    /// Puts the lines first .. end - 1 into `to`, as red, green and blue samples of each pixel. They are asked for in order,
    /// but on any thread. An error code, or 0.
    virtual int readLines(int first, int end, quint8 *to) = 0;
    virtual void close() = 0;
    /// For the log, when a pass fails.
    virtual const char *errorLine() const = 0;

    /// The stack's tiles are cut for the size that the catalog says. If the file's is another, the catalog learns it, so that
    /// the photo opens next time.
    static bool hasSizeOf(TileStack &stack, int step, const QSize &size);

private:
    /// The lines first .. end - 1 of a row of tiles, with padding.
    struct Band
    {
        std::vector<quint8> samples;
        int first = 0, end = 0;
        int error = 0;
    };

    int renderRow(TileStack &stack);
    void readAhead(int row, const PipeSettings &pipe);
    void fill(BImage &image, int col, int row) const;
    qsizetype lineBytes() const;
    const quint8 *line(int y) const;
    bool isWanted();
    void endPass(int error);

    AssetPtr<TileStack> m_stack; // during a pass
    Layout m_layout;
    int m_row = 0;               // of tiles
    Band m_band, m_next;         // of that row, and of the one below

    std::mutex m_pinMutex;
    int m_pinned = 0; // places taken from the budget of tiles
};
