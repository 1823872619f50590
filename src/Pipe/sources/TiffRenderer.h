#pragma once

#include "Pipe/sources/RowRenderer.h"

#include <QFile>

struct tiff;

/// Decodes a master's TIFF into the tiles of the step "TiffSrc": red, green and blue with 8 or 16 bits, interleaved or
/// planar. Ignores any other channels. Decodes several strips at once. Of a damaged file, shows what can be read.
class TiffRenderer : public RowRenderer
{
public:
    explicit TiffRenderer(const AssetPtr<TileStack> &stack);
    ~TiffRenderer() override;

    TMResource *resource() const override;

protected:
    int open(TileStack &stack, Layout &layout) override;
    int readLines(int first, int end, quint8 *to) override;
    void close() override;
    const char *errorLine() const override { return "TiffRenderer: error"; }

private:
    /// The open file. There are several, as a libtiff handle can only be used by one thread at a time.
    struct Handle
    {
        explicit Handle(const QString &path);
        ~Handle();
        QFile file;
        tiff *stream = nullptr;
        std::vector<quint8> strip; // or a line
        bool isBroken = false;
    };
    std::unique_ptr<Handle> borrow();
    bool readStrip(int plane, int strip, int first, int end, quint8 *to);
    void place(const quint8 *line, int plane, quint8 *to) const;

    QString m_path;
    Layout m_layout;
    bool m_inPlanes = false;
    int m_step = 3; // samples from one pixel of a line to the next
    qsizetype m_fileLine = 0; // in bytes
    int m_rowsPerStrip = 1;
    std::atomic<bool> m_hasPixels{false};
    std::mutex m_mutex;
    std::vector<std::unique_ptr<Handle>> m_handles;     // those that aren't in use
    std::vector<std::unique_ptr<Handle>> m_lineHandles; // one for each plane, if strips are read line by line
};
