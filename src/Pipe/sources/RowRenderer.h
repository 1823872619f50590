#pragma once

#include "Pipe/core/Renderer.h"

#include <QSize>

#include <limits>

class BImage;
class PipeSettings;

/// Fills the tiles of a step from a file that is read line by line. A pass goes down from the top, a row of tiles in each run
/// of the task; it fills whole rows, wanted or not. When nobody wants more the file stays open, and the pass goes on with the
/// next tile further down, until the renderer is purged. Whoever reads a picture bit by bit holds a use of the renderer, or
/// the file is decoded anew each time.
///
/// Lines beyond the picture mirror it, the edge line included.
class RowRenderer : public Renderer
{
public:
    /// Its decoded tiles are kept like decoded raw files: for the pictures used last.
    RowRenderer(const AssetPtr<TileStack> &stack, int step, Allocator *allocator);
    ~RowRenderer() override;

    /// The results are the step's tiles; the renderer holds none of its own.
    bool valid() override { return true; }
    TMReturnStatus run() override;
    /// Takes the step's pictures along.
    void purge() override;
    /// Tiles of the step are used.
    void touched();

    /// The allocator of decoded files.
    static Allocator *keptAllocator();
    /// The renderer that reads the stack's file; null where the pixels come from elsewhere.
    static AssetPtr<RowRenderer> of(const TileStack &stack);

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
    /// A part of the picture is missing: the user will want to know.
    void noteDamage() const;
    /// For the log, when a pass fails.
    virtual const char *errorLine() const = 0;

    /// The stack's tiles are cut for the size that the catalog says. If the file's, at full size, is another, the catalog learns
    /// it, so that the photo opens next time.
    static bool hasSizeOf(TileStack &stack, int step, const QSize &size);

private:
    /// The lines first .. end - 1 of a row of tiles, with padding.
    struct Band
    {
        std::vector<quint8> samples;
        int first = 0, end = 0;
        int error = 0;
    };

    int renderRow(const AssetPtr<TileStack> &stack);
    void readAhead(int row, const PipeSettings &pipe);
    void fill(BImage &image, int col, int row) const;
    qsizetype lineBytes() const;
    const quint8 *line(int y) const;
    bool isWanted(int firstRow, int endRow = std::numeric_limits<int>::max()) const;
    void dropRequests(int error);
    void endPass();
    bool isPinned() const;

    // Of the pass; in purge() the task isn't queued
    bool m_isOpen = false;
    Layout m_layout;
    int m_row = 0;               // of tiles
    Band m_band, m_next;         // of that row, and of the one below

    mutable std::mutex m_pinMutex;
    int m_pinned = 0; // places taken from the budget of tiles
};
