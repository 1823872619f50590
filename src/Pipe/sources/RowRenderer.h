#pragma once

#include "Pipe/core/Renderer.h"

#include <QSize>

#include <limits>

class BImage;
class PipeSettings;

/// Fills the tiles of a step from a file that is read line by line. A pass starts at the top. Each run of the task
/// fills a whole row of tiles, including those that weren't requested. When no more tiles are requested, the file stays
/// open, and the pass continues with the next tile further down, until the renderer is purged. If you read a picture
/// bit by bit, hold a use of the renderer, otherwise the file is decoded again each time.
///
/// Outside the picture, lines are mirrored, including the one at the edge.
class RowRenderer : public Renderer
{
public:
    /// With keptAllocator(), decoded tiles are cached like decoded raw files, for the most recently used pictures.
    RowRenderer(const AssetPtr<TileStack> &stack, int step, Allocator *allocator);
    ~RowRenderer() override;

    /// Always valid, as the results are in the step's tiles. The renderer has none of its own.
    bool valid() override { return true; }
    TMReturnStatus run() override;
    /// Also purges the pictures of the step.
    void purge() override;
    /// Called when tiles of the step are used.
    void touched();

    /// Returns the allocator for decoded files.
    static Allocator *keptAllocator();
    /// Returns the renderer that reads the stack's file, or null if the pixels have another source.
    static AssetPtr<RowRenderer> of(const TileStack &stack);

protected:
    struct Layout
    {
        QSize size;
        int bytesPerSample = 1;
    };

    /// Starts a pass. Returns 0 or an error code. May park; check wakeError() afterwards, otherwise the tiles are never
    /// notified of a failure.
    virtual int open(TileStack &stack, Layout &layout) = 0;
    /// Reads the lines from `first` to end - 1 into `to`, as red, green and blue samples of each pixel. Called in
    /// order, but on any thread. Returns 0 or an error code.
    virtual int readLines(int first, int end, quint8 *to) = 0;
    virtual void close() = 0;
    /// Call this if a part of the picture is missing, so that the user is told.
    void noteDamage() const;
    /// The text for the log if a pass fails.
    virtual const char *errorLine() const = 0;

    /// Returns false if the file's full size differs from that in the catalog, on which the stack's tiles are based.
    /// Corrects the catalog then, so that the photo can be opened next time.
    static bool hasSizeOf(TileStack &stack, int step, const QSize &size);

private:
    /// The lines from `first` to end - 1 for a row of tiles, including padding.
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

    // The state of the pass. purge() only uses it if the task isn't queued
    bool m_isOpen = false;
    Layout m_layout;
    int m_row = 0;               // of tiles
    Band m_band, m_next;         // of this row, and of the next one

    mutable std::mutex m_pinMutex;
    int m_pinned = 0; // places reserved in the budget of tiles
};
